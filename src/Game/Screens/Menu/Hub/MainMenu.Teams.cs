using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Choosing a mode's team and its kit.</summary>
public sealed partial class MainMenu
{
    private TeamSelection? _teamSelection;
    private UserProfile? _profile;
    private Ref<ChooseKitWindow> _chooseKit;

    /// <summary>Opens on top of the mode that asks; going back returns there.</summary>
    public void SelectTeam(TeamQuestion question)
    {
        if (BlockButtons) return;
        if (_teamSelection == null) Tree.Place((_teamSelection = new()).Object, Screens);
        _teamSelection.SetupTeamSelect(question);
        OpenOver(_teamSelection);
        _teamSelection.FocusChosen();
        PreviousSelectedContext.IsTeamSelection = true;
    }

    /// <summary>Opens on top of a season or tournament; going back returns there.</summary>
    public void ShowProfile(GameMode mode, TeamRecord record, Action restart)
    {
        if (BlockButtons) return;
        if (_profile == null) Tree.Place((_profile = new()).Object, Screens);
        _profile.Setup(mode, record, restart);
        OpenOver(_profile);
    }

    /// <summary>The player has left without choosing. A mode that needs a team is closed too.</summary>
    public void LeaveTeamSelection()
    {
        PreviousSelectedContext.IsTeamSelection = false;
        if (_over.Value is { FirstQuestion: not null }) EventsClicked();
        else CloseOver();
    }

    /// <summary>The shirt button on a mode's map.</summary>
    public void ChooseKitWindowClicked(GameModeType type)
    {
        if (BlockButtons || _chooseKit.Value is { IsUp: true } || FindMode(type)?.Mode is not { KitRecord: { } progress } mode) return;
        if (Database.Teams.GetTeamById(mode.TeamId) is not { } team) return;
        Click();
        _chooseKit = ChooseKitWindow.Open(Screens, Ground, (RectTransform)mode.Object, team, mode.Accent, mode.CurrentKit, (kit, id) =>
        {
            progress.SetCurrentKit(kit, id, doSave: true);
            Host.Current.Services.Analytics.Send("choose_kit", ("game_mode", type.ToString()), ("kit_type", kit.ToString()), ("kit_id", id));
        });
    }
}
