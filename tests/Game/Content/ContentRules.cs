/*
 * Runs each set of rules over one set of catalogues and returns the faults as text, in the order
 * of the list.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>Checks all of the game's content. New kinds of content add their rules here.</summary>
public static class ContentRules
{
    private static readonly Action<Catalogues, Findings>[] s_all =
    [
        TeamRules.Check, KitRules.Check, PlayerRules.Check, GroupRules.Check,
        PracticeRules.Check, CareerRules.Check, CupRules.Check, ChallengeRules.Check,
        CollectionRules.Check, TrophyRules.Check, PictureRules.Check, TextRules.Check,
    ];

    public static IReadOnlyList<string> Findings(Catalogues all)
    {
        using var host = new Host(new HostOptions());
        // Game code called by the rules may read the global Database, so it must see the same
        // catalogues as the rules do.
        Database.All = all;
        var findings = new Findings();
        foreach (var check in s_all) check(all, findings);
        return findings.All;
    }
}
