using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows the score during a pause and at the end of a period, and the coins after a career match.</summary>
public sealed partial class GameResultWindow : GameWindow, IConfirmWindowClient
{
    private const float Width = 1440;

    private bool _isCareerFulltime;

    public required WindowFrame Frame { get; init; }
    public required PopupMotion Motion { get; init; }
    public required ResultBoard Board { get; init; }
    public required GoalList Goals { get; init; }
    /// <summary>The aggregate score, if there are two legs.</summary>
    public required Label Total { get; init; }
    /// <summary>Who won, or what the user has to do now.</summary>
    public required Label Verdict { get; init; }
    public required ResultBars NormalResults { get; init; }
    public required CareerResults RealCareerResults { get; init; }
    public required Row PauseButtons { get; init; }
    public required KeyLegend Keys { get; init; }
    public required SoundRow Sound { get; init; }
    /// <summary>Changes the view of the match.</summary>
    public required ActionButton ViewButton { get; init; }
    /// <summary>The button offers the other view.</summary>
    public bool IsFromBehind { set => ViewButton.Text = Loc.Get(value ? "match_view_side" : "match_view_behind"); }
    /// <summary>Ends the pause.</summary>
    public required ActionButton ResumeButton { get; init; }
    public required ActionButton ContinueButton { get; init; }
    public required ActionButton AdButton { get; init; }
    /// <summary>Contains that button, which swells gently for as long as the offer stands.</summary>
    public required Canvas Offer { get; init; }
    /// <summary>Whether a video is available.</summary>
    public required Label AdState { get; init; }
    /// <summary>Replaces the offer once the video has paid.</summary>
    public required Label Claimed { get; init; }
    public required PlayerNameRender Photographer { get; init; }
    /// <summary>Asks whether to leave an unfinished match.</summary>
    public required ConfirmWindow Question { get; init; }

    public static GameResultWindow Create()
    {
        ActionButton resume = new(Loc.Get("button_resume"), icon: Icon.Play) { Grow = 1 },
            quit = new(Loc.Get("match_leave"), ButtonKind.Secondary) { Grow = 1 };
        var state = new Label();
        ActionButton goOn = new(Loc.Get("label_continue"), icon: Icon.Play) { Grow = 1 },
            twice = new(Loc.Get("coins_double"), ButtonKind.Coins, note: state) { Frame = Engine.Interface.Frame.Fill() };
        var offer = new Canvas("offer")
        {
            Grow = 1,
            Height = Sizes.Button,
            Components = [new Effects { ScalePingPong = true, ScaleTo = 1.02f, ScaleSpeed = 0.05f }],
            Children = [twice],
        };
        var claimed = new Label(Loc.Get("label_claimed"), "claimed") { Style = Lettering.Strong, Color = Palette.Coins, Grow = 1, Align = TextAlign.Center };
        var board = new ResultBoard();
        var goals = new GoalList { Active = false };
        var total = new Label("", "total") { Style = Lettering.Strong, Color = Palette.TextSoft, Align = TextAlign.Center, Height = 36, Active = false };
        var verdict = new Label("", "verdict") { Style = Lettering.Strong.At(28), Align = TextAlign.Center, Wraps = true, Active = false };
        var bars = new ResultBars();
        var career = new CareerResults();
        var view = new ActionButton("", ButtonKind.Secondary) { Grow = 1 };
        var sound = new SoundRow(isShort: true);
        var keys = KeyLegend.ForMatch();
        var pause = new Row("pause buttons") { Spacing = Space.Gap, Height = Sizes.Button, Children = [sound, quit, view, resume] };
        var frame = new WindowFrame("", Accent.Season, board, goals, total, verdict, bars, career, keys, pause,
            new Row("continue")
            {
                Spacing = Space.Gap,
                Height = Sizes.Button,
                Across = Across.Center,
                Children = [offer, claimed, goOn],
            })
        { Width = Width };
        var behind = new DimLayer(0.45f);
        var motion = new PopupMotion { Behind = behind, Window = frame };
        var photographer = new PlayerNameRender();
        var question = ConfirmWindow.Create(Accent.Season, dim: 0.5f);
        // Achievements would cover the title.
        var pauses = new AchievementPause { Enabled = false };
        var window = new GameResultWindow
        {
            Children = [pauses],
            MainCanvas = new("result") { Enabled = false, SortingOrder = 50, LeastWidth = Width + 2 * Space.Margin, Children = [behind, frame] },
            Frame = frame,
            Motion = motion,
            Board = board,
            Goals = goals,
            Total = total,
            Verdict = verdict,
            NormalResults = bars,
            RealCareerResults = career,
            PauseButtons = pause,
            Keys = keys,
            Sound = sound,
            ViewButton = view,
            ResumeButton = resume,
            ContinueButton = goOn,
            AdButton = twice,
            Offer = offer,
            AdState = state,
            Claimed = claimed,
            Photographer = photographer,
            Question = question.Get<ConfirmWindow>()!,
        };
        resume.Clicked = static () => GameBase.Current.ResumeClicked();
        quit.Clicked = () => window.Question.Setup(window, ConfirmWindowContext.LeaveMatch, GameInfo.Instance.EnergyPaid);
        view.Clicked = static () => Game.Instance?.ChangeView();
        window.IsFromBehind = false;
        keys.Changed = window.Fit;
        goOn.Clicked = window.ContinueClicked;
        twice.Clicked = window.DoubleCoinsClicked;
        _ = new GameObject("result window") { Components = [window, motion, photographer, pauses], Children = [window.MainCanvas, question] };
        return window;
    }

