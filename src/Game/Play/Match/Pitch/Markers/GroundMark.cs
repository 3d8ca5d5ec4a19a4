using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Markers painted on the grass: rings, arrows, circles. They are slightly above the grass and never in a player's shadow. Replays only show
/// shadows.
/// </summary>
public static class GroundMark
{
    private const int Pixels = 256;
    private const float Above = 0.04f, Edged = 1.2f;
    // The distance between the darts of a path, as a multiple of its width.
    private const float DartStep = 2;

    private static readonly Lazy<Texture> s_ring = new(() => Paint(canvas =>
    {
        using var paint = Brush(SKPaintStyle.Stroke);
        paint.StrokeWidth = 20;
        canvas.DrawCircle(Pixels / 2f, Pixels / 2f, 104, paint);
    }));

    // Filled, so that it also stands out from the corner of the eye.
    private static readonly Lazy<Texture> s_lit = new(() => Paint(canvas =>
    {
        using var fill = Brush(SKPaintStyle.Fill);
        fill.Color = fill.Color.WithAlpha(150);
        canvas.DrawCircle(Pixels / 2f, Pixels / 2f, 104, fill);
        using var paint = Brush(SKPaintStyle.Stroke);
        paint.StrokeWidth = 40;
        canvas.DrawCircle(Pixels / 2f, Pixels / 2f, 104, paint);
    }));

    private static readonly Lazy<Texture> s_broken = new(() => Paint(canvas =>
    {
        using var paint = Brush(SKPaintStyle.Stroke);
        paint.StrokeWidth = 24;
        for (int i = 0; i < 4; i++) canvas.DrawArc(SKRect.Create(26, 26, 204, 204), i * 90 + 15, 60, false, paint);
    }));

    private static readonly Lazy<Texture> s_arrow = new(() => Paint(canvas =>
    {
        using var paint = Brush(SKPaintStyle.Fill);
        using var builder = new SKPathBuilder();
        builder.MoveTo(128, 40);
        builder.LineTo(232, 196);
        builder.LineTo(128, 150);
        builder.LineTo(24, 196);
        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    }));

    // Drawn short, since it is stretched to three times its width.
    private static readonly Lazy<Texture> s_pointer = new(() => PaintPointer(SKPaintStyle.Fill)), s_pointerEdge = new(() => PaintPointer(SKPaintStyle.Stroke));

    private static Texture PaintPointer(SKPaintStyle style) => Paint(canvas =>
    {
        using var paint = Brush(style);
        paint.StrokeWidth = 16;
        using var builder = new SKPathBuilder();
        builder.MoveTo(128, 8);
        foreach (var (x, y) in ((float, float)[])[(236, 84), (166, 76), (152, 248), (104, 248), (90, 76), (20, 84)]) builder.LineTo(x, y);
        builder.Close();
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    });

