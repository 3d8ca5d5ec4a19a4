using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// What the player is going to do in this frame.
public sealed partial class AiTestPlayer
{
    private const int WorthAPass = 25, WorthACalmPass = 80;
    private const float MostWait = 1, WeakestShot = 0.6f, HardestShot = 0.8f, InsidePost = 7, HalfwayReach = 70, SureShot = 30, TackleHits = 1.7f, SlideHits = 2.6f, Standing = 1, RoundHim = 3;

    public void PlayerAI(float dt)
    {
        if (IsPlayerControlled || IsLocked || Type == FieldObjectType.Goalkeeper || GameBall is not { } ball) return;
        if (HasBall && _aiParentTeam.CanDoAction) PlayBall();
        TargetPosition = FindPlace(ball, dt) with { Y = DefaultY };
        bool closes = CloseMiddle();

        float away = GroundDistance(TargetPosition, Position);
        _isAway = away > (_isAway ? SpringStopRange : SpringStartRange);
        if (!_isAway) closes &= away >= 2;
        if (MarkedPlayer is { } marked) Mark(marked, ball, dt);
        else if (_isFollowing = this == _aiParentTeam.PlayerMarkingBall) _followPos = _aiParentTeam.MarkedBallPos with { Y = DefaultY };
        _moves = _isAway || closes || _isFollowing;
    }


    // ---- With the ball ---------------------------------------------------------------------------------------------

    private void PlayBall()
    {
        var regions = _aiParentTeam.Regions;
        if (regions.WorldPosToRegion(Position) is not { IsValid: true } here || _aiParentTeam.GetBestRegion(here, this) is not { } best) return;
        if (regions.CheckFlag(best.Index, RegionFlags.GOAL_FLAG) && Controller is { CanShoot: true })
        {
            ShootAtGoal(regions);
            return;
        }
        bool isWorthIt = _aiParentTeam.IsCalm ? BallHandling >= 100 && best.Weight >= WorthACalmPass : regions.CheckFlag(best.Index, RegionFlags.TEAMONOFFENSEPOSITION) && best.Weight >= WorthAPass;
        if ((!isWorthIt && !_aiParentTeam.IsForcePass) || Controller is not { CanPass: true }) return;
        _aiParentTeam.ActionCooldown(_aiParentTeam.ActionPause);
        PassToFeet(regions.RegionToWorldPos(best) with { Y = DefaultY });
    }

    /// <summary>Passes to the team-mate at this point, away from his marker.</summary>
    private void PassToFeet(Vector3 to)
    {
        if (ParentTeam!.GetClosestPlayer(to, this, includeGoalkeeper: false) is not { } mate) return;
        // No pass is perfectly accurate. Otherwise every match between the same teams would start in the same way.
        float beside = _aiParentTeam.Skill.PassScatter;
        var scatter = new Vector3(Chance.Range(-beside, beside), 0, Chance.Range(-beside, beside));
        PassBall(mate, overridePassPosition: true, scatter + (mate as AiTestPlayer)!.PassSpot);
    }

    /// <summary>Aims at one of the goal's cells, not exactly at its centre. The higher a cell's score, the more likely it is chosen.</summary>
    private void ShootAtGoal(Regions regions)
    {
        var factory = regions.RegionFactory!;
        var draw = new RouletteRandom(-1);
        foreach (int index in _aiParentTeam.GoalCells)
        {
            if (regions.IndexToRegion(index, FieldSide.Left) is { IsValid: true, Weight: > 0 and var weight }) draw.AddItem(index, weight);
        }
        draw.AfterClear();
        int drawn = draw.GetRandomItem();
        if (drawn < 0) return;
        var aim = regions.RegionToWorldPos(regions.IndexToRegion(drawn, FieldSide.Left));
        var skill = _aiParentTeam.Skill;
        // Sometimes he notices which side the goalkeeper has left open.
        if (Chance.Value < skill.Finishing && _aiParentTeam.Others!.ParentTeam.Brankar is { } keeper) aim.Z = keeper.Position.Z > aim.Z ? -InsidePost : InsidePost;
        _aiParentTeam.ActionCooldown(_aiParentTeam.ActionPause);
        float power = Chance.Range(WeakestShot, HardestShot), beside = factory.RegionHeight * skill.ShotScatter * Math.Max(1, GroundDistance(aim, Position) / SureShot);
        ShootBall(aim with { Y = DefaultY, Z = aim.Z + Chance.Range(-beside, beside) }, power);
    }

    // ---- Position --------------------------------------------------------------------------------------------------

    private Vector3 FindPlace(Ball ball, float dt)
    {
        if (HasBall)
        {
            if (IsWhereHeAttacks) _waited += dt;
            return Vector3.Lerp(TargetPosition, _waited > MostWait || _aiParentTeam.IsCalm ? DefaultFormationPosition : AttackSpot, AttackSpeed * dt);
        }
        float lerp = _aiParentTeam.GetLerpPosition, x = ball.Position.X;
        if (ParentTeam is not { HasBall: true })
        {
            bool isOwnHalf = _aiParentTeam.IsLeft ? x < 0 : x >= 0;
            var (low, high) = isOwnHalf ? (DefenseFormationPosition, DefaultFormationPosition) : (DefaultFormationPosition, OffenseFormationPosition);
            _offer = default;
            var home = _aiParentTeam.IsLeft ? Vector3.Lerp(low, high, lerp) : Vector3.Lerp(high, low, lerp);
            return home with { Z = Geometry.Lerp(home.Z, ball.Position.Z, _aiParentTeam.Skill.ShiftToBall) };
        }
        var place = OfferHimself(GetPositionByLerp(lerp), ball.Position, dt);
        place.X += _aiParentTeam.GetLerpRolePosition(this) * (_aiParentTeam.IsLeft ? 1 : -1);
        // As long as the ball is behind the opponents' last defender, no player runs beyond him.
        float line = _aiParentTeam.LastEnemyDefenderX;
        if (ball.HasOwner && (_aiParentTeam.IsLeft ? x < line && place.X > line : x > line && place.X < line)) place.X = line;
        return place;
    }

