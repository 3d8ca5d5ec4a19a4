using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The player's own club: its name, its players' names and numbers, its captain and its kit. Editing is free here.</summary>
internal sealed class CareerSquad : CareerPage
{
    private readonly QuickMatchPlayerModel _player;
    private readonly SquadEditor _editor;

    public CareerSquad(Action done)
    {
        Sheet.Club.Active = true;
        Sheet.Done.Clicked = done;
        _player = QuickMatchPlayerModel.Create(Sheet.Player).Need<QuickMatchPlayerModel>();
        Sheet.Player.Caption.Active = true;
        _editor = new(Sheet, _player);
    }

    public SquadSheet Sheet { get; } = new();

    public override Text Title => Loc.Get("realcareer_my_team");

    public override RectTransform Build()
    {
        Tree.Place(_player.Object);
        _player.TeamChanged(Team(Club));
        _player.Show();
        Pyramid.GetCurrentKit(out var kit, out int kitId);
        _player.SetCurrentKit(kit, kitId);
        _editor.Open();
        _player.KitChanged.Add(KitChanged);
        KitChanged();
        return Sheet;
    }

    /// <summary>A kit that is only previewed is not saved.</summary>
    private void KitChanged()
    {
        MainMenu.Instance?.Ground.ShowTeams(_player.CurrentKit!.Kit.Body, null, Sheet.Player);
        Pyramid.GetCurrentKit(out var kit, out int kitId);
        if (!_player.IsOnLockedKit && (kit, kitId) != (_player.CurrentKitType, _player.AlternativeKitId))
        {
            Pyramid.SetCurrentKit(_player.CurrentKitType, _player.AlternativeKitId, doSave: true);
        }
    }

    public override void Leave()
    {
        _editor.Close();
        _player.Object.Destroy();
        MainMenu.Instance?.Ground.Show(null);
    }
}