    // Darkest in the centre, without a visible edge.
    private static readonly Lazy<Texture> s_shadow = new(() => Paint(canvas =>
    {
        using var fade = SKShader.CreateRadialGradient(new(Pixels / 2f, Pixels / 2f), Pixels / 2f,
            [SKColors.White.WithAlpha(170), SKColors.White.WithAlpha(120), SKColors.Transparent], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = Brush(SKPaintStyle.Fill);
        paint.Shader = fade;
        canvas.DrawPaint(paint);
    }));

    // A small dart. The picture is repeated along the path.
    private static readonly Lazy<Texture> s_trail = new(() => Paint(canvas =>
    {
        using var paint = Brush(SKPaintStyle.Stroke);
        paint.StrokeWidth = 40;
        canvas.Scale(1, 1 / DartStep);
        using var builder = new SKPathBuilder();
        builder.MoveTo(44, 320);
        builder.LineTo(128, 230);
        builder.LineTo(212, 320);
        using var dart = builder.Detach();
        canvas.DrawPath(dart, paint);
    }, repeats: true));

    /// <param name="inDuels">Whether it is also visible while the user's player is in a duel. There, the lit ring around him matters most.</param>
    public static GameObject Ring(string name, SKColor color, float size, bool inDuels = true) => Create(name, s_ring.Value, color, new(size), inDuels: inDuels);
    /// <summary>A ring that lies on top of the other markers.</summary>
    /// <param name="onTop">Whether it is visible through everything in front of it.</param>
    public static GameObject LitRing(string name, SKColor color, float size, bool onTop = false) => Create(name, s_lit.Value, color, new(size), onTop: onTop, layer: 1);
    /// <summary>A lit ring on a dark edge, which stands out on any grass.</summary>
    public static GameObject EdgedLitRing(string name, SKColor color, float size) => new(name)
    {
        Children = [Create("edge", s_ring.Value, Palette.Night, new(size * Edged), layer: 1), Create("light", s_lit.Value, color, new(size), layer: 2)],
    };
    /// <inheritdoc cref="Ring"/>
    public static GameObject BrokenRing(string name, SKColor color, float size, bool inDuels = true) => Create(name, s_broken.Value, color, new(size), inDuels: inDuels);
    public static GameObject Shadow(string name, float size) => Create(name, s_shadow.Value, SKColors.Black, new(size), inReplays: true);
    /// <summary>An arrow that points ahead.</summary>
    public static GameObject Arrow(string name, SKColor color, float size) => Create(name, s_arrow.Value, color, new(size));

    /// <summary>A long arrow that points ahead.</summary>
    /// <param name="onTop">Whether it is visible through everything in front of it, and on top of other markers.</param>
    public static GameObject Pointer(string name, SKColor color, float length, bool onTop) =>
        Create(name, s_pointer.Value, color, new(length / 3, length), onTop: onTop, layer: onTop ? 1 : 0);

    /// <summary>What sets a pointer off from a player of the same colour behind it.</summary>
    public static GameObject PointerEdge(string name, SKColor color, float length) =>
        Create(name, s_pointerEdge.Value, color, new(length / 3, length), onTop: true);

    /// <summary>A path across the grass, along z.</summary>
    public static GameObject Trail(string name, SKColor color) => Create(name, s_trail.Value, color, Vector2.One);

    /// <summary>A longer path has more darts, not longer ones.</summary>
    public static void Stretch(GameObject trail, float width, float length)
    {
        trail.Scale = new(width, 1, length);
        trail.Need<MeshRenderer>().Values.Set("repeats", MathF.Max(1, MathF.Round(length / width / DartStep)));
    }

    /// <summary>Changes the colour of a marker.</summary>
    public static void Tint(GameObject mark, SKColor color) => mark.Need<MeshRenderer>().Values.Set("colour", Gradient.ToVector(color));

    private static GameObject Create(string name, Texture picture, SKColor color, Vector2 size, bool inReplays = false, bool onTop = false, int layer = 0, bool inDuels = true)
    {
        var material = new Material("View/mark") { Vertex = onTop ? "View/markOnTop" : "View/mark", Blend = Blend.Transparent, TwoSided = true };
        material.Values.Set("picture", picture);
        material.Values.Set("colour", Gradient.ToVector(color));
        material.Values.Set("repeats", 1f);
        return new(name)
        {
            Position = new(0, Above, 0),
            Scale = new(size.X, 1, size.Y),
            Components = [new Mark { Mesh = Engine.View.Shapes.Plane, Material = material, InReplays = inReplays, InDuels = inDuels, Layer = layer }],
        };
    }

    private sealed class Mark : MeshRenderer
    {
        public required bool InReplays { get; init; }
        public required bool InDuels { get; init; }

        protected override void BeforeDrawing(Camera camera) =>
            Instances = (InReplays || !GameBase.Current.IsReplaying) && (InDuels || !GameBase.Current.IsDuel) ? 1 : 0;
    }

    private static Texture Paint(Action<SKCanvas> paint, bool repeats = false) => Texture.Paint(Pixels, Pixels, paint, repeats);
    private static SKPaint Brush(SKPaintStyle style) => new()
    {
        Color = SKColors.White,
        IsAntialias = true,
        Style = style,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
}
