/*
 * Checks how teams are divided into the groups of the cups and the leagues of the career. Size
 * checks the number of groups, their sizes and their teams, and Cup adds a comparison with the
 * teams that are flagged for the tournament. Check calls these for each list, then adds rules on
 * continents, associations and the strength of the leagues.
 */
namespace Vantrel.Kickvale.Tests;

internal static class GroupRules
{
    public static void Check(Catalogues all, Findings findings)
    {
        // The last two numbers are the groups and the teams in each, so the Copa has 2 * 6 = 12
        // teams.
        Cup("copaTeams2020", all.CopaGroups, TeamTypeFlag.Copa, TeamType.Nation, 2, 6);
        Cup("euroTeams2020", all.EuroGroups, TeamTypeFlag.Euro, TeamType.Nation, 6, 4);
        Cup("qatarTeams2022", all.QatarGroups, TeamTypeFlag.Qatar, TeamType.Nation, 6, 4);
        Cup("locTeams2022", all.LoCGroups, TeamTypeFlag.LoC, TeamType.Club, 8, 4);
        // These two lists are checked for size and valid teams only, without a comparison with the
        // flags of the teams.
        Size("euroDrawTeams2020", all.EuroDrawGroups, 4, 6);
        Size("realCareerTeams", all.RealCareerGroups, 10, 10);

        // A team that doesn't exist is reported here too, under the id 0.
        foreach (var team in all.EuroGroups.Groups.SelectMany(group => group.Teams).Select(all.Teams.GetTeamById))
            findings.Unless(team?.HasType(TeamTypeFlag.Europe) == true, "euroTeams2020", team?.ID ?? 0, "teamIds", "is outside Europe");
        foreach (var group in all.LoCGroups.Groups)
        {
            // A missing team counts as Unknown, so it gives a finding instead of an exception.
            var associations = group.Teams.Select(id => all.Teams.GetTeamById(id)?.Association ?? ClubAssociation.Unknown).ToArray();
            findings.Unless(!associations.Contains(ClubAssociation.Unknown), "locTeams2022", group.GroupNum, "teamIds", "a club has no association");
            // Four clubs with three different associations mean that two of them share one.
            findings.Unless(associations.Distinct().Count() == associations.Length, "locTeams2022",
                group.GroupNum, "teamIds", "two clubs of one association meet");
        }

        // The player starts in the lowest league, which comes first.
        findings.Unless(all.RealCareerGroups[0]?.HasTeam(Core.RealCareerDefaultTeamID) == true,
            "realCareerTeams", 1, "teamIds", "the player's club is missing");
        // A missing team counts as 0 and lowers the average. A league without teams would make
        // Average throw.
        double[] strengths = [.. all.RealCareerGroups.Groups.Select(league => league.Teams.Average(id => all.Teams.GetTeamById(id)?.Stats.Overall ?? 0))];
        for (int i = 1; i < strengths.Length; i++)
        {
            // Equal strength is a fault as well. Leagues are reported from 1, so i = 1 compares
            // the second league with the first and names 2.
            findings.Unless(strengths[i] > strengths[i - 1], "realCareerTeams", i + 1, "teamIds", "is no stronger than the league below");
        }

        void Size(string file, DefaultTeamGroups groups, int count, int teams)
        {
            findings.Unless(groups.Groups.Count() == count, file, "groups", "count", $"must be {count}");
            foreach (var group in groups.Groups)
            {
                findings.Unless(group.Teams.Count() == teams, file, group.GroupNum, "teamIds", $"must be {teams}");
                foreach (int id in group.Teams) findings.Unless(all.Teams.GetTeamById(id) != null, file, group.GroupNum, "teamIds", $"there is no team {id}");
            }
            // The teams of all groups are joined first, so a team that appears in two groups is
            // found as well as one listed twice in the same group.
            findings.Unique(file, groups.Groups.SelectMany(group => group.Teams), id => id, "teamIds");
        }

        void Cup(string file, DefaultTeamGroups groups, TeamTypeFlag flag, TeamType type, int count, int teams)
        {
            Size(file, groups, count, teams);
            // The flagged teams and the teams in the groups must be the same set. The loop finds
            // teams that are flagged but in no group, and the Except below finds the opposite.
            var offered = all.Teams.Teams.Where(team => team.HasType(flag)).ToArray();
            foreach (var team in offered)
            {
                findings.Unless(team.Type == type, "teams_v3", team.ID, "typeFlag", $"can't play the {flag}");
                findings.Unless(groups.GetGroupForTeam(team.ID) != null, file, team.ID, "teamIds", "can be picked but is in no group");
            }
            // Except also drops repeated ids, so a team in two groups is named once here.
            foreach (int id in groups.Groups.SelectMany(group => group.Teams).Except(offered.Select(team => team.ID)))
                findings.Add("teams_v3", id, "typeFlag", $"plays the {flag} but can't be picked");
        }
    }
}
