namespace Vantrel.Kickvale;

/// <summary>The player and his rivals in the current division, leader first.</summary>
public sealed class DailyChallengeProgressLadder
{
    public const int NumPlayers = 11, MaxDivision = 4;
    /// <summary>Number of draws after which a name may be used twice.</summary>
    private const int NameDraws = 1000;

    public List<DailyChallengeProgressLadderItem> Items { get; set; } = [];
    /// <summary>0 is the lowest division.</summary>
    public int CurrentDivision { get; set => field = Math.Clamp(value, 0, MaxDivision); }

    public int NumItems => Items.Count;
    public DailyChallengeProgressLadderItem? GetItem(int index) => Items.ElementAtOrDefault(index);
    public DailyChallengeProgressLadderItem? GetPcPlayer() => Items.Find(item => item.IsPc);
    public bool HasPlayer(string name) => Items.Exists(item => item.PlayerName == name);

    public int NextDivision() => CurrentDivision = Math.Min(CurrentDivision + 1, MaxDivision);

    public void AddPlayer(string name) => Items.Add(DailyChallengeProgressLadderItem.Player(name));

    /// <param name="player">The name of a player who will join them.</param>
    public void AddRivals(int num, string player = "")
    {
        if (Database.LadderNames.Size < num) return;
        for (; num > 0; num--)
        {
            string name = Database.LadderNames.GetRandomName();
            for (int draws = 0; (name == player || HasPlayer(name)) && draws < NameDraws; draws++) name = Database.LadderNames.GetRandomName();
            Items.Add(DailyChallengeProgressLadderItem.Rival(name));
        }
    }

    /// <summary>Starts a new cycle: nobody has played yet, and everyone keeps his points.</summary>
    public void ResetRounds() => Items.ForEach(item => item.RoundNum = 0);

    /// <summary>The leader is promoted and leaves this ladder.</summary>
    public DailyChallengeProgressLadderItem PromoteFirst()
    {
        var first = Items[0];
        Items.RemoveAt(0);
        return first;
    }

    public void Sort() => Items.Sort(new DailyChallengeProgressLadderItemComparer());
}
