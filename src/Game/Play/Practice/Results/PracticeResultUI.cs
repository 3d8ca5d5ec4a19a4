/*
 * Controls one window that serves both as the pause menu and as the result of a run. SetPause or
 * SetValues fills it, choosing which parts are visible and what the buttons do, and Open and Close
 * then show and hide it with a motion. Both forms reuse the same controls, so each has to set
 * whatever the other may have changed. Decisions about the level are passed on to PratciseGame;
 * only the price of a retry is worked out and paid here.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The window of every level. After a run it shows the result and offers to continue, try again or skip; while the level is paused it shows
/// the current score.
/// </summary>
public sealed class PracticeResultUI : GameWindow, IConfirmWindowClient
{
    private const float Width = 1080, Facts = 111, ShrinkTo = 1;

    private readonly WindowFrame _frame;
    private readonly PopupMotion _motion;
    private readonly Label _title = new() { Style = Lettering.Heading, Align = TextAlign.Center },
        _difficulty = new() { Style = Lettering.Label, Color = Palette.TextFaint, Align = TextAlign.Center };
    private readonly VerdictImage _verdict = new();
    private readonly Row _rows = new("figures") { Height = Facts, Spacing = Space.L }, _buttons = new("buttons") { Height = 102, Spacing = Space.Gap };
    private readonly SoundRow _sound = new();
    private readonly Label _task = new() { Style = Lettering.Body, Color = Palette.Text, Wraps = true };
    private readonly KeyLegend _keys = KeyLegend.ForLevel();
    private readonly PratciseResultRequirements _requirements = new();
    private readonly Label _skipInfo = new() { Style = Lettering.Body, Color = Palette.TextSoft, Align = TextAlign.Center, Wraps = true, Active = false };
    private readonly ActionButton _left = new("", ButtonKind.Secondary) { Grow = 1, Width = ShrinkTo },
        _skip = new("", ButtonKind.Secondary, Icon.Play) { Grow = 1, Width = ShrinkTo }, _right = new("") { Grow = 1.4f, Width = ShrinkTo };
    private readonly EnergyCost _cost = new(1) { Active = false };
    private readonly EnergyMeter _energy = new();
    private readonly ConfirmWindow _question;
    /// <summary>
    /// Energy for another attempt. OfferNext or OfferRetry sets it, and RetryClicked checks it and
    /// takes it.
    /// </summary>
    private int _retryCost;

    /// <summary>
    /// The cost is made a child of the right button, so it appears on it. The key legend can change
    /// its size later, which is why it calls Fit itself.
    /// </summary>
    private PracticeResultUI(ConfirmWindow question)
    {
        _question = question;
        _cost.SetParent(_right, keepWorld: false);
        foreach (var button in (RectTransform[])[_left, _skip, _right]) button.SetParent(_buttons, keepWorld: false);
        _frame = new("", Accent.Basics, _title, _difficulty, _verdict, _rows, Bar, _requirements, _task, _keys, _sound, _skipInfo, _buttons) { Width = Width };
        _keys.Changed = Fit;
        var behind = new DimLayer(0.5f);
        _motion = new() { Behind = behind, Window = _frame };
        _energy.Purse.Clicked = GoToShop;
        // A bar: until the window has opened, Enter would lead from here to the shop.
        var purse = new Canvas("purse") { Frame = Frame.Fill(), IsBar = true, Children = [_energy.Purse] };
        MainCanvas = new("result") { Enabled = false, SortingOrder = 50, LeastWidth = Sizes.PlayWidth, Children = [behind, _frame, purse] };
    }

    /// <summary>
    /// The question is created first because the constructor needs it. The motion is a component of
    /// the same object as the window, and the question a child next to the main canvas.
    /// </summary>
    public static GameObject Create(out PracticeResultUI window)
    {
        var question = ConfirmWindow.Create(Accent.Basics, dim: 0.5f);
        window = new(question.Need<ConfirmWindow>());
        return new("result") { Components = [window, window._motion], Children = [window.MainCanvas!, question] };
    }

    /// <summary>
    /// Read anew at each use. Handlers given as Level.ResumeClicked are bound to the level that
    /// exists when the button is set up, those written as lambdas look it up when clicked.
    /// </summary>
    private static PratciseGame Level => PratciseGame.Instance!;

    public ChallengeBar Bar { get; } = new();
    /// <summary>Whether the level is only paused.</summary>
    public bool PauseMode { get; private set; }
    /// <summary>Whether the user is being asked if he really wants to leave an unfinished run.</summary>
    public bool IsAsking => !_question.IsHidden;
    /// <summary>Whether the run was lost and can be repeated.</summary>
    public bool IsRetryOffered { get; private set; }

    // ---- Its two forms ---------------------------------------------------------------------------------------------

    public void SetPause(GameType gameType, BaseCareerDefinition? level, ResultUIData data)
    {
        // Has to be set before Fill, which reads it to decide whether to show the time left.
        PauseMode = true;
        Fill(Loc.Get("pause_title"), level, data, won: false);
        _verdict.Active = Bar.Active = _skip.Active = _skipInfo.Active = _cost.Active = _energy.Purse.Active = false;
        _task.Active = _keys.Active = _sound.Active = true;
        _task.Text = Level.Task;
        _sound.Refresh();
        // Only a challenge has ranks whose requirements can be listed.
        if (Level.ChallengeDef is { } challenge) _requirements.SetRanks(gameType, challenge, data.DoubleRewards);
        _left.Active = true;
        Say(_left, "pratcise_quit", LeaveClicked);
        Say(_right, "button_resume", Level.ResumeClicked);
        // Takes back the Escape key that OfferRetry may have given this button, so that Escape
        // does not leave a paused level.
        _left.Key = Key.None;
        Fit();
    }

    /// <param name="oldStars">The user's previous best in this level.</param>
    public void SetValues(GameType gameType, BaseCareerDefinition level, ResultUIData data, bool won, int oldStars, int newStars)
    {
        // Before Fill, as in SetPause: a finished run shows the time used, not the time left.
        PauseMode = false;
        Fill(Loc.Get(gameType switch
        {
            GameType.DailyChallenge => "challenge_results",
            GameType.Pratcise or GameType.Unknown => GameInfo.Instance.TrainingId > 0 ? "pratcise_results" : "level_skill",
            _ => "copa_results",
        }),
            level, data, won);
        _verdict.Active = true;
        // The bar is hidden here too, and Setup shows it again if the level is a challenge with
        // enough ranks.
        _task.Active = _keys.Active = _sound.Active = _requirements.Active = Bar.Active = false;
        // In a challenge, a single mistake may have ended the run.
        _verdict.Show(won, won ? Loc.Get("pratcise_success") : level is BaseChallengeDefinition ? Level.WhyLost
            : Loc.Get(data.Attempts < data.AllAttempts ? "pratcise_out_of_reach" : "pratcise_failed"));
        // Setup has three stars to place and reads the rank after the one reached, so fewer than
        // three ranks would not do.
        if (level is BaseChallengeDefinition { NumRanks: >= 3 } challenge)
        {
            // A lost run is passed as rank 0 whatever newStars says, so the bar stays short of the
            // first star.
            Bar.Setup(challenge, gameType, oldStars, won ? newStars : 0, Value(challenge, data), data.DoubleRewards);
        }
        IsRetryOffered = !won;
        if (won) OfferNext();
        else OfferRetry(gameType, level);
        // Last, since the height depends on which parts are visible by now.
        Fit();
    }

    /// <summary>
    /// After a win a single button remains. The price is cleared so that none is left over from an
    /// earlier loss.
    /// </summary>
    private void OfferNext()
    {
        _left.Active = _skip.Active = _skipInfo.Active = _cost.Active = _energy.Purse.Active = false;
        _retryCost = 0;
        Say(_right, "label_continue", () => Level.ResultClicked(quit: true));
    }

    private void OfferRetry(GameType gameType, BaseCareerDefinition level)
    {
        // The first training level is free until it has been completed.
        bool isFirst = gameType == GameType.Pratcise && level.Id == 1 && !Level.IsLevelCompleted(), isSpecial = level is CareerDefinition { Type: CareerNodeType.Special };
        // Special levels and trainings are free too. Others cost LevelEnergyCost, or twice that if
        // the level has been completed before. The purse appears only together with a price.
        _retryCost = isFirst || isSpecial || level is TrainingDefinition ? 0 : Core.LevelEnergyCost * (Level.IsLevelCompleted() ? 2 : 1);
        _cost.Active = _energy.Purse.Active = _retryCost > 0;
        if (_retryCost > 0) _cost.Amount = _retryCost;
        // The hint about skipping follows the skip button; special levels offer neither.
        _skip.Active = _skipInfo.Active = !isSpecial && Level.CanSkip;
        _skipInfo.Text = Loc.Get("pratcise_skip_info");
        _left.Active = true;
        _left.Key = Key.Escape;
        Say(_left, "pratcise_quit", () => Level.ResultClicked(quit: true));
        Say(_skip, "pratcise_skip", Level.SkipClicked);
        Say(_right, "pratcise_retry", () => Level.ResultClicked(quit: false));
    }

    /// <summary>
    /// Replaces text and handler together, so a button never keeps the action of the window's other
    /// form. It also makes the button usable again.
    /// </summary>
    private static void Say(ActionButton button, string word, Action clicked) =>
        (button.Text, button.Clicked, button.Interactable) = (Loc.Get(word), clicked, true);

    // ---- Figures ---------------------------------------------------------------------------------------------------

    private void Fill(string header, BaseCareerDefinition? level, ResultUIData data, bool won)
    {
        // A missing level leaves the title empty and is looked up as exercise 0. If nothing is
        // found, the category is 0 and the difficulty reads as easy.
        _frame.Title.Text = header;
        _title.Text = level?.LocalizedTitle ?? "";
        int category = Database.Pratcises.GetPratciseById(level?.PratciseId ?? 0)?.CategoryId ?? 0;
        _difficulty.Text = Loc.Get(category switch
        {
            1 or 2 => "pratcise_difficulty_medium",
            3 => "pratcise_difficulty_hard",
            _ => "pratcise_difficulty_easy",
        });
        // The window is filled again and again, so the figures of the last time have to go first.
        _rows.ReplaceChildren([]);
        string objectives = LevelBar.Count(data.Objectives, data.AllObjectives), attempts = LevelBar.Count(data.Attempts, data.AllAttempts);
        // Outside challenges, objectives and attempts are the only figures.
        if (level is not BaseChallengeDefinition challenge)
        {
            Add(Icon.Check, Palette.Success, "pratcise_objectives", objectives);
            Add(Icon.Restore, Palette.Energy, "pratcise_attempts", attempts);
            return;
        }
        // Goals take precedence: a challenge with both flags shows goals only, as a plain number
        // without a total.
        if (challenge.HasType(LevelChallengeTypeFlag.Goals)) Add(Icon.Target, Palette.Success, "challenge_result_goals", $"{data.Objectives}");
        else if (challenge.HasType(LevelChallengeTypeFlag.Objectives)) Add(Icon.Check, Palette.Success, "pratcise_objectives", objectives);
        if (challenge.HasType(LevelChallengeTypeFlag.Attempts)) Add(Icon.Restore, Palette.Energy, "pratcise_attempts", attempts);
        if (challenge.Type == LevelChallengeType.Score) Add(Icon.Star, Palette.Coins, "challenge_type_score", $"{data.Score}");
        if (challenge.Type != LevelChallengeType.Time) return;
        // While paused, the clock shows the time left. After a win it shows the time used: with 60
        // seconds as the first threshold and 22 left, that is 38s. A lost run shows no time.
        if (PauseMode) Add(Icon.Clock, Palette.Energy, "challenge_result_time", Utils.FormatTime(data.Time, out _, out _));
        else if (won) Add(Icon.Clock, Palette.Energy, "challenge_result_time", $"{Value(challenge, data)}s");
    }

    private void Add(Icon icon, SkiaSharp.SKColor color, string label, string value) =>
        new Fact(icon, color, Loc.Get(label), value) { Grow = 1, Width = ShrinkTo }.SetParent(_rows, keepWorld: false);

    /// <summary>The value for which the stars are awarded. The clock shows the time left, but what counts is the time used.</summary>
    private static int Value(BaseChallengeDefinition challenge, ResultUIData data) => challenge.Type switch
    {
        LevelChallengeType.Score => data.Score,
        LevelChallengeType.Time => (int)((challenge.GetRank(0)?.Threshold ?? 0) - data.Time),
        _ => challenge.HasType(LevelChallengeTypeFlag.Goals) ? data.Objectives : data.Attempts,
    };

    /// <summary>
    /// Needed after a change to the visible parts or their texts, because the frame does not get
    /// its height from its content by itself here.
    /// </summary>
    private void Fit() => _frame.Height = WindowFrame.Band + _frame.Body.PreferredHeight;

    /// <summary>Explains below the figures why there was no video to watch.</summary>
    public void ShowNote(string why) => _skipInfo.Text = Loc.Get(why);

    private void LeaveClicked()
    {
        // If something is at stake, the player is asked first and told how much energy he paid.
        // DialogConfirm then leaves in the same way as the direct path.
        if (Level.HasStake) _question.Setup(this, ConfirmWindowContext.LeaveLevel, GameInfo.Instance.EnergyPaid);
        else Level.QuitClicked(finished: false);
    }

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context) => Level.QuitClicked(finished: false);
    /// <summary>
    /// Hides the question only; the window behind it stays as it was.
    /// </summary>
    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => _question.Hide();

    private static void GoToShop()
    {
        // Once a choice has been made, the shop must not replace it, for instance while the window
        // is closing for a retry.
        if (Level.IsResultClicked) return;
        // Set before leaving, so that it is already in place when ResultClicked runs.
        GameInfo.Instance.GoToShop = true;
        Level.ResultClicked(quit: true);
    }

    // ---- Showing and hiding ----------------------------------------------------------------------------------------

    public void Open()
    {
        // The window is shown before its main button takes the focus, and only then does the
        // motion begin.
        Show();
        _right.Focus();
        _motion.Open(static () => { });
    }

    /// <summary>
    /// Hides the window once the motion has ended and calls done after that, so whatever follows
    /// starts with the window gone.
    /// </summary>
    public void Close(Action done) => _motion.Close(() =>
    {
        Hide();
        done();
    });

    /// <summary>Pays for another attempt, if it costs anything, and starts it. If there is too little energy, shows how to get more.</summary>
    public void RetryClicked()
    {
        var energy = Energy.Instance;
        // Exactly enough energy will do. With too little, nothing has been changed yet, so the
        // window stays open behind the popup and the user can choose again.
        if (_retryCost > energy.EnergyCount)
        {
            var popup = new ShortagePopup(coins: false, GoToShop);
            popup.OpenOnce(popup.Shop);
            return;
        }
        // Set before the closing motion starts; from here on GoToShop does nothing.
        Level.IsResultClicked = true;
        if (_retryCost > 0) energy.UpdateByValue(-_retryCost);
        // Also recorded when the attempt is free, so that LeaveClicked does not quote the price of
        // an earlier one.
        GameInfo.Instance.EnergyPaid = _retryCost;
        // The level restarts only after the window has closed.
        Close(Level.RestartClicked);
    }
}
