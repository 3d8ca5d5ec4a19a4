namespace Vantrel.Kickvale;

/// <summary>What all tables have in common.</summary>
public static class Table
{
    /// <summary>Orders the rows in place. Rows that are equal keep their order, and empty ones go to the end.</summary>
    public static void SortTable<T>(this T[] rows, IComparer<T> order) where T : SeasonProgressTeam
    {
        T[] sorted = [.. rows.Where(row => row.ClubId != 0).Order(order), .. rows.Where(row => row.ClubId == 0)];
        sorted.CopyTo(rows, 0);
    }

    /// <summary>None where the team is not there.</summary>
    public static T? RowOf<T>(this IEnumerable<T> rows, int teamId) where T : SeasonProgressTeam => rows.FirstOrDefault(row => row.ClubId == teamId);

    /// <summary>Counted from 1; 0 where the team is not there.</summary>
    public static int PositionOf<T>(this T[] rows, int teamId) where T : SeasonProgressTeam => Array.FindIndex(rows, row => row.ClubId == teamId) + 1;
}
