using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Points that rise from where they were scored, and fade.</summary>
internal sealed class PratciseScoreText : Component
{
    private const float Life = 2, Pace = 2, Rise = 4, PerSize = 1 / 48f;
    /// <summary>The width of a score as a multiple of its height.</summary>
    private const float Wide = 3;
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
        var others = new List<PratciseScoreText>();
        Find.All(others);
        while (others.Exists(other => Hides(other.Object.Position - pos, Vector3.Normalize(way), points._text.Height))) pos.Y += points._text.Height;
        return new("points") { Position = pos, Rotation = Geometry.LookAlong(way), Components = [points._text, points] };
    }

    /// <summary>Whether two scores this far apart overlap on the screen.</summary>
    private static bool Hides(Vector3 apart, Vector3 view, float height)
    {
        apart -= Vector3.Dot(apart, view) * view;
        return MathF.Abs(apart.Y) < height && (apart with { Y = 0 }).Length() < Wide * height;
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
