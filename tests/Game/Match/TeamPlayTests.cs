using Vantrel.Kickvale;
using Vantrel.Stage;

namespace Vantrel.Tests.Game.Match;

public class TeamPlayTests
{
    private const int LongestHold = 25 * 60, ThreeMinutes = 3 * 3600;

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    public void No_player_stands_with_the_ball_forever(int seed)
    {
        using var host = StageScenes.Open(StageOptions.Parse(["match", "--seed", $"{seed}", "--set", "type=Season", "--set", "length=4"], ThreeMinutes));
        BallOwner? carrier = null;
        for (int frame = 0, since = 0; frame < ThreeMinutes; frame++)
        {
            host.Frame();
            if (Ball.Instance?.Owner != carrier) (carrier, since) = (Ball.Instance?.Owner, frame);
            if (carrier != null) Assert.True(frame - since < LongestHold, $"{carrier.Object.Name} has had the ball since frame {since}.");
        }
    }
}
