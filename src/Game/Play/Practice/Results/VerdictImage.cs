using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows at first sight whether the run was won: an icon that pops up and, for a win, a ring that spreads out from it.</summary>
internal sealed class VerdictImage : RectTransform
{
    private const float Radius = 84, Appears = 0.15f, Springs = 0.4f, Spreads = 0.6f;
    /// <summary>How far the ring spreads, in radii, so that it stays clear of the words above and below.</summary>
    private const float Room = 0.25f;

    private readonly Label _words = new() { Style = Lettering.Title, Align = TextAlign.Center, Frame = Frame.Bottom(72, 0) };
    private bool _won;
    private float _time = 10;

    public VerdictImage() : base("verdict")
    {
        Height = 270;
        Children = [_words];
        Add(new Clock(this));
    }

    public void Show(bool won, string words)
    {
        (_won, _time) = (won, 0);
        (_words.Text, _words.Color) = (words, Color);
        Repaint();
    }

    private SKColor Color => _won ? Palette.Success : Palette.Danger;

    protected override float Overflow => 120;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        float x = box.MidX, y = box.Top + Radius + 6, share = Math.Clamp((_time - Appears) / Springs, 0, 1),
            spread = Math.Clamp((_time - Appears - Springs * 0.5f) / Spreads, 0, 1);
        if (share <= 0) return;
        canvas.Glow(x, y, Radius * 2, Color.Alpha(0.4f * share));
        if (_won && spread is > 0 and < 1) canvas.Ring(x, y, Radius * (1 + spread * Room), Color.Lighter(0.4f).Alpha(1 - spread), 15 * (1 - spread));
        float radius = Radius * Timing.Spring(share);
        canvas.Disc(x, y + 6, radius, Color.Shade(0.4f));
        canvas.Disc(x, y, radius, Color);
        canvas.Icon(_won ? Icon.Check : Icon.Close, x, y, radius * 1.15f, Palette.Ink);
    }

    private sealed class Clock(VerdictImage image) : Component
    {
        protected override void OnFrame()
        {
            if (image._time > Appears + Springs + Spreads) return;
            image._time += Time.UnscaledDelta;
            image.Repaint();
        }
    }
}
