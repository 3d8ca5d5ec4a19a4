using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// What the referee hears, and how he begins anew.
public partial class TeamGame
{
    public virtual void Goal(Team scorerTeam, bool ownGoal) { }
    /// <param name="previousOwner">Who had the ball last; none where nobody ever had it, which gives a goal kick.</param>
    public virtual void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) { }
    /// <summary>The ball is out over a touch line.</summary>
    public virtual void Aut(bool debug) { }
    /// <summary>The ball has come to rest.</summary>
    public virtual void BallStopped() { }

    protected static bool IsCorner(BehindGoal behindGoal, BallOwner? previousOwner) =>
        previousOwner?.ParentTeam is { } last && last.FieldSide == behindGoal.Branka.FieldSide;

    /// <summary>Everybody goes home, and the others get the ball.</summary>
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
        if (moveToKickOffPosition && previousOwner.IsPlayerControlled) SwitchControlledPlayer(previousOwner.GetKickoffPlayer()!, ignoreTimer: true, force: false);
        Camera.Main?.Get<CameraFollowTarget>()?.ForceUpdate();
    }

    protected static void Give(SoccerPlayer player)
    {
        var ball = Ball.Instance!;
        Free(ball);
        player.GiveBall(ball);
    }

    /// <summary>The ball lies free, and nothing that happened to it counts any more.</summary>
    protected static void Free(Ball ball)
    {
        if (ball.Owner is { } owner) owner.GiveBall(null);
        ball.Parent = null;
        ball.Stop();
        ball.ResetFlags(all: true);
        ball.BlockAut(false);
    }
}
