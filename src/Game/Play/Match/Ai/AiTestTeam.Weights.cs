using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Scores each cell for the player on the ball: high for the goal, team-mates and the space in front of them, negative for opponents.
public sealed partial class AiTestTeam
{
    private const int Carrying = -15, BlockedLine = -20, BallAhead = 25, BallPassed = 50, NearGoal = 7, Overlap = 10, ToOtherWing = 20;

    /// <summary>With only the goalkeeper left to beat, a player runs this close to the goal before shooting.</summary>
    private const float ClearShot = 24;

    /// <summary>How wide the goal has to look for a shot, in radians. With a narrower view, hardly any goes in, so he runs on or plays the ball inside.</summary>
    private const float NarrowView = 0.42f;

    /// <summary>An opponent who presses the passer also reaches a team-mate this close to him.</summary>
    private const float TooShort = 9;
    /// <summary>From this distance on, it is a long pass, and what that costs.</summary>
    private const float Far = 55;
    private const int FarCost = 100;
    /// <summary>This close to the goal, a free team-mate has extra weight. Otherwise, the ball would rather go out to the wing.</summary>
    private const float BeforeGoal = 45;
    private const int FreeBeforeGoal = 110;

    /// <summary>How close an opponent has to be for a calm team to pass in haste. Until then, the player on the ball looks around.</summary>
    private const float CalmPressed = 12;
    /// <summary>
    /// The same for the user's opponents at any time. If they passed as soon as anyone came running, he would never reach one, and if they waited for longer, they would pass
    /// just as he arrives.
    /// </summary>
    private const float AwaitsUser = 16;
    /// <summary>How close one who chases them from behind has to be for that, at most. If they only passed when he touched them, they would turn on the spot until then.</summary>
    private const float FeelsChaser = 7;

    /// <summary>How much closer a player who risks everything lets opponents come in their own half, as a fraction. Just after a kick-off, he would only lose the ball.</summary>
    private const float RunsAtThem = 0.4f;

    private readonly Region[] _cells = new Region[256];
    private bool _forcePass;

    /// <summary>Whether the player on the ball has to pass, no matter to whom.</summary>
    public bool IsForcePass => _forcePass;

    private int TeammateWeight(SoccerPlayer player) => player.PositionType switch
    {
        TeamPositionType.Defender => TeammateWeightDefender,
        TeamPositionType.Attacker => TeammateWeightAttacker,
        _ => TeammateWeightMidfielder,
    };

    private int EnemyWeight(SoccerPlayer player) => player.PositionType switch
    {
        TeamPositionType.Defender => EnemyWeightDefender,
        TeamPositionType.Midfielder => EnemyWeightMidfielder,
        _ => EnemyWeightAttacker,
    };

