using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Shows on the grass how the team on the ball rates the pitch. G switches between its grid, the other team's, and none.</summary>
public sealed class SandboxGrid : Component
{
    private enum Shown { OnTheBall, OffTheBall, Nothing }

    private GameObject? _overlay;
    private RegionsUI _regions = null!;
    private Shown _shown;

    public required AiTest Game { get; init; }

    /// <summary>The cell under the mouse, and whose grid it belongs to.</summary>
    public (AiTestTeam Team, Region Cell)? Pointed =>
        _overlay is { Active: true } && _regions.AiTestTeam is { } team && Host.Current.System<InterfaceSystem>().ElementAt(Host.Current.Input.Mouse) is RegionUI cell ? (team, team.Regions.All[cell.Index]) : null;

    // After the frame to show has been chosen.
    public override int Order => 660;

    protected override void OnFrame()
    {
        if (Input.IsPressed(Key.G)) _shown = _shown == Shown.Nothing ? Shown.OnTheBall : _shown + 1;
    }

    protected override void OnLateFrame()
    {
        if (!Game.GameIsRunning) return;
        if (_overlay == null) Lay();
        _overlay!.Active = _shown != Shown.Nothing;
        var holder = Game.ReplayManager.Shown?.Carrier?.ParentTeam;
        if (_shown == Shown.Nothing || holder == null) return;
        var team = _shown == Shown.OnTheBall ? holder : Game.OtherTeam(holder)!;
        if (team.TeamAI is AiTestTeam mind && _regions.AiTestTeam != mind) _regions.SelectTestTeam(mind);
    }

    private void Lay()
    {
        _regions = new() { RegionFactory = Game.RegionFactory! };
        _overlay = new("grid") { Components = [_regions] };
        Tree.Place(_overlay, Object);
    }
}
