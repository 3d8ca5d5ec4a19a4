using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>A name or number that is readable on grass, on a dark plate as wide as the text.</summary>
public sealed class NamePlate : Label
{
    private const float Tall = 34, Margin = 12, Apart = 4, Returns = 0.4f;
    /// <summary>How many seconds it takes to fade.</summary>
    public const float Fades = 0.08f;

    public NamePlate()
    {
        Style = Lettering.Strong;
        Align = TextAlign.Center;
        Frame = Frame.Center(420, Tall);
    }

    /// <summary>Whether it is shown above the player instead of below him.</summary>
    public bool IsAbove { get; set; }

    private float Wide => PreferredWidth + 2 * Margin;

    /// <summary>Whether it would touch another name.</summary>
    public bool Touches(NamePlate other)
    {
        var between = AnchoredPosition - other.AnchoredPosition;
        return other.Active && MathF.Abs(between.X) < (Wide + other.Wide) / 2 + Margin && MathF.Abs(between.Y) < Tall + Margin;
    }

    /// <summary>Whether it would touch the power bar or the words below it.</summary>
    public bool Touches(PowerBar bar)
    {
        var between = AnchoredPosition - bar.AnchoredPosition;
        float above = bar.Height / 2 * bar.Scale.Y, below = above + bar.Below * bar.Scale.Y;
        return MathF.Abs(between.X) < Wide / 2 + (bar.Width / 2 + bar.Beside) * bar.Scale.X + Margin
            && between.Y < above + Tall / 2 && between.Y > -below - Tall / 2;
    }

    /// <summary>Whether it hides part of something upright.</summary>
    public bool Covers(Vector2 low, Vector2 high) =>
        MathF.Abs(AnchoredPosition.X - low.X) < Wide / 2 + Margin && low.Y < AnchoredPosition.Y + Tall / 2 + Apart && high.Y > AnchoredPosition.Y - Tall / 2 - Apart;

    /// <summary>Fades while something more important is behind the name, and returns more slowly, so that it doesn't flicker.</summary>
    public void GiveWay(bool isInTheWay) =>
        Alpha = Geometry.MoveTowards(Alpha, isInTheWay ? 0 : 1, Time.Delta / (isInTheWay ? Fades : Returns));

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        float half = Math.Min(box.Width, Wide) / 2;
        canvas.Fill(new(box.MidX - half, box.Top, box.MidX + half, box.Bottom), box.Height / 2, Palette.OnPitch);
        base.Paint(canvas, box);
    }
}
