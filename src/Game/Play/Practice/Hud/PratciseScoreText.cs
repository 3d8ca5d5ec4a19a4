using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Points that rise from where they were scored, and fade.</summary>
internal sealed class PratciseScoreText : Component
{
    private const float Life = 2, Pace = 2, Rise = 4, PerSize = 1 / 48f;
    private const int Above = 5;

    private readonly Text3D _text = new(Lettering.Score) { Layer = Above };
    private SKColor _color;
    private float _timer = Life;

    /// <param name="size">Font size in points; 48 is one unit high.</param>
    public static GameObject Create(Vector3 pos, string score, SKColor color, int size)
    {
        var points = new PratciseScoreText { _color = color };
        (points._text.Text, points._text.Color, points._text.Height) = (score, color, size * PerSize);
        var way = pos - (Camera.Main?.Object.WorldPosition ?? Vector3.Zero);
        return new("points") { Position = pos, Rotation = Geometry.LookAlong(way), Components = [points._text, points] };
    }

    public static string Signed(int score) => score >= 0 ? $"+{score}" : $"{score}";

    protected override void OnFrame()
    {
        _timer -= Pace * Time.Delta;
        Object.Position += new Vector3(0, Rise * Time.Delta, 0);
        _text.Color = _color.Alpha(Math.Clamp(_timer, 0, 1));
        if (_timer <= 0) Object.Destroy();
    }
}
