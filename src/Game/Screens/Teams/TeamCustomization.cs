using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The player gives the footballers of a team new names and numbers, and a captain. Each team is paid for once. Whatever is written is
/// saved as soon as its field is left.
/// </summary>
public sealed class TeamCustomization : MenuPage, IConfirmWindowClient
{
    private const string Unlocked = "editTeamsUnlocked", Edited = "teamsEdited";

    private readonly TeamEditorPages _view;
    private readonly QuickMatchPlayerModel _player;
    private readonly TeamRegions _regions;
    private readonly HashSet<int> _reported = [];
    private TeamPlayerDefinition[] _squad = [];
    private int _captain, _lastEditedTeam;

    public TeamCustomization() : this(new()) { }

    private TeamCustomization(TeamEditorPages view) : base(view)
    {
        _view = view;
        _player = QuickMatchPlayerModel.Create(view.Choice.Player).Need<QuickMatchPlayerModel>();
        _player.KitChanged.Add(KitChanged);
        _regions = new(view.Choice.Teams);
        view.Choice.Teams.IsEdited = static team => Edits.IsTeamEdited(team.ID);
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
        view.Editor.RestoreAll.Clicked = () => MainMenu.Instance?.ConfirmWindow.Setup(this, ConfirmWindowContext.Customization);
        view.Editor.Armband.Given.Add(SaveCustomizedCaptain);
        for (int i = 0; i < view.Editor.Rows.Count; i++)
        {
            int index = i;
            var row = view.Editor.Rows[i];
            (row.FirstName.Filter, row.LastName.Filter) = (NameRules.Validate, NameRules.Validate);
            row.Number.Filter = static (_, _, letter) => char.IsAsciiDigit(letter) ? letter : '\0';
            foreach (var field in (InputField[])[row.FirstName, row.LastName, row.Number])
            {
                field.Began.Add(() => ShowPlayer(index));
                field.Ended.Add(_ => SaveCustomizedPlayer(index));
            }
        }
    }

    public override MenuContext Context => MenuContext.Customization;
    public override Text Title => Loc.Get("menu_userprofile");
    public override Accent Accent => Accent.Euro;

    private static TeamCustomizationProgress Edits => ProgressManager.Instance.Get<TeamCustomizationProgress>();
    private TeamDefinition Team => _player.Team!;

    protected override void OnCreated() => Tree.Place(_player.Object);

    protected override void OnDestroyed() => _player.Object.Destroy();

    public override void Show()
    {
        base.Show();
        _view.IsEditing = false;
        _regions.Follow(_player.Team);
        _regions.Show(_player.Team?.ID ?? 0);
        _player.Stand = _view.Choice.Player;
        _player.Show();
        _player.SetCurrentKit(KitType.Home);
        KitChanged();
    }

    public override void Hide()
    {
        // Who leaves in the middle of a word has still written it.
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
        _view.Choice.Squad.Show(team, isRealCareer: true);
        if (team != _player.Team) _player.TeamChanged(team, isRealCareer: true);
        (_view.Edit.Active, _view.Buy.Active) = IsNoted(Unlocked, team.ID) ? (true, false) : (false, true);
        _view.Buy.IsInReach = MainMenu.GetCoins() >= Core.TeamEditCoinsCost;
    }

    private void EditTeam()
    {
        if (MainMenu.Instance is not { BlockButtons: false } menu) return;
        using (ProgressManager.Instance.Together())
        {
            if (!menu.UseCoins(Core.TeamEditCoinsCost)) return;
            Note(Unlocked, Team.ID);
        }
        Select(Team);
        OpenEditor();
    }

    private static bool IsNoted(string key, int team) => GameData.GetString(key, out string teams) && teams.Split(',').Contains($"{team}");

    private static void Note(string key, int team) => GameData.SetString(key, (GameData.GetString(key, out string teams) ? teams : "") + $"{team},");

    // ---- Its footballers -------------------------------------------------------------------------------------------

    private void OpenEditor()
    {
        MainMenu.Click();
        _squad = [.. Database.Players.GetPlayersByTeamId(Team.ID).Take(_view.Editor.Rows.Count)];
        _captain = Database.Players.GetTeamCaptainId(Team.ID, isRealCareer: true);
        for (int i = 0; i < _squad.Length; i++) Write(i, Edits.GetPlayerById(_squad[i].PlayerId, out var edit, isRealCareer: true) ? edit : Default(i));
        _view.Editor.Armband.Row = Math.Max(0, Array.FindIndex(_squad, player => player.PlayerId == _captain));
        _view.IsEditing = true;
        _player.Stand = _view.Editor.Player;
        ShowPlayer(_view.Editor.Armband.Row);
        Refresh();
    }

    private void CloseEditor()
    {
        foreach (var row in _view.Editor.Rows)
        {
            foreach (var field in (InputField[])[row.FirstName, row.LastName, row.Number]) field.End();
        }
        MainMenu.Click();
        _view.IsEditing = false;
        _reported.Clear();
        _player.Stand = _view.Choice.Player;
        _player.TurnTo(0);
        _player.TeamChanged(Team, isRealCareer: true);
        _view.Choice.Teams.Choose(Team.ID);
    }

