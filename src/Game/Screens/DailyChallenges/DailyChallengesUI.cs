using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The island of the daily challenges: five levels, a special match for the leader, and the ladder.</summary>
public sealed class DailyChallengesUI : MapMode
{
    /// <summary>One second less than a day, the most the clock can show.</summary>
    private const int LongestRound = 86399;
    private const int NextRound = 300;
    private const float BeforePlay = 0.5f;
    private static readonly int[] s_rivals = [62, 19, 84, 76, 4, 5, 96, 97, 65, 9];

    private readonly View _view;
    private readonly Label _timer = new("", "timer") { Color = Palette.TextSoft, Height = 30 };
    private int _shownSeconds;
    private bool _ends;

    public DailyChallengesUI() : this(new View()) { }

    private DailyChallengesUI(View view) : base(view, view.Map)
    {
        _view = view;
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

    /// <summary>The number of challenges won in this round, and whether the next round is due.</summary>
    public static ModeStand Stand() => Progress is { HasName: true, Save.Cycle: { } cycle }
        ? new($"{cycle.Items.Count(item => item.Completed)}/{cycle.NumItems}", HasNews: Progress.CycleTimeout.Left <= TimeSpan.Zero)
        : new(default, IsNew: true);

    public override void Show()
    {
        base.Show();
        if (Progress.HasName) Refresh();
        else
        {
            var popup = new NamePopup(name => { if (Progress.Begin(name)) Refresh(); });
            popup.OpenOnce(popup.Field);
        }
    }

    private void Refresh()
    {
        Select(0);
        Map.Refresh();
        Map.Next = Map.Plan.Places.Select(place => place.Id).FirstOrDefault(id => ChallengeCards.ItemOf(id) is { Open: true, Completed: false });
        _timer.SetParent(null, keepWorld: false);
        _view.Ladder.Refill([ChallengeCards.Ladder(_timer, NextRound, FinishClicked)]);
        _shownSeconds = -1;
    }

    protected override void Select(int id) => Map.Select(id, id > 0 ? ChallengeCards.Of(id, () => Act(id)) : null);

    // ---- Rounds ------------------------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        if (IsHidden || _ends || !Progress.HasName) return;
        if (!Progress.CycleTimeout.ValidTimeSpan(out var left)) Progress.SaveProgress();
        if (left <= TimeSpan.Zero && MainMenu.Instance is { BlockButtons: false } menu)
        {
            End(menu, isDouble: false);
            return;
        }
        int seconds = Math.Clamp((int)left.TotalSeconds, 0, LongestRound);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _timer.Text = Loc.Fill(Loc.Get("challenge_cycle_timeout"), $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}");
    }

    private void FinishClicked()
    {
        if (!Progress.CycleIsComplete || MainMenu.Instance is not { BlockButtons: false } menu || !menu.UseCoins(NextRound, checkOnly: true)) return;
        using (ProgressManager.Instance.Together())
        {
            menu.UseCoins(NextRound);
            End(menu, isDouble: true);
        }
    }

    /// <summary>Everything is decided and saved before anything is shown.</summary>
    private void End(MainMenu menu, bool isDouble)
    {
        if (!Progress.EndCycle(isDouble, out var turn)) return;
        Refresh();
        if (turn.Trophy > 0 || turn.DivisionUp) StartRoutine(ShowTurn(menu, turn));
    }

    private IEnumerator<Wait> ShowTurn(MainMenu menu, CycleTurn turn)
    {
        _ends = true;
        if (turn.Trophy > 0) yield return Wait.For(menu.Present(() => new RewardScreen(Database.Trophies.GetTrophyById(turn.Trophy)!)));
        if (turn.DivisionUp) yield return Wait.For(menu.Present(() => new DivisionUp(turn.To)));
        _ends = false;
    }

    // ---- Card actions ------------------------------------------------------------------------------------------------

    private void Act(int place)
    {
        if (ChallengeCards.ItemOf(place) is not { Open: true } item || MainMenu.Instance is not { BlockButtons: false } menu) return;
        if (place != ChallengeCards.Special) StartRoutine(PlayLevel(menu, item));
        else if (ChallengeCards.OpenTrophy is { } trophy && Progress.ClaimTrophy(ChallengeCards.Division) > 0)
        {
            Select(0);
            menu.RewardScreen(trophy);
        }
        else if (ChallengeCards.SpecialMode is { } mode) PlaySpecial(menu, mode);
    }

    private IEnumerator<Wait> PlayLevel(MainMenu menu, DailyChallengeCycleItem item)
    {
        if (!ChallengeCards.CanPlay(item) || !menu.UseEnergy(ChallengeCards.CostOf(item))) yield break;
        using (menu.Blocks.By(this)) yield return Wait.Seconds(BeforePlay);
        GameInfo.Instance.ResetGame();
        GameInfo.Instance.SetChallengeGame(item.LevelId, SpecialMode.None);
        menu.PlayPratciseClicked(false);
    }

    private static void PlaySpecial(MainMenu menu, DailyChallengeSpecialDefinition mode)
    {
        int own = Club, rival = Chance.Pick(s_rivals.Where(team => team != own).ToArray());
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
            Map = new(ChallengeCards.Plan(), ChallengeCards.LookOf, Ladder);
            Children = [Map, MenuArea.Corners(Kit)];
        }

        public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Frame = Frame.BottomLeft(0, Space.Margin, Sizes.Button, Sizes.Button) };

        public LivingMap Map { get; }
        public RectTransform Ladder { get; } = new("ladder") { Frame = PlaceCard.Place };
    }
}
