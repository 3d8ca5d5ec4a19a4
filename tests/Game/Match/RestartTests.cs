using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Match;

public class RestartTests
{
    private static void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) Host.Current.Frame();
        Assert.Empty(Host.Current.Faults);
    }

    private static void Place(Ball ball, Vector3 at)
    {
        ball.Owner?.GiveBall(null);
        ball.GiveTo(null);
        ball.Parent = null;
        ball.SetPosition(at, useDefaultY: true);
    }

    [Fact]
    public void Who_concedes_kicks_off_and_who_puts_the_ball_out_loses_it()
    {
        using var host = new Host(new() { Seed = 3 });
        Tree.Place(TrainingGround.Create());
        var match = TeamGame.Instance!;
        while (!match.GameIsRunning) Run(0.1f);
        Team mine = match.TeamA!, others = match.TeamB!;
        var ball = Ball.Instance!;
        Assert.Same(mine.GetKickoffPlayer(), ball.Owner);
        Assert.Same(ball.Owner, match.ControlledPlayer);

        SoccerPlayer one = mine.Players[3]!, other = others.Players[7]!;
        Run(0.1f);
        Assert.True(match.GetPlayerInfo(one.ID, other.ID, out var pair));
        Assert.Equal(Vector3.Distance(one.Position, other.Position), pair!.Distance, 0.5f);

        // The user's team scores: the opponents kick off, and he still controls a player.
        Place(ball, new(97, 0, 3));
        ball.PenaltyShoot(new(0, 5, 0), 0, left: false);
        Run(1);
        Assert.False(match.IsPlaying);
        while (!match.IsPlaying) Run(0.02f);
        Assert.Same(others.GetKickoffPlayer(), ball.Owner);
        Assert.True(ball.Position.Length() < 4, $"{ball.Position}");
        Assert.True(match.ControlledPlayer is { IsPlayerControlled: true, ParentTeam.IsPlayerControlled: true });

        // The opponents put it out: the user's team gets it.
        Run(0.5f);
        Place(ball, new(0, 0, 62));
        ball.PenaltyShoot(new(-90, 5, 0), 0, left: false);
        Run(0.5f);
        Assert.True(match.BallIsLocked);
        while (match.BallIsLocked) Run(0.02f);
        Assert.Equal(mine, ball.Owner?.ParentTeam);
        Assert.InRange(ball.Position.Z, 50, 62);
        Assert.Same(ball.Owner, match.ControlledPlayer);

        // A player who walks the ball in leaves it in the net.
        var carrier = ball.Owner!;
        carrier.SetAngle(90);
        carrier.SetPosition(new(99.5f, 0, 6), useDefaultY: true);
        Run(0.5f);
        Assert.False(match.IsPlaying);
        Assert.Null(ball.Owner);
        Assert.Equal(carrier.ID, ball.ScorerId);
        while (!match.IsPlaying) Run(0.02f);
        Assert.Same(others.GetKickoffPlayer(), ball.Owner);

        // A throw-in that never entered the pitch and is caught outside is out again.
        Run(0.5f);
        Place(ball, new(20, 0, 65));
        ball.BlockAut(true);
        ball.WasAut();
        other.SetPosition(new(20, 0, 68), useDefaultY: true);
        other.GiveBall(ball);
        Run(0.1f);
        Assert.True(match.BallIsLocked);
        while (match.BallIsLocked) Run(0.02f);
        Assert.Equal(mine, ball.Owner?.ParentTeam);
    }
}
