/*
 * Ties a 3D player to a menu page: he is created for the stand, placed in the tree with the page,
 * shown, hidden and destroyed with it.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>A page that shows a player in his team's kit, on a background in the team's colour.</summary>
internal abstract class PlayerPage : MenuPage
{
    private readonly PlayerStand _stand;

    protected PlayerPage(MenuView view, PlayerStand stand) : base(view)
    {
        _stand = stand;
        Player = QuickMatchPlayerModel.Create(stand).Need<QuickMatchPlayerModel>();
        // A kit change repaints the background through the same method that Show calls.
        Player.KitChanged.Add(KitChanged);
    }

    protected QuickMatchPlayerModel Player { get; }

    protected override void OnCreated() => Tree.Place(Player.Object);
    protected override void OnDestroyed() => Player.Object.Destroy();

    public override void Show()
    {
        base.Show();
        Player.Show();
        KitChanged();
    }

    public override void Hide()
    {
        base.Hide();
        Player.Hide();
        MainMenu.Instance?.Ground.Show(null);
    }

    public override void KitChanged()
    {
        // A hidden page must not repaint the ground, which other pages use too.
        if (!IsHidden && Player.CurrentKit is { } kit) MainMenu.Instance?.Ground.ShowTeams(kit.Kit.Body, null, _stand);
    }
}
