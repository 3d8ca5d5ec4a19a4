/*
 * Builds the AI grid overlay at a stoppage change of the match, places it in the tree together
 * with its two info components, and only then points it at the AI of the team on the chosen side.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>Draws one team's AI grid on the pitch: "--set regions=home".</summary>
internal sealed class RegionsView : Component
{
    private RegionsUI? _overlay;

    public required Kickvale.Game Match { get; init; }
    public required TeamSide Side { get; init; }

    protected override void OnEnabled() => Listen(Match.StoppageChanged, _ => Lay());

    private void Lay()
    {
        // Runs at each stoppage change, but builds just once, and not before the match has a
        // RegionFactory.
        if (_overlay != null || Match.RegionFactory is not { } factory) return;
        var (weights, flags) = (new RegionWeightInfoDebug(), new RegionFlagsInfoDebug());
        _overlay = new() { RegionFactory = factory, InfoDebug = weights, FlagsDebug = flags };
        Tree.Place(new GameObject("regions overlay") { Components = [weights, flags, _overlay] }, Object);
        _overlay.SelectTestTeam((Side == TeamSide.Home ? Match.TeamA : Match.TeamB)!.TeamAI);
    }
}
