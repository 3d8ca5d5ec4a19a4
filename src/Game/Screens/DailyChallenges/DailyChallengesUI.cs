/*
 * Runs the daily challenge screen and the change from one round to the next. Show asks for a
 * ladder name if there is none, otherwise it refreshes the map and ladder. OnFrame then keeps the
 * countdown and ends the round when its time is up, while FinishClicked ends it early for coins.
 * Both go through End, which saves the outcome, redraws and starts ShowTurn to present it. The
 * buttons on the cards lead to Act, which starts a level, claims the trophy or opens the special
 * match.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The island of the daily challenges: five levels, a special match for the leader, and the ladder.</summary>
internal sealed class DailyChallengesUI : MapMode
{
    /// <summary>One second less than a day, the most the clock can show.</summary>
    private const int LongestRound = 86399;
    /// <summary>Seconds after the end of a round in which the next one has double rewards.</summary>
    private const int DoubleRewardsTimeLimit = 86400;
    /// <summary>
    /// The price in coins. The ladder's button shows it and FinishClicked charges it, both from
    /// here.
    /// </summary>
    private const int NextRound = 300;
    /// <summary>
    /// Team ids for the special match. PlaySpecial leaves out the player's own club, so at least
    /// nine remain to pick from.
    /// </summary>
    private static readonly int[] s_rivals = [62, 19, 84, 76, 4, 5, 96, 97, 65, 9];

    private readonly View _view;
    /// <summary>
    /// One instance serves each new ladder card, so the chosen tab survives a rebuild.
    /// </summary>
    private readonly Tabs _tabs = new(Loc.Get("challenge_ladder"), Loc.Get("challenge_prizes")) { Accent = Accent.Daily, Height = 57 };
    /// <summary>
    /// Belongs to the current ladder card, so ShowLadder must set it again whenever it replaces the
    /// card.
    /// </summary>
    private Label? _timer;
    /// <summary>
    /// The seconds last written to _timer. ShowLadder sets -1, which SecondsLeft never returns, so
    /// the next frame is sure to fill the new label.
    /// </summary>
    private int _shownSeconds;
    /// <summary>
    /// True while ShowTurn presents a trophy or promotion; OnFrame does nothing meanwhile, so no
    /// second turn can start from there.
    /// </summary>
    private bool _ends;

    public DailyChallengesUI() : this(new View()) { }

    private DailyChallengesUI(View view) : base(view, view.Map)
    {
        _view = view;
        _tabs.Changed.Add(_ => ShowLadder());
        view.Kit.Clicked = () => MainMenu.Instance?.ChooseKitWindowClicked(Type);
    }

    public override GameModeType Type => GameModeType.DailyChallenges;
    public override Text Title => Loc.Get("gamemode_challenges");
    public override Accent Accent => Accent.Daily;
    /// <summary>The challenges are played by the career's club.</summary>
    public override IGameModeProgress KitRecord => ProgressManager.Instance.Get<CareerProgress>();
    public override int TeamId => Club;

    private static DailyChallengeProgress Progress => ProgressManager.Instance.Get<DailyChallengeProgress>();
    private static int Club => GameData.GetInt(Core.SelectedCareerTeamIDKey);

    /// <summary>The time left in this round, and whether the next one is due.</summary>
    public static ModeStatus Status() =>
        Progress is { HasName: true, Save.Cycle: not null } ? new(Countdown(SecondsLeft), HasNews: SecondsLeft == 0) : new(default, IsNew: true);

    /// <summary>
    /// An overdue round counts as 0. The upper limit matters because "hh" leaves out whole days:
    /// 86400 seconds would read 00:00:00, while 86399 reads 23:59:59.
    /// </summary>
    private static int SecondsLeft => Math.Clamp((int)Progress.CycleTimeout.Left.TotalSeconds, 0, LongestRound);
    private static Text Countdown(int seconds) => Loc.Fill(Loc.Get("challenge_cycle_timeout"), $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}");

    public override void SetupMode()
    {
        base.SetupMode();
        var info = GameInfo.Instance;
        // Goes on only if the last game was one of the five levels and a cycle exists; a special
        // match marks nothing on the map.
        if (info is not { GameType: GameType.DailyChallenge, SpecialMode: Kickvale.SpecialMode.None, PratciseId: > 0 } || Progress.Save?.Cycle is not { } cycle)
        {
            return;
        }
        int played = cycle.GetIndexByItem(info.PratciseId) + 1;
        // Opened gets the places that follow the played one and can now be played: after place 2,
        // that is place 3. Without CareerAnim, the played place counts as lost only if it is still
        // uncompleted, so a replay of a finished challenge marks nothing.
        if (info.CareerAnim) Opened = [.. Map.Plan.Places.Where(place => place.From.Contains(played) && IsOpen(place.Id)).Select(place => place.Id)];
        else if (IsOpen(played)) Lost = played;
        // Cleared once used, so the same result does not open places again on the next visit.
        info.CareerAnim = false;
    }

    public override void Show()
    {
        base.Show();
        if (Progress.HasName)
        {
            Refresh();
            ShowNews();
        }
        else
        {
            // The first refresh waits for the name, and if Begin refuses, the screen stays as it
            // is.
            var popup = new NamePopup(name => { if (Progress.Begin(name)) Refresh(); });
            popup.OpenOnce(popup.Field);
        }
    }

    private static bool IsOpen(int place) => ChallengeCards.ItemOf(place) is { Open: true, Completed: false };

    private void Refresh()
    {
        // Place 0 means no selection. The open card goes first, as it was built from the state
        // before the change.
        Map.Select(0);
        Map.Refresh();
        // Places are tried in the order of the plan. If none is open the result is 0, which the
        // next line must rule out before moving the map.
        Map.Next = Map.Plan.Places.Select(place => place.Id).FirstOrDefault(IsOpen);
        if (Map.Next > 0 && !Map.IsInView(Map.Next)) Map.Show(Map.Next);
        ShowLadder();
    }

    private void ShowLadder()
    {
        // The tabs outlive the card.
        _tabs.SetParent(null, keepWorld: false);
        var card = ChallengeCards.Ladder(_tabs, NextRound, FinishClicked);
        (_timer, _shownSeconds) = (card.Note, -1);
        _view.Ladder.ReplaceChildren([card]);
    }

    protected override void Select(int id)
    {
        MainMenu.Instance?.PreviousSelectedContext.SetIDs(id, 0);
        Map.Select(id, id > 0 ? ChallengeCards.Of(id, () => Act(id)) : null);
    }

    /// <summary>The next challenge's card would cover what the last one was worth on the ladder.</summary>
    protected override void Arrive(int id) { }

    // ---- Rounds ------------------------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        if (IsHidden || _ends || !Progress.HasName) return;
        // Whether or not the span was valid, left is set and decides below.
        if (!Progress.CycleTimeout.ValidTimeSpan(out var left)) Progress.SaveProgress();
        // left turns negative after the end, so its negation is the time since then: -3600 seconds
        // still earns double rewards, -90000 does not. If the menu is busy, the round stays due
        // and is tried again in the next frame.
        if (left <= TimeSpan.Zero && MainMenu.IsFree(out var menu))
        {
            // The reward for coming back.
            End(menu, isDouble: (int)-left.TotalSeconds <= DoubleRewardsTimeLimit);
            return;
        }
        int seconds = SecondsLeft;
        // Frames come far more often than seconds change, so the text is rebuilt only for a new
        // value.
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _timer?.Text = Countdown(seconds);
    }

    private void FinishClicked()
    {
        // This call with checkOnly only asks whether the coins suffice; the payment follows inside
        // the scope below.
        if (!Progress.CycleIsComplete || !MainMenu.IsFree(out var menu) || !menu.UseCoins(NextRound, checkOnly: true)) return;
        using (ProgressManager.Instance.Together())
        {
            menu.UseCoins(NextRound);
            End(menu, isDouble: true);
        }
    }

    /// <summary>Everything is decided and saved before anything is shown.</summary>
    private void End(MainMenu menu, bool isDouble)
    {
        // If EndCycle refuses, nothing is redrawn or shown. Otherwise turn carries the outcome of
        // the old round, which the save no longer describes.
        if (!Progress.EndCycle(isDouble, out var turn)) return;
        Refresh();
        StartRoutine(ShowTurn(menu, turn));
    }

    private IEnumerator<Wait> ShowTurn(MainMenu menu, CycleResult turn)
    {
        _ends = true;
        // A Trophy of 0 means that none was won. Each step waits for its presentation to finish,
        // so trophy, promotion and announcement never overlap.
        if (turn.Trophy > 0) yield return Wait.For(menu.Present(() => new RewardScreen(Database.Trophies.GetTrophyById(turn.Trophy)!)));
        if (turn.DivisionUp) yield return Wait.For(menu.Present(() => new DivisionUp(turn.To)));
        // Released before the announcement opens, so the countdown of the new round already runs
        // behind it.
        _ends = false;
        var round = new NewRound(Progress.Save!.DoubleRewards);
        round.OpenOnce(round.Go);
    }

    // ---- Card actions ------------------------------------------------------------------------------------------------

    private void Act(int place)
    {
        // The item is read again at the press, because the card may have been built from an
        // earlier state.
        if (ChallengeCards.ItemOf(place) is not { Open: true } item || !MainMenu.IsFree(out var menu)) return;
        // The trophy is held in a variable before ClaimTrophy runs, since OpenTrophy is null once
        // it is claimed.
        if (place != ChallengeCards.Special) PlayLevel(menu, item);
        else if (ChallengeCards.OpenTrophy is { } trophy && Progress.ClaimTrophy(ChallengeCards.Division) > 0) menu.RewardScreen(trophy);
        else if (ChallengeCards.SpecialMode is { } mode) PlaySpecial(menu, mode);
    }

    /// <summary>
    /// The game is set up inside the callback given to Pay, not before it. ResetGame comes first so
    /// that it cannot undo the settings that follow.
    /// </summary>
    private static void PlayLevel(MainMenu menu, DailyChallengeCycleItem item) => menu.Pay(ChallengeCards.CostOf(item), info =>
    {
        info.ResetGame();
        info.SetChallengeGame(item.LevelId, SpecialMode.None);
        menu.PlayPratciseClicked(false);
    });

    private static void PlaySpecial(MainMenu menu, DailyChallengeSpecialDefinition mode)
    {
        int own = Club, rival = Chance.Pick(s_rivals.Where(team => team != own).ToArray());
        // Leaves before GameInfo is touched if the career's club is not in the database.
        if (Database.Teams.GetTeamById(own) == null) return;
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetChallengeGame(mode.Id, mode.ModeType);
        info.SetHomeTeamId(own, true, KitType.Home, 0);
        info.SetAwayTeamId(rival, false, KitType.Away, 0);
        menu.ShowMatchPreview(GameType.DailyChallenge, own, rival, mode.LocalizedTitle, mode.StadiumId, playCost: 0);
    }

    private sealed class View : MenuView
    {
        public View() : base("challenges")
        {
            ComesFrom = 0;
            // Ladder and Kit have initializers, which run before this body, so both exist when the
            // map and the children need them.
            Map = new(ChallengeCards.Plan(), ChallengeCards.LookOf, Ladder);
            Children = [Map, MenuArea.Corners(Kit)];
        }

        public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Frame = Frame.BottomLeft(0, Space.Margin, Sizes.Button, Sizes.Button) };

        public LivingMap Map { get; }
        public RectTransform Ladder { get; } = new("ladder") { Frame = PlaceCard.Place };
    }
}
