/*
 * Connects a sheet of text fields with the stored edits of one team, while a figure shows the
 * footballer being edited. Open takes the team from that figure, fills the rows and lets the
 * handlers save; Close ends the fields and stops them again. Row i belongs to _squad[i]. For
 * footballers, only differences from the original data are stored, so typing the original back
 * removes the edit. The three handlers that store a change go through Save, which tidies the
 * team's record, writes the progress and counts achievements; restoring everything bypasses it.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Edits the names and numbers of a team's players and its captain and, for the player's own club, its name. Every change is saved as
/// soon as its field loses focus.
/// </summary>
internal sealed class SquadEditor : IConfirmWindowClient
{
    /// <summary>
    /// Names the set of teams that have already counted towards the achievement for nations or
    /// clubs.
    /// </summary>
    private const string Edited = "teamsEdited";

    private readonly SquadSheet _sheet;
    private readonly QuickMatchPlayerModel _player;
    /// <summary>
    /// Footballers already reported to analytics since the page was opened.
    /// </summary>
    private readonly HashSet<int> _reported = [];
    private TeamPlayerDefinition[] _squad = [];
    private int _captain, _lastEditedTeam;
    private bool _isOpen;

    public SquadEditor(SquadSheet sheet, QuickMatchPlayerModel player)
    {
        (_sheet, _player) = (sheet, player);
        sheet.RestoreAll.Clicked = () => MainMenu.Instance?.ConfirmWindow.Setup(this, ConfirmWindowContext.Customization);
        sheet.Armband.Given.Add(SaveCustomizedCaptain);
        for (int i = 0; i < sheet.Rows.Count; i++)
        {
            // A for loop has a single variable that all its lambdas would share, so each row needs
            // a copy. With i itself, every handler would see the final count.
            int index = i;
            var row = sheet.Rows[i];
            (row.FirstName.Filter, row.LastName.Filter) = (NameRules.Validate, NameRules.Validate);
            // Only 0 to 9 pass, the digits that int.TryParse can read later.
            row.Number.Filter = static (_, _, letter) => char.IsAsciiDigit(letter) ? letter : '\0';
            row.Captain.Clicked = () => sheet.Armband.Give(index);
            foreach (var field in (InputField[])[row.FirstName, row.LastName, row.Number])
            {
                field.Began.Add(() => ShowPlayer(index));
                field.Ended.Add(_ => SaveCustomizedPlayer(index));
            }
        }
        sheet.Club.Name.Filter = NameRules.Validate;
        sheet.Club.Letters.Filter = static (_, _, letter) => char.IsAsciiLetter(letter) ? char.ToUpperInvariant(letter) : '\0';
        foreach (var field in (InputField[])[sheet.Club.Name, sheet.Club.Letters]) field.Ended.Add(_ => SaveCustomizedTeamName());
    }

    private static TeamCustomizationProgress Edits => ProgressManager.Instance.Get<TeamCustomizationProgress>();
    private TeamDefinition Team => _player.Team!;
    /// <summary>
    /// A team without edits gets a fresh record, which isn't stored until it is passed to SetTeam.
    /// </summary>
    private TeamCustomizationTeam Record => Edits.GetTeamById(Team.ID, out var team) ? team : new(Team.ID);
    private IEnumerable<InputField> Fields =>
    [
        _sheet.Club.Name, _sheet.Club.Letters, .. _sheet.Rows.SelectMany(row => (InputField[])[row.FirstName, row.LastName, row.Number]),
    ];

    /// <summary>Fills the sheet with the team of the footballer on display.</summary>
    public void Open()
    {
        _isOpen = true;
        // A team with more footballers than the sheet has rows is cut off; one with fewer leaves
        // rows without a footballer, which the save handlers ignore.
        _squad = [.. Database.Players.GetPlayersByTeamId(Team.ID).Take(_sheet.Rows.Count)];
        _captain = Database.Players.GetTeamCaptainId(Team.ID);
        for (int i = 0; i < _squad.Length; i++) Write(i, Given(i));
        _sheet.Club.Show(Team);
        WriteClub();
        _player.Stand = _sheet.Player;
        // Comes after the rows are written, because ShowPlayer reads the name and number from
        // their text.
        ShowCaptain();
        Refresh();
    }

    /// <summary>Text being edited when the page closes is saved too.</summary>
    public void Close()
    {
        // Ending a field runs its save handler, which does nothing once _isOpen is false. The flag
        // therefore has to be cleared afterwards.
        foreach (var field in Fields) field.End();
        _isOpen = false;
        _reported.Clear();
    }

    // ---- Footballers -----------------------------------------------------------------------------------------------

    private TeamCustomizationPlayer Default(int row) =>
        new(_squad[row].PlayerId, _squad[row].FirstName, _squad[row].LastName, _squad[row].JerseyNumber, Team.ID);

    /// <summary>
    /// The footballer as edited, or as he originally was if there is no edit.
    /// </summary>
    private TeamCustomizationPlayer Given(int row) => Edits.GetPlayerById(_squad[row].PlayerId, out var edit) ? edit : Default(row);

    private void Write(int index, TeamCustomizationPlayer player)
    {
        var row = _sheet.Rows[index];
        (row.FirstName.Text, row.LastName.Text, row.Number.Text) = (player.FirstName, player.LastName, $"{player.JerseyNumber}");
    }

    private void Store(int row, TeamCustomizationPlayer player)
    {
        // Keeping no edit that equals the original lets IsEdited simply count the stored ones.
        if (player == Default(row)) Edits.RemovePlayer(player.Id);
        else Edits.SetPlayer(player);
    }

    /// <summary>The team-mate who already has this number gets the one that has become free.</summary>
    private void GiveWay(int index, int number, int free)
    {
        // If row 2 changes from 7 to 10 and row 5 has 10, row 5 gets 7. The default is -1 because
        // 0 is a valid row.
        int mate = Enumerable.Range(0, _squad.Length).FirstOrDefault(row => row != index && Given(row).JerseyNumber == number, -1);
        if (mate < 0) return;
        Store(mate, Given(mate) with { JerseyNumber = free });
        Write(mate, Given(mate));
    }

    /// <summary>The surname and the number cannot be empty.</summary>
    private void SaveCustomizedPlayer(int index)
    {
        if (!_isOpen || index >= _squad.Length) return;
        var row = _sheet.Rows[index];
        // Taken from the stored edits, not from the text, so it still has the old values to fall
        // back on.
        var before = Given(index);
        string last = NameRules.Trim(row.LastName.Text);
        var now = before with
        {
            FirstName = NameRules.Trim(row.FirstName.Text),
            LastName = last.Length > 0 ? last : before.LastName,
            JerseyNumber = int.TryParse(row.Number.Text, out int number) && number > 0 ? number : before.JerseyNumber,
        };
        // Puts the accepted values back into the fields: an empty surname or a number of 0 turns
        // into the previous one again.
        Write(index, now);
        ShowPlayer(index);
        if (now == before) return;
        // Typing in the original name again is no new edit.
        bool isUndone = now == Default(index);
        using (ProgressManager.Instance.Together())
        {
            // Has to know the old number, which the mate takes over.
            if (now.JerseyNumber != before.JerseyNumber) GiveWay(index, now.JerseyNumber, free: before.JerseyNumber);
            Store(index, now);
            if (!isUndone) ProgressManager.Instance.Get<DailyQuestsProgress>().UpdateQuestProgress(Core.QuestEditPlayers, Team.ID, 0);
            Save(isEdit: !isUndone);
        }
        // Add is true only the first time, so further edits of the same footballer aren't sent
        // until the page has been closed.
        if (!isUndone && _reported.Add(now.Id))
        {
            Host.Current.Services.Analytics.Send("edited_player", ("playerId", now.Id), ("teamId", now.TeamId),
                ("playerName", $"{now.FirstName} {now.LastName} {now.JerseyNumber}"));
        }
    }

    private void SaveCustomizedCaptain(int index)
    {
        // Giving the armband to the present captain changes nothing and must not count as an edit.
        if (!_isOpen || index >= _squad.Length || _squad[index].PlayerId == _captain) return;
        _captain = _squad[index].PlayerId;
        using (ProgressManager.Instance.Together())
        {
            // A club name given in the real career is kept.
            Edits.SetTeam(Record with { CaptainId = _captain });
            Save();
        }
        ShowPlayer(index);
    }

    private void ShowCaptain()
    {
        // If the captain isn't among the rows, FindIndex gives -1 and the first row is used.
        _sheet.Armband.Row = Math.Max(0, Array.FindIndex(_squad, player => player.PlayerId == _captain));
        ShowPlayer(_sheet.Armband.Row);
    }

    /// <summary>Turns him round to show the name on his back.</summary>
    private void ShowPlayer(int index)
    {
        // The text in the row is shown, not the stored edit. A number that can't be read becomes
        // 0, and the first row is dressed as the keeper.
        var row = _sheet.Rows[index];
        _player.Wear(_squad[index], row.LastName.Text, int.TryParse(row.Number.Text, out int number) ? number : 0,
            _squad[index].PlayerId == _captain, isKeeper: index == 0);
        _player.TurnTo(180);
    }

    // ---- The club --------------------------------------------------------------------------------------------------

    private void WriteClub() => (_sheet.Club.Name.Text, _sheet.Club.Letters.Text) = (GivenNames.Of(Team), GivenNames.LettersOf(Team));

    /// <summary>The club's name cannot be empty, and its abbreviation must be complete.</summary>
    private void SaveCustomizedTeamName()
    {
        if (!_isOpen) return;
        var before = Record;
        string name = NameRules.Trim(_sheet.Club.Name.Text), letters = _sheet.Club.Letters.Text;
        // Null stands for the original. Typing the original name gives null, another name is taken
        // over, and an empty one leaves the previous edit. The letters work alike, except that
        // they need their full length.
        var now = before with
        {
            TeamName = name == Team.Name.Read() ? null : name.Length > 0 ? name : before.TeamName,
            TeamAbbreviation = letters == Team.ShortestName ? null : letters.Length == ClubRow.LetterCount ? letters : before.TeamAbbreviation,
        };
        if (now != before)
        {
            Edits.SetTeam(now);
            Save();
        }
        WriteClub();
        // WriteClub has just put the valid letters back. If they differ from the short ones typed,
        // the input was rejected and the player is told why.
        if (letters.Length < ClubRow.LetterCount && letters != _sheet.Club.Letters.Text) MainMenu.Instance?.Tutorial.SetBubble(Loc.Get("realcareer_letters"));
    }

    // ---- The whole team --------------------------------------------------------------------------------------------

    private void Save(bool isEdit = true)
    {
        // Cleaning up comes before SaveProgress, so that a team whose last edit was undone isn't
        // written with an outdated record.
        if (!IsEdited(out bool wholly)) ForgetTeam();
        Edits.SaveProgress();
        Refresh();
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        if (wholly) achievements.UpdateAchievementProgress(Core.AchievementTeamManagementFullTeamId);
        // Further edits of the same team don't count again. Editing A, A, B and A counts three
        // times here, but the set below lets A count only once for nations or clubs.
        if (!isEdit || _lastEditedTeam == Team.ID) return;
        _lastEditedTeam = Team.ID;
        achievements.UpdateAchievementProgress(Core.AchievementTeamManagementAnyTeamId);
        if (SavedTeamSet.Has(Edited, Team.ID)) return;
        SavedTeamSet.Add(Edited, Team.ID);
        achievements.UpdateAchievementProgress(Team.Type == TeamType.Nation ? Core.AchievementTeamManagementNationsId : Core.AchievementTeamManagementClubsId);
    }

    private bool IsEdited(out bool wholly)
    {
        // With 10 of 11 footballers edited and another captain, the team is edited but not wholly;
        // it also takes the eleventh. A team without a default captain is compared with 0.
        int edited = _squad.Count(player => Edits.GetPlayerById(player.PlayerId, out _));
        bool isOtherCaptain = _captain != (Database.Players.GetDefaultTeamCaptain(Team.ID)?.PlayerId ?? 0);
        wholly = edited == _squad.Length && isOtherCaptain;
        return edited > 0 || isOtherCaptain;
    }

    /// <summary>There are no edits left except the club's name in the real career.</summary>
    private void ForgetTeam()
    {
        // The captain is set to 0 and the name stays, because other footballers' edits are stored
        // apart from this record.
        if (Record is { HasName: true } named) Edits.SetTeam(named with { CaptainId = 0 });
        else Edits.RemoveTeam(Team.ID);
    }

    /// <summary>
    /// A club's name counts only where the sheet shows it, since restoring doesn't remove it
    /// elsewhere.
    /// </summary>
    private void Refresh() => _sheet.RestoreAll.Interactable = IsEdited(out _) || (_sheet.Club.Active && Record.HasName);

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context)
    {
        // The field is reset along with the stored edits, as ShowCaptain and IsEdited both rely on
        // it.
        _captain = Database.Players.GetDefaultTeamCaptain(Team.ID)?.PlayerId ?? 0;
        for (int i = 0; i < _squad.Length; i++)
        {
            Edits.RemovePlayer(_squad[i].PlayerId);
            Write(i, Default(i));
        }
        // Where the club's name can be edited, it is restored too. Otherwise ForgetTeam keeps it.
        if (_sheet.Club.Active) Edits.RemoveTeam(Team.ID);
        else ForgetTeam();
        Edits.SaveProgress();
        // The edits are gone by now, so the club's fields and the figure are filled with what is
        // left.
        WriteClub();
        ShowCaptain();
        Refresh();
    }

    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => MainMenu.Instance?.ConfirmWindow.Hide();
}
