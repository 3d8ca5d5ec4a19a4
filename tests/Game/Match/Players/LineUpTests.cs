/*
 * Checks what Squads makes of the player catalogue: who the players are, what their shirts say and
 * where they line up. Each test builds its own Squads, whose constructor has already created both
 * teams and run sixty frames, so the tests only read the outcome. Ids and numbers come from the
 * players, names and armbands from the Figure on the same object.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class LineUpTests
{
    private static FigureLook LookOf(SoccerPlayer? player) => player!.Object.Need<Figure>().Look;

    [Fact]
    public void Players_are_created_in_team_order_with_their_names_and_numbers()
    {
        using var squads = new Squads(captain: 4);
        var roster = Database.Players.GetPlayersByTeamId(Squads.Left).Take(11).ToArray();
        Assert.Equal(roster.Select(entry => (entry.PlayerId, entry.JerseyNumber)), squads.A.Players.Select(player => (player!.ID, player.PlayerNumber)));
        Assert.Equal(roster.Select(entry => (entry.LastName.ToUpperInvariant(), entry.JerseyNumber)),
            squads.A.Players.Select(player => (LookOf(player).Name, LookOf(player).Number)));
        // The captain was given as a place in the line-up, not as an id, so the armband has to
        // turn up at index 4 and nowhere else.
        Assert.Equal([4], Enumerable.Range(0, 11).Where(i => LookOf(squads.A.Players[i]).IsCaptain));

        Assert.Equal(FieldObjectType.Goalkeeper, squads.A.Brankar!.Type);
        Assert.Same(squads.A.Brankar, squads.A.Branka!.Brankar);
        for (int i = 0; i < 11; i++) Assert.Equal(Formations.FourFourTwo.Position(i)!.Type, squads.A.Players[i]!.PositionType);
        // Squads calls CreatePlayers twice for the left team, so 22 also shows that just one
        // eleven came of the two calls.
        List<SoccerPlayer> all = [];
        Find.All(all);
        Assert.Equal(22, all.Count);
    }

    [Fact]
    public void Edited_players_wear_their_new_names()
    {
        TeamPlayerDefinition entry = null!;
        using var squads = new Squads(prepare: () =>
        {
            // This runs once the host exists but before the teams are created, so the new name is
            // stored by the time the shirts are made.
            entry = Database.Players.GetPlayersByTeamId(Squads.Left).ElementAt(7);
            ProgressManager.Instance.Get<TeamCustomizationProgress>().SetPlayer(new(entry.PlayerId, "Jo", "Žilvinas", 77, Squads.Left));
        });
        var look = LookOf(squads.A.GetPlayerByID(entry.PlayerId));
        Assert.Equal(("ŽILVINAS", 77), (look.Name, look.Number));
    }

    /// <summary>A team that is not in the catalogue can still play, with numbers and faces but no names.</summary>
    [Fact]
    public void A_team_without_catalogue_entries_can_still_play()
    {
        using var squads = new Squads(left: 987_654);
        Assert.Equal(Enumerable.Range(1, 11), squads.A.Players.Select(player => player!.PlayerNumber));
        // With every id at 0, the check below can't rely on ids to tell the eleven apart.
        Assert.All(squads.A.Players, player => Assert.Equal((0, ""), (player!.ID, LookOf(player).Name)));
        Assert.Equal(11, squads.A.Players.Distinct().Count());
    }
}
