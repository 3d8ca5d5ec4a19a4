/*
 * Runs the league season screen: it reads the stored table and schedule, passes them to a
 * SeasonView, and turns the view's clicks into a match, a profile or a new season. No season data
 * is kept in fields; Table, Schedule and Club are looked up on every access, so Refresh has to run
 * after a change for the view to follow, as Show and Begin do. A new season passes through
 * RestartClicked, the confirm window if the current one has not ended, AskForClub, and last Begin,
 * the callback of the team question.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The season: one league of ten clubs in which every pair meets once.</summary>
internal sealed class SeasonMainTable : GameMode, IConfirmWindowClient
{
    private const int Stadium = 1;
    private readonly SeasonView _view;

    public SeasonMainTable() : this(new SeasonView()) { }

    /// <summary>
    /// Takes the view as a parameter so that the same object can go to the base class and stay here
    /// under its own type.
    /// </summary>
    private SeasonMainTable(SeasonView view) : base(view)
    {
        _view = view;
        view.Restart.Clicked = RestartClicked;
        view.Expand.Clicked = () => Expand(!view.IsDetailView);
        view.Help.Clicked = ShowHelpWindow;
        view.Team.Clicked = ProfileClicked;
        view.Kit.Clicked = () => MainMenu.Instance?.ChooseKitWindowClicked(Type);
    }

    public override GameModeType Type => GameModeType.Season;
    public override Text Title => Loc.Get("menu_season");
    public override Accent Accent => Accent.Season;
    public override IGameModeProgress KitRecord => Table;
    public override int TeamId => Club;
    /// <summary>The first season suggests the club of the basics.</summary>
    public override TeamQuestion? FirstQuestion => Club > 0 ? null : Question(GameData.GetInt(Core.SelectedCareerTeamIDKey));

    private static SeasonProgress Table => ProgressManager.Instance.Get<SeasonProgress>();
    private static SeasonSchedule Schedule => ProgressManager.Instance.Get<SeasonSchedule>();
    /// <summary>0 if none is chosen, or if its season can no longer be read.</summary>
    private static int Club => GameData.GetInt(Core.SelectedSeasonTeamIDKey) is var club && Schedule.NumGames > 0 && Table.GetTeamById(club) != null ? club : 0;

    /// <summary>The current round.</summary>
    public static ModeStatus Status() =>
        Club == 0 ? new(default, IsNew: true) : Schedule.NextGame is { } next ? new(Round(next)) : new(default, IsComplete: true);
    /// <summary>
    /// Fills the round and the number of rounds into one text: round 3 of a schedule with 9 games
    /// passes 3 and 9.
    /// </summary>
    private static Text Round(SeasonScheduleGame game) => Loc.Fill(Loc.Get("season_round"), game.Round, Schedule.NumGames);

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    public override void Hide()
    {
        base.Hide();
        // Goes back to the short table, so the screen does not reopen in the detailed state. The
        // setter also brings the matches back and rebuilds the table.
        _view.IsDetailView = false;
    }

    public override void BackClicked()
    {
        // In the detailed state, back only closes the whole table; the base class handles it from
        // the short one.
        if (_view.IsDetailView) Expand(false);
        else base.BackClicked();
    }

    private void Expand(bool isDetailed)
    {
        MainMenu.Click();
        _view.IsDetailView = isDetailed;
    }

    private void ShowHelpWindow()
    {
        MainMenu.Click();
        var help = new NotesPopup(Title, Accent, [Loc.Get("help_season_points"), Loc.Get("help_season_round"), Loc.Get("help_season_cup")]);
        help.OpenOnce(help.Done);
    }

    private void ProfileClicked()
    {
        // Without a table row for the club there are no figures to show, so no profile opens.
        if (Table.GetTeamById(Club) is not { } row) return;
        // While a match is left, the stage is its round; after the last one it is the finishing
        // place.
        Text stage = Schedule.NextGame is { } next ? Round(next) : $"{Loc.Get("season_finish_prefix")} {Table.GetPosition(Club)}";
        MainMenu.Instance?.ShowProfile(this,
            new(Team(Club), stage, Loc.Get("season_new"), row.NumWins, row.NumDraws, row.NumLoses, Table.GetStatsForTeam(Club)),
            RestartClicked);
    }

    private void Begin(int club, KitType kit, int kitId)
    {
        // A refused start leaves the screen as it was: no event is sent and nothing is redrawn.
        if (!Schedule.Begin(club, kit, kitId)) return;
        Host.Current.Services.Analytics.Send("season_start", ("id", club));
        Refresh();
        // The focus would return to the button for a new season.
        _view.Next?.Play?.Focus();
    }

    private void Refresh()
    {
        int own = Club;
        if (Database.Teams.GetTeamById(own) is not { } club) return;
        var next = Schedule.NextGame;
        // Rows whose club is not in the database are dropped, and the rest keep the order of the
        // saved rows. No sorting by points happens here.
        _view.ShowTable([.. from row in Table.Save!.Teams
            let team = Database.Teams.GetTeamById(row.ClubId)
            where team != null
            select new Standing(team, row.NumWins, row.NumDraws, row.NumLoses, row.GoalsForward, row.GoalsAgainst)], own);
        // Rounds count from 1, not 0. Each one up to NumGames must have a game, since the result
        // is used without a null check.
        _view.ShowMatches(Enumerable.Range(1, Schedule.NumGames).Select(round => Fixture(Schedule.GetGameByRound(round)!, own, next)));
        _view.Restart.LeadsOn = next == null;
        int place = Table.GetPosition(own);
        // The card has two forms: with a match left it gets both teams and PlayClicked; otherwise
        // it gets the player's club and the outcome, which is the winner's text for place 1 and
        // the prefix with the number for others.
        _view.ShowNext(next != null
            ? new(Accent, Round(next), Team(next.HomeTeamId), Team(next.AwayTeamId), PlayClicked)
            : new(Accent, Loc.Get("season_complete"), club, place == 1 ? Loc.Get("season_won") : $"{Loc.Get("season_finish_prefix")} {place}"));
    }

    private FixtureRow Fixture(SeasonScheduleGame game, int own, SeasonScheduleGame? next)
    {
        // Only the next match gets the accent. The row's own sizes are then replaced by the same
        // values for each round, so all share the panel alike.
        var row = FixtureRow.Of(game, own, game == next ? Accent : null);
        (row.Grow, row.Height) = (1, float.NaN);
        return row;
    }

    /// <summary>
    /// Callers must pass an id that the database knows, because a missing team is not checked for
    /// here.
    /// </summary>
    private static TeamDefinition Team(int id) => Database.Teams.GetTeamById(id)!;

    private void PlayClicked()
    {
        // The menu is asked last, so it is consulted only when there is a club and a match to
        // play.
        if (Club == 0 || Schedule.NextGame is not { } next || !MainMenu.IsFree(out var menu)) return;
        var info = GameInfo.Instance;
        // The reset has to stay ahead of the setters below, which fill in the new match.
        info.ResetGame();
        // The second argument tells whether the player controls this side; it is worked out the
        // same way for home and away.
        info.SetHomeTeamId(next.HomeTeamId, next.HomeTeamId == Club, KitType.Home, 0);
        info.SetAwayTeamId(next.AwayTeamId, next.AwayTeamId == Club, KitType.Away, 0);
        info.SetSeasonGame(next.Round);
        menu.ShowMatchPreview(GameType.Season, next.HomeTeamId, next.AwayTeamId, Loc.Fill(Loc.Get("match_num"), next.Round), Stadium, Core.MatchEnergyCost);
    }

    // ---- A new season ------------------------------------------------------------------------------------------------

    /// <summary>A finished season is replaced without asking.</summary>
    private void RestartClicked()
    {
        if (!MainMenu.IsFree(out var menu)) return;
        // An unfinished season takes the longer way: this object is handed to the window as its
        // client, and DialogConfirm carries on from there.
        if (Schedule.SeasonEnded) AskForClub();
        else menu.ConfirmWindow.Setup(this, ConfirmWindowContext.Season);
    }

    /// <summary>The current season is kept until a club for the next one is chosen.</summary>
    private void AskForClub() => MainMenu.Instance?.SelectTeam(Question(Club));

    /// <summary>
    /// Begin travels with the question as its callback, so opening the question changes nothing in
    /// the stored season.
    /// </summary>
    private TeamQuestion Question(int chosen) => new(Accent, TeamType.Club, TeamTypeFlag.Europe, chosen, Begin);

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context)
    {
        // Sent on confirmation, before a club is picked. The running season is still there at this
        // point, as only Begin replaces it.
        Host.Current.Services.Analytics.Send("season_cancel");
        AskForClub();
    }

    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => MainMenu.Instance?.ConfirmWindow.Hide();
}