    /// <summary>Whether the user has paused the match.</summary>
    public bool IsPause { get; private set; }

    // ---- Contents --------------------------------------------------------------------------------------------------

    public void SetTeams(TeamDefinition home, TeamDefinition away) => Board.SetTeams(home, away);

    /// <param name="originalHome">The score before extra time or the shoot-out.</param>
    /// <param name="wasShootout">Whether these are the goals of a shoot-out.</param>
    /// <param name="wasOverTime">Whether there is an earlier score.</param>
    public void SetScore(int home, int away, int originalHome = 0, int originalAway = 0, bool wasShootout = false, bool wasOverTime = false) =>
        Board.SetScore(wasShootout ? $"{home}-{away}p" : $"{home}-{away}", wasOverTime ? $"({originalHome}-{originalAway})" : "");

    public void SetTotal(int home, int away) => Add(Loc.Fill(Loc.Get("match_both_legs"), $"{home}-{away}"));
    /// <summary>The score above counts the goals of the shoot-out.</summary>
    public void SetShootout() => Add(Loc.Get("match_shootout"));

    private void Add(Text line) => (Total.Active, Total.Text) = (true, line);

    /// <param name="words">Empty while the match is still open, and after a draw that stands.</param>
    public void SetVerdict(Text words) => (Verdict.Active, Verdict.Text) = (words.Length > 0, words);

    /// <param name="motmID">The man of the match; 0 if there is none.</param>
    /// <param name="homeStadium">Whether the user's club plays at home.</param>
    public void SetValues(bool pause, bool isCareerFulltime, int myTeamId, int theirTeamId, int motmID, int myScore, int theirScore, bool homeStadium)
    {
        (IsPause, _isCareerFulltime) = (pause, isCareerFulltime && !pause);
        if (pause) Frame.Title.Text = Loc.Get("pause_title");
        PauseButtons.Active = pause;
        Keys.Active = pause;
        Sound.Refresh();
        ContinueButton.Parent!.Active = !pause;
        Claimed.Active = false;
        Offer.Active = RealCareerResults.Active = _isCareerFulltime;
        NormalResults.Active = !_isCareerFulltime;
        if (GameStats.Instance is not { } stats) return;
        var (home, away) = GameResultTeamStats.Of(stats);
        if (_isCareerFulltime) SetCareerValues(home, away, myTeamId, theirTeamId, motmID, myScore, theirScore, homeStadium);
        else NormalResults.Set(home, away, Shirts.Of(GameBase.Current.TeamA), Shirts.Of(GameBase.Current.TeamB));
    }

    // ---- Which period has ended ------------------------------------------------------------------------------------

    public void SetHalfTime() => Frame.Title.Text = Loc.Get("game_halftime");
    public void SetOverTime(bool second) => Frame.Title.Text = Loc.Get(second ? "game_overtime2" : "game_overtime1");
    public void SetFullTime() => Frame.Title.Text = Loc.Get("game_fulltime");

    // ---- Showing and hiding ----------------------------------------------------------------------------------------

    private float Needed => WindowFrame.Band + Frame.Body.PreferredHeight;

    /// <summary>With the goals, both legs and a verdict, it would touch the edges of the screen, so everything moves closer together.</summary>
    private void Fit()
    {
        Frame.Body.Spacing = Space.L;
        if (Needed > Canvas.Reference.Y - 2 * Space.Margin) Frame.Body.Spacing = Space.S;
        Frame.Height = Needed;
    }

    public override void Show()
    {
        Fit();
        base.Show();
        // Not on the button that leaves the match, which may have had the focus when the window was last open.
        (IsPause ? ResumeButton : ContinueButton).Focus();
        Motion.Open(static () => { });
        if (!IsPause) Board.Pulse();
    }

    /// <summary>Called when the user continues or leaves the match.</summary>
    public void ContinueClicked()
    {
        if (Motion.IsClosing) return;
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
        Motion.Close(Hide);
    }

    // ---- Leaving an unfinished match -------------------------------------------------------------------------------

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context) => GameBase.Current.QuitClicked(finished: false);
    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => Question.Hide();
}
