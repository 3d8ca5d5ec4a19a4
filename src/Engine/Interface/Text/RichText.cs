/*
 * Turns marked-up text into plain letters and parts that say how ranges of them look. Parse goes
 * from left to right with the current look and a stack of open tags, each with the look outside
 * it, so that a closing tag restores that look. Open derives the look inside a tag, or returns
 * null to leave the tag in the text. Parts index into Letters, not into the marked-up source.
 */
using System.Globalization;
using System.Reflection;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// Text with parts that look different: "&lt;b&gt;", "&lt;color=white&gt;", "&lt;color=#RRGGBBAA&gt;"
/// and "&lt;size=30&gt;". Anything else in angle brackets is kept as plain text.
/// </summary>
public sealed class RichText
{
    /// <param name="Size">0 keeps the size of the text.</param>
    internal readonly record struct Part(int From, int To, bool Bold, SKColor? Color, float Size);

    private RichText(string letters, Part[] parts) => (Letters, Parts) = (letters, parts);

    /// <summary>The text without its tags.</summary>
    public string Letters { get; }
    internal Part[] Parts { get; }

    public static RichText Plain(string text) => new(text, [new(0, text.Length, false, null, 0)]);

    public static RichText Parse(string text)
    {
        if (!text.Contains('<')) return Plain(text);
        var letters = new System.Text.StringBuilder();
        var parts = new List<Part>();
        var open = new Stack<(string Tag, Part Outer)>();
        var look = new Part();
        int from = 0;
        void Close()
        {
            // Must run before the look changes. Tags with no letters between them add no part:
            // "a<b>b</b>" gives 0 to 1 plain and 1 to 2 bold.
            if (letters.Length > from) parts.Add(look with { From = from, To = letters.Length });
            from = letters.Length;
        }

        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            string tag = end < 0 ? "" : text[(i + 1)..end];
            // Closes only the innermost open tag; a closing tag out of order stays as text.
            if (tag.StartsWith('/') && open.TryPeek(out var outer) && outer.Tag == tag[1..])
            {
                Close();
                look = open.Pop().Outer;
                i = end;
            }
            else if (tag.Length > 0 && Open(tag, look) is { } inner)
            {
                Close();
                // Keeps only the name, so that "</color>" matches "<color=white>".
                open.Push((tag.Split('=')[0], look));
                look = inner;
                i = end;
            }
            else
            {
                // Takes one character, not the whole bracket, so the bold tag in "1 < 2 <b>x" is
                // still found.
                letters.Append(text[i]);
            }
        }
        // A tag left open applies up to the end.
        Close();
        return new(letters.ToString(), [.. parts]);
    }

    private static Part? Open(string tag, Part look)
    {
        string[] words = tag.Split('=', 2);
        string value = words.Length > 1 ? words[1].Trim('"', ' ') : "";
        return words[0] switch
        {
            "b" => look with { Bold = true },
            "color" when ColorOf(value) is { } color => look with { Color = color },
            "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0 => look with { Size = size },
            _ => null,
        };
    }

    private static SKColor? ColorOf(string word)
    {
        if (word.StartsWith('#'))
        {
            // Tags put the opacity last, but the parser expects it first.
            string hex = word.Length == 9 ? $"#{word[7..]}{word[1..7]}" : word;
            return SKColor.TryParse(hex, out var color) ? color : null;
        }
        // An unknown name gives null, which keeps the tag as text.
        return (SKColor?)typeof(SKColors).GetField(word, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase)?.GetValue(null);
    }
}
