using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>Whom the key for another player gives in situations from matches, some of them just as they were. The user's team defends the left goal.</summary>
public class SituationTests
{
    /// <param name="Mine">Whom the user has, whom he means, and the others.</param>
    /// <param name="Theirs">The opponent with the ball, and the others. The second one gets the pass.</param>
    /// <param name="To">Where the pass goes. Without one, he dribbles straight ahead.</param>
    /// <param name="Late">How many frames after the kick the key is pressed.</param>
    private sealed record Situation(Vector2[] Mine, Vector2[] Theirs, Vector2? To = null, int Late = 3);

    private static readonly Dictionary<string, Situation> s_situations = new()
    {
        ["The winger has passed a midfielder and runs at the full-back"] =
            new([new(0, -50), new(-45, -48), new(-62, -12), new(-15, -38)], [new(-20, -55)]),
        ["A long ball has just been kicked, and the camera doesn't show the striker yet"] =
            new([new(35, 5), new(-55, -8), new(-25, -14), new(-10, 0)], [new(40, 0), new(-42, -10)], To: new(-50, -10)),
        ["The same ball is coming down"] =
            new([new(35, 5), new(-55, -8), new(-25, -14), new(-10, 0)], [new(40, 0), new(-42, -10)], To: new(-50, -10), Late: 40),
        ["A pass into the space behind the defence"] = new([new(-5, 5), new(-68, 5), new(-35, 30)], [new(0, 0), new(-40, 25)], To: new(-60, 20)),
        ["A pass from one wing to the other"] =
            new([new(-20, 30), new(-38, -40), new(-45, 0), new(-10, -30)], [new(-10, 40), new(-20, -45)], To: new(-22, -51)),
        ["A pass to the forward in front of a centre back outside the picture"] =
            new([new(9, -33), new(-56, 10), new(-33, -31), new(-55, -23), new(-3, -2)], [new(4, -32), new(-40, 0)], To: new(-40, 0)),
        ["The pass has already gone past the player nearest to it"] =
            new([new(-18, 27), new(-18, -41), new(-10, -1)], [new(-13, 12), new(-20, -20)], To: new(-26, -27), Late: 12),
        ["A pass into midfield. One man is in the receiver's way, and another is next to him, but has been left behind"] =
            new([new(83, -2), new(43, -4), new(63, 4), new(71, -11), new(41, 2)], [new(84, -4), new(54, -12)], To: new(50, -10), Late: 0),
        ["A pass back is about to arrive. The man nearest to the receiver is behind him"] =
            new([new(5, 36), new(9, 33), new(63, 42), new(58, 9), new(-14, 19)], [new(6, 38), new(47, 44)], To: new(42, 46), Late: 32),
        ["A long pass over a midfielder to the forward whom only a centre back can stop"] =
            new([new(47, 3), new(-62, 7), new(10, 1), new(-60, 17)], [new(58, 8), new(-18, 5)], To: new(-27, 3), Late: 28),
    };

    public static TheoryData<string> Names => [.. s_situations.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void The_key_gives_the_player_whom_the_user_means(string name)
    {
        var (mine, theirs, to, late) = s_situations[name];
        using var game = new Kickabout(swipe: false, mine);
        var opponents = game.Defend(theirs);
        var carrier = opponents[0]!;
        game.GiveBall(carrier);
        if (to is { } place)
        {
            carrier.PassBall(opponents[1], overridePassPosition: true, new(place.X, 0, place.Y), 1);
            game.RunUntil(() => game.Kicks.Count > 0);
            game.Run(late);
        }
        else
        {
            carrier.Controller!.MovePlayerTo(new(-95, 0, theirs[0].Y), allowSprint: false, isDirection: false);
            game.Run(20);
        }
        if (game.Played != game.Friends[0]) game.Play(game.Friends[0]!);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Equal(1, game.Friends.ToList().IndexOf((SoccerPlayer)game.Played!));
    }
}
