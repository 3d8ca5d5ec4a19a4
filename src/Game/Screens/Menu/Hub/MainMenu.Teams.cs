using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The team of a mode, and what it wears.</summary>
public sealed partial class MainMenu
{
    private TeamSelection? _teamSelection;
    private Ref<ChooseKitWindow> _chooseKit;

    /// <summary>Lies over the mode that asks; its way back leads there.</summary>
    public void SelectTeam(TeamQuestion question)
    {
        if (BlockButtons) return;
        if (_teamSelection == null) Tree.Place((_teamSelection = new()).Object, Screens);
        _teamSelection.SetupTeamSelect(question);
        OpenOver(_teamSelection);
        PreviousSelectedContext.IsTeamSelection = true;
    }

    /// <summary>Without an answer. A mode that needs one is left with the question.</summary>
    public void LeaveTeamSelection()
    {
        PreviousSelectedContext.IsTeamSelection = false;
        if (_over.Value is { FirstQuestion: not null }) EventsClicked();
        else CloseOver();
    }

    /// <summary>The shirt on the map of a mode.</summary>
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
