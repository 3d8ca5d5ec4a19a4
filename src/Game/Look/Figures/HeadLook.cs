using System.Globalization;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>
/// One man's head. Written as "skin style hair", for example "#D9A27E parted #2A1B14"; this can be followed by "blue" for his eyes, and by
/// "beard", "jaw", "nose" or "long" with a number.
/// </summary>
[JsonConverter(typeof(HeadLookJson))]
public sealed record HeadLook(SKColor Skin, HairStyle Hair, SKColor HairColor)
{
    public static readonly HeadLook Default = new(new(0xD9, 0xA2, 0x7E), HairStyle.Crop, new(0x2A, 0x1B, 0x14));

    /// <summary>0 shaven, 0.4 stubble, 1 full.</summary>
    public float Beard { get; init; }

    /// <summary>From -1 to 1: the width of his jaw, the size of his nose, the length of his face.</summary>
    public float Jaw { get; init; }
    public float Nose { get; init; }
    public float Long { get; init; }
    public bool BlueEyes { get; init; }

    public static HeadLook Parse(string text) =>
        TryParse(text, out var head) ? head : throw new FormatException($"\"{text}\" doesn't describe a head.");

    public static bool TryParse(string text, out HeadLook head)
    {
        head = Default;
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3 || !SKColor.TryParse(words[0], out var skin) || !SKColor.TryParse(words[2], out var hair)) return false;
        if (!char.IsAsciiLetter(words[1][0]) || !Enum.TryParse(words[1], ignoreCase: true, out HairStyle style)) return false;
        var read = new HeadLook(skin, style, hair);
        for (int i = 3; i < words.Length; i++)
        {
            if (words[i] == "blue") { read = read with { BlueEyes = true }; continue; }
            if (i + 1 == words.Length || !float.TryParse(words[i + 1], CultureInfo.InvariantCulture, out float amount)) return false;
            switch (words[i++])
            {
                case "beard": read = read with { Beard = amount }; break;
                case "jaw": read = read with { Jaw = amount }; break;
                case "nose": read = read with { Nose = amount }; break;
                case "long": read = read with { Long = amount }; break;
                default: return false;
            }
        }
        head = read;
        return true;
    }

    public override string ToString()
    {
        string text = $"{Skin.Hex()} {Hair.ToString().ToLowerInvariant()} {HairColor.Hex()}";
        if (BlueEyes) text += " blue";
        foreach (var (word, amount) in (ReadOnlySpan<(string, float)>)[("beard", Beard), ("jaw", Jaw), ("nose", Nose), ("long", Long)])
        {
            if (amount != 0) text += string.Create(CultureInfo.InvariantCulture, $" {word} {amount}");
        }
        return text;
    }
}
