/*
 * Draws one icon in the colour it is given, and repaints when the icon is replaced.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A single-colour icon.</summary>
public sealed class IconImage : Graphic
{
    private Icon _icon;

    public IconImage(Icon icon, float size = 36) : base("icon")
    {
        _icon = icon;
        Width = Height = size;
    }

    public Icon Icon { get => _icon; set { _icon = value; Repaint(); } }

    /// <summary>
    /// The shorter side sets the size, so the icon fits a box that isn't square.
    /// </summary>
    protected override void Paint(SKCanvas canvas, SKRect box) =>
        canvas.Icon(_icon, box.MidX, box.MidY, Math.Min(box.Width, box.Height), Color);
}
