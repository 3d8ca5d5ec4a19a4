using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// Until the user gives an order, his player stays between the opponents' ball and the goal, but leaves tackling to him. With one finger or the mouse, nobody can
/// steer while he looks for a place to click; with keys, people let go to wait in the dribbler's way. Once their goalkeeper holds the ball, he goes back.
/// </summary>
internal sealed class GuardHand(PlayerInputManager hands) : Hand(hands)
{
    /// <summary>How close he lets the ball come, from how far away he has nothing to do with it, and how far off his place he sets off again.</summary>
    private const float Nearest = 7, Farthest = 40, Off = 1.5f;
    /// <summary>The same if the user plays with keys, and only waits for the moment to tackle.</summary>
    private const float NearestByKeys = 4, OffByKeys = 0.5f;
    /// <summary>How far from his place he then slows down. At full speed, he would run past it and couldn't tackle.</summary>
    private const float SlowsDownFrom = 4, Slowest = 0.3f;
    /// <summary>An opponent who is no faster than this isn't trying to get past him.</summary>
    private const float Stands = 2;
    /// <summary>How fast he leaves a goalkeeper who holds the ball, as a fraction of his usual speed.</summary>
    private const float Strolls = 0.75f;

    public void GoOn()
    {
        if (!InputEnabled || Hands.Heading != null || Hands.Aim != null || Chases.IsOn || !Scene.Rules.ControlFollowsBall) return;
        if (Scene is not { PlayRuns: true, Moment: Moment.Open } || !IsFieldPlayer || !CanMove || Footballer is not { ParentTeam: { } team } player) return;
        if (GameBall is not { Owner: SoccerPlayer { ParentTeam.IsPlayerControlled: false } carrier } ball) return;
        Vector3 there = (player.Position - ball.Position) with { Y = 0 }, home = (-team.Goal - ball.Position) with { Y = 0 };
        if (BallIsSafe)
        {
            // He may still be on his way to a rebound. Nobody can win the ball from the goalkeeper.
            if (there.Length() < Farthest) CurrentController!.InputRunTowards(Vector3.Normalize((-team.Goal - player.Position) with { Y = 0 }) * Strolls, AllowSprint);
            return;
        }
        float length = home.Length(), ahead = Vector3.Dot(there, home) / length;
        // One who has been passed can only run after the ball.
        if (there.Length() > Farthest || ahead < 0) return;
        bool stands = carrier.RunsOn(1).Length() < Stands;
        if (!Hands.IsSwipe || Controls.ByKeys)
        {
            if (!stands && player.State != PlayerState.Tackling && CurrentController!.CanTackle) StepAcross(PlaceAt(Math.Max(ahead, NearestByKeys)) - there);
            return;
        }
        // He doesn't back away from one who stands in front of him.
        if (stands && there.Length() < Nearest) return;
        var place = PlaceAt(Math.Max(there.Length(), Nearest));
        if ((place - there).Length() > Off) CurrentController!.MovePlayerTo(ball.Position + place, AllowSprint, isDirection: false);

        Vector3 PlaceAt(float away) => home / length * Math.Min(length / 2, away);
    }

    private void StepAcross(Vector3 way)
    {
        float left = way.Length();
        if (left > OffByKeys) CurrentController!.InputRunTowards(way / left * Math.Clamp(left / SlowsDownFrom, Slowest, 1), AllowSprint);
    }
}
