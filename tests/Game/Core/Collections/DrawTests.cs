/*
 * Runs TeamDrawBasket on pots from the database, once with the regular draw and once with pots
 * that leave no way to separate nations, and checks that every team is still drawn exactly once.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class DrawTests
{
    [Fact]
    public void A_draw_gives_every_group_one_team_from_each_pot()
    {
        using var host = new Engine.Host(new Engine.HostOptions { Seed = 5 });
        var baskets = Database.EuroDrawGroups.Groups.Select(basket => new TeamDrawBasketGroup([.. basket.Teams])).ToArray();
        int groups = baskets[0].Teams.Length;
        int[] drawn = [.. new TeamDrawBasket { Groups = baskets }.DrawTeams(groups, baskets.Length)];
        for (int basket = 0; basket < baskets.Length; basket++)
        {
            // The result is one flat array, pot after pot: with 4 groups, the second pot fills
            // indexes 4 to 7. Sorting both sides ignores which group a team went to.
            Assert.Equal(baskets[basket].Teams.Order(), drawn.Skip(basket * groups).Take(groups).Order());
        }
    }

    /// <summary>Only the last team of the second pot is left for the last group, although it has the same nationality.</summary>
    [Fact]
    public void A_draw_that_can_not_keep_nations_apart_still_ends()
    {
        using var host = new Engine.Host(new Engine.HostOptions());
        int[][] nations = [.. Database.Teams.Clubs.GroupBy(club => club.Nationality).Where(clubs => clubs.Count() >= 4)
            .Select(clubs => clubs.Select(club => club.ID).Take(4).ToArray())];
        // Four clubs of one nation are split into two pots of two, so every possible pairing
        // breaks the nationality rule.
        var draw = new TeamDrawBasket { Groups = [new(nations[0][..2]), new(nations[0][2..])] };
        Assert.Equal(nations[0].Order(), draw.DrawTeams(2, 2).Order());
    }
}
