using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Where a pass to each team-mate should land, and whether he gets there before his marker.
public sealed partial class AiTestTeam
{
    /// <summary>How fast players sprint.</summary>
    internal const float Sprint = 16;
    // How fast opponents run, how far a player reaches, and how many seconds he needs to get going and, out of a sprint, to turn back.
    private const float Pace = 11, Reach = 3, GetsGoing = 0.3f, TurnsBack = 0.8f;
    /// <summary>If the ball lands before the receiver arrives, it rolls on: each second he is late costs him this many.</summary>
    private const float RollsOn = 5;
    /// <summary>A ball above this flies over all players.</summary>
    private const float Overhead = 5;
    // Seconds from the decision to throw to the release, seconds per unit of a throw, and the longest one that can be aimed well.
    private const float WindsUp = 0.4f, ThrowPerUnit = 0.045f, FarthestThrowIn = 50, ComesShort = 20;
    // Up to this distance from their own goal line, players don't pass to the side if an opponent is this close to the way of the ball, or anywhere near it if it crosses
    // the penalty area.
    private const float BeforeOwnGoal = 60, BesideWay = 10, NearWay = 40;
    private const int Directions = 8, Through = 3;
    private const float ThroughAngle = 0.5f, Sideways = 0.1f;
    /// <summary>
    /// How many distances into an attacker's run the user's opponents consider for a pass, and how much farther than the one before each is, as a fraction of the
    /// shortest. While the user attacks, his defence is far up the pitch, and only a long pass gets an attacker past it.
    /// </summary>
    private const int Leads = 3;
    private const float LeadsOn = 0.8f;
    // How many seconds before any opponent are enough for the user's team-mate to get the ball ahead of him, where the user expects it, and how many of them each unit ahead is
    // worth.
    private const float FreeEnough = 0.6f, AheadForUser = 0.04f;
    // Up to the first distance, a user's team-mate gets the ball far ahead of him; from the second on, at his feet.
    private const float IntoRun = 25, ToFeet = 45;
    /// <summary>Nobody is sent closer to the opponents' goal line than this: he couldn't score from there.</summary>
    private const float BeforeLine = 13;

    /// <summary>
    /// Plans a pass to each team-mate. That happens every frame, but a first-time pass is played as soon as the ball arrives.
    /// </summary>
    public void PlanPasses(AiTestPlayer carrier)
    {
        if (Others == null) return;
        foreach (var mate in _players)
        {
            if (mate.ParentPlayerAi != carrier && mate.Type != FieldObjectType.Goalkeeper) PlanPass(carrier, mate.ParentPlayerAi);
        }
    }

    /// <summary>Searches around a team-mate for a spot that he reaches in time and no opponent does.</summary>
    private void PlanPass(AiTestPlayer carrier, AiTestPlayer mate)
    {
        var best = PitchSize.Inside(mate.Position, PassLane.FromLines);
        float freedom = Freedom(carrier, mate, best), most = Worth(freedom, 0), through = Skill.ThroughLead;
        // A user's passes are exact at any length, so a long one into a run would beat every defence.
        if (carrier.IsPlayerControlled)
        {
            through = Geometry.Lerp(through, PassLead, Geometry.InverseLerp(IntoRun, ToFeet, GroundDistance(carrier.Position, mate.Position)));
        }
        int leads = Others!._team.IsPlayerControlled && !IsCalm && mate.PositionType == TeamPositionType.Attacker ? Leads : 1;
        for (int i = 0; i < Directions + leads * Through; i++)
        {
            // Around him, and further ahead into his run.
            var (sin, cos) = MathF.SinCos(i < Directions ? i * MathF.Tau / Directions : ((i - Directions) % Through - 1) * ThroughAngle);
            // A player who runs in for a cross never has to turn back for it.
            if (cos < -Sideways && mate.CrossSpot != null) continue;
            float lead = i < Directions ? PassLead : through * (1 + (i - Directions) / Through * LeadsOn);
            var way = new Vector3(cos, 0, sin) * (IsLeft ? lead : -lead);
            if (!PitchSize.Contains(mate.Position + way, PassLane.FromLines)) continue;
            if (cos > 0 && PitchSize.GoalLine - (mate.Position.X + way.X) * (IsLeft ? 1 : -1) < BeforeLine) continue;
            float free = Freedom(carrier, mate, mate.Position + way), worth = Worth(free, cos * lead);
            if (worth > most) (best, most, freedom) = (mate.Position + way, worth, free);
        }
        mate.ExpectPass(best, freedom);

        float Worth(float free, float ahead) =>
            carrier.IsPlayerControlled ? Math.Min(free, FreeEnough) + AheadForUser * ahead : free + Skill.AheadBonus * ahead;
    }

