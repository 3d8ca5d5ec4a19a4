using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A name or number that is readable on grass, on a dark plate as wide as the text.</summary>
public sealed class NamePlate : Label
{
    private const float Tall = 34, Margin = 12, Darkness = 0.5f, Apart = 4;

    public NamePlate()
    {
        Style = Lettering.Strong;
        Align = TextAlign.Center;
        Frame = Frame.Center(420, Tall);
    }

    /// <summary>Whether it is shown above the player instead of below him.</summary>
    public bool IsAbove { get; set; }

    private float Wide => PreferredWidth + 2 * Margin;

    /// <summary>Players fighting for the ball are close together, so this moves the name below the other one.</summary>
    public void KeepClearOf(NamePlate other)
    {
        var between = AnchoredPosition - other.AnchoredPosition;
        if (MathF.Abs(between.X) > (Wide + other.Wide) / 2 || MathF.Abs(between.Y) > Tall + Apart) return;
        AnchoredPosition = AnchoredPosition with { Y = other.AnchoredPosition.Y - Tall - Apart };
    }

    /// <summary>Moves the name below something small that it would cover.</summary>
    public void KeepClearOf(Vector2 point)
    {
        var between = AnchoredPosition - point;
        if (MathF.Abs(between.X) < Wide / 2 + Margin && MathF.Abs(between.Y) < Tall) AnchoredPosition = AnchoredPosition with { Y = point.Y - Tall };
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        float half = Math.Min(box.Width, Wide) / 2;
        using (var paint = new SKPaint { Color = Palette.Ink.WithAlpha((byte)(255 * Darkness)), IsAntialias = true })
        {
            canvas.DrawRoundRect(new(box.MidX - half, box.Top, box.MidX + half, box.Bottom), box.Height / 2, box.Height / 2, paint);
        }
        base.Paint(canvas, box);
    }
}
