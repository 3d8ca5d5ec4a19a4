using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The player's own club: its name, its players' names and numbers, its captain and its kit. Editing is free here.</summary>
internal sealed class CareerSquad : CareerPage
{
    private readonly QuickMatchPlayerModel _player;
    private readonly SquadEditor _editor;
    /// <summary>The club's kit when the page was opened.</summary>
    private (KitType Type, int Id) _before;

    public CareerSquad(Action done)
    {
        Sheet.Club.Active = true;
        Sheet.Done.Clicked = done;
        _player = QuickMatchPlayerModel.Create(Sheet.Player).Need<QuickMatchPlayerModel>();
        Sheet.Player.ChangesKit = true;
        _editor = new(Sheet, _player);
    }

    public SquadSheet Sheet { get; } = new();

    public override Text Title => Loc.Get("realcareer_my_team");

    public override RectTransform Build()
    {
        Tree.Place(_player.Object);
        _player.TeamChanged(Team(Club));
        _player.Show();
        _before = Kit;
        _player.SetCurrentKit(_before.Type, _before.Id);
        _editor.Open();
        _player.KitChanged.Add(KitChanged);
        KitChanged();
        return Sheet;
    }

    private static (KitType Type, int Id) Kit
    {
        get
        {
            Pyramid.GetCurrentKit(out var kit, out int kitId);
            return (kit, kitId);
        }
    }

    /// <summary>If the player stops at a kit that can only be previewed, the club keeps its old one, not the last one on the way there.</summary>
    private void KitChanged()
    {
        MainMenu.Instance?.Ground.ShowTeams(_player.CurrentKit!.Kit.Body, null, Sheet.Player);
        (KitType Type, int Id) kit = _player.IsOnLockedKit ? _before : (_player.CurrentKitType, _player.AlternativeKitId);
        if (kit != Kit) Pyramid.SetCurrentKit(kit.Type, kit.Id, doSave: true);
    }

    public override void Leave()
    {
        _editor.Close();
        _player.Object.Destroy();
        MainMenu.Instance?.Ground.Show(null);
    }
}
