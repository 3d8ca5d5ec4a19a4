/*
 * Checks that the career map can be played from its first node to its last. Check goes through
 * each level for broken links and missing content, then looks at rules for the map as a whole, and
 * finally walks the map from node 1 to find levels that never open. Faults are collected in
 * Findings rather than thrown, so one run reports many of them.
 */
namespace Vantrel.Kickvale.Tests;

internal static class CareerRules
{
    private const string File = "career";

    /// <summary>Opened by trophies, not by preceding nodes.</summary>
    private static readonly int[] s_specialNodes = [17, 23, 29, 35];

    public static void Check(Catalogues all, Findings findings)
    {
        var levels = all.Career.AllLevels.ToArray();
        findings.Unique(File, levels, level => level.Id);
        foreach (var level in levels)
        {
            PracticeRules.CheckLevel(all, findings, File, level);
            // An id of 0 means no node and is skipped.
            foreach (int id in level.PreviousNodes.Append(level.NextNodeId).Where(id => id != 0))
                findings.Unless(all.Career.GetLevelDataById(id) != null, File, level.Id, "previousNodes", $"there is no node {id}");
            if (level.Type == CareerNodeType.Reward)
                findings.Unless(all.Trophies.GetTrophyByCareerId(level.Id, GameType.Pratcise) != null, File, level.Id, "type", "there is no trophy to claim");
            if (level.Type is CareerNodeType.Pratcise or CareerNodeType.Special)
                findings.Unless(level.PratciseId > 0, File, level.Id, "pratciseId", "there is nothing to play");
        }

        // A missing node 1 or a missing practice gives null, which isn't equal to 0, so it is
        // reported here as well.
        findings.Unless(all.Pratcises.GetPratciseById(all.Career.GetLevelDataById(1)?.PratciseId ?? 0)?.MatchId == 0,
            File, 1, "pratciseId", "the first steps are a practice, not a match");
        findings.Unless(levels.Count(level => level.Type == CareerNodeType.Interactive) == 1, File, "all", "type", "the club is chosen once");
        foreach (int id in s_specialNodes)
        {
            findings.Unless(all.Career.GetLevelDataById(id)?.Type == CareerNodeType.Special, File, id, "type", "must be special");
        }
        foreach (var skill in Enum.GetValues<BasicsPracticeType>().Where(skill => skill != BasicsPracticeType.Unknown))
            findings.Unless(all.Career.AllPratcisesOfTypeComplete(skill).Any(), File, skill, "pratciseType", "no level trains it");

        var reached = new HashSet<int> { 1 };
        // Each pass adds one level whose preceding nodes are all reached, until none is left, so
        // the order of the levels doesn't matter. The check on Length is needed because All is
        // true for an empty list, which would open levels that nothing leads to. Levels that wait
        // for each other in a circle are never added.
        while (levels.FirstOrDefault(level => !reached.Contains(level.Id) && level.PreviousNodes.Length > 0
            && level.PreviousNodes.All(reached.Contains)) is { } next)
        {
            reached.Add(next.Id);
        }
        foreach (var level in levels.Where(level => level.Type != CareerNodeType.Special && !reached.Contains(level.Id)))
            findings.Add(File, level.Id, "previousNodes", "can't be reached from node 1");
    }
}
