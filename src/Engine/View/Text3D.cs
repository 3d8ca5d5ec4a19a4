using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Engine.View;

/// <summary>Text in the world, readable from negative z of its object. Its drawing order is set by <see cref="MeshRenderer.Layer"/>.</summary>
public sealed class Text3D : MeshRenderer
{
    private const int Pixels = 96;
    private const float Room = 1.5f;

    private readonly TextStyle _style;
    private float _width;

    /// <param name="style">Its size is ignored in favour of <see cref="Height"/>.</param>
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

    /// <summary>The height of a capital letter including the space around it, in units.</summary>
    public float Height { get; set; } = 1;
    public SKColor Color { get; set { field = value; Values.Set("_Color", Gradient.ToVector(value)); } }

    private void Paint()
    {
        int width = (int)MathF.Ceiling(TextPainter.Measure(Text, _style) + Pixels * 0.4f), height = (int)(Pixels * Room);
        _width = width / (float)height;
        Values.Set("picture", Texture.Paint(width, height,
            canvas => canvas.Text(Text, new SKRect(0, 0, width, height), _style, SKColors.White, TextAlign.Center)));
    }

    protected override void BeforeDrawing(Camera camera)
    {
        Instances = Text.Length > 0 ? 1 : 0;
        Values.Set("size", new Vector2(_width, 1) * Height * Room);
    }
}
