/*
 * Draws a scrolling row of gift boxes joined by arrows and animates how the open one is given and
 * the next one opens. The state is the open gift's index, its number of claims and a clock that is
 * -1 at rest. Pay starts the clock, Pace advances it through Move each frame, and Finish settles
 * everything on the next gift. Widths, scroll position and painting are all computed from that
 * clock, so they stay in step. Gave is raised once per payment, even if the animation is cut
 * short.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// A long row of gifts. Each claimed quest advances the open one; arrows lead to the following ones. A full gift gives its reward and
/// closes, and the next one opens.
/// </summary>
internal sealed class RewardTrack : ScrollView
{
    private const float Closed = 168, Open = 330, Arrow = 60, Top = 18;
    // Timing in seconds: the last tick appears, the gift is given, it closes and is ticked off, the arrows light up, the next one opens.
    private const float Ticking = 0.3f, Giving = 0.35f, Given = 1.05f, Fold = 0.33f, Checked = 1.25f, Passing = 1.6f, Opening = 1.85f, End = Opening + Fold;

    /// <param name="Shirt">Null for coins.</param>
    public sealed record Gift(int Needed, Kit? Shirt, int Coins = 0);

    private readonly IReadOnlyList<Gift> _gifts;
    private readonly Art[] _boxes, _arrows;
    /// <summary>
    /// The index equals the number of gifts once all are given; then no box is open.
    /// </summary>
    private int _at, _claims;
    /// <summary>
    /// Negative at rest, which lies before every stage of the animation, so the open gift counts as
    /// fully open and nothing else has begun.
    /// </summary>
    private float _time = -1;

    /// <param name="at">The gift being earned.</param>
    /// <param name="claims">Number of claims it has so far.</param>
    public RewardTrack(IReadOnlyList<Gift> gifts, int at, int claims) : base("track")
    {
        (_gifts, _at, _claims) = (gifts, at, claims);
        Height = 246;
        Fade = 90;
        (Horizontal, Vertical) = (true, false);
        // Boxes and arrows are painted by index, so each finds its own state by comparing that
        // index with _at.
        _boxes = [.. gifts.Select((_, i) => new Art((canvas, box) => Paint(canvas, box, i)) { Width = i == at ? Open : Closed, Reach = 45 })];
        _arrows = [.. gifts.Select((_, i) => new Art((canvas, box) => PaintArrow(canvas, box, i)) { Width = Arrow, Reach = 0 })];
        Children = [new Row
        {
            Padding = new(Space.L, 0), Children = [.. _boxes.Zip(_arrows).SelectMany(pair => new RectTransform[] { pair.First, pair.Second })],
        }];
        Add(new Pace(this));
    }

    /// <summary>Raised when the open gift is given, to count its coins or show its shirt.</summary>
    public Signal<Gift> Gave { get; } = new();
    /// <summary>While set, a gift that was given stays open, because its shirt is on display.</summary>
    public bool Waits { get; set; }
    /// <summary>
    /// Zero counts as paying, because Pay starts the clock there.
    /// </summary>
    public bool IsPaying => _time >= 0;

    /// <summary>The scroll position that centres the open gift.</summary>
    public void Center() => HeadFor(new(Size.X / 2 - Middle(_at), 0), 0);

    /// <summary>Animates the claim that completes the open gift. Its reward has already been paid.</summary>
    public void Pay()
    {
        // Settles an animation still under way, so that its gift is raised and _at has moved on
        // before the clock restarts.
        Finish();
        // The track was built with one claim fewer; the full number adds the last tick, which
        // Paint then animates.
        _claims = _gifts[_at].Needed;
        _time = 0;
    }

    /// <summary>Ends the animation for a player who leaves halfway.</summary>
    public void Finish()
    {
        if (!IsPaying) return;
        // Before Giving the gift has not been raised yet, so it is raised now; later it has been,
        // and a second time would count its coins twice.
        if (_time < Giving) Gave.Raise(_gifts[_at]);
        (_time, _at, _claims) = (-1, Math.Min(_at + 1, _gifts.Count), 0);
        // Needed here too, as the track may be finished without a further Move.
        PlaceTrack();
    }

    private void Move(float delta)
    {
        if (!IsPaying) return;
        float before = _time;
        _time += delta;
        // True only in the frame that crosses the mark, so a gift is raised once however long the
        // frame is.
        if (before < Giving && _time >= Giving) Gave.Raise(_gifts[_at]);
        // Comes after the raise, because the listener may set Waits in it. A frame of 3 seconds
        // starting at 0.2 reaches 3.2, raises the gift and is then held at 1.05 instead of running
        // to the end.
        if (Waits) _time = Math.Min(_time, Given);
        if (_time >= End) Finish();
        PlaceTrack();
        // Scrolls from the open gift to the next while one folds and the other unfolds. After
        // Finish it is 0, and _at already names the new gift, so the view doesn't jump.
        float onwards = IsPaying ? Geometry.SmoothStep(0, 1, Playback.Share(_time, Given, End - Given)) : 0;
        HeadFor(new(Size.X / 2 - (onwards > 0 && _at + 1 < _gifts.Count ? float.Lerp(Middle(_at), Middle(_at + 1), onwards) : Middle(_at)), 0), 0);
    }

    private void PlaceTrack()
    {
        // Only the open gift and its neighbours can change. The one before is included because
        // Finish has just moved _at, and the old box must still take its closed width.
        for (int i = Math.Max(0, _at - 1); i < Math.Min(_gifts.Count, _at + 2); i++)
        {
            _boxes[i].Width = float.Lerp(Closed, Open, OpenShare(i));
            _boxes[i].Repaint();
            _arrows[i].Repaint();
        }
    }

    /// <summary>How far a gift is open.</summary>
    private float OpenShare(int index) =>
        index == _at ? 1 - Geometry.SmoothStep(0, 1, Playback.Share(_time, Given, Fold))
            : index == _at + 1 && IsPaying ? Geometry.SmoothStep(0, 1, Playback.Share(_time, Opening, Fold))
            : 0;

    /// <summary>
    /// The middle of a gift from the row's left edge, with the widths of this moment. With gift 0
    /// open and at rest, gift 1 lies at the padding + 330 + 60 + 84. An index past the last gift
    /// gives the end of the row.
    /// </summary>
    private float Middle(int index)
    {
        float left = Space.L;
        for (int i = 0; i < Math.Min(index, _gifts.Count); i++) left += float.Lerp(Closed, Open, OpenShare(i)) + Arrow;
        return left + (index < _gifts.Count ? float.Lerp(Closed, Open, OpenShare(index)) / 2 : 0);
    }

    private void Paint(SKCanvas canvas, SKRect box, int index)
    {
        var gift = _gifts[index];
        // Gifts before the open one are ticked off for good; the open one gets its tick during the
        // animation.
        float open = OpenShare(index), done = index < _at ? 1 : index == _at ? Playback.Share(_time, Checked, 0.35f) : 0;
        var r = Area.Around(box.MidX, box.MidY, box.Width, float.Lerp(162, box.Height - Top * 2, open));
        // The plain panel stays beneath until the golden one covers it fully, so the box never
        // turns transparent between the two.
        if (open < 1) canvas.Panel(r, Kickvale.Radius.Card);
        if (open > 0) Faded(canvas, open, () => canvas.Tinted(r, Palette.Coins, Kickvale.Radius.Card));

        // The lift is half a sine wave: it rises and is back at 0 when the share reaches 1. While
        // Waits holds the clock there, the picture rests at normal size and the burst is over.
        float given = index == _at && IsPaying ? Playback.Share(_time, Giving, Given - Giving) : 0, lift = MathF.Sin(Math.Min(1, given) * MathF.PI);
        var picture = r.Inset(float.Lerp(30, 15, open)).CutBottom(48 * open);
        if (given is > 0 and < 1) canvas.Within(r, Kickvale.Radius.Card, () => PaintBurst(canvas, picture, given));
        canvas.Save();
        // Moved to the origin and back, so that it grows around its own middle.
        canvas.Translate(picture.MidX, picture.MidY);
        canvas.Scale(1 + (gift.Shirt == null ? 0.1f : 0.24f) * lift);
        canvas.Translate(-picture.MidX, -picture.MidY);
        if (gift.Shirt is { } kit) canvas.Shirt(kit, picture, "");
        else PaintCoins(canvas, picture, gift.Coins, open);
        canvas.Restore();

        if (done > 0)
        {
            float spring = done < 1 ? Timing.Spring(done) : 1;
            canvas.Fill(r, Kickvale.Radius.Card, Palette.Panel.Alpha(0.62f * Math.Min(1, done * 2)));
            if (done < 1) canvas.Ring(r.MidX, r.MidY, 33 + 60 * done, Palette.Success.Lighter(0.3f).Alpha(1 - done), 10 * (1 - done));
            canvas.Disc(r.MidX, r.MidY, 33 * spring, Palette.Success);
            canvas.Icon(Icon.Check, r.MidX, r.MidY, 42 * spring, Palette.Ink);
        }
        if (open <= 0) return;
        for (int i = 0; i < gift.Needed; i++)
        {
            // Centres the marks: three of them stand at -48, 0 and 48 when fully open, and they
            // draw together as the box folds.
            float x = r.MidX + (i - (gift.Needed - 1) / 2f) * 48 * open, y = r.Bottom - 36;
            bool isLast = index == _at && IsPaying && i == gift.Needed - 1;
            float tick = isLast ? Playback.Share(_time, 0, Ticking) : 1;
            canvas.Disc(x, y, 19 * open, Palette.Ink.Alpha(0.55f * open));
            // Claims belong to the open gift alone, so the next one unfolds with empty marks.
            if (index != _at || i >= _claims) continue;
            if (isLast && tick < 1) canvas.Ring(x, y, 19 + 26 * tick, SKColors.White.Alpha(1 - tick), 6 * (1 - tick));
            canvas.Icon(Icon.Check, x, y, 27 * open * Timing.Spring(tick), Palette.Primary.Alpha(open));
        }
    }

    /// <summary>A single coin while closed; the amount once it is open.</summary>
    private static void PaintCoins(SKCanvas canvas, SKRect picture, int coins, float open)
    {
        if (open < 1) Faded(canvas, 1 - open, () => canvas.Coin(picture.MidX, picture.MidY, 42));
        if (open <= 0) return;
        Faded(canvas, open, () =>
        {
            // Without an amount to print, the stacks take the whole width.
            canvas.Stacks(picture.TakeLeft(picture.Width * (coins > 0 ? 0.44f : 1)).Inset(12, 15), 3, 5);
            if (coins > 0)
            {
                canvas.Text($"+{Loc.Number(coins)}", picture.CutLeft(picture.Width * 0.46f).CutRight(12),
                    Lettering.Score.At(51), Palette.Ink, TextAlign.Center);
            }
        });
    }

    private static void PaintBurst(SKCanvas canvas, SKRect picture, float share)
    {
        float fade = 1 - share, far = Timing.Out(share);
        canvas.Glow(picture.MidX, picture.MidY, picture.Width * (0.4f + 0.35f * far), SKColors.White.Alpha(0.85f * MathF.Sin(share * MathF.PI)));
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14 + 0.3f);
            // Stars alternate between a long and a short distance, and the height is flattened to
            // suit the wide box.
            float at = (i % 2 == 0 ? 170 : 118) * (0.35f + 0.65f * far);
            using var star = Shapes.Star(picture.MidX + cos * at, picture.MidY + sin * at * 0.62f, (i % 2 == 0 ? 15 : 10) * MathF.Sqrt(fade));
            canvas.Fill(star, SKColors.White.Alpha(Math.Min(Math.Min(1, fade * 2), share * 8)));
        }
    }

    /// <summary>Green behind gifts already given; light runs along it.</summary>
    private void PaintArrow(SKCanvas canvas, SKRect box, int index)
    {
        // Starts at 1.6 and takes 0.25 seconds, so the arrow is lit just as the next gift begins
        // to open at 1.85.
        float passed = index < _at ? 1 : index == _at && IsPaying ? Playback.Share(_time, Passing, 0.25f) : 0;
        if (passed < 1) canvas.Icon(Icon.Sprint, box.MidX, box.MidY, 39, Palette.Lifted.Lighter(0.2f));
        if (passed <= 0) return;
        // Clipped to the part already passed, so green spreads from left to right over the grey
        // arrow.
        canvas.Within(box.TakeLeft(box.Width * passed), 0, () => canvas.Icon(Icon.Sprint, box.MidX, box.MidY, 39, Palette.Success));
        if (passed < 1) canvas.Glow(box.Left + box.Width * passed, box.MidY, 36, Palette.Success.Lighter(0.4f));
    }

    private static void Faded(SKCanvas canvas, float alpha, Action paint)
    {
        if (alpha >= 1)
        {
            paint();
            return;
        }
        // The layer fades the drawing as a whole; fading each shape by itself would let
        // overlapping ones show through.
        using var layer = new SKPaint { Color = SKColors.White.Alpha(alpha) };
        canvas.SaveLayer(layer);
        paint();
        canvas.Restore();
    }

    private sealed class Pace(RewardTrack track) : Component
    {
        protected override void OnFrame() => track.Move(Time.UnscaledDelta);
        /// <summary>
        /// Leaving the page ends the animation, so a gift not yet raised is still handed over.
        /// </summary>
        protected override void OnDisabled() => track.Finish();
    }
}