    /// <summary>How far wide of the post a pass back crosses the goal line if the goalkeeper misses it, and how many seconds before the ball he has to be there.</summary>
    private const float LeastBeside = 5, MostBeside = 14, MeetsBefore = 0.03f;

    /// <summary>
    /// Plans a pass back that leads past the goal on the passer's side, as far away from it as the goalkeeper can meet it: if he misses it, it costs a corner and not a goal.
    /// Usually only a full back finds a way near him.
    /// </summary>
    internal void PlanPassBack(AiTestPlayer carrier, AiTestPlayer keeper)
    {
        var from = carrier.Position;
        var (spot, freedom) = (keeper.Position, float.NegativeInfinity);
        for (float beside = MostBeside; beside >= LeastBeside && freedom == float.NegativeInfinity; beside--)
        {
            var way = new Vector3(MathF.CopySign(PitchSize.GoalLine, BrankaPosition.X), from.Y, MathF.CopySign(PitchSize.GoalWidth / 2 + beside, from.Z)) - from;
            spot = from + way * Geometry.ShareAlong(keeper.Position - from, way);
            // Only a ball from the side rolls towards him. From ahead, it would be past him too soon.
            if (MathF.Abs(way.Z) < MathF.Abs(way.X)) continue;
            float run = MeetsBefore + GetsGoing + (GroundDistance(keeper.Position, spot) - Reach) / Pace;
            if (run < Ball!.Movement.SecondsOfPass(GroundDistance(from, spot))) freedom = Freedom(carrier, keeper, spot);
        }
        keeper.ExpectPass(spot, freedom);
    }

    private const float LongBall = 40;
    /// <summary>After how many long balls in a row to the same side everybody expects the next one there.</summary>
    private const int SameSide = 2;

    private float _longBallSide;
    private int _longBalls;

    private static float SideOf(SoccerPlayer player) => IsOnWing(player) ? MathF.Sign(player.Position.Z) : 0;

    /// <summary>Notes whether the ball comes from a wing, and counts long balls to the same side.</summary>
    internal void RememberPass(AiTestPlayer passer, AiTestPlayer mate, float length)
    {
        _openingPasses++;
        _comesFromWing = IsOnWing(passer) && passer.Up(passer.Position) > 0;
        if (length < LongBall) return;
        float side = SideOf(mate);
        (_longBalls, _longBallSide) = (side == _longBallSide ? _longBalls + 1 : 1, side);
    }

    /// <summary>How many seconds a pass to this team-mate is worth less because everybody expects it.</summary>
    internal float Staleness(SoccerPlayer mate, float length) =>
        length >= LongBall && _longBalls >= SameSide && SideOf(mate) == _longBallSide ? StaleCost : 0;

    /// <summary>
    /// The team-mate who will have the most time after a throw-in. Nobody stands near the touchline then, so he comes towards the thrower and
    /// catches the ball at his <see cref="AiTestPlayer.PassSpot"/>.
    /// </summary>
    public AiTestPlayer? PlanThrowIn(AiTestPlayer thrower)
    {
        AiTestPlayer? best = null;
        foreach (var mind in _players)
        {
            var mate = mind.ParentPlayerAi;
            float length = GroundDistance(mate.Position, thrower.Position);
            if (mate == thrower || mate.Type == FieldObjectType.Goalkeeper || length > FarthestThrowIn) continue;
            var (spot, most) = (mate.Position, float.NegativeInfinity);
            for (float comes = 0; comes <= ComesShort && length - comes > SoccerPlayer.ShortThrow; comes += PassLead)
            {
                var nearer = Vector3.Lerp(mate.Position, thrower.Position, comes / length);
                float free = Freedom(thrower, mate, nearer);
                if (free > most) (spot, most) = (nearer, free);
            }
            mate.ExpectPass(spot, most);
            if (most > (best?.Freedom ?? float.NegativeInfinity)) best = mate;
        }
        return best;
    }

