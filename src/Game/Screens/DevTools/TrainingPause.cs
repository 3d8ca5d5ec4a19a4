/*
 * Holds the pause button and the pause window of the training, and keeps the running game paused
 * while the window is up. Create wires the controls to one TrainingPause; Open pauses the game
 * before the window moves in, and Close lets it go on only after the window has moved out. Whether
 * it is open isn't stored here but read from the game, so the two can't drift apart.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Pauses the training: shows the controls, the sound switch and the exit.</summary>
public sealed class TrainingPause : GameWindow
{
    private const float Width = 900, LabelWidth = 270;
    /// <summary>
    /// Positions of the tabs in Scheme; they must keep the order in which Create passes the labels.
    /// </summary>
    private const int Gestures = 0, Buttons = 1;

    public required PopupMotion Motion { get; init; }
    public required Tabs Scheme { get; init; }
    public required Switch Sound { get; init; }

    /// <summary>
    /// False as well when there is no game. A pause set from elsewhere counts as open too.
    /// </summary>
    public static bool IsOpen => TeamGame.Instance is { IsPaused: true };

    public static GameObject Create()
    {
        var accent = Accent.Basics;
        var scheme = new Tabs(Loc.Get("control_gestures"), Loc.Get("control_buttons")) { Accent = accent, Grow = 1 };
        var sound = new Switch("sound");
        var goOn = new ActionButton(Loc.Get("label_continue")) { Grow = 1 };
        var leave = new ActionButton(Loc.Get("control_leave"), ButtonKind.Secondary) { Grow = 1 };
        var ways = new Row { Spacing = Space.Gap, Height = 102, Children = [leave, goOn] };
        var frame = new WindowFrame(Loc.Get("control_pause"), accent, Setting("control_scheme", scheme), Setting("control_sound", sound), ways) { Width = Width };
        var behind = new DimLayer(0.5f);
        var pauseButton = new IconButton(Icon.Pause, name: "pause") { Frame = Frame.TopRight(Space.Margin, 42), Width = Sizes.Button, Height = Sizes.Button };
        var canvas = new Canvas("pause") { Enabled = false, SortingOrder = 50, Children = [behind, frame] };
        var motion = new PopupMotion { Behind = behind, Window = frame };
        var pause = new TrainingPause { MainCanvas = canvas, Motion = motion, Scheme = scheme, Sound = sound };
        pauseButton.Clicked = pause.Open;
        // The continue button and the window frame's own closing share one handler, so both wait
        // for the motion.
        goOn.Clicked = frame.Closed = pause.Close;
        leave.Clicked = Leave;
        return new("training pause")
        {
            Components = [pause, motion],
            Children = [new Canvas("pause button") { TakesKeys = false, SortingOrder = 11, Children = [pauseButton] }, canvas],
        };
    }

    private static Row Setting(string name, RectTransform control) => new(name)
    {
        Height = Sizes.Row,
        Spacing = Space.L,
        Across = Across.Center,
        Children = [new Label(Loc.Get(name)) { Style = Lettering.Lead, Width = LabelWidth }, control],
    };

    protected override void OnStart()
    {
        base.OnStart();
        // Brings the controls into line with the stored settings; from then on changes flow the
        // other way, through the listeners in OnEnabled.
        Scheme.Chosen = Settings.Swipe ? Gestures : Buttons;
        Sound.IsOn = Game.Sounds;
    }

    protected override void OnEnabled()
    {
        Listen(Scheme.Changed, static chosen => Game.ToggleSwipe(chosen == Gestures));
        Listen(Sound.Changed, Game.ToggleSounds);
        // Losing the focus pauses the game. If the window is already open or moving, Open ignores
        // the call.
        Listen(Host.Current.FocusChanged, focused => { if (!focused) Open(); });
    }

    protected override void OnFrame()
    {
        // The window's own buttons close it.
        if (!IsOpen && !Motion.IsMoving && (Input.IsPressed(Key.Escape) || Input.IsPressed(Key.PadStart))) Open();
    }

    public void Open()
    {
        // While the window moves, neither Open nor Close starts anything, so two motions can't
        // overlap.
        if (IsOpen || Motion.IsMoving) return;
        TeamGame.Instance!.IsPaused = true;
        Show();
        // Nothing is left to do after the window has arrived, hence the empty callback.
        Motion.Open(static () => { });
    }

    public void Close()
    {
        if (!IsOpen || Motion.IsMoving) return;
        // GoOn runs as the callback of the motion. Until then IsPaused stays true, so play doesn't
        // resume behind a window that is still visible.
        Motion.Close(GoOn);
    }

    private void GoOn()
    {
        // Clearing IsPaused is also what makes IsOpen false, which allows the next Open.
        Hide();
        TeamGame.Instance!.IsPaused = false;
    }

    private static void Leave() => Host.Current.Scenes.LoadAsync(Core.SceneSplash);
}
