namespace Vantrel.Kickvale;

/// <summary>The trophies of the basics career and what claiming them unlocks.</summary>
public static class CareerRewards
{
    /// <summary>Each special level opens once all of its trophies are claimed.</summary>
    private static readonly (int Node, int[] Trophies)[] s_specials = [(17, [5]), (23, [6]), (29, [2, 3]), (35, [2, 4])];

    private static CareerProgress Career => ProgressManager.Instance.Get<CareerProgress>();

    public static IEnumerable<TrophyDefinition> TrophiesFor(int specialNode) =>
        s_specials.Where(special => special.Node == specialNode).SelectMany(special => special.Trophies).Select(id => Database.Trophies.GetTrophyById(id)!);

    /// <summary>The trophy the player is closest to, and how many levels lead there; null once all are claimed.</summary>
    public static (TrophyDefinition Trophy, int Levels)? Next =>
        Database.Career.AllLevels.Where(level => level.Type == CareerNodeType.Reward && StepsTo(level) > 0).MinBy(StepsTo) is { } next
        ? (Database.Trophies.GetTrophyByCareerId(next.Id, GameType.Pratcise)!, StepsTo(next) - 1)
        : null;

    /// <summary>The number of levels on the longest path there, 0 if it is completed. Choosing a club isn't a level.</summary>
    private static int StepsTo(CareerDefinition level) =>
        Career.GetProgressById(level.Id, out var node) && node.Completed
            ? 0
            : (level.Type == CareerNodeType.Interactive ? 0 : 1)
                + level.PreviousNodes.Select(id => StepsTo(Database.Career.GetLevelDataById(id)!)).DefaultIfEmpty().Max();

    /// <summary>Claims the trophy at a node. Returns false if there is none to claim.</summary>
    /// <param name="opened">The nodes this has opened.</param>
    public static bool Claim(int node, out TrophyDefinition? trophy, out List<int> opened)
    {
        (trophy, opened) = (Database.Trophies.GetTrophyByCareerId(node, GameType.Pratcise), []);
        if (trophy == null || !Career.GetProgressById(node, out var progress) || progress is not { Open: true, Completed: false }) return false;

        using var together = ProgressManager.Instance.Together();
        progress.Completed = true;
        opened = Career.ContinueProgress(node);
        foreach (var (special, trophies) in s_specials)
        {
            if (!trophies.All(Career.IsTrophyClaimed)) continue;
            // Special levels are not on any path, so their nodes do not exist yet.
            if (!Career.GetProgressById(special, out var level)) Career.SetProgress(special, level = new());
            if (level.Open) continue;
            level.Open = true;
            opened.Add(special);
        }
        if (trophy.ID == Core.LastBasicsTrophyId)
        {
            PlayResults.Finished = ResultType.Pratcise;
            ProgressManager.Instance.Get<DailyQuestsProgress>().Create();
            UI.CareerMode.UnlockAll();
        }
        ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(trophy.AchievementId);
        Career.SaveProgress();
        return true;
    }
}
