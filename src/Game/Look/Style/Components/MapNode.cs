/*
 * A round map button that keeps the level's kind, stars and pulse, and hands them to the canvas to
 * draw. Its setters repaint, and a change of kind also changes the size, since the radius depends
 * on it.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A level on a map.</summary>
public sealed class MapNode : Button
{
    private MapNodeKind _kind;
    private int _stars;
    private float _pulse = 0.6f;

    public MapNode(MapNodeKind kind, Text text, Accent accent, int stars = 0) : base(text)
    {
        (_kind, Text, Accent, _stars) = (kind, text, accent, stars);
        Width = Height = MapPainter.RadiusOf(kind) * 2;
    }

    public Text Text { get; }
    public Accent Accent { get; }
    public MapNodeKind Kind { get => _kind; set { _kind = value; Width = Height = MapPainter.RadiusOf(value) * 2; Repaint(); } }
    public int Stars { get => _stars; set { _stars = value; Repaint(); } }
    /// <summary>0 to 1, the beat of the current level.</summary>
    public float Pulse { get => _pulse; set { _pulse = value; Repaint(); } }

    protected override float Overflow => 90;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Save();
        canvas.Translate(box.MidX, box.MidY);
        // The origin is now the node's centre, so it scales in place: 1.06 when hovered, 0.96 when
        // pressed as well. The focus ring comes after Restore and keeps its size.
        canvas.Scale(1 + 0.06f * Hover - 0.1f * Press);
        canvas.MapNode(default, _kind, Text, Accent.Base, _stars, _pulse);
        canvas.Restore();
        if (IsFocused) canvas.FocusRing(box, box.Width / 2);
    }
}
