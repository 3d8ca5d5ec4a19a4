/*
 * Shows text that may carry tags, and caches each stage of the work: the string read from the
 * source, its parsed form, the measured size and the block laid out for painting. Measure serves
 * the layout and BlockFor serves Paint, each with its own cache. A setter must drop the caches
 * that depend on it, or old text stays on screen.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// Text, with the tags of <see cref="RichText"/>. A single line that is too long is first condensed, then made smaller and only then cut
/// off; wrapped text takes as many lines as it needs.
/// </summary>
public class Label : Graphic, IReadable
{
    /// <summary>
    /// Kept beside the string read from it, so that ReadAgain can read it anew.
    /// </summary>
    private Text _source;
    private string _text;
    private TextStyle _style = TextStyle.Plain;
    private TextAlign _align;
    private float _down = 0.5f;
    private bool _wraps;
    private RichText? _rich;
    private TextBlock? _block;
    private Vector2 _blockFor;
    private (float Width, Vector2 Size)? _measured;

    public Label(Text text = default, string name = "") : base(name) => (_source, _text) = (text, text);

    public Text Text { get => _source; set { _source = value; ReadAgain(); } }
    public TextStyle Style { get => _style; set { if (_style != value) { _style = value; Reset(); } } }
    /// <summary>
    /// Alignment doesn't affect the measured size, so only the block goes: wrapping depends on
    /// whether the text is centred.
    /// </summary>
    public TextAlign Align { get => _align; set { (_align, _block) = (value, null); Repaint(); } }
    /// <summary>Vertical position of the text, from the top, 0, to the bottom, 1.</summary>
    public float Down { get => _down; set { _down = value; Repaint(); } }
    public bool Wraps { get => _wraps; set { _wraps = value; Reset(); } }

    string IReadable.Text => _text;

    protected internal override void ReadAgain()
    {
        string text = _source;
        // If the source still gives the same string, parsing and layout are kept.
        if (_text == text) return;
        (_text, _rich) = (text, null);
        Reset();
    }

    private RichText Rich => _rich ??= RichText.Parse(_text);

    private void Reset()
    {
        (_block, _measured) = (null, null);
        Relayout();
        Repaint();
    }

    protected override Vector2 Measure(float width)
    {
        // Remembers the size for one width only, the last one asked for.
        if (_measured is { } known && known.Width == width) return known.Size;
        // An unlimited width leaves nothing to wrap at, so the text is then measured as a single
        // block.
        var block = _wraps && float.IsFinite(width) ? TextBlock.Wrapped(Rich, _style, width) : TextBlock.Free(Rich, _style);
        // Rounded up so that the box isn't narrower than its text: 40.2 becomes 41.
        var size = new Vector2(MathF.Ceiling(block.Width), MathF.Ceiling(block.Height));
        _measured = (width, size);
        return size;
    }

    protected internal override float Overflow => _style.Size * 0.3f;

    protected internal override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_text.Length == 0 || box.Width <= 0) return;
        using var paint = new SKPaint { Color = Color, IsAntialias = true };
        BlockFor(box).Paint(canvas, box, paint, _align, _down);
    }

    private TextBlock BlockFor(SKRect box)
    {
        var room = new Vector2(box.Width, box.Height);
        // Only the size of the box matters here, so a label that just moves keeps its block.
        if (_block != null && _blockFor == room) return _block;
        _blockFor = room;
        return _block = _wraps
            ? TextBlock.WrappedInto(Rich, _style, box.Width, box.Height, even: _align == TextAlign.Center)
            : TextBlock.Fitted(Rich, _style, box.Width, box.Height);
    }
}
