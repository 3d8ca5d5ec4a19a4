using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// A window above everything: a band in the accent colour with the title, and the content
/// below it. It is its own canvas, so that it can spring up without being repainted.
/// </summary>
public sealed class WindowFrame : Canvas
{
    public const float Band = 114;
    private const float Reach = 180;

    public WindowFrame(Text title, Accent accent, params RectTransform[] content) : base("window")
    {
        Accent = accent;
        CatchesPointer = true;
        Title = new(title, "title") { Style = Lettering.Heading, Color = accent.On, Align = TextAlign.Center, Frame = Frame.Top(Band, 0) };
        CloseButton = new(Icon.Close, name: "close") { Frame = Frame.TopRight(24, 21), Width = 72, Height = 72, Key = Key.Escape, Active = false };
        Body = new("body") { Frame = Frame.Fill(0, Band, 0, 0), Padding = Space.Xxl, Spacing = Space.L, Children = content };
        Children = [Body, Title, CloseButton];
    }

    public Accent Accent { get; }
    public Label Title { get; }
    /// <summary>Only visible while <see cref="Closed"/> is set.</summary>
    public IconButton CloseButton { get; }
    public Column Body { get; }

    public Action? Closed
    {
        get => CloseButton.Clicked;
        set
        {
            CloseButton.Clicked = value;
            CloseButton.Active = value != null;
            Title.SizeDelta = new(value != null ? -240 : -72, Band);
        }
    }

    protected override Vector2 Measure(float width) => Body.PreferredSize(width) + new Vector2(0, Band);
    protected override float Overflow => Reach;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius.Window, 105, 39, 0.75f);
        // Wide but flat, so that the glow ends within the painted area.
        canvas.Save();
        canvas.Translate(box.MidX, box.Top);
        canvas.Scale(box.Width * 0.55f / Reach, 1);
        canvas.Glow(0, 0, Reach, Accent.Base.Alpha(0.3f));
        canvas.Restore();
        canvas.Fill(box, Radius.Window, Palette.Panel.Lighter(0.07f), Palette.Panel.Darker(0.2f));
        var head = box.TakeTop(Band);
        canvas.Within(box, Radius.Window, () =>
        {
            canvas.Band(head, Accent.Base);
            canvas.Fill(head.TakeBottom(4.5f), 0, Palette.Night.Alpha(0.22f));
        });
        canvas.Edge(box, Radius.Window, 2.2f, 0.6f, 0.08f);
    }
}
