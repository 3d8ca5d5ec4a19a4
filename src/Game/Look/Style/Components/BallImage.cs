/*
 * Draws a ball turned by an angle that its owner sets. Nothing here advances the angle: the ball
 * rolls only while new values are written to Spin, and writing the same value again costs no
 * repaint.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A football that rolls on the spot.</summary>
public sealed class BallImage : Graphic
{
    private float _spin;

    public BallImage(float size) : base("ball") => Width = Height = size;

    /// <summary>In radians.</summary>
    public float Spin { get => _spin; set { if (_spin != value) { _spin = value; Repaint(); } } }

    protected override float Overflow => 12;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Save();
        // Turning about the box's centre keeps the ball in place.
        canvas.RotateRadians(_spin, box.MidX, box.MidY);
        canvas.Ball(box.MidX, box.MidY, box.Width / 2, Palette.Ink, 0.5f + _spin * 0.35f);
        canvas.Restore();
    }
}
