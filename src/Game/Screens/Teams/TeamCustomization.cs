/*
 * Runs the page where a team is picked from a grid, unlocked with coins and then edited. A choice
 * in the grid arrives through its Chosen signal at Select, which updates the side panel, the 3D
 * player and the choice between the Edit and Buy buttons. Buying goes from EditTeam through a
 * popup to Pay, which leads on to OpenEditor, as the Edit button does directly. The model in
 * _player holds the current team for these steps, so a team must be chosen before they run.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The player picks a team and edits its players' names. Each team is paid for once.</summary>
internal sealed class TeamCustomization : MenuPage
{
    private readonly TeamEditorPages _view;
    private readonly QuickMatchPlayerModel _player;
    private readonly TeamRegions _regions;
    private readonly SquadEditor _editor;

    public TeamCustomization() : this(new()) { }

    private TeamCustomization(TeamEditorPages view) : base(view)
    {
        _view = view;
        _player = QuickMatchPlayerModel.Create(view.Choice.Player).Need<QuickMatchPlayerModel>();
        _player.KitChanged.Add(KitChanged);
        _editor = new(view.Editor, _player);
        _regions = new(view.Choice.Teams);
        view.Choice.Teams.IsEdited = static team => ProgressManager.Instance.Get<TeamCustomizationProgress>().IsTeamEdited(team.ID);
        // The tab's index is cast straight to TeamType, so the order of the tabs must match its
        // values. Passing 0 names no team and leaves the grid to select its fallback.
        view.Kinds.Changed.Add(kind =>
        {
            MainMenu.Click();
            _regions.Type = (TeamType)kind;
            _regions.Show(0);
        });
        view.Choice.Teams.Chosen.Add(Select);
        view.Edit.Clicked = OpenEditor;
        view.Buy.Clicked = EditTeam;
        view.Editor.Done.Clicked = CloseEditor;
    }

    public override MenuContext Context => MenuContext.Customization;
    public override Text Title => Loc.Get("menu_userprofile");
    public override Accent Accent => Accent.Euro;

    private TeamDefinition Team => _player.Team!;

    /// <summary>
    /// The page owns the model's object, made in the constructor: it is placed here and destroyed
    /// in OnDestroyed.
    /// </summary>
    protected override void OnCreated() => Tree.Place(_player.Object);

    protected override void OnDestroyed() => _player.Object.Destroy();

    public override void Show()
    {
        base.Show();
        _view.IsEditing = false;
        // At first, the club of the basics.
        int team = _player.Team?.ID ?? GameData.GetInt(Core.SelectedCareerTeamIDKey);
        _regions.Follow(Database.Teams.GetTeamById(team));
        // The grid answers by raising Chosen, so Select has given the model its team before the
        // kit is set below.
        _regions.Show(team);
        _player.Stand = _view.Choice.Player;
        _player.Show();
        _player.SetCurrentKit(KitType.Home);
        KitChanged();
    }

    public override void Hide()
    {
        // Leaving the page while editing takes the same path as the Done button, so the editor is
        // closed first.
        if (_view.IsEditing) CloseEditor();
        base.Hide();
        _player.Hide();
        MainMenu.Instance?.Ground.Show(null);
    }

    public override void BackClicked()
    {
        if (_view.IsEditing) CloseEditor();
        else base.BackClicked();
    }

    public override void KitChanged()
    {
        if (!IsHidden && _player.CurrentKit is { } kit) MainMenu.Instance?.Ground.ShowTeams(kit.Kit.Body, null, _player.Stand);
    }

    // ---- Which team ------------------------------------------------------------------------------------------------

    private void Select(TeamDefinition team)
    {
        _view.Choice.Head.Show(team);
        _view.Choice.Squad.Show(team);
        // An unchanged team skips only this step. The buttons below are still set, because Pay
        // calls Select for the same team to swap Buy for Edit.
        if (team != _player.Team) _player.TeamChanged(team);
        (_view.Edit.Active, _view.Buy.Active) = SavedTeamSet.Has(SavedTeamSet.Unlocked, team.ID) ? (true, false) : (false, true);
        _view.Buy.IsInReach = MainMenu.GetCoins() >= Core.TeamEditCoinsCost;
    }

    /// <summary>Asks for confirmation before anything is paid.</summary>
    private void EditTeam()
    {
        // This only checks the coins; they are spent in Pay, after the popup is confirmed.
        if (!MainMenu.IsFree(out var menu) || !menu.UseCoins(Core.TeamEditCoinsCost, checkOnly: true)) return;
        MainMenu.Click();
        var popup = new PurchasePopup(Team, Core.TeamEditCoinsCost);
        popup.Buy.Clicked = () => popup.Close(() => Pay(menu));
        popup.OpenOnce(popup.Buy);
    }

    private void Pay(MainMenu menu)
    {
        using (ProgressManager.Instance.Together())
        {
            // The payment can still be refused here, and then the team must not be added to the
            // unlocked ones.
            if (!menu.UseCoins(Core.TeamEditCoinsCost)) return;
            SavedTeamSet.Add(SavedTeamSet.Unlocked, Team.ID);
        }
        Select(Team);
        OpenEditor();
    }

    // ---- Its footballers -------------------------------------------------------------------------------------------

    private void OpenEditor()
    {
        MainMenu.Click();
        if (_player.IsOnLockedKit) _player.SetCurrentKit(KitType.Home);
        _view.IsEditing = true;
        _editor.Open();
    }

    private void CloseEditor()
    {
        _editor.Close();
        MainMenu.Click();
        _view.IsEditing = false;
        _player.Stand = _view.Choice.Player;
        _player.TurnTo(0);
        // Called directly, because Select skips TeamChanged for the current team. Choose then
        // raises Chosen, which shows the head and squad again and renews the edited marks in the
        // grid.
        _player.TeamChanged(Team);
        _view.Choice.Teams.Choose(Team.ID);
    }
}