    private TeamCustomizationPlayer Default(int row) => new(_squad[row].PlayerId, _squad[row].FirstName, _squad[row].LastName, _squad[row].JerseyNumber, Team.ID);

    private void Write(int index, TeamCustomizationPlayer player)
    {
        var row = _view.Editor.Rows[index];
        (row.FirstName.Text, row.LastName.Text, row.Number.Text) = (player.FirstName, player.LastName, $"{player.JerseyNumber}");
    }

    /// <summary>Nobody is without a family name or a number.</summary>
    private void SaveCustomizedPlayer(int index)
    {
        if (!_view.IsEditing || index >= _squad.Length) return;
        var row = _view.Editor.Rows[index];
        var before = Edits.GetPlayerById(_squad[index].PlayerId, out var edit, isRealCareer: true) ? edit : Default(index);
        string last = NameRules.Trim(row.LastName.Text);
        var now = before with
        {
            FirstName = NameRules.Trim(row.FirstName.Text),
            LastName = last.Length > 0 ? last : before.LastName,
            JerseyNumber = int.TryParse(row.Number.Text, out int number) && number > 0 ? number : before.JerseyNumber,
        };
        Write(index, now);
        ShowPlayer(index);
        if (now == before) return;
        using (ProgressManager.Instance.Together())
        {
            if (now == Default(index)) Edits.RemovePlayer(now.Id);
            else Edits.SetPlayer(now);
            ProgressManager.Instance.Get<DailyQuestsProgress>().UpdateQuestProgress(Core.QuestEditPlayers, Team.ID, 0);
            Save();
        }
        if (_reported.Add(now.Id)) Host.Current.Services.Analytics.Send("edited_player", ("playerId", now.Id), ("teamId", now.TeamId), ("playerName", $"{now.FirstName} {now.LastName} {now.JerseyNumber}"));
    }

    private void SaveCustomizedCaptain(int index)
    {
        if (!_view.IsEditing || index >= _squad.Length || _squad[index].PlayerId == _captain) return;
        _captain = _squad[index].PlayerId;
        // A name that the club was given in the real career stays.
        Edits.GetTeamById(Team.ID, out var team, isRealCareer: true);
        using (ProgressManager.Instance.Together())
        {
            Edits.SetTeam(Team.ID, _captain, team?.TeamName, team?.TeamAbbreviation);
            Save();
        }
        ShowPlayer(index);
    }

    private void Save()
    {
        if (!IsEdited(out bool wholly)) ForgetTeam();
        Edits.SaveProgress();
        Refresh();
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        if (wholly) achievements.UpdateAchievementProgress(Core.AchievementTeamManagementFullTeamId);
        if (_lastEditedTeam == Team.ID) return;
        _lastEditedTeam = Team.ID;
        achievements.UpdateAchievementProgress(Core.AchievementTeamManagementAnyTeamId);
        if (IsNoted(Edited, Team.ID)) return;
        Note(Edited, Team.ID);
        achievements.UpdateAchievementProgress(Team.Type == TeamType.Nation ? Core.AchievementTeamManagementNationsId : Core.AchievementTeamManagementClubsId);
    }

    private bool IsEdited(out bool wholly)
    {
        int edited = _squad.Count(player => Edits.GetPlayerById(player.PlayerId, out _, isRealCareer: true));
        bool isOtherCaptain = _captain != (Database.Players.GetDefaultTeamCaptain(Team.ID)?.PlayerId ?? 0);
        wholly = edited == _squad.Length && isOtherCaptain;
        return edited > 0 || isOtherCaptain;
    }

    /// <summary>Nothing is changed any more but the name that the club may have in the real career.</summary>
    private void ForgetTeam()
    {
        if (Edits.GetTeamById(Team.ID, out var team, isRealCareer: true) && team.TeamName is { Length: > 0 }) Edits.SetTeam(Team.ID, 0, team.TeamName, team.TeamAbbreviation);
        else Edits.RemoveTeam(Team.ID);
    }

    private void Refresh() => _view.Editor.RestoreAll.Interactable = IsEdited(out _);

    /// <summary>He turns his back, on which his name stands.</summary>
    private void ShowPlayer(int index)
    {
        var row = _view.Editor.Rows[index];
        _player.Wear(_squad[index], row.LastName.Text, int.TryParse(row.Number.Text, out int number) ? number : 0, _squad[index].PlayerId == _captain, isKeeper: index == 0);
        _player.TurnTo(180);
    }

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context)
    {
        _captain = Database.Players.GetDefaultTeamCaptain(Team.ID)?.PlayerId ?? 0;
        for (int i = 0; i < _squad.Length; i++)
        {
            Edits.RemovePlayer(_squad[i].PlayerId);
            Write(i, Default(i));
        }
        ForgetTeam();
        Edits.SaveProgress();
        _view.Editor.Armband.Row = Math.Max(0, Array.FindIndex(_squad, player => player.PlayerId == _captain));
        ShowPlayer(_view.Editor.Armband.Row);
        Refresh();
    }

    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => MainMenu.Instance?.ConfirmWindow.Hide();
}
