/*
 * Holds the line-ups and the match options as sibling pages; the options start disabled, and
 * setting ShowsOptions switches both so that one replaces the other.
 */
namespace Vantrel.Kickvale.UI;

/// <summary>The two pages of a match: teams and options.</summary>
internal sealed class QuickMatchPages : MenuView
{
    public QuickMatchPages() : base("match pages")
    {
        ComesFrom = 0;
        Options.Enabled = false;
        Children = [LineUps, Options];
    }

    public QuickMatchView LineUps { get; } = new();
    public MatchOptionsView Options { get; } = new();

    public bool ShowsOptions { get => Options.Enabled; set => (LineUps.Enabled, Options.Enabled) = (!value, value); }
}