    private bool CloseMiddle()
    {
        if (ParentTeam is { HasBall: true }) return false;
        float inwards = _aiParentTeam.GetOffsetZ(TargetPosition.Z, PositionType);
        TargetPosition += new Vector3(0, 0, inwards);
        return inwards != 0;
    }

    // ---- Marking ---------------------------------------------------------------------------------------------------

    private void Mark(AiTestPlayer marked, Ball ball, float dt)
    {
        bool attacks = marked.HasBall && (IsTackling || IsForcedMarking);
        var spot = attacks ? Meeting(marked) : marked.HasBall ? BeforeCarrier(marked) : BetweenBallAnd(marked, ball);
        if (!attacks && GroundDistance(spot, TargetPosition) > EngageRange)
        {
            spot = TargetPosition + Vector3.Normalize((spot - TargetPosition) with { Y = 0 }) * EngageRange;
        }
        if (Stadium is { } stadium && !stadium.IsInsideField(spot, out var inside)) spot = inside;
        _followPos = spot with { Y = DefaultY };
        float away = GroundDistance(_followPos, Position);
        _isFollowing = Presses(marked, dt) || away > (_isFollowing ? FollowStopRange : FollowStartRange);
        if (IsTackling && marked.HasBall && _aiParentTeam.CanDoAction && Controller is { CanTackle: true }) Tackle(marked, away);
    }

    private bool Presses(AiTestPlayer marked, float dt)
    {
        if (!marked.HasBall) return false;
        if (IsForcedMarking) return true;
        if (!UseForcedMarking || (_pressTimer += dt * marked.Invites) < _aiParentTeam.Skill.ForcedMarkingTimeout) return false;
        _pressTimer = 0;
        return IsForcedMarking = true;
    }

    /// <summary>
    /// How many times sooner than others he is challenged, so that a player can't run down the clock by standing still with the ball.
    /// </summary>
    internal float Invites => Stands ? 4 : 1;

    private bool Stands => (Controller?.RealAvgSpeed ?? 0) < Standing;

    /// <summary>
    /// Where the player on the ball will be when the tackle makes contact. If he is standing still, the way leads around him to the ball.
    /// </summary>
    private Vector3 Meeting(AiTestPlayer carrier)
    {
        float time = IsForcedMarking && carrier.Type != FieldObjectType.Goalkeeper ? SlideReach.Time : TackleReach.Time;
        if (!carrier.Stands) return carrier.Position + carrier.RunsOn(time);
        bool isBefore = Vector3.Dot(Position - carrier.Position, carrier.Object.Forward) > 0;
        return carrier.Position + carrier.Object.Forward * (isBefore ? BallAhead : RoundHim);
    }

    private Vector3 BeforeCarrier(AiTestPlayer carrier)
    {
        var way = ((ParentTeam!.Branka!.BrankarSpot + carrier.Position + TargetPosition) * 0.333f - carrier.Position) with { Y = 0 };
        float share = Geometry.InverseLerp(TackleRange * TackleRange, EngageRange * EngageRange, way.LengthSquared());
        return carrier.Position + Vector3.Normalize(way) * Geometry.Lerp(0.1f * EngageRange, EngageRange - TackleRange, share);
    }

    private Vector3 BetweenBallAnd(AiTestPlayer marked, Ball ball)
    {
        var way = ((ball.Owner?.Position ?? ball.Position) - marked.Position) with { Y = 0 };
        float ahead = _aiParentTeam.IsLeft ? marked.Position.X : -marked.Position.X;
        float share = ahead >= 0 ? 1 : Geometry.InverseLerp(0, -HalfwayReach, ahead);
        float farthest = Math.Min(EngageRange - TackleRange, Math.Max(TackleRange, way.Length() - TackleRange));
        return way.LengthSquared() > 0 ? marked.Position + Vector3.Normalize(way) * Geometry.Lerp(TackleRange, farthest, share) : marked.Position;
    }

    private void Tackle(AiTestPlayer carrier, float away)
    {
        if (!carrier.CanBeTackled) return;
        bool maySlide = UseForcedMarking && IsForcedMarking && carrier.Type != FieldObjectType.Goalkeeper
            && Stadium is { } stadium && !stadium.IsInPenaltyArea(carrier.Position, ParentTeam!.FieldSide);
        // A slide would carry him past a ball at his feet, so he takes that one standing.
        bool slides = maySlide && Gets(carrier, SlideReach, SlideHits);
        if (!slides && !Gets(carrier, TackleReach, TackleHits)) return;
        var (reach, time) = slides ? SlideReach : TackleReach;
        float speed = Controller!.RealAvgSpeed;
        if (!carrier.Stands && away > 0 && time > 0 && (speed > 0 ? away / speed >= time : away >= reach)) return;
        SetTackleTarget(carrier);
        TacklePlayer(slides);
        IsForcedMarking = false;
    }
}
