/*
 * Paints an evening sky with a ball and lays the title, a progress line and a play button over its
 * foot. The card itself answers to Enter and to input, while the inner button only mirrors the
 * card's state through Dress. Progress starts empty and is filled in from outside.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The main entrance to the game: the real career, with a ball against an evening sky. The whole card is a button.</summary>
public sealed class CareerCard : Button
{
    private const float Foot = 330;
    /// <summary>
    /// Takes neither input nor a key, so that the card around it stays the one control.
    /// </summary>
    private readonly ActionButton _play = new(Loc.Get("label_play"), icon: Icon.Play) { Height = Sizes.Play, TakesInput = false, Key = Key.None };

    public CareerCard(Text title) : base("career")
    {
        Key = Key.Enter;
        Title = new(title, "title") { Style = Lettering.Giant.At(93), Wraps = true, Down = 1, Grow = 1 };
        Progress = new("", "stand") { Style = Lettering.Strong, Color = Palette.TextSoft, Height = 30 };
        Children = [new Column { Frame = Frame.Bottom(Foot, Space.Xl), Spacing = Space.S, Children = [Title, Progress, _play] }];
    }

    public Label Title { get; }
    public Label Progress { get; }

    protected override float Overflow => 75;

    protected override void Dress()
    {
        _play.Interactable = Interactable;
        // Focus shows as hover here, because Paint already draws the focus ring around the whole
        // card.
        _play.Pose = State == ControlState.Focused ? ControlState.Hovered : State;
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius.Window, 54, 21, 0.6f);
        canvas.Within(box, Radius.Window, () =>
        {
            canvas.Evening(box, horizon: 0.5f, lights: true);
            float y = box.Top + (box.Height - Foot) * 0.56f;
            canvas.Glow(box.MidX + 60, y, 390, Palette.Copper.Alpha(0.62f));
            canvas.Ball(box.MidX + 60, y, 204, Palette.Panel, 0.5f, 0.42f);
            // The shade starts 210 above the text area and so darkens the lower part of the scene
            // gradually.
            var foot = box.TakeBottom(Foot + 210);
            canvas.Fill(foot, 0, Brush.Linear(new(0, foot.Top), new(0, foot.Bottom),
                [Palette.Night.Alpha(0), Palette.Night.Alpha(0.74f), Palette.Night.Alpha(0.92f)], [0, 0.42f, 1]));
        });
        canvas.Edge(box, Radius.Window, 2.2f, 0.5f + 0.3f * Hover, 0.12f);
        if (IsFocused) canvas.FocusRing(box, Radius.Window);
    }
}
