/*
 * Plays whole matches through the restarts that follow a goal or a ball over the touch line, and
 * checks who gets the ball next. The first test is one continuous match, so each stage begins
 * where the last one ended and has to wait for play before it moves the ball again. Who touched
 * the ball last decides the outcome, so players are given the ball before Place takes it away. The
 * second test starts a match twice in the same WholeMatch to show that nothing from the first
 * hinders the second.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class RestartTests
{
    /// <summary>
    /// Frees the ball from both sides, the owner's and its own, and from its parent before moving
    /// it, so that no player still carries it when the shot starts.
    /// </summary>
    private static void Place(Ball ball, Vector3 at)
    {
        ball.Owner?.GiveBall(null);
        ball.GiveTo(null);
        ball.Parent = null;
        ball.SetPosition(at, useDefaultY: true);
    }

    [Fact]
    public void The_conceding_team_kicks_off_and_putting_the_ball_out_loses_it()
    {
        using var match = new WholeMatch(seed: 3);
        var game = match.Game;
        match.UntilPlay();
        Team mine = game.TeamA!, others = game.TeamB!;
        var ball = Ball.Instance!;
        SoccerPlayer one = mine.Players[3]!, other = others.Players[7]!;
        // The stored distance may lag behind the players' movement, hence the tolerance of half a
        // unit.
        Assert.True(game.GetPlayerInfo(one.ID, other.ID, out var pair));
        Assert.Equal(Vector3.Distance(one.Position, other.Position), pair!.Distance, 0.5f);

        one.GiveBall(ball);
        Place(ball, new(97, 0, 3));
        ball.PenaltyShoot(new(0, 5, 0), 0, left: false);
        match.Until(() => game.Stopped == Stoppage.Goal, 2);
        match.Until(() => game.Stopped == Stoppage.KickOff, 20);
        Assert.Same(others.GetKickoffPlayer(), ball.Owner);
        Assert.True(ball.Position.Length() < 4, $"{ball.Position}");

        match.UntilPlay();
        // He has to own the ball before it is placed, because the throw-in goes against the team
        // that touched it last.
        other.GiveBall(ball);
        Place(ball, new(0, 0, 62));
        ball.PenaltyShoot(new(-90, 5, 0), 0, left: false);
        match.Until(() => game.Stopped == Stoppage.ThrowIn, 2);
        match.Until(() => ball.HasOwner, 10);
        Assert.Equal(mine, ball.Owner!.ParentTeam);

        // A player who walks the ball in leaves it in the net.
        match.UntilPlay();
        Place(ball, new(90, 0, 6));
        // He stands right at the goal line with the ball at his feet, so the goal must be given
        // while the ball still has an owner.
        one.SetPosition(new(99.5f, 0, 6), useDefaultY: true);
        one.SetAngle(90);
        one.GiveBall(ball);
        match.Until(() => game.Stopped == Stoppage.Goal, 2);
        Assert.Null(ball.Owner);
        Assert.Equal(one.ID, ball.ScorerId);
        match.Until(() => game.Stopped == Stoppage.KickOff, 20);
        Assert.Same(others.GetKickoffPlayer(), ball.Owner);

        // A throw-in that never entered the pitch and is caught outside is out again.
        match.UntilPlay();
        Place(ball, new(20, 0, 65));
        ball.BlockAut(true);
        ball.WasAut();
        other.SetPosition(new(20, 0, 68), useDefaultY: true);
        other.GiveBall(ball);
        match.Until(() => game.Stopped == Stoppage.ThrowIn, 2);

        // Team-mates come short for the thrower, and the opponents don't outnumber them.
        match.Until(() => game.SetPiece is { MayKick: true }, 5);
        var thrower = game.SetPiece!.Value.Taker!;
        // Leaving out the thrower only changes the count for his own team.
        int Near(Team team) => team.Players.Count(player => player != thrower && Vector3.Distance(player!.Position, thrower.Position) < 25);
        Assert.Equal(3, Near(thrower.ParentTeam!));
        Assert.InRange(Near(game.OtherTeam(thrower.ParentTeam!)!), 1, 3);
    }

    [Fact]
    public void The_second_match_is_played_like_the_first()
    {
        using var match = new WholeMatch(played: true);
        for (int visit = 0; visit < 2; visit++)
        {
            // The first round uses the match as it was constructed; only the second calls Begin,
            // on the same objects.
            if (visit > 0) match.Begin();
            match.UntilPlay();
            match.Until(() => Ball.Instance is { Owner: SoccerPlayer { IsPlayerControlled: true } });
            var player = match.Game.ControlledPlayer!;
            // Taken before the key goes down, since D must carry him more than 3 towards positive
            // X.
            float start = player.Position.X;
            match.Press(Key.D, 90);
            Assert.True(player.Position.X > start + 3, $"{start} to {player.Position} at visit {visit}");
        }
    }
}
