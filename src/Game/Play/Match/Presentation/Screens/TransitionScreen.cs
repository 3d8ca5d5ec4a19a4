using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Sweeps across the whole screen, so that players and ball can be moved behind it: first the colours of both teams, then a dark screen
/// with the match ball.
/// </summary>
public sealed class TransitionScreen : Component
{
    // Seconds until it is nearly covered, covered, halfway out, and gone.
    private const float PrePeak = 0.34f, Peak = 0.40f, Leaves = 0.58f, Length = 0.98f;
    private const float Behind = 0.075f, Lean = 0.30f, Emblem = 300;
    // How far a slab extends beyond the window, which also limits how much it can lean in a tall one.
    private const float Reach = 700;

    private readonly Slab[] _slabs = [new(Palette.Danger), new(Palette.Energy), new(Palette.Night, isLast: true)];
    private readonly Canvas _canvas, _emblem;
    private float _time;

    private TransitionScreen()
    {
        _emblem = new("emblem")
        {
            Frame = Frame.Center(Emblem, Emblem),
            Children = [new Art(static (canvas, box) => canvas.Ball(box.MidX, box.MidY, box.Width * 0.42f, Palette.Ink, 0.6f, 0.3f)) { Frame = Frame.Fill() }],
        };
        _canvas = new("wipe") { Enabled = false, TakesKeys = false, SortingOrder = 90, Children = [.. _slabs, _emblem] };
    }

    public static TransitionScreen Create()
    {
        var screen = new TransitionScreen();
        _ = new GameObject("transition") { Components = [screen], Children = [screen._canvas] };
        return screen;
    }

    /// <summary>True from its start until it has disappeared.</summary>
    public bool IsAnimating { get; private set; }
    /// <summary>Whether what comes next can't be seen yet.</summary>
    public bool HidesNext => IsAnimating && _time < Leaves;

    /// <summary>Runs to its end automatically, whatever happens behind it.</summary>
    public void Play()
    {
        (_slabs[0].Color, _slabs[1].Color) = (Shirts.Of(GameBase.Current.TeamA), Shirts.Of(GameBase.Current.TeamB));
        (_time, IsAnimating, _canvas.Enabled) = (0, true, true);
        Pose();
    }

    /// <summary>Finishes when the screen is fully covered.</summary>
    public IEnumerator<Wait> Cover()
    {
        Play();
        while (IsAnimating && _time < Peak) yield return Wait.Frame;
    }

    /// <summary>Finishes when everything is visible again.</summary>
    public IEnumerator<Wait> Uncover()
    {
        while (IsAnimating) yield return Wait.Frame;
    }

    protected override void OnFrame()
    {
        if (!IsAnimating) return;
        _time += Time.Delta;
        Pose();
        if (_time >= Length) End();
    }

    // Otherwise, a wipe that has been disabled would be waited for forever.
    protected override void OnDisabled() => End();

    private void End() => IsAnimating = _canvas.Enabled = false;

    private void Pose()
    {
        // What can still or already be seen can be clicked.
        _canvas.CatchesPointer = _time is > PrePeak and < Leaves;
        if (_canvas.Size.X == 0) return;
        float way = _canvas.Size.X + LeanOf(_canvas.Size.Y) * 2;
        for (int i = 0; i < _slabs.Length; i++)
        {
            // They come in one after another. The last one has covered everything before the first leaves, and leaves last.
            float into = Ease((_time - i * Behind) / (PrePeak - 2 * Behind)), out_ = Ease((_time - Leaves - i * Behind) / (Length - Leaves - 2 * Behind));
            _slabs[i].AnchoredPosition = new(way * (into - 1 + out_), 0);
        }
        float shown = Math.Clamp((_time - 0.22f) / 0.2f, 0, 1) * (1 - Math.Clamp((_time - Leaves) / 0.15f, 0, 1));
        _emblem.Alpha = shown;
        _emblem.Scale = new(float.Lerp(0.7f, 1, Timing.Spring(Math.Clamp((_time - 0.22f) / 0.3f, 0, 1))));
        _emblem.Angles = new(0, 0, -_time * 140);
    }

    private static float LeanOf(float height) => Math.Min(height * Lean, Reach / 2);
    private static float Ease(float share) => Geometry.SmoothStep(0, 1, share);

    private sealed class Slab : Canvas
    {
        private readonly Art _art;

        public Slab(SKColor color, bool isLast = false) : base("slab")
        {
            (Color, Frame) = (color, Frame.Fill());
            _art = new((canvas, box) => PaintSlab(canvas, box, Color, isLast)) { Frame = Frame.Fill(), Reach = TransitionScreen.Reach };
            Children = [_art];
        }

        public SKColor Color { get; set { if (field != value) { field = value; _art?.Repaint(); } } }
    }

    private static void PaintSlab(SKCanvas canvas, SKRect box, SKColor color, bool isLast)
    {
        float lean = LeanOf(box.Height);
        using var slab = Shapes.Polygon(0, new(box.Left - lean, box.Top), new(box.Right + lean * 2, box.Top),
            new(box.Right + lean, box.Bottom), new(box.Left - lean * 2, box.Bottom));
        canvas.Fill(slab, Brush.Slope(box, color.Lighter(isLast ? 0.10f : 0.18f), color, isLast ? color : color.Shade(0.3f)));
        canvas.Within(slab, () => canvas.Mown(box.Inset(-lean * 2, 0), 150, SKColors.White.Alpha(isLast ? 0.025f : 0.07f), Lean));
    }
}
