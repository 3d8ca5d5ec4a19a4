/*
 * Shows a coloured band with an icon and words, which fades and springs in within 0.22 seconds.
 * Create builds the component and its canvas, which starts disabled. The caller fills in Words and
 * calls CanvasActive, which places the band and restarts its age; OnFrame then advances the pose
 * until that time is over. Active switches the whole object and leaves the age alone.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The verdict on an attempt, shown across the screen.</summary>
public sealed class PratciseBlock : Component
{
    private const float Appears = 0.22f, Width = 1130, Tall = 150, Lean = 0.18f;
    /// <summary>Just above the prompt to continue.</summary>
    private const float Low = 140;

    private readonly Canvas _canvas, _band;
    private readonly SKColor _color;
    private float _age;

    private PratciseBlock(Icon icon, SKColor color)
    {
        _color = color;
        Words = new("", "verdict") { Style = Lettering.Title.At(66), Color = color.On(), Align = TextAlign.Center, Frame = Frame.Fill(150, 0, 60, 0) };
        _band = new("band")
        {
            Frame = Frame.Center(Width, Tall),
            Children =
            [
                new Art(PaintBand) { Frame = Frame.Fill(), Reach = 75 },
                new IconImage(icon) { Color = color.On(), Frame = Frame.MiddleLeft(66, 84, 84) },
                Words,
            ],
        };
        _canvas = new("verdict") { Enabled = false, TakesPointer = false, TakesKeys = false, SortingOrder = 30, LeastWidth = Sizes.PlayWidth, Children = [_band] };
    }

    public static GameObject Create(Icon icon, SKColor color)
    {
        var block = new PratciseBlock(icon, color);
        return new("verdict") { Components = [block], Children = [block._canvas] };
    }

    public Label Words { get; }

    /// <summary>Hides it while a window covers the level.</summary>
    public void Active(bool active) => Object.Active = active;

    public void CanvasActive(bool active)
    {
        (_canvas.Enabled, _age) = (active, 0);
        if (!active) return;
        var corner = FreeSpace.For(_canvas, new(Width, Tall), new(-Width / 2, Low - _canvas.Size.Y / 2), movesAside: false);
        // FreeSpace works with a corner and the band is placed by its centre, so half its height,
        // 75, is added. Only the height is taken over; the band stays centred.
        _band.AnchoredPosition = new(0, corner.Y + Tall / 2);
        Pose();
    }

    protected override void OnFrame()
    {
        if (!_canvas.Enabled || _age >= Appears) return;
        _age += Time.Delta;
        Pose();
    }

    private void Pose()
    {
        float come = Math.Clamp(_age / Appears, 0, 1);
        // Fading takes half as long as growing: full opacity comes after about 0.11 seconds. The
        // small addend keeps the first pose just above zero.
        _band.Alpha = Math.Min(1, come * 2 + 0.001f);
        _band.Scale = new(float.Lerp(0.7f, 1, Timing.Spring(come)));
    }

    private void PaintBand(SKCanvas canvas, SKRect box) => canvas.ColourSlab(box, _color, Lean);
}
