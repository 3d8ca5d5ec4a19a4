namespace Vantrel.Kickvale.Tests;

/// <summary>Two teams on the pitch can always be told apart.</summary>
internal static class KitRules
{
    private const string File = "teams_v3";
    /// <summary>The least difference at which the camera still shows two teams and not one.</summary>
    private const float Least = 28;

    public static void Check(Catalogues all, Findings findings)
    {
        foreach (var team in all.Teams.Teams)
        {
            findings.Unless(team.HomeJersey.Type != team.AwayJersey.Type, File, team.ID, "awayJersey", "one kit must be dark and one light");
            foreach (var other in all.Teams.GetTeamsByType(team.Type).Where(other => other != team))
            {
                foreach (var worn in (TeamJersey[])[team.HomeJersey, team.AwayJersey])
                {
                    findings.Unless(other.Jersey(other.KitAgainst(worn.Kit, KitType.Away), 0).Kit.DistanceTo(worn.Kit) >= Least,
                        File, other.ID, "awayJersey", $"neither kit can be told apart from {team.ID}'s");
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
