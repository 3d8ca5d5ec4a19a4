namespace Vantrel.Kickvale;

/// <summary>The order of the ladder. On equal points the player comes before his rivals.</summary>
internal sealed class DailyChallengeProgressLadderItemComparer : IComparer<DailyChallengeProgressLadderItem>
{
    public int Compare(DailyChallengeProgressLadderItem? x, DailyChallengeProgressLadderItem? y)
    {
        if (x == null || y == null) return (x == null).CompareTo(y == null);
        int order = y.Points.CompareTo(x.Points);
        if (order == 0) order = y.IsPc.CompareTo(x.IsPc);
        return order != 0 ? order : string.Compare(x.PlayerName, y.PlayerName, StringComparison.CurrentCulture);
    }
}
