/*
 * Describes a head and build as a value that can be written as a line of words. Parse reads the
 * three fixed words first and then the optional ones in any order; ToString writes them back in a
 * form that Parse accepts.
 */
using System.Globalization;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>
/// A footballer's head and build, written as "skin hair haircolour", for example "#C98A62 curls #15110F". Behind it may stand
/// "blue" eyes and, each with a number from -1 to 1, "beard", "build", "tall", "jaw", "nose" and "face".
/// </summary>
public sealed record FaceLook(SKColor Skin, HairStyle Hair, SKColor HairColor)
{
    public bool BlueEyes { get; init; }
    public float Beard { get; init; }
    public float Build { get; init; }
    public float Tall { get; init; }
    public float Jaw { get; init; }
    public float Nose { get; init; }
    public float Face { get; init; }

    public static FaceLook Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3) throw new FormatException($"\"{text}\" is no face.");
        var look = new FaceLook(SKColor.Parse(words[0]), Enum.Parse<HairStyle>(words[1], ignoreCase: true), SKColor.Parse(words[2]));
        // "blue" stands alone, while the other words use up two places: the switch steps onto the
        // number and the loop steps past it. In "beard 0.4 blue", i goes from 3 over 4 to 5.
        for (int i = 3; i < words.Length; i++)
        {
            if (words[i] == "blue") { look = look with { BlueEyes = true }; continue; }
            float value = i + 1 < words.Length ? float.Parse(words[i + 1], CultureInfo.InvariantCulture) : throw new FormatException($"\"{words[i]}\" lacks its number.");
            look = words[i++] switch
            {
                "beard" => look with { Beard = value },
                "build" => look with { Build = value },
                "tall" => look with { Tall = value },
                "jaw" => look with { Jaw = value },
                "nose" => look with { Nose = value },
                "face" => look with { Face = value },
                var other => throw new FormatException($"\"{other}\" says nothing about a face."),
            };
        }
        return look;
    }

    /// <summary>
    /// Traits of 0 are left out because Parse gives 0 to what isn't mentioned. Two decimals are
    /// kept, so 0.456 comes back as 0.46.
    /// </summary>
    public override string ToString()
    {
        string text = $"{Hex(Skin)} {Hair.ToString().ToLowerInvariant()} {Hex(HairColor)}";
        if (BlueEyes) text += " blue";
        foreach (var (word, value) in ((string, float)[])[("beard", Beard), ("build", Build), ("tall", Tall), ("jaw", Jaw), ("nose", Nose), ("face", Face)])
        {
            if (value != 0) text += string.Create(CultureInfo.InvariantCulture, $" {word} {value:0.##}");
        }
        return text;
    }

    /// <summary>
    /// Transparency isn't written, so it is lost on the way through text.
    /// </summary>
    private static string Hex(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";
}
