/*
 * Tests two rankings: the player of the match, chosen from ratings and the score, and the order in
 * which opponents are sorted by the threat they pose.
 */
namespace Vantrel.Kickvale.Tests;

public class RankingTests
{
    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(1, 2, false)]
    [InlineData(1, 1, false)]           // the best rating decides
    public void The_player_of_the_match_is_never_from_the_losing_team(int home, int away, bool isHome)
    {
        using var squads = new Squads();
        SoccerPlayer good = squads.A.GetPlayer(5)!, better = squads.B.GetPlayer(5)!;
        // At 2:1 the home player's 7 beats the 8 of a loser; at 1:1 nobody has lost, so the 8
        // wins.
        int best = PlayerRatings.ManOfTheMatch([(good, 7), (better, 8), (squads.A.GetPlayer(6)!, 6)], new(GameInfo.Instance, home, away), Squads.Left);
        Assert.Equal((isHome ? good : better).ID, best);
    }

    [Fact]
    public void The_most_dangerous_opponent_is_marked_first()
    {
        using var squads = new Squads();
        AiTestPlayer At(int number, float x, float z)
        {
            var player = (AiTestPlayer)squads.B.GetPlayer(number)!;
            player.SetPosition(new(x, 0, z), useDefaultY: true);
            return player;
        }

        // Measured from (100, 0, 0), the keeper is 10 away, middle 30, wide about 52, far 60 and
        // the carrier 100. So the carrier comes first although he is farthest, and the keeper last
        // although he is nearest.
        AiTestPlayer keeper = At(0, 90, 0), far = At(5, 40, 0), middle = At(6, 70, 0), wide = At(7, 85, 50), carrier = At(8, 0, 0);
        carrier.GiveBall(Ball.Instance!);
        var order = new List<AiTestPlayer> { keeper, far, wide, middle, carrier };
        order.Sort(new ThreatPlayersComparer(new(100, 0, 0)));
        Assert.Equal([carrier, middle, wide, far, keeper], order);
    }
}
