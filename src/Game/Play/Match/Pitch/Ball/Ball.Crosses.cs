using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The user's crosses: who can get one in front of the goal before the defenders, and where.
public partial class Ball
{
    /// <summary>How far from the goal line a cross is meant to be met: any closer, the goalkeeper would catch it. How far from the middle at most.</summary>
    private const float BeforeKeeper = 16, CrossedTo = 24;
    /// <summary>How many seconds a cross usually flies, and how far from where a team-mate will be by then it may be met.</summary>
    private const float CrossFlies = 0.8f;
    private static readonly float[] s_atHim = [0], s_nearHim = [0, 4, 8];
    /// <summary>How many seconds before any opponent a receiver is sure to get it, and how many after him he may still win it.</summary>
    private const float SureOfCross = 0.4f, MayWinCross = 0.15f;
    /// <summary>
    /// What else counts, in seconds of that lead: each unit away from the goal, an opponent who stands in the way, and each second in which the defenders can
    /// gather under the ball.
    /// </summary>
    private const float FromGoal = 1 / 60f, InTheWay = 0.3f, Hanging = 0.5f;
    /// <summary>How high a cross flies: usually as high as the players' shoulders, and higher if a defender would get it.</summary>
    private static readonly float[] s_heights = [3.5f, 5, 6.5f, 8];

    /// <summary>The team-mate to cross to, and roughly where. Null if none of them is in front of the goal.</summary>
    /// <param name="isMeant">Who may get it; anyone if null.</param>
    internal Kick? FindCross(SoccerPlayer passer, Team opponents, Predicate<SoccerPlayer>? isMeant = null)
    {
        Kick? best = null;
        float most = float.NegativeInfinity;
        foreach (var mate in passer.ParentTeam!.Players)
        {
            if (mate is not { Type: FieldObjectType.FieldPlayer } || mate == passer || mate.Controller is { IsDown: true } || isMeant?.Invoke(mate) == false) continue;
            best = BetterCross(new(KickKind.Pass, null, Receiver: mate), opponents, s_atHim, ref most) ?? best;
        }
        return best;
    }

    /// <summary>The best cross to the receiver of this pass. Null if an opponent would get it first, or if he isn't in front of the goal.</summary>
    internal Kick? CrossTo(in Kick pass, Team opponents)
    {
        float most = float.NegativeInfinity;
        return BetterCross(pass, opponents, s_nearHim, ref most) is { } cross && LeadOfCross(cross, opponents) > -MayWinCross ? cross : null;
    }

    /// <summary>The best cross to the receiver of this pass. Null if it is no better than one already found.</summary>
    /// <param name="distances">How far from him it may be met.</param>
    /// <param name="most">How good that is.</param>
    private Kick? BetterCross(in Kick pass, Team opponents, float[] distances, ref float most)
    {
        Kick? best = null;
        var goal = pass.Receiver!.ParentTeam!.Goal;
        float ahead = MathF.Sign(goal.X);
        foreach (float away in distances)
        {
            for (int yaw = 0; yaw < (away == 0 ? 1 : 360); yaw += 45)
            {
                var place = pass.Receiver.Position + pass.Receiver.RunsOn(CrossFlies) + away * Vector3.Transform(Vector3.UnitZ, Geometry.Yaw(yaw));
                place = new(Math.Min(place.X * ahead, PitchSize.GoalLine - BeforeKeeper) * ahead, Movement.DefaultY, place.Z);
                if (place.X * ahead < PitchSize.GoalLine - PitchSize.PenaltyAreaDepth || MathF.Abs(place.Z) > CrossedTo) continue;
                float cost = ((goal - place) with { Y = 0 }).Length() * FromGoal;
                if (SureOfCross - cost <= most) continue;
                if (!PassLane.Find(Position, place, opponents).IsFree) cost += InTheWay;
                float length = ((place - Position) with { Y = 0 }).Length();
                foreach (float height in s_heights)
                {
                    float steeper = MathF.Atan(4 * height / length) / MathF.Atan(FlightTo(place).Slope);
                    // The steeper, the longer it hangs in the air.
                    if (SureOfCross - cost - Hanging * SecondsOfPass(place, steeper) <= most) break;
                    var cross = pass with { Aim = place, Steeper = steeper };
                    float value = Math.Min(LeadOfCross(cross, opponents), SureOfCross) - cost - Hanging * SecondsOfPass(place, steeper);
                    if (value > most) (best, most) = (cross, value);
                }
            }
        }
        return best;
    }

    /// <summary>How many seconds a pass that is this much steeper than usual is in the air.</summary>
    private float SecondsOfPass(Vector3 place, float steeper)
    {
        var (slope, seconds) = FlightTo(place);
        return seconds * MathF.Sqrt(MathF.Tan(MathF.Atan(slope) * steeper) / slope);
    }

    /// <summary>
    /// How many seconds before any opponent its receiver would get it at a sprint. <see cref="NeverReached"/> if it would be cut out on its way.
    /// </summary>
    private float LeadOfCross(in Kick cross, Team opponents)
    {
        var target = cross.Aim!.Value;
        ForeseePass(target, cross.Steeper);
        if (FirstReached(cross.Receiver!.Position + cross.Receiver.RunsOn(GetsGoing), SprintPace, GetsGoing) is not (var his, false)) return NeverReached;
        float theirs = Foreseen;
        foreach (var opponent in opponents.Players)
        {
            if (opponent is null || Presses(opponent)) continue;
            var there = opponent.Position + opponent.RunsOn(Turns);
            if (((there - target) with { Y = 0 }).Length() > Challenged && PassesBy(there, Contact + Step, Crown)) return NeverReached;
            if (FirstReached(opponent.Position + opponent.RunsOn(GetsGoing), SprintPace, GetsGoing, highest: Crown) is not (var seconds, false)) continue;
            if (seconds < his && ((PlaceAt(seconds / RunStep) - target) with { Y = 0 }).Length() > Challenged) return NeverReached;
            theirs = Math.Min(theirs, seconds);
        }
        return theirs - his;
    }

    /// <summary>
    /// The same pass, lifted over the opponents on its way. Near its target, they may challenge for it. Null if one of them is so close to the passer that even the
    /// highest one would hit him: a low pass has gone past him sooner.
    /// </summary>
    internal Kick? Cross(in Kick pass, Team opponents)
    {
        var target = pass.Aim!.Value;
        var cross = pass;
        foreach (float steeper in Lifts(target))
        {
            cross = pass with { Steeper = steeper };
            ForeseePass(target, steeper);
            if (!opponents.Players.Any(opponent => CutsOut(opponent, target))) return cross;
        }
        bool isHit = opponents.Players.Any(opponent => CutsOut(opponent, target) && ((opponent!.Position + opponent.RunsOn(Turns) - Position) with { Y = 0 }).Length() < Rises);
        return isHit ? null : cross;
    }

    /// <summary>Whether he would get the predicted pass on its way, and not just challenge for it near its target.</summary>
    private bool CutsOut(SoccerPlayer? opponent, Vector3 target) => opponent is not null && !Presses(opponent)
        && FirstReached(opponent.Position + opponent.RunsOn(Turns), Pace, highest: Crown) is (var seconds, false)
        && ((PlaceAt(seconds / RunStep) - target) with { Y = 0 }).Length() > Challenged;
}
