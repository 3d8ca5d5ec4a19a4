/*
 * Runs the career mode as a set of rooms, of which one CareerPage at a time is open inside the
 * view's Place. SetupMode readies the saved progress and notes whether a season has just ended;
 * Show then opens a room and may celebrate, and Hide leaves it. Rooms are opened by OpenSubscene,
 * which leaves the old one, records the new one in _left and builds it. The hub receives
 * PlayClicked, NewSeasonClicked and Enter as callbacks, so matches, new seasons and moves to other
 * rooms come back here.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The real career: one club on its way through ten leagues. Going back from any page leads to the hub.</summary>
internal sealed class RealCareerUI : GameMode
{
    private const int Stadium = 1;
    private readonly View _view;
    private readonly RealCareerTutorialManager _tutorial;
    private CareerPage? _room;
    /// <summary>The player comes from the last match of a season.</summary>
    private bool _hasJustEnded;
    /// <summary>What was open before the shop.</summary>
    private (RealCareerSubscenes Page, int Tab) _left = (RealCareerSubscenes.Main, 0);

    public RealCareerUI() : this(new View()) { }

    private RealCareerUI(View view) : base(view) => (_view, _tutorial) = (view, new(this));

    public override GameModeType Type => GameModeType.RealCareer;
    public override Text Title => _room?.Title ?? Loc.Get("label_career");
    public override Accent Accent => Accent.RealCareer;
    public override IGameModeProgress KitRecord => Pyramid;
    public override int TeamId => GameData.GetInt(Core.SelectedRealCareerTeamIDKey);

    private bool HasPlayed => Pyramid.GetTeamById(TeamId) is RealCareerProgressTeam { Matches.Count: > 0 };
    private static RealCareerProgress Pyramid => ProgressManager.Instance.Get<RealCareerProgress>();
    private static RealCareerSchedule Schedule => ProgressManager.Instance.Get<RealCareerSchedule>();

    /// <summary>The club's league and its next match.</summary>
    public static ModeStatus Status()
    {
        // Without a save or any scheduled games there is nothing to describe yet, so the status
        // stays at its default.
        if (Pyramid.Save is not { } save || Schedule.NumGames == 0) return default;
        Text league = Loc.Fill(Loc.Get("label_league_x"), save.MyLeagueId);
        Text round = Schedule.NextGame is { } next ? Loc.Fill(Loc.Get("season_round"), next.Round, Schedule.NumGames) : Loc.Get("season_complete");
        return new($"{league} · {round}");
    }

    /// <summary>Starts the career on the first visit. After a match the objectives are judged.</summary>
    public override void SetupMode()
    {
        base.SetupMode();
        // The career belongs to one club, so a lost note of it is no reason to begin again.
        if (Pyramid.GetTeamById(TeamId) == null) GameData.SetInt(Core.SelectedRealCareerTeamIDKey, Core.RealCareerDefaultTeamID);
        // The club is looked up again because the line above may have changed TeamId. With games
        // scheduled, a new career begins only if the default club is missing too.
        if (Schedule.NumGames == 0 || Pyramid.GetTeamById(TeamId) == null) Schedule.BeginCareer();
        // Before the first match, clubs are sorted by name, and the player may have changed some names.
        Pyramid.Sort();
        if (Pyramid.CheckCurrentSeasonObjectives(TeamId, Schedule.SeasonEnded)) Pyramid.SaveProgress();
        // A finished season alone is not enough: GameInfo must also hold the career as its game
        // type, so arriving after a match of another mode does not celebrate.
        _hasJustEnded = Schedule.SeasonEnded && GameInfo.Instance.GameType == GameType.RealCareer;
        if (PlayResults.Finished == ResultType.RealCareer) PlayResults.Finished = ResultType.None;
        if (PlayResults.Reward == ResultType.RealCareer) PlayResults.Reward = ResultType.None;
    }

    public override void Show()
    {
        base.Show();
        // The target is copied before OpenSubscene resets _left to the new page with tab 0, which
        // is why the tab is restored afterwards.
        var (page, tab) = MainMenu.Instance is { IsBackFromShop: true } ? _left : (RealCareerSubscenes.Main, 0);
        OpenSubscene(page);
        if (_room is CareerStatistics statistics) statistics.Tabs.Chosen = tab;
        _tutorial.Resume(HasPlayed);
        if (_hasJustEnded) Celebrate();
    }

    /// <summary>Confetti for a title or a promotion.</summary>
    private void Celebrate()
    {
        // Cleared first, so another Show without a new SetupMode does not celebrate the same
        // season again.
        _hasJustEnded = false;
        // A larger position is worse. In league 1 only place 1 passes; in a lower league, places
        // up to Movers do, as they mean promotion.
        if (Pyramid.GetPosition(TeamId) > (Pyramid.Save!.MyLeagueId > 1 ? RealCareerProgressSave.Movers : 1)) return;
        Tree.Place(Fanfare.Confetti(Palette.Coins, Accent.Light, Palette.Primary, SkiaSharp.SKColors.White), _view.Place);
        AudioManager.Instance?.PlaySoundOfType(SoundType.CupFinished, 0);
    }

    public override void Hide()
    {
        // The tab has to be read while the room still exists. The page needs no note here, since
        // OpenSubscene has already recorded it.
        _left.Tab = (_room as CareerStatistics)?.Tabs.Chosen ?? 0;
        _room?.Leave();
        _room = null;
        base.Hide();
    }

    public override void BackClicked()
    {
        if (_room is CareerHub)
        {
            MainMenu.Instance?.BackClicked(false);
            return;
        }
        // Copied because Enter overwrites _left with the hub, which then needs the old page to
        // focus the way back to it.
        var left = _left.Page;
        Enter(RealCareerSubscenes.Main);
        (_room as CareerHub)?.WayTo(left)?.Focus();
        _tutorial.RoomLeft();
    }

    /// <summary>Opens a page unless it is already open.</summary>
    internal T Room<T>(RealCareerSubscenes type) where T : CareerPage
    {
        // The type must open a page of class T, otherwise the cast below throws.
        if (_room is not T) OpenSubscene(type);
        return (T)_room!;
    }

    private void Enter(RealCareerSubscenes type)
    {
        MainMenu.Click();
        OpenSubscene(type);
    }

    private void OpenSubscene(RealCareerSubscenes type)
    {
        _room?.Leave();
        _left = (type, 0);
        _room = type switch
        {
            RealCareerSubscenes.TeamManagement => new CareerSquad(BackClicked),
            RealCareerSubscenes.Statistics => new CareerStatistics(),
            RealCareerSubscenes.SeasonObjectives => new CareerObjectives(),
            _ => new CareerHub(PlayClicked, NewSeasonClicked, Enter),
        };
        _view.Place.ReplaceChildren([new Canvas { Frame = Frame.Fill(), Children = [_room.Build()] }]);
        MainMenu.Instance?.TopLeftMenu.HeaderActive(_room.Title);
    }

    private void PlayClicked()
    {
        if (Schedule.NextGame is not { } next || !MainMenu.IsFree(out var menu)) return;
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetHomeTeamId(next.HomeTeamId, next.HomeTeamId == TeamId, KitType.Home, 0);
        info.SetAwayTeamId(next.AwayTeamId, next.AwayTeamId == TeamId, KitType.Away, 0);
        info.SetCareerGame(next.Round);
        // The match costs no energy while the tutorial is unfinished and the club has not yet
        // played; either one is enough to bring in the normal cost.
        menu.ShowMatchPreview(GameType.RealCareer, next.HomeTeamId, next.AwayTeamId, Loc.Fill(Loc.Get("match_num"), next.Round),
            Stadium, RealCareerTutorialManager.IsTutorialFinished || HasPlayed ? Core.MatchEnergyCost : 0);
    }

    private void NewSeasonClicked()
    {
        // The menu is tested first, so a busy menu stops here before the season can advance
        // without its popup.
        if (!MainMenu.IsFree(out var menu) || !Schedule.StartNewSeason(TeamId, out var turn)) return;
        Enter(RealCareerSubscenes.Main);
        if (turn.Coins > 0) menu.TopLeftMenu.UpdateCurrency(turn.Coins);
        var popup = SeasonEndPopup.Of(turn, Pyramid, Database.Teams.GetTeamById(TeamId)!);
        popup.OpenOnce(popup.Go);
    }

    private sealed class View : MenuView
    {
        public View() : base("real career") => Children = [MenuArea.Content(Place)];

        public RectTransform Place { get; } = new("place") { Frame = Frame.Fill() };
    }
}
