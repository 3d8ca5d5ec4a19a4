using SkiaSharp;

namespace Vantrel.Kickvale.Tests;

/// <summary>Two teams on the pitch can always be told apart, and from the grass.</summary>
internal static class KitRules
{
    private const string File = "teams_v3", Unseen = "the player disappears against the grass";
    /// <summary>Dark colours other than these are black, blue, purple or red, and stand out from any grass.</summary>
    private const float DarkAsGrass = 55;
    /// <summary>As the television camera shows it, in the sun and at night.</summary>
    private static readonly Kit[] s_grass = [Cloth(new(0x66, 0xA2, 0x33)), Cloth(new(0x3E, 0x83, 0x2F))];

    public static void Check(Catalogues all, Findings findings)
    {
        foreach (var team in all.Teams.Teams)
        {
            findings.Unless(team.HomeJersey.Type != team.AwayJersey.Type, File, team.ID, "awayJersey", "one kit must be dark and one light");
            findings.Unless(IsSeen(team.HomeJersey.Kit), File, team.ID, "homeJersey", Unseen);
            findings.Unless(IsSeen(team.AwayJersey.Kit), File, team.ID, "awayJersey", Unseen);
            foreach (var other in all.Teams.GetTeamsByType(team.Type).Where(other => other != team))
            {
                foreach (var worn in (TeamJersey[])[team.HomeJersey, team.AwayJersey])
                {
                    var against = other.Jersey(other.KitAgainst(worn.Kit, KitType.Away), 0).Kit;
                    findings.Unless(against.DistanceTo(worn.Kit) >= Kit.Distinct, File, other.ID, "awayJersey",
                        $"neither kit can be told apart from {team.ID}'s");
                    findings.Unless(Cloth(against.SignAgainst(worn.Kit)).DistanceTo(Cloth(worn.Kit.SignAgainst(against))) >= Kit.Distinct,
                        File, other.ID, "awayJersey", $"on the screen, it looks like {team.ID}'s");
                    findings.Unless(all.Teams.GoalieJerseys2ndGen.Count(kit => MathF.Min(kit.DistanceTo(worn.Kit), kit.DistanceTo(against)) >= Kit.Distinct) >= 2,
                        File, team.ID, "goalieJerseys2ndGen", $"the goalkeepers look like outfield players in the match against {other.ID}");
                }
            }
        }

        foreach (var sold in all.Shop.AllCosmetics.Where(static sold => sold.Kit != null))
        {
            findings.Unless(IsSeen(sold.Kit!.Kit), "shopDatabase", sold.ID, "kit", Unseen);
        }

        foreach (var (list, name) in ((Kit[], string)[])[(all.Teams.GoalieJerseys, "goalieJerseys"), (all.Teams.GoalieJerseys2ndGen, "goalieJerseys2ndGen")])
        {
            findings.Unless(list.Length >= 2, File, name, "count", "two goalkeepers need two kits");
            findings.Unless(list.Distinct().Count() == list.Length, File, name, "kit", "two are the same");
        }
    }

    /// <summary>A green shirt needs shorts of another colour.</summary>
    private static bool IsSeen(Kit kit) =>
        s_grass.All(grass => MathF.Max(kit.DistanceTo(grass), Cloth(kit.Shorts).DistanceTo(grass)) >= Kit.Distinct) && !IsLikeShadow(kit);

    /// <summary>At night, players who are dark teal, brown or grey all over are taken for their shadows.</summary>
    private static bool IsLikeShadow(Kit kit) =>
        s_grass.Any(grass => kit.DistanceTo(grass) < DarkAsGrass)
        && ((SKColor[])[kit.Body, kit.IsBusy ? kit.Second : kit.Body, kit.Shorts, kit.Socks]).All(static color => Cloth(color).IsDark);

    private static Kit Cloth(SKColor color) => new(KitPattern.Plain, color, color, color);
}
