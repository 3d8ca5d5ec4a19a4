/*
 * Keeps one pose per letter and hands them to the logo's painter through a lookup, so an animation
 * only has to call Move for the letters that change.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The game's logo, with letters that can be animated.</summary>
public sealed class WordmarkImage : Graphic
{
    private readonly Wordmark.Pose[] _poses = new Wordmark.Pose[Wordmark.Letters];

    /// <param name="zoom">Canvas units per unit of the logo.</param>
    public WordmarkImage(float zoom) : base("wordmark")
    {
        Zoom = zoom;
        Array.Fill(_poses, new(0, 1));
    }

    public float Zoom { get; }

    public void Move(int letter, Wordmark.Pose pose)
    {
        // An unchanged pose costs no repaint. The letter must be from 0 to Wordmark.Letters - 1.
        if (_poses[letter] == pose) return;
        _poses[letter] = pose;
        Repaint();
    }

    protected override float Overflow => Wordmark.Height * Zoom;
    protected override Vector2 Measure(float width) => new Vector2(Wordmark.Width, Wordmark.Height) * Zoom;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // The same factor is used in Measure, so the drawing matches the measured size.
        canvas.Scale(Zoom);
        Wordmark.Paint(canvas, letter => _poses[letter]);
    }
}
