/*
 * Checks how a trophy is found by career node and game mode, or by challenge division, in a small
 * catalogue shared by the tests and only read by them.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class TrophyLookupTests
{
    private static TrophyDefinition Trophy(int id, GameType type, int careerId, bool hidden = false) =>
        new() { ID = id, Type = type, CareerId = careerId, Hidden = hidden, Look = TrophyLook.Parse("cup #FFB22A") };

    private static readonly TrophyDatabase s_room = new()
    {
        Trophies =
        [
            Trophy(1, GameType.Copa, 1204), Trophy(2, GameType.LoC, 1205), Trophy(3, GameType.Copa, 1205), Trophy(4, GameType.Pratcise, 12),
            Trophy(5, GameType.Season, 5, hidden: true), Trophy(6, GameType.Pratcise, 1104),
        ],
    };

    /// <summary>
    /// Node and mode must both fit: entries 2 and 3 share CareerId 1205, yet node 5 in Copa gives
    /// 3. The hidden trophy 5 is still found, and an expected 0 stands for no trophy.
    /// </summary>
    [Theory]
    [InlineData(5, GameType.Copa, 3)]
    [InlineData(12, GameType.Pratcise, 4)]
    [InlineData(5, GameType.Season, 5)]
    [InlineData(5, GameType.Euro, 0)]
    public void A_node_of_a_mode_has_its_trophy(int node, GameType mode, int id) => Assert.Equal(id, s_room.GetTrophyByCareerId(node, mode)?.ID ?? 0);

    [Fact]
    public void Divisions_have_trophies_and_hidden_ones_are_not_counted()
    {
        Assert.Equal(6, s_room.GetTrophyByChallengeDivision(4)!.ID);
        Assert.Null(s_room.GetTrophyByChallengeDivision(3));
        // Six entries less the hidden one.
        Assert.Equal(5, s_room.Size);
    }
}