    // Columns counted from the goal that the team attacks.
    private int FromGoal(Region r) => IsLeft ? _factory!.NumRegionsX - 1 - r.X : r.X;
    private static int Way(Region a, Region b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);
    private static int Apart(Region a, Region b) => Math.Max(Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y));
    private static int Ring(int weight, int rings, int ring) => rings == 0 ? weight : weight - weight / rings * ring;
    private bool Has(Region r, RegionFlags any) => (_regions.FlagsFor(r.Index) & any) != 0;

    private void Weigh(RegionWeightType type, Region r, int weight, bool add = true) => _regions.SetRegionWeight(type, r.X, r.Y, weight, add);

    /// <summary>The cells around another one, without that cell itself.</summary>
    private ReadOnlySpan<Region> Around(Region centre, int distance)
    {
        int count = _regions.GetNeighbouringRegions(centre, _cells, distance), kept = 0;
        for (int i = 0; i < count; i++)
        {
            if (!ReferenceEquals(_cells[i], centre)) _cells[kept++] = _cells[i];
        }
        return _cells.AsSpan(0, kept);
    }

    /// <summary>Scores the grid for the current situation.</summary>
    public void DoWeights(float dt = 0)
    {
        if (Ball is not { } ball) return;
        var others = Others!;
        _regions.ClearAll();
        var carrier = HasBall ? ball.Owner as AiTestPlayer : null;
        var origin = carrier == null ? Region.InvalidRegion : _regions.WorldPosToRegion(carrier.Position);
        bool attacks = origin.IsValid, seesGoal = attacks && FromGoal(origin) <= Skill.EnemyGoalDistance && WantsToShoot(carrier!, others);
        if (seesGoal) WeighGoal(origin);
        if (attacks) WeighGoalkeeper(others);
        foreach (var enemy in others._players) WeighEnemy(enemy.ParentPlayerAi);
        var goal = _regions.WorldPosToRegion(others.BrankaPosition);
        foreach (var mate in _players) WeighTeammate(mate.ParentPlayerAi, attacks ? carrier : null, origin, goal);
        if (seesGoal) WeighBlockedLines(origin);
        _forcePass = attacks && MustPass(carrier!, origin, others);
        if (!ball.HasOwner) WeighLooseBall(ball);

        if (ball.HasOwner && HasBall) ResetMarkingPlayers(true);
        else SetMarkingPlayers(ball.Owner as AiTestPlayer, dt);
        if (HasBall)
        {
            _regions.DistRegionWeights((IsLeft ? _awaySortRefRegion : _homeSortRefRegion).X,
                IsCalm ? 0 : DistRegionMult, _team.FieldSide, NeighbouringRegionFree);
        }
        OnRegionsChanged(this);
    }

    /// <summary>
    /// The shooting distance varies between players. From the wing it is measured to the nearer post, so that players there tend to play
    /// the ball inside.
    /// </summary>
    private bool WantsToShoot(AiTestPlayer carrier, AiTestTeam others)
    {
        if (carrier.ViewOfGoal < NarrowView) return false;
        if (carrier.HasFreeShot && !carrier.IsThrough) return true;
        var way = new Vector2(others.BrankaPosition.X - carrier.Position.X, Math.Max(0, MathF.Abs(carrier.Position.Z) - PitchSize.GoalWidth / 2));
        float range = (Skill.EnemyGoalDistance + 0.5f) * _factory!.RegionWidth - (MustScore ? 0 : carrier.Patience);
        return way.Length() <= (carrier.HasClearWay ? Math.Min(range, ClearShot) : range);
    }

    private void WeighGoal(Region origin)
    {
        float near = 1 - FromGoal(origin) / (float)Skill.EnemyGoalDistance;
        int weight = GoalWeight + Regions.Round(MathF.Sin(near * MathF.PI / 2) * 6 * Skill.EnemyGoalDistance);
        for (int i = 0; i < _goalCells.Length; i++)
        {
            if (i % 2 == 1) weight -= GoalWeightDecrease;
            var cell = _regions.IndexToRegion(_goalCells[i], FieldSide.Left);
            Weigh(RegionWeightType.GoalRegion, cell, weight);
            _regions.SetFlag(cell.Index, RegionFlags.GOAL_FLAG);
        }
    }

    private void WeighGoalkeeper(AiTestTeam others)
    {
        if (others._goalkeeper is not { } keeper || _regions.WorldPosToRegion(keeper.Position) is not { IsValid: true } at) return;
        Weigh(RegionWeightType.EnemyGoalkeeperRegion, at, GoalkeeperWeight);
        _regions.SetFlag(at.Index, RegionFlags.ENEMYON_FLAG | RegionFlags.ENEMYGOALKEEPER_FLAG);
        foreach (var near in Around(at, NeighbouringRegionsEnemy))
        {
            _regions.SetFlag(near.Index, RegionFlags.ENEMYGOALKEEPER_FLAG);
            Weigh(RegionWeightType.EnemyNeighbouringRegion, near, Ring(GoalkeeperWeight, NeighbouringRegionsEnemy + 1, Apart(at, near)));
        }
    }

    private void WeighEnemy(AiTestPlayer enemy)
    {
        if (enemy.Type == FieldObjectType.Goalkeeper || _regions.WorldPosToRegion(enemy.Position) is not { IsValid: true } at) return;
        if (enemy.HasBall)
        {
            _regions.SetFlag(at.Index, RegionFlags.ENEMYWITHBALL_FLAG);
            Weigh(RegionWeightType.EnemyCurrentRegion, at, BallWeight);
            return;
        }
        int weight = EnemyWeight(enemy);
        _regions.SetFlag(at.Index, RegionFlags.ENEMYON_FLAG);
        Weigh(RegionWeightType.EnemyCurrentRegion, at, weight);
        foreach (var near in Around(at, NeighbouringRegionsEnemy))
        {
            if (Has(near, RegionFlags.ENEMYGOALKEEPER_FLAG | RegionFlags.ENEMYON_FLAG | RegionFlags.ENEMYNEIGHBOUR_FLAG)) continue;
            _regions.SetFlag(near.Index, RegionFlags.ENEMYNEIGHBOUR_FLAG);
            Weigh(RegionWeightType.EnemyNeighbouringRegion, near, Ring(weight, NeighbouringRegionsEnemy + 1, Apart(at, near)));
        }
    }

    /// <param name="carrier">The team-mate on the ball, or null.</param>
    private void WeighTeammate(AiTestPlayer mate, AiTestPlayer? carrier, Region origin, Region goal)
    {
        if (mate.Type == FieldObjectType.Goalkeeper || _regions.WorldPosToRegion(mate.Position) is not { IsValid: true } at) return;
        int weight = mate.HasBall ? Carrying : TeammateWeight(mate), offense = OffenseOf(mate);
        _regions.SetFlag(at.Index, mate.HasBall ? RegionFlags.TEAMWITHBALLON_FLAG : RegionFlags.TEAMON_FLAG);
        if (carrier != null && !mate.HasBall) PlanPass(carrier, mate);
        if (!Has(at, RegionFlags.GOAL_FLAG))
        {
            if (Has(at, RegionFlags.ENEMYON_FLAG)) weight += EnemyOnTeammateWeight * (mate.PositionType == TeamPositionType.Defender ? 2 : 1);
            if (carrier != null && !mate.HasBall) weight += PassWeight(carrier, mate);
            Weigh(RegionWeightType.TeamCurrentRegion, at, weight);
            if (FromGoal(at) <= offense) _regions.SetFlag(at.Index, RegionFlags.TEAMONOFFENSEPOSITION);
        }
        if (mate.HasBall) WeighAroundCarrier(at, weight, offense);
        else WeighAroundMate(mate, at, weight, offense, carrier, origin, goal);
    }

    /// <summary>
    /// The distance from the goal up to which he may receive a pass because he is in his attacking position; -1 for nowhere. A defender only
    /// has one if he overlaps.
    /// </summary>
    private int OffenseOf(AiTestPlayer mate) =>
        _regions.WorldPosToRegion(mate.AttackSpot) is { IsValid: true } spot
            && (mate.PositionType != TeamPositionType.Defender || FromGoal(spot) <= Overlap)
            ? FromGoal(spot)
            : -1;

    private int PassWeight(AiTestPlayer carrier, AiTestPlayer mate)
    {
        int weight = Regions.Round((IsCalm ? CalmFreedom : FreedomWeight) * mate.Freedom) + mate.Appeal
            + Regions.Round(BlockedPass * (1 - Geometry.InverseLerp(0, Skill.SafePass, mate.Freedom)));
        float length = GroundDistance(carrier.Position, mate.Position);
        if (length < TooShort || carrier.Avoids(mate)) weight += BlockedPass;
        if (length > Far) weight -= FarCost;
        weight -= Regions.Round(FreedomWeight * Staleness(mate, length));
        if (!IsCalm && mate.Freedom > 0) weight += Regions.Round(UpWeight * Math.Clamp(carrier.Up(mate.PassSpot - carrier.Position), -MostUp, MostUp));
        if (mate.Freedom > 0 && IsBeforeGoal(mate)) return weight + (CutsInside(carrier) ? 0 : FreeBeforeGoal);
        if (!IsOnWing(mate)) return weight;
        // From one wing to the other is a long way, and from the goal to a wing is the wrong one.
        return weight + ((IsOnWing(carrier) && carrier.Position.Z * mate.Position.Z < 0) || IsBeforeGoal(carrier) ? ToOtherWing : Skill.WideWeight);
    }

    private bool IsBeforeGoal(SoccerPlayer player) => GroundDistance(Others!.BrankaPosition, player.Position) < BeforeGoal;

    private void WeighAroundCarrier(Region at, int weight, int offense)
    {
        foreach (var near in Around(at, 1))
        {
            if (Has(near, RegionFlags.GOAL_FLAG)) continue;
            if (FromGoal(near) <= offense) _regions.SetFlag(near.Index, RegionFlags.TEAMONOFFENSEPOSITION);
            _regions.SetFlag(near.Index, RegionFlags.TEAMNEIGHBOURWITHBALL_FLAG);
            Weigh(RegionWeightType.TeamNeighbouringRegion, near, Ring(weight, NeighbouringRegionsTeam, Apart(at, near)), add: false);
        }
    }

    /// <summary>The cells around a team-mate are worth less than his own, except where a pass would take him closer to the goal or the ball.</summary>
    private void WeighAroundMate(AiTestPlayer mate, Region at, int weight, int offense, AiTestPlayer? carrier, Region origin, Region goal)
    {
        bool attacks = carrier != null, isClose = attacks && Vector3.Distance(carrier!.Position, mate.Position) <= TeammateTooCloseDistance;
        foreach (var near in Around(at, isClose ? NeighbouringRegionsTeam - 1 : NeighbouringRegionsTeam))
        {
            if (Has(near, RegionFlags.GOAL_FLAG)) continue;
            if (FromGoal(near) <= offense) _regions.SetFlag(near.Index, RegionFlags.TEAMONOFFENSEPOSITION);
            int ring = Apart(at, near), faded = Ring(weight, NeighbouringRegionsTeam + 1, ring);
            bool isCloser = attacks && TakesCloser(at, near, origin, goal);
            if (Has(near, RegionFlags.TEAMON_FLAG | RegionFlags.TEAMNEIGHBOUR_FLAG) && near.Weight >= (isCloser ? weight : faded)) continue;
            _regions.SetFlag(near.Index, RegionFlags.TEAMNEIGHBOUR_FLAG);
            if (attacks && IsInside(near) && (isCloser || IsRoomAhead(at, near, origin))) faded = weight;
            else if (attacks && IsInArea(at) && Way(at, origin) < NearGoal && ring == 2) faded /= 2;
            Weigh(RegionWeightType.TeamNeighbouringRegion, near, faded, add: false);
        }
    }

    /// <summary>Whether a pass there would take a team-mate closer to the goal if he is in front of it, or else closer to the ball.</summary>
    private bool TakesCloser(Region at, Region near, Region origin, Region goal) =>
        IsInArea(at) ? Way(near, goal) < Way(at, goal) - 1 : Way(near, origin) < Way(at, origin);

    private bool IsRoomAhead(Region at, Region near, Region origin) =>
        !IsInArea(at) && Way(at, origin) >= DistanceFromBallOwner && FromGoal(near) < FromGoal(at);

    private bool IsInArea(Region at) => Regions.IsInPenaltyArea(at, IsLeft ? FieldSide.Right : FieldSide.Left);

    /// <summary>Whether a cell is not at the edge of the pitch.</summary>
    private bool IsInside(Region at) => at.Y >= 3 && at.Y <= _factory!.NumRegionsY - 4 && at.X >= 1 && at.X <= _factory.NumRegionsX - 2;

    private static bool IsOnWing(SoccerPlayer player) => MathF.Abs(player.Position.Z) > PitchSize.TouchLine / 2;

    /// <summary>Marks down the parts of the goal where an opponent is in the way of a shot.</summary>
    private void WeighBlockedLines(Region origin)
    {
        foreach (int index in _goalCells)
        {
            var cell = _regions.IndexToRegion(index, FieldSide.Left);
            if (Has(cell, RegionFlags.ENEMYNEIGHBOUR_FLAG)) continue;
            int count = _regions.Trajectory(origin, cell, _cells);
            for (int i = 0; i < count; i++)
            {
                if (!Has(_cells[i], RegionFlags.ENEMYON_FLAG)) continue;
                _regions.SetFlag(cell.Index, RegionFlags.ENEMYFOV_FLAG);
                Weigh(RegionWeightType.EnemyNeighbouringRegion, cell, BlockedLine);
                break;
            }
        }
    }

    /// <summary>
    /// Whether an opponent is right next to him, or he has carried the ball as far as he goes. With nobody between him and the goal, he goes on.
    /// </summary>
    private bool MustPass(AiTestPlayer carrier, Region origin, AiTestTeam others)
    {
        bool isThere = carrier.IsWhereHeAttacks || (carrier.PositionType != TeamPositionType.Attacker && Has(origin, RegionFlags.TEAMONOFFENSEPOSITION));
        if (isThere && (IsCalm || !carrier.RunsAtGoal)) return true;
        if (carrier.HoldsOn || carrier.BreaksAway) return false;
        bool takesOn = IsLeft ? carrier.Position.X > 0 : carrier.Position.X < 0;
        float near = carrier.Caution * (takesOn ? Skill.TakesOnWithin : Skill.PressedWithin) * carrier.PositionType switch { TeamPositionType.Defender => 4f, TeamPositionType.Midfielder => 2, _ => 1 };
        if (IsCalm && !IsOpening) near = Math.Min(near, CalmPressed);
        if (others.ParentTeam.IsPlayerControlled) near = Math.Min(near, AwaitsUser);
        if (takesOn && !IsOpening) near *= 1 - RunsAtThem * carrier.Boldness;
        near = Math.Min(near, carrier.FeelsPressedWithin);
        // Squared, like the distance.
        float inFront = near * near, behind = others.ParentTeam.IsPlayerControlled ? Math.Clamp(FeelsChaser * FeelsChaser, near, inFront) : near;
        var ahead = Vector3.Normalize((others.BrankaPosition - carrier.Position) with { Y = 0 });
        foreach (var enemy in others._players)
        {
            if (!enemy.ParentPlayerAi.IsThreat) continue;
            var way = (carrier.Position - enemy.ParentPlayer.Position) with { Y = 0 };
            float away = way.LengthSquared();
            if (away > inFront || away == 0) continue;
            if (away <= Geometry.Lerp(behind, inFront, (1 - Vector3.Dot(ahead, way / MathF.Sqrt(away))) / 2)) return true;
        }
        return false;
    }

    private void WeighLooseBall(Ball ball)
    {
        if (_regions.WorldPosToRegion(ball.Position) is not { IsValid: true } at) return;
        int weight = BallWeight + (HasBall ? ball.IsPassed ? BallPassed : 0 : ball.IsPassed ? 0 : BallAhead);
        if (ball is { IsMovingAI: true, CanBeFocused: false } && _regions.WorldPosToRegion(ball.Target) is { IsValid: true } target && !target.Equals(at))
        {
            int count = _regions.Trajectory(at, target, _cells);
            for (int i = 0; i < count; i++)
            {
                _regions.SetFlag(_cells[i].Index, i == count - 1 ? RegionFlags.BALL_TARGET : RegionFlags.BALL_TRAJECTORY);
                Weigh(RegionWeightType.MovingBallTrajectory, _cells[i], i == count - 1 ? weight + BallAhead : weight);
            }
            return;
        }
        _regions.SetFlag(at.Index, RegionFlags.BALL_CURRENT);
        if (ball.IsMovingAI) Weigh(RegionWeightType.MovingBallRegion, at, weight);
        else Weigh(RegionWeightType.StationaryBallRegion, at, weight + BallAhead);
    }
}
