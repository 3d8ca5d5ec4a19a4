/*
 * Turns a string and a style into a Skia blob of positioned glyphs and a table of caret positions,
 * using HarfBuzz for the shaping. Callers go through Of, which looks in a shared cache and, on a
 * miss, runs Shape under one lock. The caret table has one entry more than the text has UTF-16
 * units, and its last entry is the width.
 */
using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Vantrel.Engine.Interface;

/// <summary>A piece of text whose letters have been positioned, ready to be painted.</summary>
internal sealed class ShapedText
{
    private const int MaxKept = 8192;
    private static readonly ConcurrentDictionary<(string, TextStyle), ShapedText> s_kept = new();
    private static readonly Feature s_evenDigits = new(new Tag('t', 'n', 'u', 'm'), 1);
    private static readonly Feature[] s_plain = [], s_even = [s_evenDigits];

    /// <summary>Shaped text is cached, so threads can share one shaper.</summary>
    private static readonly Lock s_shaper = new();

    private readonly float[] _carets;

    private ShapedText(SKTextBlob? letters, float[] carets) => (Letters, _carets) = (letters, carets);

    public SKTextBlob? Letters { get; }
    public float Width => _carets[^1];

    /// <summary>The caret position before the character at an index.</summary>
    public float CaretAt(int index) => _carets[Math.Clamp(index, 0, _carets.Length - 1)];

    public static ShapedText Of(string text, TextStyle style)
    {
        var key = (text, style);
        if (s_kept.TryGetValue(key, out var known)) return known;
        // The key compares by value, as TextStyle is a record. Dropped blobs are not disposed
        // here, since a TextBlock may still hold them.
        if (s_kept.Count > MaxKept) s_kept.Clear();
        lock (s_shaper) return s_kept[key] = Shape(text, style, FontFamily.Inter.Face(style.Weight));
    }

    /// <summary>Letters whose capital form is two letters still count as one for the caret.</summary>
    private static void AddCapitals(Buffer buffer, string text)
    {
        buffer.ContentType = ContentType.Unicode;
        int at = 0;
        foreach (var letter in text.EnumerateRunes())
        {
            // Each capital carries the UTF-16 index of its source letter as its cluster, which
            // Shape uses to find the caret entry.
            foreach (var capital in Capitals.Of(letter.ToString()).EnumerateRunes()) buffer.Add((uint)capital.Value, (uint)at);
            at += letter.Utf16SequenceLength;
        }
    }

    private static ShapedText Shape(string text, TextStyle style, FontFace face)
    {
        float[] carets = new float[text.Length + 1];
        // Empty text has no blob, so painting must check for null; its single caret entry of 0
        // gives a width of 0.
        if (text.Length == 0) return new(null, carets);

        using var buffer = new Buffer();
        if (style.Caps) AddCapitals(buffer, text);
        else buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        face.Rules.Shape(buffer, style.Even ? s_even : s_plain);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        ushort[] glyphs = new ushort[infos.Length];
        var at = new SKPoint[infos.Length];
        float unit = style.Size / FontFace.Em, x = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            int letter = Math.Min((int)infos[i].Cluster, text.Length - 1);
            carets[letter] = x;
            glyphs[i] = (ushort)infos[i].Codepoint;
            // HarfBuzz offsets point up while Skia's y axis points down, hence the minus.
            at[i] = new(x + places[i].XOffset * unit * style.Width, -places[i].YOffset * unit);
            x += places[i].XAdvance * unit * style.Width + style.Tracking * style.Size;
        }
        // No letter spacing after the last letter; letters that share a glyph share its caret position.
        carets[^1] = Math.Max(0, x - style.Tracking * style.Size);
        // Entries that got no glyph are still 0 and take the previous value: 0, 10, 0, 18 becomes
        // 0, 10, 10, 18.
        for (int i = 1; i < text.Length; i++) carets[i] = Math.Max(carets[i], carets[i - 1]);

        using var font = new SKFont(face.Letters, style.Size, style.Width, -style.Slant)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
        };
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(glyphs, font, at);
        return new(builder.Build(), carets);
    }
}
