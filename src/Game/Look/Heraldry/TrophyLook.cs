using System.Text.Json.Serialization;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>How a trophy looks, written as "shape metal", for example "bowl #FFB22A". This can be followed by an emblem or a number.</summary>
[JsonConverter(typeof(TrophyLookJson))]
public sealed record TrophyLook(TrophyShape Shape, SKColor Metal, string Mark = "")
{
    public static TrophyLook Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is < 2 or > 3) throw new FormatException($"\"{text}\" doesn't describe a trophy.");
        var look = new TrophyLook(Enum.Parse<TrophyShape>(words[0], ignoreCase: true), SKColor.Parse(words[1]), words.ElementAtOrDefault(2) ?? "");
        if (look.Mark.Length > 0 && !char.IsAsciiDigit(look.Mark[0]) && !Emblems.Exists(look.Mark))
        {
            throw new FormatException($"\"{text}\" has no known emblem.");
        }
        return look;
    }

    public override string ToString() => $"{Shape.ToString().ToLowerInvariant()} {Metal.Hex()} {Mark}".TrimEnd();
}
