namespace Vantrel.Kickvale.Tests;

/// <summary>Two teams on the pitch can always be told apart.</summary>
internal static class KitRules
{
    private const string File = "teams_v3";
    public static void Check(Catalogues all, Findings findings)
    {
        foreach (var team in all.Teams.Teams)
        {
            findings.Unless(team.HomeJersey.Type != team.AwayJersey.Type, File, team.ID, "awayJersey", "one kit must be dark and one light");
            foreach (var other in all.Teams.GetTeamsByType(team.Type).Where(other => other != team))
            {
                foreach (var worn in (TeamJersey[])[team.HomeJersey, team.AwayJersey])
                {
                    var against = other.Jersey(other.KitAgainst(worn.Kit, KitType.Away), 0).Kit;
                    findings.Unless(against.DistanceTo(worn.Kit) >= Kit.Distinct, File, other.ID, "awayJersey", $"neither kit can be told apart from {team.ID}'s");
                    findings.Unless(all.Teams.GoalieJerseys2ndGen.Count(kit => MathF.Min(kit.DistanceTo(worn.Kit), kit.DistanceTo(against)) >= Kit.Distinct) >= 2,
                        File, team.ID, "goalieJerseys2ndGen", $"the goalkeepers look like outfield players in the match against {other.ID}");
                }
            }
        }

        foreach (var (list, name) in ((Kit[], string)[])[(all.Teams.GoalieJerseys, "goalieJerseys"), (all.Teams.GoalieJerseys2ndGen, "goalieJerseys2ndGen")])
        {
            findings.Unless(list.Length >= 2, File, name, "count", "two goalkeepers need two kits");
            findings.Unless(list.Distinct().Count() == list.Length, File, name, "kit", "two are the same");
        }
    }
}
