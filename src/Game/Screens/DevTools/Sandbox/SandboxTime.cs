/*
 * Drives the sandbox's time from buttons, sliders and keys, and shows where in the recording the
 * developer is. Input goes either to the recorder, which shows old frames, or to the game, which
 * starts, pauses or steps. Late in each frame the slider and texts are read back from the
 * recorder, so they also follow changes made elsewhere. A flag keeps that read-back from counting
 * as the developer's own dragging.
 */
using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The bar at the bottom: stops, slows down and steps time, and looks back. Next to it, the thoughts of the player on the ball in words.</summary>
internal sealed class SandboxTime : Component
{
    private const float Tall = 96, Button = 66, Slowest = 0.1f, Wide = 470;
    /// <summary>
    /// While time runs, the texts are renewed only on every sixth frame.
    /// </summary>
    private const int ReadsEvery = 6;

    private readonly IconButton _play = Small(Icon.Play, "play"), _loop = Small(Icon.Restore, "loop");
    private readonly SlideBar _moment = new("moment") { Grow = 1, Color = Palette.Primary, Value = 1 },
        _speed = new("speed") { Width = 170, Min = Slowest, Value = 1 };
    private readonly Label _frame = new("") { Style = Lettering.Figures, Width = 150, Align = TextAlign.Right },
        _why = new("Space kicks off.") { Style = Lettering.Small, Wraps = true };
    private readonly Label _cell = new("") { Style = Lettering.Small, Wraps = true, Color = Palette.TextSoft, Active = false };
    /// <summary>
    /// Set while the slider is moved by code, so that its Changed handler doesn't ask the recorder
    /// for a frame.
    /// </summary>
    private bool _isFollowing;

    public required AiTest Game { get; init; }
    public required SandboxGrid Grid { get; init; }
    /// <summary>While it is open, the keys belong to it.</summary>
    public required QuickMatch Teams { get; init; }

    private ReplayManagerAiTest Recorder => Game.ReplayManager;

    protected override void OnCreated()
    {
        IconButton before = Small(Icon.Back, "previous kick"), after = Small(Icon.Next, "next kick"), step = Small(Icon.Sprint, "step");
        _play.Clicked = Game.ChangeIsPlaying;
        _loop.Clicked = Loop;
        before.Clicked = () => Recorder.ShowKick(next: false);
        after.Clicked = () => Recorder.ShowKick(next: true);
        step.Clicked = () => Step(1);
        new Canvas("time")
        {
            TakesKeys = false,
            SortingOrder = 64,
            Children =
            [
                new Panel { Frame = Frame.BottomRight(24, Tall + 36, Wide, 0), Padding = Space.M, Children = [_why, _cell] },
                new PanelRow
                {
                    Frame = Frame.Bottom(Tall, 24), Padding = new(Space.M, 0), Spacing = Space.S, Across = Across.Center,
                    Children = [_play, step, before, after, _loop, _moment, _frame, new Label("speed") { Style = Lettering.Small }, _speed],
                },
            ],
        }.SetParent(Object, keepWorld: false);
    }

    private static IconButton Small(Icon icon, string name) => new(icon, name: name) { Width = Button, Height = Button };

    protected override void OnEnabled()
    {
        // Changes the global time scale; AiTest sets it back to 1 when it is disabled.
        Listen(_speed.Changed, static speed => Time.Scale = speed);
        // Frames count from 1. With 301 frames, a share of 0.5 gives 1 + 150 = frame 151, and a
        // share of 1 gives 301, the newest.
        Listen(_moment.Changed, share => { if (!_isFollowing) Recorder.ChangeFrame(1 + (int)MathF.Round(share * (Recorder.Frames - 1))); });
    }

    private void Loop()
    {
        Recorder.ReplayMode(true);
        Recorder.AutoPlay = !Recorder.AutoPlay;
    }

    /// <summary>Through the recording; at its end, forward in time.</summary>
    private void Step(int frames)
    {
        Recorder.AutoPlay = false;
        // A step back always goes into the recording; a step forward does so only while a newer
        // recorded frame exists.
        if (frames < 0 || Recorder.ReplayFrame < Recorder.Frames)
        {
            Recorder.ChangeFrame(Recorder.ReplayFrame + frames);
            return;
        }
        // Replay has to end first, since Game.Step does nothing during a replay.
        Recorder.ReplayMode(false);
        Game.Step();
    }

    protected override void OnFrame()
    {
        // One branch at most runs per frame, so of several keys pressed together the first in this
        // order wins. The arrows work only while time is held.
        if (Teams.Enabled) return;
        if (Input.IsPressed(Key.Escape)) Game.QuitClicked(finished: false);
        else if (Input.IsPressed(Key.Space)) Game.ChangeIsPlaying();
        else if (Input.IsPressed(Key.Q)) Recorder.ShowKick(next: false);
        else if (Input.IsPressed(Key.E)) Recorder.ShowKick(next: true);
        else if (Time.IsHeld && Input.IsPressed(Key.Left)) Step(-1);
        else if (Time.IsHeld && Input.IsPressed(Key.Right)) Step(1);
    }

    // After the grid.
    public override int Order => 670;

    protected override void OnLateFrame()
    {
        _play.Icon = Time.IsHeld || !Game.GameIsRunning ? Icon.Play : Icon.Pause;
        _isFollowing = true;
        // The reverse of the slider's handler: frame 151 of 301 gives 150 / 300 = 0.5. With fewer
        // than two frames the slider stands at its end, which also avoids dividing by zero.
        _moment.Share = Recorder.Frames > 1 ? (Recorder.ReplayFrame - 1f) / (Recorder.Frames - 1) : 1;
        _isFollowing = false;
        if (Recorder.Shown is not { } thoughts || (!Time.IsHeld && Time.Frame % ReadsEvery != 0)) return;
        // Time relative to the newest frame, at 60 frames a second: frame 151 of 301 reads -2.50
        // s, and the newest 0.00 s.
        _frame.Text = string.Create(CultureInfo.InvariantCulture, $"{(Recorder.ReplayFrame - Recorder.Frames) / 60f:0.00} s");
        _why.Text = ThoughtText.Tell(Game, thoughts);
        _cell.Active = Grid.Pointed != null;
        if (Grid.Pointed is var (team, cell)) _cell.Text = ThoughtText.Tell(team, cell);
    }

    private sealed class PanelRow : Row
    {
        /// <summary>
        /// SandboxMouse ignores a press that meets an interface element other than a grid cell, so
        /// a press between the buttons doesn't reach the pitch.
        /// </summary>
        public PanelRow() => CatchesPointer = true;
        protected override float Overflow => 75;
        protected override void Paint(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect box) => canvas.Panel(box);
    }
}
