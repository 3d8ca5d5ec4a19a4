using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The player's own club: its name, its players' names and numbers, and its captain. Editing is free here.</summary>
internal sealed class CareerSquad : CareerRoom
{
    private readonly QuickMatchPlayerModel _player;
    private readonly SquadEditor _editor;

    public CareerSquad(Action done)
    {
        Sheet.Club.Active = true;
        Sheet.Done.Clicked = done;
        _player = QuickMatchPlayerModel.Create(Sheet.Player).Need<QuickMatchPlayerModel>();
        _editor = new(Sheet, _player);
    }

    public SquadSheet Sheet { get; } = new();

    public override Text Title => Loc.Get("realcareer_my_team");

    public override RectTransform Build()
    {
        Tree.Place(_player.Object);
        _player.TeamChanged(Team(Club));
        _player.Show();
        _editor.Open();
        MainMenu.Instance?.Ground.ShowTeams(_player.CurrentKit!.Kit.Body, null, Sheet.Player);
        return Sheet;
    }

    public override void Leave()
    {
        _editor.Close();
        _player.Object.Destroy();
        MainMenu.Instance?.Ground.Show(null);
    }
}
