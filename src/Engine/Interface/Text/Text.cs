using System.Globalization;
using System.Runtime.CompilerServices;

namespace Vantrel.Engine.Interface;

/// <summary>
/// Text for the player that knows where it comes from, so that it can be read again after a change of language. Strings convert to it
/// implicitly. Written as $"{...}", it keeps the texts it is made of.
/// </summary>
[InterpolatedStringHandler]
public struct Text : IEquatable<Text>
{
    // Fixed text, followed by pieces that may change.
    private string? _words;
    private List<Func<string>>? _pieces;

    public Text(string? words) => _words = words;

    /// <param name="read">Returns the text in the current language.</param>
    public Text(Func<string> read) => _pieces = [read];

    public Text(int literalLength, int formattedCount) { }

    public readonly int Length => Read().Length;

    /// <summary>The text in the current language.</summary>
    public readonly string Read() => _pieces switch
    {
        null => _words ?? "",
        [var only] when _words == null => only(),
        _ => _words + string.Concat(_pieces.Select(piece => piece())),
    };

    /// <summary>The same text with a change that works in every language.</summary>
    public readonly Text With(Func<string, string> change)
    {
        var text = this;
        return _pieces == null ? new(change(Read())) : new(() => change(text.Read()));
    }

    public readonly Text ToUpper() => With(Capitals.Of);

    public static implicit operator Text(string? words) => new(words);
    public static implicit operator string(Text text) => text.Read();

    public override readonly string ToString() => Read();
    public readonly bool Equals(Text other) => (_words == other._words && _pieces == other._pieces) || Read() == other.Read();
    public override readonly bool Equals(object? other) => other is Text text && Equals(text);
    public override readonly int GetHashCode() => Read().GetHashCode(StringComparison.Ordinal);
    public static bool operator ==(Text a, Text b) => a.Equals(b);
    public static bool operator !=(Text a, Text b) => !a.Equals(b);

    // ---- Parts of $"..." -------------------------------------------------------------------------------------------

    public void AppendLiteral(string words)
    {
        if (_pieces == null) _words += words;
        else _pieces.Add(() => words);
    }

    public void AppendFormatted(Text text)
    {
        if (text._pieces == null) AppendLiteral(text._words ?? "");
        else (_pieces ??= []).Add(text.Read);
    }

    public void AppendFormatted(string? words) => AppendLiteral(words ?? "");
    public void AppendFormatted<T>(T value, string? format = null) =>
        AppendLiteral((value is IFormattable number ? number.ToString(format, CultureInfo.CurrentCulture) : value?.ToString()) ?? "");
}
