using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What lies behind all pages: the evening, unless one of them has a ground of its own.</summary>
public sealed class MenuGround : Canvas
{
    private const float Calm = 0.35f;

    private Action<SKCanvas, SKRect>? _paint;

    public MenuGround() : base("ground") => (TakesPointer, Mode, PlaneDistance) = (false, CanvasMode.Camera, MainMenuScene.GroundAway);

    /// <param name="paint">None for the evening.</param>
    public void Show(Action<SKCanvas, SKRect>? paint)
    {
        _paint = paint;
        Repaint();
    }

    /// <summary>The colours of one team, or of two that meet, and light on the floor where their players stand.</summary>
    public void ShowTeams(SKColor own, SKColor? other, params PlayerStand[] stands) => Show((canvas, box) =>
    {
        if (other != null)
        {
            canvas.Versus(box, own, other.Value);
        }
        else
        {
            canvas.Evening(box, Calm);
            canvas.Glow(box.MidX, box.MidY, 640, own.Alpha(0.42f));
        }
        foreach (var stand in stands) stand.PaintFloor(canvas, box);
    });

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_paint != null) _paint(canvas, box);
        else canvas.Evening(box, Calm);
    }
}
