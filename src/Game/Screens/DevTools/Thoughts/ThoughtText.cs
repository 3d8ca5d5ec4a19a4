/*
 * Puts one recorded frame into words: who has, passes or chases the ball, and for an outfield
 * player of an AI team the cells he was choosing from. Who and why come from Thoughts, but the
 * cells are searched in the team's grid itself, which has to hold that frame's weights when Tell
 * is called. A second Tell breaks the weight of a single cell into its parts.
 */
using System.Globalization;
using System.Text;

namespace Vantrel.Kickvale;

/// <summary>Explains in words what the player on the ball was choosing from, and what he decided.</summary>
internal static class ThoughtText
{
    /// <summary>
    /// More cells are fetched than are listed, because neighbours in the ranking that lead to the
    /// same player are merged.
    /// </summary>
    private const int Considered = 12, Listed = 5;

    public static string Name(SoccerPlayer player) => $"{player.PlayerNumber} {player.Object.Name}";

    /// <summary>
    /// OfType drops the teams that sent nobody.
    /// </summary>
    private static IEnumerable<SoccerPlayer> ChasersOf(TeamGame game, Thoughts thoughts) =>
        new[] { game.TeamA, game.TeamB }.Select(team => thoughts.Of(team!).Chaser).OfType<SoccerPlayer>();

    public static string Tell(TeamGame game, Thoughts thoughts)
    {
        // The kicker goes first, so a frame in which a kick was decided is told about him even if
        // the ball has no owner in it.
        if ((thoughts.Kicker ?? thoughts.Carrier) is not { ParentTeam: { } team } carrier)
        {
            return string.Join("\n", ChasersOf(game, thoughts).Select(static player => $"{Name(player)} goes for it").Prepend("The ball is loose"));
        }
        var text = new StringBuilder(Name(carrier));
        if (ReferenceEquals(thoughts.Kicker, carrier)) text.Append(thoughts.Receiver is { } receiver ? $" passes to {Name(receiver)}" : " kicks the ball");
        else text.Append(" has the ball");
        // What follows needs an AiTestTeam's grid; goalkeepers and other teams get only the
        // sentence so far.
        if (team.TeamAI is not AiTestTeam mind || carrier.Type == FieldObjectType.Goalkeeper) return text.ToString();
        var (known, handling) = (thoughts.Of(team), thoughts.Of(carrier).Handling);
        text.Append(CultureInfo.InvariantCulture, $"\nUnder control: {handling:0} %");
        if (known.MustPass) text.Append(", has to pass");
        if (known.IsCalm) text.Append(", team is calm");
        text.Append("\nHis best cells:");
        var (grid, best) = (mind.Regions, BestCells(mind, carrier, handling));
        if (best.Length == 0) text.Append(" none");
        string last = "";
        int listed = 0;
        foreach (var cell in best)
        {
            if (listed == Listed) break;
            string name = grid.CheckFlag(cell.Index, RegionFlags.GOAL_FLAG)
                ? "the goal"
                : Name(team.GetClosestPlayer(grid.RegionToWorldPos(cell), carrier, includeGoalkeeper: true)!);
            // Only the name just listed is compared, and a skipped cell doesn't count towards the
            // five: A, A, B, A gives the lines A, B, A.
            if (name == last) continue;
            text.Append(CultureInfo.InvariantCulture, $"\n  {cell.Weight}  {name}  {cell}");
            (last, listed) = (name, listed + 1);
        }
        return text.ToString();
    }

    /// <summary>The cells from which a player on the ball can choose, best first.</summary>
    public static Region[] BestCells(AiTestTeam mind, SoccerPlayer carrier, float handling)
    {
        // The search fills an array of twelve slots. Those left null, or all of them when the
        // player stands outside the grid, are dropped at the end, so the result may be empty but
        // holds no null.
        var (grid, team, best) = (mind.Regions, carrier.ParentTeam!, new Region?[Considered]);
        if (grid.WorldPosToRegion(carrier.Position) is { IsValid: true } here)
        {
            grid.GetBestRegions(Considered, grid.WorldPosToRegion(team.Goal).X, here.Y, team.FieldSide, here, handling, best);
        }
        return [.. best.OfType<Region>()];
    }

    /// <summary>What a cell's weight consists of. The rest is the bonus for being close to the goal.</summary>
    public static string Tell(AiTestTeam team, Region cell)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"Cell {cell}, weight {cell.Weight}");
        foreach (var type in Enum.GetValues<RegionWeightType>())
        {
            // The type All stands for the whole cell, whose weight is already in the heading;
            // parts of 0 are left out.
            if (type != RegionWeightType.All && cell.WeightTypeInfo[(int)type] is not 0 and var weight)
            {
                text.Append(CultureInfo.InvariantCulture, $"\n  {weight}  {type}");
            }
        }
        return team.Regions.FlagsFor(cell.Index) is not RegionFlags.None and var flags ? text.Append('\n').Append(flags).ToString() : text.ToString();
    }
}
