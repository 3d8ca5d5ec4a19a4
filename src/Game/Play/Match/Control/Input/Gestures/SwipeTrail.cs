using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The line that a finger draws across the pitch. It appears quickly, and fades once the finger has been lifted. If a shot depends on how fast it is drawn, its
/// tip has the colour of the power bar there: the user looks at the line, and not at the bar.
/// </summary>
public sealed class SwipeTrail : Graphic
{
    private const float Appearing = 10, Fading = 3, SetPieceWidth = 11, PlayWidth = 16, TipSize = 16, TipEdge = 4;
    private static readonly SKColor s_lemonYellow = new(255, 244, 79);

    private Vector2 _from, _to;
    private float _shown, _width;
    private SKColor? _tip;

    public SwipeTrail() : base("trail")
    {
        Frame = Frame.Fill();
        Color = s_lemonYellow;
        Enabled = false;
    }

    /// <summary>Whether a finger is drawing it.</summary>
    public bool IsTrailing { get; private set; }

    /// <param name="at">In screen pixels.</param>
    public void Begin(Vector2 at, bool isSetPiece)
    {
        _from = _to = Canvas!.FromScreen(at, this);
        _width = isSetPiece ? SetPieceWidth : PlayWidth;
        (_shown, _tip) = (0, null);
        Enabled = IsTrailing = true;
    }

    public void Follow(Vector2 at)
    {
        _to = Canvas!.FromScreen(at, this);
        Repaint();
    }

    public void End() => IsTrailing = false;

    /// <param name="power">How far the power bar is filled.</param>
    /// <param name="good">The powers that succeed.</param>
    public void ShowPower(float power, (float From, float To) good)
    {
        _tip = good.To == 0 ? null : power < good.From ? Palette.Ink : power > good.To ? Palette.Danger : Palette.Success;
        Repaint();
    }

    /// <summary>Called every frame.</summary>
    public void Fade()
    {
        if (!Enabled) return;
        float shown = Math.Clamp(_shown + Time.UnscaledDelta * (IsTrailing ? Appearing : -Fading), 0, 1);
        if (shown == _shown) return;
        _shown = shown;
        Repaint();
        if (shown == 0) Enabled = false;
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (!Enabled || _from == _to) return;
        var from = new SKPoint(box.MidX + _from.X, box.MidY - _from.Y);
        var to = new SKPoint(box.MidX + _to.X, box.MidY - _to.Y);
        var way = Vector2.Normalize(_to - _from);
        var side = new SKPoint(-way.Y * _width / 2, -way.X * _width / 2);
        using var builder = new SKPathBuilder();
        builder.MoveTo(from);
        builder.LineTo(to + side);
        builder.ArcTo(new SKPoint(_width / 2, _width / 2), 0, SKPathArcSize.Small, SKPathDirection.Clockwise, to - side);
        builder.Close();
        using var line = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateLinearGradient(from, to, [Color.Alpha(_shown * 0.25f), Color.Alpha(_shown)], SKShaderTileMode.Clamp);
        canvas.DrawPath(line, paint);
        if (_tip is not { } tip) return;
        // A quick swipe is over before the line has appeared.
        float seen = IsTrailing ? 1 : _shown;
        canvas.Disc(to.X, to.Y, TipSize, SKColors.White.Alpha(seen));
        canvas.Disc(to.X, to.Y, TipSize - TipEdge, tip.Alpha(seen));
    }
}
