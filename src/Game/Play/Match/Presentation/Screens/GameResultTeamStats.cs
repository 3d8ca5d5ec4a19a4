/*
 * Reduces the match statistics of both sides to six whole numbers each, which a caller can also
 * read by index, together with a name and a unit.
 */
namespace Vantrel.Kickvale.UI;

/// <summary>The statistics of one side, as shown by the result window.</summary>
/// <param name="Possession">In percent.</param>
public readonly record struct GameResultTeamStats(int Attempts, int OnTarget, int Passes, int Corners, int ThrowIns, int Possession)
{
    public const int Count = 6;

    public int this[int figure] => figure switch { 0 => Attempts, 1 => OnTarget, 2 => Passes, 3 => Corners, 4 => ThrowIns, _ => Possession };

    public static string NameOf(int figure) =>
        Loc.Get(figure switch
        {
            0 => "match_attempts",
            1 => "match_on_target",
            2 => "match_passes",
            3 => "match_corners",
            4 => "match_throwins",
            _ => "match_possession",
        });

    /// <summary>
    /// Possession has to stay the last figure, as only the index Count - 1 gets a unit.
    /// </summary>
    public static string UnitOf(int figure) => figure == Count - 1 ? "%" : "";

    public static (GameResultTeamStats Home, GameResultTeamStats Away) Of(GameStats stats)
    {
        GameTeamStats home = stats.Stats(TeamSide.Home), away = stats.Stats(TeamSide.Away);
        float total = home.GetPossessionTotal + away.GetPossessionTotal;
        return (Of(home), Of(away));

        // Totals of 30 and 50 give 37.5 and 62.5, which round to the even neighbour: 38 and 62. If
        // neither side has had the ball, both get 50 instead of a division by zero.
        GameResultTeamStats Of(GameTeamStats side) => new(
            side.GetShotsTotal, side.GetShotsOnTargetTotal, side.GetPassesCompleted, side.GetCornersTotal, side.GetThrowInsTotal,
            total == 0 ? 50 : (int)MathF.Round(side.GetPossessionTotal * 100 / total));
    }
}
