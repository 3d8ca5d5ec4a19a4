using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

public class HighBallTests
{
    /// <summary>Kicks the ball up from 50 units away, so that it comes down near the middle of the pitch.</summary>
    private static void Launch(Kickabout game, SoccerPlayer kicker)
    {
        kicker.SetPosition(new(-50, 0, 0), useDefaultY: true);
        game.GiveBall(kicker);
        kicker.PassBall(default(Vector3));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Ball.Object.Need<Body>().Velocity = new(29, 36, 0);
        game.Ball.Movement.UpdateTargetPosition();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ball_that_he_plays_at_once_leaves_from_his_head(bool isShot)
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(30, 10), new(-50, 0));
        var man = game.Friends[0]!;
        Launch(game, game.Friends[2]!);
        game.Play(man);
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall);
        game.Release(Key.K);
        int before = game.Kicks.Count;
        if (isShot) man.ShootAt(new Vector3(80, 0, 0), 0.6f);
        else man.PassBall(new Vector3(30, 0, 10));
        game.RunUntil(() => game.Kicks.Count > before, 12);
        Assert.InRange(game.Ball.Position.Y, 5, 7);
    }
}