    /// <summary>How many seconds before any opponent the team-mate gets the ball there. Opponents may also intercept a pass on the way.</summary>
    private float Freedom(AiTestPlayer carrier, AiTestPlayer mate, Vector3 spot)
    {
        bool isThrown = Scene.Moment == Moment.ThrowIn;
        var from = carrier.Position;
        var way = (spot - from) with { Y = 0 };
        var kick = Ball!.Movement;
        float length = Math.Max(1, way.Length()), slope = kick.SlopeOfPass(length);
        float flight = isThrown ? WindsUp + ThrowPerUnit * length : kick.SecondsOfPass(length);
        Vector3 start = mate.Position + mate.RunsOn(GetsGoing), goes = (spot - start) with { Y = 0 };
        float distance = goes.Length(), run = GetsGoing + distance / (Sprint * TopPace);
        // The user can't know which way the receiver is about to run. Computer teams play well enough without this.
        if (carrier.IsPlayerControlled && distance > Reach) run += TurnsBack * Math.Max(0, -Vector3.Dot(mate.RunsOn(1), goes) / distance) / Sprint;
        float his = flight + RollsOn * Math.Max(0, run - flight), free = IsCalm ? CalmMostFreedom : Skill.MostFreedom, pace = Pace * Others!.TopPace;
        float reach = ReachOf(carrier, spot);
        // The user's players sprint to a pass across the front of the goal.
        if (reach > Reach && Others._team.IsPlayerControlled) pace *= Sprint / Pace;
        if (!carrier.IsPlayerControlled && LeadsIntoOwnGoal(from, spot)) free -= OwnGoalRisk;
        foreach (var enemy in Others._players)
        {
            var there = enemy.ParentPlayer.Position;
            free = Math.Min(free, SecondsToRun(Vector3.Distance(there, spot) - Reach, pace) - his);
            float along = Vector3.Dot(there - from, way) / length;
            if (isThrown || along <= 0 || along >= length || slope * along * (1 - along / length) > Overhead) continue;
            free = Math.Min(free, (GroundDistance(there, from + way * (along / length)) - reach) / pace - flight * along / length);
        }
        return free;
    }

    /// <summary>From how far away players sprint to where a pass lands.</summary>
    private const float SprintsFrom = 6.5f;

    /// <summary>
    /// How many seconds an opponent needs for this way. If computer players counted on the user's team to jog there, they would lose every other long ball. The user
    /// decides for himself what he risks.
    /// </summary>
    private float SecondsToRun(float way, float pace)
    {
        float sprints = _team.IsPlayerControlled ? 0 : Math.Max(0, way - SprintsFrom);
        return (way - sprints) / pace + sprints / (Sprint * Others!.TopPace);
    }

    /// <summary>How far opponents have to be from the way of a pass. In front of the team's own goal, that is more than they can reach: one who cuts it out there scores.</summary>
    private float ReachOf(AiTestPlayer carrier, Vector3 spot)
    {
        var from = carrier.Position;
        // The user decides for himself what he risks.
        if (carrier.IsPlayerControlled || carrier.Type == FieldObjectType.Goalkeeper || MathF.Abs(spot.X - from.X) > MathF.Abs(spot.Z - from.Z) / 2) return Reach;
        float start = MathF.Abs(from.X - BrankaPosition.X), end = MathF.Abs(spot.X - BrankaPosition.X);
        bool isWide = from.Z * spot.Z > 0 && Math.Min(MathF.Abs(from.Z), MathF.Abs(spot.Z)) > PitchSize.PenaltyAreaWidth / 2;
        if (Math.Max(start, end) > BeforeOwnGoal || isWide) return Reach;
        return from.Z * spot.Z < 0 && (start + end) / 2 < PitchSize.PenaltyAreaDepth ? NearWay : BesideWay;
    }

    /// <summary>From how far away a missed pass may roll into the team's own goal, how far wide of the posts is safe, and how many seconds of freedom that risk costs.</summary>
    private const float RollsIn = 50, SafeBeside = 3, OwnGoalRisk = 2;

    private bool LeadsIntoOwnGoal(Vector3 from, Vector3 spot) =>
        MathF.Abs(MathF.CopySign(PitchSize.GoalLine, BrankaPosition.X) - spot.X) < RollsIn && _team.Branka?.IsAhead(from, spot - from, SafeBeside) == true;

    private static float GroundDistance(Vector3 a, Vector3 b) => ((a - b) with { Y = 0 }).Length();
}
