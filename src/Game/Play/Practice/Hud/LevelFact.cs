using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One figure in the bar above a running level.</summary>
public sealed class LevelFact : Canvas
{
    private const float Tall = 72, Lean = 0.18f;
    private static readonly TextStyle s_figure = Lettering.Score.At(38);
    private readonly Icon _icon;
    private readonly SKColor _color;

    public LevelFact(Icon icon, SKColor color, string name) : base(name)
    {
        (_icon, _color) = (icon, color);
        Height = Tall;
        Active = false;
    }

    public string Text { get; set { if (field != value) { field = value; Relayout(); Repaint(); } } } = "";
    /// <summary>Highlights it, for example during the last seconds.</summary>
    public bool IsUrgent { get; set { if (field != value) { field = value; Repaint(); } } }

    protected override float Overflow => 30;
    protected override System.Numerics.Vector2 Measure(float width) => new(TextPainter.Measure(Text, s_figure) + 126, Tall);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Glass(box, Lean, 12);
        if (IsUrgent)
        {
            using var slab = Shapes.Slab(box, Lean, 12);
            canvas.Fill(slab, Palette.Danger.Alpha(0.75f));
        }
        canvas.Icon(_icon, box.Left + 48, box.MidY, 38, _color);
        canvas.Text(Text, box.CutLeft(78).CutRight(24), s_figure, Palette.Text, TextAlign.Center);
    }
}
