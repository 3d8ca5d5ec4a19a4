/*
 * Checks that purchases and edits outlast a session. Each test changes progress in one
 * _game.Start() block and reads it back in a second, where only saved data can supply it.
 */
namespace Vantrel.Kickvale.Tests;

/// <summary>Items the player buys and names he edits.</summary>
public sealed class PossessionTests : IDisposable
{
    private const int Team = 3;

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no test sees another's saved
    /// game.
    /// </summary>
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Bought_kits_last_and_are_shown_next_to_one_that_is_still_for_sale()
    {
        // Kits are sorted by price, so this buys the cheapest. No save is called here, yet the
        // next session must know the kit.
        using (_game.Start()) ProgressManager.Instance.Get<CosmeticsProgress>().SetCosmetic(Kits()[0]);
        using (_game.Start())
        {
            var kits = Kits();
            Assert.True(Database.Shop.GetAllUnlockedKits(out var worn, out int[] ids, noShop: false));
            Assert.Equal([kits[0].ID], ids);
            // While the shop is included, one unowned kit is added, here one at the highest price,
            // so worn is one longer than ids. False sorts before true, which puts the bought kit
            // first.
            Assert.Equal([kits[0].Kit, kits.Last(kit => kit.Price == kits[^1].Price).Kit], worn.OrderBy(kit => kit != kits[0].Kit));
            Assert.False(Database.Shop.GetAllUnlockedKits(out worn, out ids, noShop: true));
            Assert.Equal(ids.Length, worn.Length);

            // The first kit is set a second time and must not be listed twice. With nothing left
            // to sell, the result is false even with the shop included.
            foreach (var kit in kits) ProgressManager.Instance.Get<CosmeticsProgress>().SetCosmetic(kit);
            Assert.False(Database.Shop.GetAllUnlockedKits(out worn, out ids, noShop: false));
            Assert.Equal(kits.Length, worn.Length);
        }

        static CosmeticDefinition[] Kits() => [.. Database.Shop.AllCosmetics.Where(good => good.Type == CosmeticProductType.Kit).OrderBy(kit => kit.Price)];
    }

    [Fact]
    public void Own_names_and_captains_are_saved()
    {
        int striker;
        using (_game.Start())
        {
            striker = Database.Players.GetPlayerByTeamId(Team, 10)!.PlayerId;
            var edits = ProgressManager.Instance.Get<TeamCustomizationProgress>();
            edits.SetPlayer(new(striker, "Ada", "Stone", 99, Team));
            Assert.True(edits.IsTeamEdited(Team));
            // The second argument makes the renamed player captain, which both captain lookups
            // must return after the restart.
            edits.SetTeam(new(Team, striker, "Our Eleven", "OUR"));
            Assert.True(edits.SaveProgress());
        }
        using (_game.Start())
        {
            Assert.True(ProgressManager.Instance.Get<TeamCustomizationProgress>().GetPlayerById(striker, out var renamed));
            Assert.Equal("Stone", renamed.LastName);

            Assert.True(Database.Players.GetTeamCaptain(Team, out var captain));
            Assert.Equal(striker, captain!.PlayerId);
            Assert.Equal(striker, Database.Players.GetTeamCaptainId(Team));
        }
    }
}
