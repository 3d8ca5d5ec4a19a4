namespace Vantrel.Kickvale;

/// <summary>Operations common to all tables.</summary>
internal static class Table
{
    /// <summary>Sorts the rows in place. The sort is stable, and empty rows go to the end.</summary>
    public static void SortTable<T>(this T[] rows, IComparer<T> order) where T : SeasonProgressTeam
    {
        T[] sorted = [.. rows.Where(row => row.ClubId != 0).Order(order), .. rows.Where(row => row.ClubId == 0)];
        sorted.CopyTo(rows, 0);
    }

    /// <summary>Null if the team is not in the table.</summary>
    public static T? RowOf<T>(this IEnumerable<T> rows, int teamId) where T : SeasonProgressTeam => rows.FirstOrDefault(row => row.ClubId == teamId);

    /// <summary>Counted from 1; 0 if the team is not in the table.</summary>
    public static int PositionOf<T>(this T[] rows, int teamId) where T : SeasonProgressTeam => Array.FindIndex(rows, row => row.ClubId == teamId) + 1;
}
