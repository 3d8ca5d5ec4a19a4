using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// What is reported to the referee, and how play restarts.
public partial class TeamGame
{
    public virtual void Goal(Team scorerTeam, bool ownGoal) { }
    /// <param name="previousOwner">The last player on the ball; null if there was none, which gives a goal kick.</param>
    public virtual void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) { }
    /// <summary>The ball has crossed a touchline.</summary>
    public virtual void Aut(bool debug) { }
    public virtual void BallStopped() { }

    protected static bool IsCorner(BehindGoal behindGoal, BallOwner? previousOwner) =>
        previousOwner?.ParentTeam is { } last && last.FieldSide == behindGoal.Branka.FieldSide;

    /// <summary>Puts all players back in position and gives the ball to the other team.</summary>
    /// <param name="previousOwner">The team that does not kick off.</param>
    public void ResetTeams(Team previousOwner, bool moveToKickOffPosition)
    {
        var kicking = OtherTeam(previousOwner)!;
        previousOwner.ResetAllPlayers(useLerp: false, 0);
        kicking.ResetAllPlayers(useLerp: false, 0);
        var taker = kicking.GetKickoffPlayer()!;
        if (moveToKickOffPosition)
        {
            var stadium = Stadium.Instance!;
            taker.SetPosition(stadium.KickoffPosition.WorldPosition, useDefaultY: true);
            taker.SetAngle(0);
            stadium.ApplyKickOffPositions(kicking, isAttacker: true);
            stadium.ApplyKickOffPositions(previousOwner, isAttacker: false);
        }
        Give(taker);
        if (moveToKickOffPosition && previousOwner.IsPlayerControlled)
        {
            SwitchControlledPlayer(previousOwner.GetKickoffPlayer()!, ignoreTimer: true, force: false);
        }
        Camera.Main?.Get<CameraFollowTarget>()?.ForceUpdate();
    }

    protected static void Give(SoccerPlayer player)
    {
        var ball = Ball.Instance!;
        Free(ball);
        player.GiveBall(ball);
    }

    /// <summary>Releases the ball and clears everything recorded about it.</summary>
    protected static void Free(Ball ball)
    {
        if (ball.Owner is { } owner) owner.GiveBall(null);
        ball.Parent = null;
        ball.Stop();
        ball.ResetFlags(all: true);
        ball.BlockAut(false);
    }
}
