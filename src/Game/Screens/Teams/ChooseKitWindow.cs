using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The captain of a mode's team slides in from the left to change his kit. The kit he wears when the window closes is saved.</summary>
internal sealed class ChooseKitWindow : Component
{
    private readonly KitChooserView _view;
    private readonly QuickMatchPlayerModel _player;
    private readonly RectTransform _screens, _page;
    private readonly Action<KitType, int> _done;

    private ChooseKitWindow(KitChooserView view, QuickMatchPlayerModel player, RectTransform screens, RectTransform page, Action<KitType, int> done) =>
        (_view, _player, _screens, _page, _done) = (view, player, screens, page, done);

    /// <param name="ground">The parent of the panel, behind the player. The page moves there too, because it would otherwise cover him.</param>
    /// <param name="done">Called with the kit type and, for an alternative kit, its shop id.</param>
    public static ChooseKitWindow Open(RectTransform screens, RectTransform ground, RectTransform page,
        TeamDefinition team, Accent accent, (KitType Type, int Id) kit, Action<KitType, int> done)
    {
        var view = new KitChooserView(accent) { Team = { Text = GivenNames.Of(team) } };
        var player = QuickMatchPlayerModel.Create(view.Player, facing: 12).Need<QuickMatchPlayerModel>();
        var window = view.Add(new ChooseKitWindow(view, player, screens, page, done));
        player.Guard(view.Done, window.Hide);
        // There is nothing else to choose.
        foreach (var button in (Button[])[view.Player.Spot, view.Player.Swap, view.Player.Shop, view.Done]) button.Turned = player.CycleKitType;
        page.SetParent(ground, keepWorld: false);
        Tree.Place(view.Shade, ground);
        Tree.Place(view.Panel, ground);
        Tree.Place(view, screens);
        Tree.Place(player.Object);
        player.TeamChanged(team);
        player.SetCurrentKit(kit.Type, kit.Id);
        player.Show();
        return window;
    }

    public bool IsUp => _view.IsOpen;

    /// <summary>Also called when the page below is left. A kit that is only previewed is not saved.</summary>
    public void Hide()
    {
        if (!IsUp) return;
        _view.IsOpen = false;
        if (!_player.IsOnLockedKit) _done(_player.CurrentKitType, _player.AlternativeKitId);
    }

    protected override void OnFrame()
    {
        if (!IsUp && !_view.Enabled) _view.Destroy();
    }

    protected override void OnDestroyed()
    {
        _view.Panel.Destroy();
        _view.Shade.Destroy();
        _player.Object.Destroy();
        if (_page.IsDestroyed || _screens.IsDestroyed) return;
        _page.SetParent(_screens, keepWorld: false);
        _page.SiblingIndex = 0;
    }
}
