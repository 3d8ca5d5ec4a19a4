using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Draws attention to one element: the rest of the screen is dimmed, a sentence says what to do, and a hand points at it. The element stays in
/// place and can be used; nothing else can.
/// </summary>
internal sealed class Spotlight : Canvas
{
    private const float Around = 15, Corner = Kickvale.Radius.Card + Around, Widest = 780, Edge = 84,
        Gap = 66, Closing = 0.45f, Speaking = 0.3f, Spoken = 0.25f, Strength = 0.78f, Beat = 18;

    private readonly RectTransform _target;
    private readonly SpeechBubble _bubble;
    private readonly PointingHand _hand = new() { AnchorMin = new(0), AnchorMax = new(0) };
    private readonly RectTransform[] _walls;
    private readonly Art _wave;
    private readonly Canvas _waves;
    private SKRect _goal, _hole;
    private float _time;

    /// <param name="target">The element that stays lit and usable.</param>
    public Spotlight(RectTransform target, Text sentence) : base("spotlight")
    {
        _target = target;
        Frame = Frame.Fill();
        _bubble = new("", sentence, Palette.Primary)
        {
            Words = { Style = Lettering.Lead.At(30), Align = TextAlign.Center },
            AnchorMin = new(0),
            AnchorMax = new(0),
            Alpha = 0,
        };
        _walls = [new Wall(this), new Wall(this), new Wall(this), new Wall(this)];
        // It pulses all the time, so it has a small canvas of its own.
        _wave = new(PaintWave) { Frame = Frame.Fill(), Reach = Beat * 2 };
        _waves = new("wave") { TakesPointer = false, AnchorMin = new(0), AnchorMax = new(0), Pivot = new(0), Children = [_wave] };
        Children = [.. _walls, _waves, new Canvas("words") { Frame = Frame.Fill(), TakesPointer = false, Children = [_bubble] }, _hand];
        Add(new Pace(this));
        Add(new AchievementPause());
    }

    /// <summary>Called if the player clicks next to the element, because he wants to do something else.</summary>
    public Action? Skipped { get; init; }

    private void Move(float delta)
    {
        bool isStill = _time > Closing && _time > Speaking + Spoken;
        _time += delta;
        _wave.Repaint();
        var goal = BoxOf(_target).Inset(-Around);
        if (isStill && goal == _goal) return;
        _goal = goal;
        float far = 1 - Timing.Out(Math.Min(1, _time / Closing));
        _hole = goal.Inset(-far * 520);
        Place(_walls[0], 0, 0, goal.Left, Size.Y);
        Place(_walls[1], goal.Right, 0, Size.X - goal.Right, Size.Y);
        Place(_walls[2], goal.Left, 0, goal.Width, Size.Y - goal.Bottom);
        Place(_walls[3], goal.Left, Size.Y - goal.Top, goal.Width, goal.Top);
        Place(_waves, goal.Left, Size.Y - goal.Bottom, goal.Width, goal.Height);

        // One line, or two of equal length.
        float line = _bubble.Words.PreferredWidth + Edge, wide = line <= Widest ? line : line * 0.56f + Edge * 0.5f,
            high = _bubble.PreferredSize(wide).Y, spoken = Playback.Share(_time, Speaking, Spoken);
        bool isAbove = goal.Top - 150 > high + Gap || goal.Top > Size.Y - goal.Bottom;
        float x = Math.Clamp(goal.MidX, Space.Margin + wide / 2, Size.X - Space.Margin - wide / 2),
            y = isAbove ? Size.Y - goal.Top + Gap + high / 2 : Size.Y - goal.Bottom - Gap - high / 2;
        (_bubble.Width, _bubble.Height) = (wide, high);
        float rise = (1 - Timing.Spring(spoken)) * (isAbove ? 30 : -30);
        (_bubble.Tail, _bubble.TailAt, _bubble.Alpha) = (isAbove ? BubbleTail.Down : BubbleTail.Up, (goal.MidX - x) / wide + 0.5f, spoken);
        if (Math.Max(goal.Top, Size.Y - goal.Bottom) < high + Gap)
        {
            // As tall as the screen: the words stand next to it.
            bool isLeft = goal.MidX > Size.X / 2;
            (x, y) = (isLeft ? goal.Left - Gap - wide / 2 : goal.Right + Gap + wide / 2, Size.Y - goal.MidY);
            (_bubble.Tail, _bubble.TailAt) = (isLeft ? BubbleTail.Right : BubbleTail.Left, 0.5f);
        }
        _bubble.AnchoredPosition = new(x, y + rise);
        var at = BoxOf(_target);
        _hand.AnchoredPosition = new(at.MidX + Math.Min(at.Width * 0.3f, 150), Size.Y - at.MidY - Math.Min(at.Height * 0.12f, 30));
        Repaint();
    }

    /// <summary>From the top left of this canvas.</summary>
    private SKRect BoxOf(RectTransform thing)
    {
        Vector2 half = Size / 2, from = thing.ToElement(-thing.Size * thing.Pivot, this) + half,
            to = thing.ToElement(thing.Size * (Vector2.One - thing.Pivot), this) + half;
        return new(from.X, Size.Y - to.Y, to.X, Size.Y - from.Y);
    }

    private static void Place(RectTransform wall, float left, float bottom, float width, float height)
    {
        (wall.Width, wall.Height) = (Math.Max(0, width), Math.Max(0, height));
        wall.AnchoredPosition = new(left, bottom);
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_hole.IsEmpty) return;
        using var hole = Shapes.Round(_hole, Corner);
        canvas.Save();
        canvas.ClipPath(hole, SKClipOperation.Difference, true);
        canvas.Fill(box.Inset(-3), 0, Palette.Night.Alpha(Strength * Math.Min(1, _time / 0.25f)));
        canvas.Shadow(_hole, Corner, 90, 0, 0.7f, Palette.Text);
        canvas.Restore();
        using var ring = Brush.Pen(Palette.Text, 6);
        canvas.DrawRoundRect(_hole, Corner, Corner, ring);
    }

    private void PaintWave(SKCanvas canvas, SKRect box)
    {
        float beat = _time * 0.7f % 1, far = Beat * 1.6f * Timing.Out(beat);
        using var wave = Brush.Pen(Palette.Text.Alpha(0.7f * (1 - beat) * Playback.Share(_time, Closing, 0.2f)), 6 * (1 - beat) + 1);
        canvas.DrawRoundRect(box.Inset(-far), Corner + far, Corner + far, wave);
    }

    /// <summary>The area around the element absorbs all clicks.</summary>
    private sealed class Wall : RectTransform, IPointerHandler
    {
        private readonly Spotlight _light;

        public Wall(Spotlight light) : base("wall") =>
            (_light, CatchesPointer, AnchorMin, AnchorMax, Pivot) = (light, true, new(0), new(0), new(0));

        // A double click on whatever was there before doesn't count.
        void IPointerHandler.OnPointerClick(Pointer pointer)
        {
            if (_light._time > Closing) _light.Skipped?.Invoke();
        }
    }

    private sealed class Pace(Spotlight light) : Component
    {
        protected override void OnLateFrame() => light.Move(Time.UnscaledDelta);
    }
}
