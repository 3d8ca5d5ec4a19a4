/*
 * Paints one figure with its icon on a slanted panel that is as wide as its words need. Measure
 * and Paint share the same two text styles, so the width fits what is drawn. It starts inactive,
 * and its owner shows it when the level uses that figure.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One figure in the bar above a running level, with a word for what it counts.</summary>
public sealed class LevelFact : Canvas
{
    private const float Tall = 72, Lean = 0.18f, Under = 23;
    private static readonly TextStyle s_figure = Lettering.Score.At(36), s_caption = Lettering.Label.At(16);
    private readonly Icon _icon;
    private readonly SKColor _color;

    public LevelFact(Icon icon, SKColor color, string name) : base(name)
    {
        (_icon, _color) = (icon, color);
        Height = Tall;
        Active = false;
    }

    /// <summary>
    /// A new text may need another width, so it asks for layout as well as paint. An equal value is
    /// ignored.
    /// </summary>
    public string Text { get; set { if (field != value) { field = value; Relayout(); Repaint(); } } } = "";
    /// <summary>Highlights it, for example during the last seconds.</summary>
    public bool IsUrgent { get; set { if (field != value) { field = value; Repaint(); } } }

    /// <summary>What it counts, if the icon alone doesn't say.</summary>
    public Text Caption { get; init; }

    protected override float Overflow => 30;
    /// <summary>
    /// Paint cuts 76 units for the icon and 22 at the right, 98 of the 114, which leaves 16 spare.
    /// </summary>
    protected override System.Numerics.Vector2 Measure(float width) =>
        new(MathF.Max(TextPainter.Measure(Text, s_figure), TextPainter.Measure(Caption, s_caption)) + 114, Tall);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Glass(box, Lean, 12);
        if (IsUrgent)
        {
            using var slab = Shapes.Slab(box, Lean, 12);
            canvas.Fill(slab, Palette.Danger.Alpha(0.75f));
        }
        canvas.Icon(_icon, box.Left + 48, box.MidY, 38, _color);
        var words = box.CutLeft(76).CutRight(22);
        if (Caption.Length == 0)
        {
            canvas.Text(Text, words, s_figure, Palette.Text, TextAlign.Center);
            return;
        }
        canvas.Text(Text, words.CutBottom(Under - 4), s_figure, Palette.Text, TextAlign.Center);
        canvas.Text(Caption, words.CutBottom(7).TakeBottom(Under), s_caption, Palette.TextSoft, TextAlign.Center);
    }
}
