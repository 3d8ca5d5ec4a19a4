using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>
/// A team's badge, written as "shape first second division emblem", for example
/// "shield #12704F #F4F7E8 chief tree". The second colour can be followed by a third one for the rim.
/// </summary>
public sealed record Badge(BadgeShape Shape, SKColor First, SKColor Second, SKColor? Rim, BadgeDivision Division, string Emblem)
{
    public static Badge Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int colors = words.Count(word => word[0] == '#');
        if (colors is < 2 or > 3 || words.Length != colors + 3) throw new FormatException($"\"{text}\" doesn't describe a badge.");
        string emblem = words[^1];
        if (!Emblems.Exists(emblem)) throw new FormatException($"\"{text}\" has no known emblem.");
        return new(Enum.Parse<BadgeShape>(words[0], ignoreCase: true), SKColor.Parse(words[1]), SKColor.Parse(words[2]),
            colors == 3 ? SKColor.Parse(words[3]) : null, Enum.Parse<BadgeDivision>(words[^2], ignoreCase: true), emblem);
    }
}
