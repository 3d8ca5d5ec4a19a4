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
        int best = PlayerRatings.ManOfTheMatch([(good, 7), (better, 8), (squads.A.GetPlayer(6)!, 6)], new(GameInfo.Instance, home, away), Squads.Left);
        Assert.Equal((isHome ? good : better).ID, best);
    }

    [Fact]
    public void The_most_dangerous_opponent_is_marked_first()
    {
        using var squads = new Squads();
        AiTestPlayer At(int number, int threat, float x)
        {
            var player = (AiTestPlayer)squads.B.GetPlayer(number)!;
            player.Threat = threat;
            player.SetPosition(new(x, 0, 0), useDefaultY: true);
            return player;
        }

        AiTestPlayer keeper = At(0, 60, 90), far = At(5, 10, 40), free = At(6, 50, -60), carrier = At(8, 5, 0);
        carrier.GiveBall(Ball.Instance!);
        var order = new List<AiTestPlayer> { keeper, far, free, carrier };
        order.Sort(new ThreatPlayersComparer(new(100, 0, 0)));
        Assert.Equal([carrier, free, far, keeper], order);
    }
}
