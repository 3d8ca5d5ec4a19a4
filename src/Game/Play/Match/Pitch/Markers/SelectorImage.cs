using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A wedge that points down at a player. Above it is a ball while he has one: in a crowd, his feet can't be seen.</summary>
public sealed class SelectorImage : Graphic
{
    private const float Ball = 30;
    // The marker is repainted whenever the player moves, so the ball has to be an image.
    private static readonly Sprite s_ball = new(Ball, Ball, static (canvas, box) =>
    {
        canvas.Disc(box.MidX, box.MidY, Ball / 2, Palette.Night.Alpha(0.75f));
        canvas.Ball(box.MidX, box.MidY, Ball * 0.4f, Palette.Night);
    });

    public SelectorImage(SKColor color) : base("selector")
    {
        Color = color;
        (Width, Height) = (45, 33);
        Enabled = false;
    }

    public bool HasBall
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Repaint();
        }
    }

    protected override float Overflow => 30;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (!Enabled) return;
        using var builder = new SKPathBuilder();
        builder.MoveTo(box.Left, box.Top);
        builder.LineTo(box.MidX, box.Top + box.Height * 0.28f);
        builder.LineTo(box.Right, box.Top);
        builder.LineTo(box.MidX, box.Bottom);
        builder.Close();
        using var wedge = builder.Detach();
        canvas.Shadow(wedge, 9, 3, 0.5f);
        using var edge = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 6,
            StrokeJoin = SKStrokeJoin.Round,
            Color = Palette.Night.Alpha(0.75f),
        };
        canvas.DrawPath(wedge, edge);
        canvas.Fill(wedge, Color);
        if (HasBall) s_ball.Paint(canvas, Area.Around(box.MidX, box.Top - 5, Ball, Ball));
    }
}
