using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Who wins a high ball for which players of both teams have jumped.
public partial class Ball
{
    /// <summary>How far the best place for a header is from where the ball drops, towards the goal.</summary>
    private const float GoalSideStep = 0.5f;
    /// <summary>How much more often a player wins it for each unit that he is closer to that place, and how often he does at least.</summary>
    private const float PerUnit = 0.3f, AtLeast = 0.08f;
    /// <summary>How many units closer to it a well-timed shot of the user is worth, and how many farther away a badly timed one.</summary>
    private const float Timing = 0.5f;
    /// <summary>For how many seconds the others have lost it then.</summary>
    private const float StaysWon = 0.6f;

    private Team? _wonInTheAir;
    private float _wonAt = -StaysWon;

    /// <summary>
    /// Decides, once, which team heads the ball now that it drops to players of both teams who are in the air. Null if no opponents challenge
    /// each other for it, or if it has already bounced off one of them.
    /// </summary>
    internal Team? DecideHeader()
    {
        if (Time.Now - _wonAt < StaysWon) return _wonInTheAir;
        if (PreviousOwner?.ParentTeam is not { } team || Scene.OtherTeam(team) is not { } others) return null;
        var place = DropsTo(Crown) is { } drop ? drop.Place : Position;
        place += GoalSideStep * Vector3.Normalize((team.Goal - place) with { Y = 0 });
        float ours = NearestJump(team, place), theirs = NearestJump(others, place);
        if (float.IsInfinity(Math.Max(ours, theirs))) return null;
        _wonAt = Time.Now;
        return _wonInTheAir = Chance.Value < Math.Clamp(0.5f + PerUnit * (theirs - ours), AtLeast, 1 - AtLeast) ? team : others;
    }

    private static float NearestJump(Team team, Vector3 place)
    {
        float least = float.PositiveInfinity;
        foreach (var player in team.Players)
        {
            if (player is not { Controller: { JumpedFrom: { } from } jumper }) continue;
            // It counts who was there first, but also who is there now: that is what the user sees.
            var there = (from + player.Position) / 2;
            least = Math.Min(least, ((there - place) with { Y = 0 }).Length() + jumper.HeadsInTime switch { true => -Timing, false => Timing, null => 0 });
        }
        return least;
    }
}
