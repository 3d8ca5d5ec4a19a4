using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Draws the stick in its current position.</summary>
public sealed class StickImage : RectTransform
{
    private Vector2 _push;

    public StickImage(float radius) : base("stick") => Width = Height = 2 * radius;

    /// <summary>How far it is pushed right and up, with a maximum length of 1.</summary>
    public Vector2 Push { get => _push; set { if (_push != value) { _push = value; Repaint(); } } }

    protected override float Overflow => 40;

    protected override void Paint(SKCanvas canvas, SKRect box) =>
        canvas.Stick(box.MidX, box.MidY, box.Width / 2, MathF.Atan2(-_push.Y, _push.X), _push.Length());
}
