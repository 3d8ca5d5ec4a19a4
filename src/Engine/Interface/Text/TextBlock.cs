using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// Text laid out in a given space. If it is too long it is first condensed, then made
/// smaller, then broken into two lines if there is enough height, and only then cut off.
/// </summary>
public sealed class TextBlock
{
    private const float Condensed = 0.87f, SmallestShare = 0.7f, SmallestSize = 18, CapHeight = 0.727f, TwoLines = 0.82f;

    private readonly record struct Run(ShapedText Text, TextStyle Style, SKColor? Color, float X);
    /// <param name="Size">Of its largest letters.</param>
    private readonly record struct Line(int From, int To, Run[] Runs, float Width, float Size);

    private readonly RichText _text;
    private readonly TextStyle _style;
    private readonly float _full;
    private Line[] _lines = [];
    private float _scaleX = 1, _scaleY = 1;
    private bool _tearsWords;

    /// <param name="full">The requested size, if the text has been made smaller.</param>
    private TextBlock(RichText text, TextStyle style, float? full = null) =>
        (_text, _style, _full) = (text, style, full ?? style.Size);

    public float Width => _lines.Length == 0 ? 0 : _lines.Max(l => l.Width) * _scaleX;
    public float Height => _lines.Sum(HeightOf);
    public int LineCount => _lines.Length;

    private float HeightOf(Line line) => line.Size * _style.Leading * _scaleY;

    /// <summary>Text at its natural size, with only its own line breaks.</summary>
    public static TextBlock Free(RichText text, TextStyle style) => Wrapped(text, style, float.PositiveInfinity);

    /// <summary>Text wrapped to a width, in as many lines as it needs.</summary>
    public static TextBlock Wrapped(RichText text, TextStyle style, float width) => Wrapped(text, style, width, style.Size);

    private static TextBlock Wrapped(RichText text, TextStyle style, float width, float full)
    {
        var block = new TextBlock(text, style, full);
        block._lines = block.Break(width);
        return block;
    }

    /// <summary>A paragraph that is made smaller if there isn't enough height, or if a word is too wide.</summary>
    /// <param name="even">Makes all lines about the same length, so that no single word is left on the last one.</param>
    public static TextBlock WrappedInto(RichText text, TextStyle style, float width, float height, bool even = false)
    {
        var block = Wrapped(text, style, width);
        float smallest = Smallest(style.Size);
        for (float share = 0.94f; (block._tearsWords || block.Height > height + 0.5f) && share > smallest; share -= 0.06f)
        {
            block = Wrapped(text, style.At(style.Size * share), width, style.Size);
        }
        if (block._tearsWords && Wrapped(text, block._style, width / Condensed, style.Size) is { _tearsWords: false } narrow)
        {
            narrow.Squeeze(width);
            block = narrow;
        }
        int fits = 0;
        for (float left = height + 0.5f; fits < block._lines.Length && (left -= block.HeightOf(block._lines[fits])) >= 0;) fits++;
        // A first line that is slightly too tall is still shown whole.
        fits = Math.Max(1, fits);
        if (block._lines.Length > fits) block.CutAfter(fits, width);
        else if (even && block._lines.Length > 1 && !block._tearsWords) block.Even();
        return block;
    }

    /// <summary>A label on one line, or two if necessary.</summary>
    public static TextBlock Fitted(RichText text, TextStyle style, float width, float height)
    {
        var block = Free(text, style);
        float room = Math.Max(1, width) + 0.5f, smallest = Condensed * Smallest(style.Size);
        if (block.Width > 0 && block._lines.Length == 1 && block.Width * smallest > room)
        {
            if (InTwoLines(text, style, room, height) is { } two) return two;
            block._lines = [block.CutLine(block._lines[0], room / smallest)];
        }
        block.Squeeze(room);
        return block;
    }

    private static TextBlock? InTwoLines(RichText text, TextStyle style, float room, float height)
    {
        var small = style.At(style.Size * TwoLines) with { Leading = 1.12f };
        if (height < small.Size * small.Leading * 2) return null;
        var block = new TextBlock(text, small, style.Size);
        string letters = text.Letters;
        float best = float.PositiveInfinity;
        for (int i = letters.IndexOf(' '); i >= 0; i = letters.IndexOf(' ', i + 1))
        {
            Line[] halves = [block.Compose(0, i), block.Compose(i + 1, letters.Length)];
            float width = Math.Max(halves[0].Width, halves[1].Width);
            if (width < best) (best, block._lines) = (width, halves);
        }
        if (best * Condensed * Smallest(small.Size) > room) return null;
        block.Squeeze(room);
        return block;
    }

    /// <summary>The smallest fraction of a size at which text is still easy to read.</summary>
    private static float Smallest(float size) => Math.Clamp(SmallestSize / size, SmallestShare, 1);

    /// <summary>Finds the narrowest width that needs no more lines.</summary>
    private void Even()
    {
        const int steps = 6;
        float low = 0, high = _lines.Max(l => l.Width);
        for (int i = 0; i < steps; i++)
        {
            float middle = (low + high) / 2;
            var lines = Break(middle);
            if (lines.Length > _lines.Length || _tearsWords) low = middle;
            else (_lines, high) = (lines, middle);
            _tearsWords = false;
        }
    }

