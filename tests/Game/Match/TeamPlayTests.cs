/*
 * Plays a whole match for each seed and fails once the same carrier has owned the ball for
 * LongestHold frames, 25 seconds at sixty frames a second.
 */
namespace Vantrel.Kickvale.Tests;

public class TeamPlayTests
{
    private const int LongestHold = 25 * 60, ThreeMinutes = 3 * 3600;

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void No_player_stands_with_the_ball_forever(int seed)
    {
        using var match = new WholeMatch(seed, order: static info => info.SetGameParams(1, 1, 4, SpecialMode.None));
        match.UntilPlay();
        BallOwner? carrier = null;
        for (int frame = 0, since = 0; frame < ThreeMinutes; frame++)
        {
            match.Host.Frame();
            // A loose ball counts as a change too, so losing it ends the hold.
            if (WholeMatch.Ball.Owner != carrier) (carrier, since) = (WholeMatch.Ball.Owner, frame);
            if (carrier != null) Assert.True(frame - since < LongestHold, $"{carrier.Object.Name} has had the ball since frame {since}.");
        }
    }
}
