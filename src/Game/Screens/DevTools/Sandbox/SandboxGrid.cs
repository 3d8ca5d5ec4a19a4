using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// Shows on the grass how the team on the ball rates the pitch, and from which cells the player on the ball can choose. G switches between its
/// grid, the other team's, and none. In a first-generation team, each player has a grid of his own.
/// </summary>
internal sealed class SandboxGrid : Component
{
    private enum Shown { OnTheBall, OffTheBall, Nothing }

    private GameObject? _overlay;
    private RegionsUI _regions = null!;
    private SoccerPlayer? _thinker;
    private Shown _shown;

    public required AiTest Game { get; init; }

    /// <summary>The cell under the mouse, and whose grid it belongs to.</summary>
    public (AiTestTeam Team, Region Cell)? Pointed =>
        _overlay is { Active: true } && _regions.AiTestTeam is { } team
            && Host.Current.System<InterfaceSystem>().ElementAt(Host.Current.Input.Mouse) is RegionUI cell
            ? (team, team.Regions.All[cell.Index])
            : null;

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
        if (_shown == Shown.Nothing || Game.ReplayManager.Shown is not { Carrier: { } carrier } thoughts) return;
        var team = _shown == Shown.OnTheBall ? carrier.ParentTeam! : Game.OtherTeam(carrier.ParentTeam!)!;
        if (team.TeamAI is not AiTestTeam mind)
        {
            var thinker = _shown == Shown.OnTheBall ? carrier : team.GetClosestPlayer(carrier.Position, null, includeGoalkeeper: false);
            if (_regions.AiTestTeam != null) _regions.SelectTestTeam(null);
            if (!ReferenceEquals(_thinker, thinker)) _regions.SelectPlayer(_thinker = thinker);
            return;
        }
        if (_regions.AiTestTeam != mind) _regions.SelectTestTeam(mind);
        if (_shown != Shown.OnTheBall) return;
        foreach (var cell in ThoughtText.BestCells(mind, carrier, thoughts.Of(carrier).Handling)) _regions.UpdateRegionLevel(cell, RegionLevel.Best);
    }

    private void Lay()
    {
        _regions = new() { RegionFactory = Game.RegionFactory! };
        _overlay = new("grid") { Components = [_regions] };
        Tree.Place(_overlay, Object);
    }
}
