using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The background of all pages: the evening, unless a page has its own.</summary>
public sealed class MenuGround : Canvas
{
    /// <summary>Behind all 3D figures in the menu.</summary>
    public const float Away = 80;

    private Action<SKCanvas, SKRect>? _paint;

    public MenuGround() : base("ground") => (TakesPointer, Mode, PlaneDistance, TallReference) = (false, CanvasMode.Camera, Away, MenuArea.Tall);

    /// <param name="paint">Null for the evening.</param>
    public void Show(Action<SKCanvas, SKRect>? paint)
    {
        _paint = paint;
        Repaint();
    }

    /// <summary>The colours of one team, or of two opponents, and a spotlight on the floor below their players.</summary>
    public void ShowTeams(SKColor own, SKColor? other, params PlayerStand[] stands) => Show((canvas, box) =>
    {
        if (other != null)
        {
            canvas.Versus(box, own, other.Value);
        }
        else
        {
            canvas.Evening(box, StillGround.Calm);
            canvas.Glow(box.MidX, box.MidY, 640, own.Alpha(0.42f));
        }
        foreach (var stand in stands) stand.PaintFloor(canvas, box);
    });

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_paint != null) _paint(canvas, box);
        else canvas.Evening(box, StillGround.Calm);
    }
}
