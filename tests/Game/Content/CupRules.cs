/*
 * Checks the maps of the four cups with one set of rules. Check lists for each cup which node ids
 * belong to qualifying, groups and knockout, and the local function Cup compares these lists with
 * the types in the data. It then checks that there are enough stars, that the trophy exists, that
 * each node is opened by something and that matches can be played. The id lists are part of the
 * rules, so a change to a map may need a change here too.
 */
using Node = Vantrel.Kickvale.CupNodeType;

namespace Vantrel.Kickvale.Tests;

internal static class CupRules
{
    public static void Check(Catalogues all, Findings findings)
    {
        Cup("copaLevels2020", all.Copa, GameType.Copa, [1, 7, 19, 20, 9, 23, 22, 18, 21, 10],
            [11, 12, 13, 14, 15], [16, 17, 24], Core.CopaTrophyId, Core.CopaRequiredStarsToQualify);
        Cup("euroLevels", all.Euro, GameType.Euro, [.. Enumerable.Range(1, 10)], [11, 12, 13],
            [14, 15, 16, 17], Core.EuroTrophyId, Core.EuroRequiredStarsToQualify);
        Cup("qatarLevels", all.Qatar, GameType.Qatar, [.. Enumerable.Range(1, 10)], [11, 12, 13],
            [14, 15, 16, 17], Core.QatarTrophyId, Core.QatarRequiredStarsToQualify);
        // This cup has no group stage. The empty list skips the group checks and adds nothing to
        // the nodes opened by progress.
        Cup("LocLevels", all.LoC, GameType.LoC, [.. Enumerable.Range(1, 8)], [], [9, 10, 11, 12, 13, 14, 15], Core.LoCTrophyId, Core.LoCRequiredStarsToQualify);

        // The first ids of qualifying and playoff are read directly, so neither list may be empty.
        // Only group may be.
        void Cup<T>(string file, BaseLevelDatabase<T> cup, GameType type, int[] qualifying,
            int[] group, int[] playoff, int trophy, int stars) where T : CupDefinition
        {
            var levels = cup.AllLevels.ToArray();
            findings.Unique(file, levels, level => level.Id);
            foreach (var (ids, allowed) in ((int[], Node[])[])
            [
                (qualifying, [Node.NormalMode, Node.Interactive, Node.QualifyFinal]), (group, [Node.GroupMatch]),
                (playoff, [Node.PlayoffMatch]), ([trophy], [Node.Trophy]),
            ])
            {
                foreach (int id in ids)
                {
                    // A missing node fails the pattern and is reported like a node of the wrong
                    // type.
                    findings.Unless(cup.GetLevelDataById(id) is { } level && allowed.Contains(level.NodeType),
                        file, id, "type", $"must be {string.Join(" or ", allowed)}");
                }
            }
            foreach (var once in (Node[])[Node.Interactive, Node.QualifyFinal, Node.Trophy])
            {
                // The list above allows these types at any qualifying node, so their number has to
                // be checked on its own.
                findings.Unless(levels.Count(level => level.NodeType == once) == 1, file, once, "type", "must appear exactly once");
            }
            // This takes the first normal node in the order of the database. First throws if the
            // cup has none.
            int first = cup.AllLevels.First(level => level.NodeType == Node.NormalMode).PratciseId;
            // Or players would meet the same level twice in a row.
            findings.Unless(DailyChallengeProgress.Rotation.All(cycle => LevelOf(cycle[0]) != first && LevelOf(cycle[^1]) != first),
                file, "first", "pratciseId", "daily challenges begin or end with the same level");
            // Challenges are compared by the level they play, not by their own id. Each challenge
            // in the rotation must exist, or this throws.
            int LevelOf(int challenge) => all.DailyChallenges.GetLevelDataById(challenge)!.PratciseId;
            // A normal node gives up to three stars, so a cup that asks for 20, for example, needs
            // at least seven of them.
            findings.Unless(levels.Count(level => level.NodeType == Node.NormalMode) * 3 >= stars,
                file, "all", "type", $"there are fewer than {stars} stars to earn");
            findings.Unless(all.Trophies.GetTrophyByCareerId(trophy, type) != null, "trophies", file, "careerId", "the cup has no trophy");

            // Group matches and the knockout are opened by the progress, everything else by the preceding node.
            int[] openedByProgress = [qualifying[0], .. group.Take(1), playoff[0]];
            foreach (var level in levels)
            {
                PracticeRules.CheckLevel(all, findings, file, level);
                if (level.NodeType == Node.NormalMode) PracticeRules.CheckRanks(findings, file, level);
                if (level.NodeType is Node.GroupMatch or Node.PlayoffMatch)
                {
                    findings.Unless(all.Pratcises.GetPratciseMatchById(level.MatchId) != null, file, level.Id, "matchId", "there is no match to play");
                }
                // Each of the other nodes, the trophy included, needs a preceding node that exists
                // and isn't the node itself.
                if (!openedByProgress.Contains(level.Id))
                {
                    findings.Unless(level.PreviousNode != level.Id && cup.GetLevelDataById(level.PreviousNode) != null,
                        file, level.Id, "previousNode", "nothing opens it");
                }
            }
            if (group.Length > 0)
            {
                // In the Copa, for example, node 16 must not name node 15 as the one before it.
                findings.Unless(cup.GetLevelDataById(playoff[0])?.PreviousNode != group[^1], file, playoff[0],
                    "previousNode", "the bracket is never drawn if the last group match opens it");
            }
        }
    }
}
