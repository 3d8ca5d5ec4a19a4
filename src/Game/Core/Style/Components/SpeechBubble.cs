/*
 * Draws a bubble with a tail and the speaker's name on a ribbon, around a wrapping label that is
 * its only child. The label determines the height, while the width is taken as offered.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Somebody speaks: light paper with dark ink, so that it is never taken for a control.</summary>
public sealed class SpeechBubble : Graphic
{
    private const float Room = 33;
    private static readonly TextStyle s_words = Lettering.Body with { Weight = FontWeight.SemiBold };
    private readonly string _speaker;

    public SpeechBubble(string speaker, string words, SKColor accent) : base("bubble")
    {
        (_speaker, Color) = (speaker, accent);
        Words = new(words, "words") { Style = s_words, Color = Palette.Ink, Wraps = true, Frame = Frame.Fill(Room, Room, Room, Room * 0.8f) };
        Children = [Words];
    }

    public Label Words { get; }

    protected override float Overflow => 51;
    /// <summary>
    /// The factor 1.8 is the label's margin above (1) plus the one below (0.8), so it must change
    /// together with the frame: 33 + 26.4 = 59.4.
    /// </summary>
    protected override Vector2 Measure(float width) => new(width, Words.PreferredHeight + Room * 1.8f);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        using var round = Shapes.Round(box, Radius.Card);
        // The tail starts 6 inside the box so that the union leaves no seam, and hangs 39 below
        // it, which Overflow has to cover.
        using var tail = Shapes.Polygon(4, new(box.Left + 57, box.Bottom - 6), new(box.Left + 123, box.Bottom - 6), new(box.Left + 45, box.Bottom + 39));
        using var all = round.Op(tail, SKPathOp.Union);
        canvas.Shadow(all, 36, 13, 0.5f);
        canvas.Fill(all, Brush.Down(box, SKColors.White, Palette.Paper));
        canvas.Ribbon(box.Left + 27, box.Top - 20, _speaker, Color, Color.On(), 42);
    }
}
