/*
 * Paints a paper card behind a wrapping label, with an optional speaker ribbon and a tail on one
 * of its edges. Tail and card are merged into one path before painting, so that shadow and fill
 * treat them as a single shape. Height follows from the wrapped words; changing the tail only
 * repaints, since the tail lies outside the measured box.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Speech: dark ink on light paper, so that it is never mistaken for a control.</summary>
public sealed class SpeechBubble : Graphic
{
    private const float Room = 33;
    private static readonly TextStyle s_words = Lettering.Body with { Weight = FontWeight.SemiBold };
    private readonly Text _speaker;

    /// <param name="speaker">Shown on a ribbon; empty if it isn't anyone in particular.</param>
    public SpeechBubble(Text speaker, Text words, SKColor accent) : base("bubble")
    {
        (_speaker, Color) = (speaker, accent);
        Words = new(words, "words") { Style = s_words, Color = Palette.Ink, Wraps = true, Frame = Frame.Fill(Room, Room, Room, Room * 0.8f) };
        Children = [Words];
    }

    public Label Words { get; }
    public BubbleTail Tail { get; set { field = value; Repaint(); } } = BubbleTail.Down;
    /// <summary>The position of the tail along its edge, from the top left.</summary>
    public float TailAt { get; set { field = value; Repaint(); } } = 0.12f;

    protected override float Overflow => 51;
    /// <summary>
    /// Room * 1.8 is the label's top inset of 33 plus its bottom inset of 26.4. Change it together
    /// with the frame of Words, or the text no longer fits.
    /// </summary>
    protected override Vector2 Measure(float width) => new(width, Words.PreferredSize(width - Room * 2).Y + Room * 1.8f);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        using var round = Shapes.Round(box, Radius.Card);
        // Without a tail the path is copied, so that round and all are separate objects, each
        // disposed once.
        using var all = Tail == BubbleTail.None ? new(round) : WithTail(round, box);
        canvas.Shadow(all, 36, 13, 0.5f);
        canvas.Fill(all, Brush.Down(box, SKColors.White, Palette.Paper));
        if (_speaker.Length > 0) canvas.Ribbon(box.Left + 27, box.Top - 20, _speaker, Color, Color.On(), 42);
    }

    /// <summary>The tail leans away from the middle of its edge.</summary>
    private SKPath WithTail(SKPath round, SKRect box)
    {
        // The base of the tail lies 6 inside the card: the two shapes overlap and the union leaves
        // no seam.
        const float half = 33, length = 39, inside = 6;
        bool isAcross = Tail is BubbleTail.Down or BubbleTail.Up;
        float from = (isAcross ? box.Left : box.Top) + Radius.Card + half, to = (isAcross ? box.Right : box.Bottom) - Radius.Card - half;
        // The whole base has to stay on the straight part between the rounded corners. On an edge
        // too short for that the middle is used, because Math.Clamp throws if its minimum exceeds
        // its maximum.
        float at = from >= to ? (from + to) / 2 : Math.Clamp((isAcross ? box.Left + box.Width * TailAt : box.Top + box.Height * TailAt), from, to),
            tip = at + (TailAt - 0.5f) * 60;
        var (edge, end) = Tail switch
        {
            BubbleTail.Down => (box.Bottom - inside, box.Bottom + length),
            BubbleTail.Up => (box.Top + inside, box.Top - length),
            BubbleTail.Left => (box.Left + inside, box.Left - length),
            _ => (box.Right - inside, box.Right + length),
        };
        SKPoint Point(float along, float away) => isAcross ? new(along, away) : new(away, along);
        using var tail = Shapes.Polygon(4, Point(at - half, edge), Point(at + half, edge), Point(tip, end));
        return round.Op(tail, SKPathOp.Union);
    }
}
