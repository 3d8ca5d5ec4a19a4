using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Engine.View;

/// <summary>Words that stand in the world, readable from negative z of their object. <see cref="MeshRenderer.Layer"/> orders them.</summary>
public sealed class Text3D : MeshRenderer
{
    private const int Pixels = 96;
    private const float Room = 1.5f;

    private readonly TextStyle _style;
    private float _width;

    /// <param name="style">Its size does not matter; <see cref="Height"/> does.</param>
    [SetsRequiredMembers]
    public Text3D(TextStyle? style = null)
    {
        _style = (style ?? new(FontWeight.Bold, 1)).At(Pixels);
        Mesh = Shapes.Card;
        Material = new("View/text") { Blend = Blend.Transparent, TwoSided = true };
        Color = SKColors.White;
    }

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Paint();
        }
    } = "";

    /// <summary>Of a capital letter with its surroundings, in units.</summary>
    public float Height { get; set; } = 1;
    public SKColor Color { get; set { field = value; Values.Set("_Color", Gradient.Parts(value)); } }

    private void Paint()
    {
        int width = (int)MathF.Ceiling(TextPainter.Measure(Text, _style) + Pixels * 0.4f), height = (int)(Pixels * Room);
        _width = width / (float)height;
        Values.Set("picture", Picture.Paint(width, height, canvas => canvas.Text(Text, new SKRect(0, 0, width, height), _style, SKColors.White, TextAlign.Center)));
    }

    protected override void BeforeDrawing(Camera camera)
    {
        Instances = Text.Length > 0 ? 1 : 0;
        Values.Set("size", new Vector2(_width, 1) * Height * Room);
    }
}
