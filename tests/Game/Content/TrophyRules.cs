/*
 * Checks that trophies fit the career map, the achievements and the lookups by which the game
 * finds them. The first part goes through the trophies that exist; the second starts from the ids,
 * game types, divisions and leagues that need one and reports where the lookup returns nothing.
 */
namespace Vantrel.Kickvale.Tests;

internal static class TrophyRules
{
    private const string File = "trophies";

    public static void Check(Catalogues all, Findings findings)
    {
        var trophies = all.Trophies;
        findings.Unique(File, trophies.Trophies, trophy => trophy.ID);

        // Trophies and special modes have nodes in the career record in addition to those of the map.
        var ids = trophies.Trophies.Select(trophy => trophy.CareerId).Concat(all.DailyChallenges.AllSpecialModes.Select(mode => mode.UniqueID)).ToArray();
        // Trophies and special modes share one range of ids, so a trophy with the career id of a
        // mode is reported too.
        findings.Unique(File, ids, id => id, "careerId");
        foreach (var trophy in trophies.Trophies)
        {
            var node = all.Career.GetLevelDataById(trophy.CareerId);
            // A practice trophy must have a reward node on the map, and a missing node fails as
            // well. For other types the id must be free there, or the trophy would share a node
            // with a level.
            findings.Unless(trophy.Type == GameType.Pratcise ? node?.Type == CareerNodeType.Reward : node == null,
                File, trophy.ID, "careerId", "belongs to another node");
            // Achievement 0 means that the trophy unlocks none.
            findings.Unless(trophy.AchievementId == 0 || all.Achievements.GetAchievementDefinition(trophy.AchievementId, false) != null,
                File, trophy.ID, "achievementId", "is unknown");
        }

        // Ids from 1 to the last basics trophy must be unbroken and all of the practice type.
        for (int id = 1; id <= Core.LastBasicsTrophyId; id++)
        {
            findings.Unless(trophies.GetTrophyById(id)?.Type == GameType.Pratcise, File, id, "type", "must belong to the basics");
        }
        findings.Unless(trophies.GetTrophyById(Core.LastBasicsTrophyId)?.CareerId == Core.BasicsLastTrophyNodeId,
            File, Core.LastBasicsTrophyId, "careerId", "must end the basics");
        foreach (var (id, type) in ((int, GameType)[])[(15, GameType.Copa), (16, GameType.LoC), (17, GameType.Euro)])
            findings.Unless(trophies.GetTrophyById(id)?.Type == type, File, id, "type", $"must be the trophy of the {type}");
        foreach (var type in (GameType[])[GameType.Season, GameType.Tournament, GameType.Qatar, GameType.RealCareer])
            findings.Unless(trophies.GetTrophyByType(type) != null, File, type, "type", "has no trophy");
        // Divisions count from 0 to 4, whereas the leagues below count from 1 to 10.
        for (int division = 0; division < 5; division++)
        {
            findings.Unless(trophies.GetTrophyByChallengeDivision(division) != null, File, division, "careerId", "the division has no trophy");
        }
        for (int league = 1; league <= 10; league++)
        {
            findings.Unless(trophies.GetTrophyByCareerId(league, GameType.RealCareer) != null, File, league, "careerId", "the league has no trophy");
        }
    }
}
