using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// With one finger or the mouse, nobody can steer while he looks for a place to click. Until the user gives an order, his player stays between the opponents' ball
/// and the goal, but leaves tackling to him.
/// </summary>
internal sealed class GuardHand(PlayerInputManager hands) : Hand(hands)
{
    /// <summary>How close he lets the ball come, from how far away he has nothing to do with it, and how far off his place he sets off again.</summary>
    private const float Nearest = 7, Farthest = 40, Off = 1.5f;
    /// <summary>An opponent who is no faster than this isn't trying to get past him.</summary>
    private const float Stands = 2;

    public void GoOn()
    {
        if (!Hands.IsSwipe || Controls.ByKeys || Hands.Heading != null || Chases.IsOn || !Scene.Rules.ControlFollowsBall) return;
        if (Scene is not { PlayRuns: true, Moment: Moment.Open } || BallIsSafe || !IsFieldPlayer || !CanMove || Footballer is not { ParentTeam: { } team } player) return;
        if (GameBall is not { Owner: SoccerPlayer { ParentTeam.IsPlayerControlled: false } carrier } ball) return;
        Vector3 there = (player.Position - ball.Position) with { Y = 0 }, home = (-team.Goal - ball.Position) with { Y = 0 };
        // One who has been passed can only run after the ball.
        if (there.Length() > Farthest || Vector3.Dot(there, home) < 0) return;
        // He doesn't back away from one who stands in front of him.
        if (there.Length() < Nearest && carrier.RunsOn(1).Length() < Stands) return;
        var place = ball.Position + Vector3.Normalize(home) * Math.Min(home.Length() / 2, Math.Max(there.Length(), Nearest));
        if (((place - player.Position) with { Y = 0 }).Length() > Off) CurrentController!.MovePlayerTo(place, AllowSprint, isDirection: false);
    }
}
