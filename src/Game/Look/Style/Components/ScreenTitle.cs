/*
 * Extends a Label by drawing a short slanted dash over its bottom left corner after the text;
 * changing the accent only needs a repaint.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The name of a screen, with a dash in its accent colour.</summary>
public sealed class ScreenTitle : Label
{
    private Accent _accent;

    public ScreenTitle(Text text, Accent accent) : base(text, "title")
    {
        _accent = accent;
        Style = Lettering.Title.At(51);
        Height = 75;
    }

    public Accent Accent { get => _accent; set { _accent = value; Repaint(); } }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        base.Paint(canvas, box);
        // The dash starts 6 above the bottom edge and is 7.5 tall, so it ends 1.5 below the box.
        using var dash = Shapes.Slab(Area.Box(box.Left, box.Bottom - 6, 66, 7.5f), 0.5f, 1.5f);
        canvas.Fill(dash, _accent.Base);
    }
}