    private void Squeeze(float room)
    {
        float width = _lines.Length == 0 ? 0 : _lines.Max(l => l.Width);
        _scaleX = width > room ? room / width : 1;
        _scaleY = _scaleX / Math.Max(_scaleX, Condensed);
    }

    // ---- Lines -----------------------------------------------------------------------------------------------------

    private Line[] Break(float width)
    {
        string letters = _text.Letters;
        var lines = new List<Line>();
        int from = 0;
        while (from <= letters.Length)
        {
            int end = letters.IndexOf('\n', from);
            if (end < 0) end = letters.Length;
            BreakParagraph(from, end, width, lines);
            from = end + 1;
        }
        return [.. lines];
    }

    private void BreakParagraph(int from, int end, float width, List<Line> lines)
    {
        var line = Compose(from, end);
        while (line.Width > width && end - from > 1)
        {
            int fits = LongestFit(from, end, width), cut = fits;
            while (cut > from && !IsBreak(cut)) cut--;
            if (cut == from) (cut, _tearsWords) = (fits, true);
            int shown = cut;
            while (shown > from && _text.Letters[shown - 1] == ' ') shown--;
            lines.Add(Compose(from, shown));
            from = cut;
            while (from < end && _text.Letters[from] == ' ') from++;
            line = Compose(from, end);
        }
        lines.Add(line);
    }

    private bool IsBreak(int at) => at >= _text.Letters.Length || _text.Letters[at] == ' ' || _text.Letters[at - 1] is ' ' or '-' or '/' or '\u2013';

    /// <summary>The end of the longest piece, at least one letter, that fits the width.</summary>
    private int LongestFit(int from, int end, float width)
    {
        int low = from + 1, high = end;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (Compose(from, middle).Width <= width) low = middle;
            else high = middle - 1;
        }
        return low > from + 1 && char.IsLowSurrogate(_text.Letters[Math.Min(low, end - 1)]) ? low - 1 : low;
    }

    private Line Compose(int from, int to)
    {
        var runs = new List<Run>(1);
        float x = 0, size = 0;
        foreach (var part in _text.Parts)
        {
            int start = Math.Max(from, part.From), end = Math.Min(to, part.To);
            if (start >= end) continue;
            var style = part.Bold ? _style with { Weight = FontWeight.Bold } : _style;
            if (part.Size > 0) style = style.At(part.Size * _style.Size / _full);
            var shaped = ShapedText.Of(_text.Letters[start..end], style);
            runs.Add(new(shaped, style, part.Color, x));
            x += shaped.Width;
            size = Math.Max(size, style.Size);
        }
        return new(from, to, [.. runs], x, size > 0 ? size : _style.Size);
    }

    private void CutAfter(int lines, float width)
    {
        _lines = _lines[..lines];
        var last = _lines[^1];
        _lines[^1] = CutLine(last with { Width = float.PositiveInfinity }, width);
    }

    /// <summary>Cuts off a line with three dots where the space ends.</summary>
    private Line CutLine(Line line, float width)
    {
        var dots = ShapedText.Of("…", _style);
        int end = line.To;
        Line kept;
        do kept = Compose(line.From, end--);
        while (end > line.From && (kept.Width + dots.Width > width || _text.Letters[end] == ' '));
        return kept with { Runs = [.. kept.Runs, new(dots, _style, null, kept.Width)], Width = kept.Width + dots.Width };
    }

    // ---- Positions -------------------------------------------------------------------------------------------------

    private float LeftOf(Line line, SKRect box, TextAlign align) => align switch
    {
        TextAlign.Left => box.Left,
        TextAlign.Center => box.MidX - line.Width * _scaleX / 2,
        _ => box.Right - line.Width * _scaleX,
    };

    // ---- Painting --------------------------------------------------------------------------------------------------

    /// <param name="down">0 is the top of the box, 1 the bottom.</param>
    public void Paint(SKCanvas canvas, SKRect box, SKPaint paint, TextAlign align = TextAlign.Left, float down = 0.5f)
    {
        float y = box.Top + (box.Height - Height) * down;
        var seen = canvas.LocalClipBounds;
        foreach (var line in _lines)
        {
            float height = HeightOf(line);
            // Letters may reach a little beyond their line. Of a long text that is scrolled, only what is in view is painted.
            if (y - height > seen.Bottom || y + height * 2 < seen.Top)
            {
                y += height;
                continue;
            }
            canvas.Save();
            canvas.Translate(LeftOf(line, box, align), y + height / 2 + line.Size * _scaleY * CapHeight / 2);
            canvas.Scale(_scaleX, _scaleY);
            foreach (var run in line.Runs) Paint(canvas, run, paint);
            canvas.Restore();
            y += height;
        }
    }

    private static void Paint(SKCanvas canvas, Run run, SKPaint paint)
    {
        if (run.Text.Letters == null) return;
        var (color, shader) = (paint.Color, paint.Shader);
        if (run.Color is { } own)
        {
            paint.Color = own.WithAlpha((byte)(own.Alpha * color.Alpha / 255));
            paint.Shader = null;
        }
        if (run.Style.Heft > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = run.Style.Size * run.Style.Heft;
            paint.StrokeJoin = SKStrokeJoin.Miter;
        }
        canvas.DrawText(run.Text.Letters, run.X, 0, paint);
        paint.Style = SKPaintStyle.Fill;
        (paint.Color, paint.Shader) = (color, shader);
    }
}
