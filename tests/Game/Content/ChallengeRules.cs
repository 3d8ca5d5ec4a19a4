/*
 * Checks the daily challenges, the special modes and the names for the ladder. Levels and modes go
 * through the shared checks of PracticeRules first, and then through rules of their own. Lookups
 * by id, type and division make sure that whatever can be asked for has an entry.
 */
namespace Vantrel.Kickvale.Tests;

internal static class ChallengeRules
{
    private const string File = "dailyChallenges";
    /// <summary>
    /// Level ids run from 1 to 15, but divisions are counted from 0 to 4.
    /// </summary>
    private const int Levels = 15, Divisions = 5;

    public static void Check(Catalogues all, Findings findings)
    {
        var daily = all.DailyChallenges;
        findings.Unique(File, daily.AllLevels, level => level.Id);
        for (int id = 1; id <= Levels; id++) findings.Unless(daily.GetLevelDataById(id) != null, File, id, "id", "the rounds of the days ask for it");
        foreach (var level in daily.AllLevels)
        {
            PracticeRules.CheckLevel(all, findings, File, level);
            PracticeRules.CheckRanks(findings, File, level);
            // A reward on a single rank is a fault here, so the amount in the data has to stay 0.
            findings.Unless(level.Ranks.All(rank => rank.Reward == 0), File, level.Id, "ranks", "daily challenges pay what every rank pays");
        }

        findings.Unique(File, daily.AllSpecialModes, mode => mode.Id);
        foreach (var type in Enum.GetValues<SpecialMode>().Where(type => type != SpecialMode.None))
        {
            findings.Unless(daily.GetSpecialModeByType(type) != null, File, type, "modeType", "is missing");
        }
        for (int division = 0; division < Divisions; division++)
        {
            findings.Unless(daily.SpecialModeByDivision(division) != null, File, division, "division", "offers no special match");
        }
        foreach (var mode in daily.AllSpecialModes)
        {
            PracticeRules.CheckLevel(all, findings, File, mode);
            // A missing match makes the comparison with null false, so it is reported just like a
            // match without an away team.
            findings.Unless(all.Pratcises.GetPratciseMatchById(mode.MatchId)?.AwayTeam > 0, File, mode.Id, "matchId", "there is no match with an opponent");
        }

        // This is a lower limit, so names can be added freely as long as they are unique.
        findings.Unless(all.LadderNames.Size >= 60, "ladderNames", "names", "count", "60 are needed");
        findings.Unique("ladderNames", all.LadderNames.Names, name => name, "names");
    }
}
