using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>What a canvas shows between two others that stand in it: a sheet with a picture of its own.</summary>
public sealed class CanvasLayer
{
    internal CanvasLayer(Canvas canvas, int part) => (Canvas, Part) = (canvas, part);

    public Canvas Canvas { get; }
    internal int Part { get; }

    /// <summary>From the canvas' units, y down, to pixels from the top left.</summary>
    public SKMatrix ToPixels { get; internal set; }
    /// <summary>Everything on it, in the canvas' units.</summary>
    public SKRect Bounds { get; internal set; }
    /// <summary>The pixels that masks around the canvas leave.</summary>
    public SKRect Clip { get; internal set; }
    public float Alpha { get; internal set; }
    internal float Blur { get; set; }
    /// <summary>Where it has changed since <see cref="TakeDamage"/>, in the canvas' units.</summary>
    public SKRect Damage { get; internal set; }

    /// <summary>Hands the changed region over and begins anew.</summary>
    public SKRect TakeDamage()
    {
        var damage = Damage;
        Damage = default;
        return damage;
    }

    internal void Hurt(SKRect region) => Damage = Damage.IsEmpty ? region : region.IsEmpty ? Damage : SKRect.Union(Damage, region);

    /// <summary>Paints the sheet, or what of it lies in the target's clip, in the canvas' units.</summary>
    public void Paint(SKCanvas target)
    {
        int saved = target.Save();
        CanvasPainter.Soften(target, Blur);
        CanvasPainter.PaintPart(target, Canvas, Part);
        target.RestoreToCount(saved);
    }
}
