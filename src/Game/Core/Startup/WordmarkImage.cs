/*
 * Draws the name of the game from one stored pose for each letter. Move changes a pose and asks
 * for a repaint, and Paint hands the poses to Wordmark.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The name of the game, whose letters can move.</summary>
public sealed class WordmarkImage : Graphic
{
    private readonly Wordmark.Pose[] _poses = new Wordmark.Pose[Wordmark.Letters];

    public WordmarkImage(float width) : base("wordmark")
    {
        Width = width;
        Height = width * Wordmark.Height / Wordmark.Width;
        Array.Fill(_poses, new(0, 1));
    }

    /// <summary>Units of the canvas for each of the mark.</summary>
    public float Zoom => Width / Wordmark.Width;

    public void Move(int letter, Wordmark.Pose pose)
    {
        // A pose that stays the same costs no repaint, so Move can be called on every frame.
        if (_poses[letter] == pose) return;
        _poses[letter] = pose;
        Repaint();
    }

    protected override float Overflow => Height;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Glow(box.MidX, box.MidY + box.Height * 0.3f, box.Width * 0.5f, Palette.Night.Alpha(0.35f));
        // The glow above is measured in the canvas's units, the letters below in the mark's own,
        // so the scaling has to come between them.
        canvas.Scale(box.Width / Wordmark.Width);
        Wordmark.Paint(canvas, letter => _poses[letter]);
    }
}
