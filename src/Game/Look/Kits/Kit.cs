using System.Numerics;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>
/// What a team wears, the same for figures, menus and data. Written as "pattern body second trim", for example
/// "stripes #2563E0 #FFFFFF #0C2A66"; this can be followed by a collar, and by "shorts", "socks" or "ink" with a colour.
/// </summary>
[JsonConverter(typeof(KitJson))]
public sealed record Kit(KitPattern Pattern, SKColor Body, SKColor Second, SKColor Trim)
{
    /// <summary>Two shirts that are at least this different are told apart at a glance from the stands, in sun and in rain.</summary>
    public const float Distinct = 40;
    /// <summary>How much of a difference in colourfulness still counts on a figure a few pixels wide, where dark purple looks almost black.</summary>
    private const float Chroma = 0.6f;

    /// <summary>With at least this contrast, nobody passes to an opponent by mistake.</summary>
    public const float Clear = 32;
    /// <summary>How much a difference in colour counts next to one in lightness, and how much less people who can't tell red from green ask for.</summary>
    private const float Colour = 0.5f, Lenience = 1.6f;
    /// <summary>
    /// How much less lightness counts between strong colours of the same hue: orange in the shade looks like red in the sun, and sky blue like teal.
    /// </summary>
    private const float SameHue = 0.4f, Strong = 25;
    /// <summary>How much each part of a kit counts on a figure a few pixels tall.</summary>
    private const float ShirtShare = 0.6f, ShortsShare = 0.25f, SocksShare = 0.15f;

    /// <summary>Below this difference, two colours are the same at a glance, and how much more alike shirts are if all of their colours are.</summary>
    private const float SameColour = 28, Confusion = 0.4f;

    /// <summary>
    /// The luminance below which a colour counts as black, as does the darkest blue, and how much of the shirt has to have a
    /// colour to give the team its name.
    /// </summary>
    private const float Black = 0.01f, SeenShare = 0.3f;

    /// <summary>The least contrast between a number and its background.</summary>
    private const float Readable = 3;

    public static readonly SKColor DarkInk = new(0x0E, 0x14, 0x40), LightInk = SKColors.White;

    private readonly SKColor? _shorts, _socks, _ink;

    public KitCollar Collar { get; init; }
    public SKColor Shorts { get => _shorts ?? (IsBusy ? Second : Trim); init => _shorts = value; }
    public SKColor Socks { get => _socks ?? Body; init => _socks = value; }

    /// <summary>The colour of names and numbers. By default the dark or the light ink, whichever is more readable on this shirt.</summary>
    public SKColor Ink { get => _ink ?? (Contrast(DarkInk) >= Contrast(LightInk) ? DarkInk : LightInk); init => _ink = value; }

    /// <summary>
    /// The colour of the number on the shorts: the same, unless it would hardly be readable there. On patterned shirts, numbers have an outline.
    /// </summary>
    public SKColor ShortsInk =>
        IsBusy || Apart(Ink.Luminance(), Shorts.Luminance()) >= Readable ? Ink : Shorts.Luminance() > 0.2f ? DarkInk : LightInk;

    /// <summary>The outline that makes names and numbers stand out from a pattern.</summary>
    public SKColor InkEdge => Ink.Luminance() > 0.4f ? DarkInk : LightInk;

    /// <summary>Whether the second colour covers so much that it changes how the shirt looks from a distance.</summary>
    public bool IsBusy => Pattern is not (KitPattern.Plain or KitPattern.Pins or KitPattern.Sleeves);

    /// <summary>How much of the shirt has the second colour.</summary>
    private float SecondShare => Pattern switch
    {
        KitPattern.Stripes or KitPattern.Hoops => 0.4f,
        // Seen from the side, with the sleeves, it is mostly the first colour.
        KitPattern.Halves => 0.3f,
        KitPattern.Sash or KitPattern.Band or KitPattern.Chevron or KitPattern.Sleeves => 0.2f,
        _ => 0,
    };

    /// <summary>The overall colour of the shirt as seen from a distance.</summary>
    public SKColor FarColor => Body.Mix(Second, SecondShare);

    /// <summary>The colours in which a running player is seen. In halves he shows the camera only one of them, and after a turn the other.</summary>
    private SKColor[] Sides => Pattern == KitPattern.Halves ? [Body, Second] : [FarColor];

    /// <summary>
    /// The colour that stands for the team on the screen. Yellow and black stripes are yellow, unless the opponents are: the mix of both would be olive.
    /// </summary>
    public SKColor SignAgainst(Kit opponents)
    {
        if (SecondShare < SeenShare || IsBlack(Body) == IsBlack(Second)) return FarColor;
        var (black, other) = IsBlack(Body) ? (Body, Second) : (Second, Body);
        return Difference(Lab(other), Lab(opponents.FarColor), colour: 1) >= Distinct ? other : black;
    }

    public bool IsDark => FarColor.Luminance() < 0.3f;

    /// <summary>The colours of paper thrown for the team. In the air, brown and black would look like dirt, and so would a mix of both colours.</summary>
    public (SKColor First, SKColor Second) Paper
    {
        get
        {
            var first = !IsDirt(Body) ? Body : !IsDirt(Second) ? Second : Trim;
            return (first, IsDirt(Second) ? first : Second);
        }
    }

    private static bool IsBlack(SKColor color) => color.Luminance() < Black;

    private static bool IsDirt(SKColor color)
    {
        color.ToHsl(out float hue, out _, out float lightness);
        return lightness < 15 || (hue is > 10 and < 50 && lightness < 45);
    }

    /// <summary>
    /// How different two shirts look from a distance (CIE Lab). The television camera shows them in nearly their own colours in any weather,
    /// so only the shirts matter. Two dark ones can be easier to tell apart than a dark and a light one.
    /// </summary>
    public float DistanceTo(Kit other) => Difference(Lab(FarColor), Lab(other.FarColor), colour: 1) * (1 - Confusion * CommonWith(other));

    /// <summary>
    /// How easily players in two kits are told apart in the middle of a game, even at night and by people who can't tell red from green. Small
    /// figures differ by lightness more than by colour: dark red against dark blue is hard work. Other shorts and socks don't make up for similar
    /// shirts, but similar ones make two teams more alike.
    /// </summary>
    public float ContrastTo(Kit other)
    {
        float shirts = Sides.Min(side => other.Sides.Min(their => Contrast(side, their)));
        float all = ShirtShare * shirts + ShortsShare * Contrast(Shorts, other.Shorts) + SocksShare * Contrast(Socks, other.Socks);
        return (1 - Confusion * CommonWith(other)) * MathF.Min(shirts, all);
    }

    private static float Contrast(SKColor one, SKColor other) => MathF.Min(
        Difference(Lab(one), Lab(other), Colour, SameHue),
        Lenience * Difference(Lab(one, isRedGreenBlind: true), Lab(other, isRedGreenBlind: true), Colour));

    /// <summary>How much of the shirt has a colour of the other one, like red stripes next to a red shirt.</summary>
    private float CommonWith(Kit other)
    {
        ReadOnlySpan<(SKColor Color, float Share)> own = [(Body, 1 - SecondShare), (Second, SecondShare)];
        ReadOnlySpan<(SKColor Color, float Share)> theirs = [(other.Body, 1 - other.SecondShare), (other.Second, other.SecondShare)];
        float common = 0;
        foreach (var (color, share) in own)
        {
            foreach (var (their, theirShare) in theirs)
            {
                if (Difference(Lab(color), Lab(their), colour: 1) < SameColour) common += MathF.Min(share, theirShare);
            }
        }
        return common;
    }

    private static float Difference(Vector3 one, Vector3 other, float colour, float sameHue = 0)
    {
        Vector2 tint = new(one.Y, one.Z), otherTint = new(other.Y, other.Z);
        float strength = tint.Length(), otherStrength = otherTint.Length(), chroma = strength - otherStrength;
        float colours = Vector2.DistanceSquared(tint, otherTint) - (1 - Chroma * Chroma) * chroma * chroma;
        float kinship = MathF.Max(0, Vector2.Dot(tint, otherTint) / (MathF.Max(strength, Strong) * MathF.Max(otherStrength, Strong)));
        float lightness = (one.X - other.X) * (1 - sameHue * kinship);
        return MathF.Sqrt(lightness * lightness + colour * colour * colours);
    }

    /// <summary>Those of the kits that are distinct from everything worn; if there are none, the most different one.</summary>
    public static Kit[] StandingOut(IEnumerable<Kit> kits, params Kit[] worn)
    {
        (Kit Kit, float Distance)[] all = [.. kits.Select(kit => (kit, worn.Length == 0 ? Distinct : worn.Min(kit.DistanceTo)))];
        float asked = Math.Min(Distinct, all.Max(entry => entry.Distance));
        return [.. all.Where(entry => entry.Distance >= asked).Select(entry => entry.Kit)];
    }

    /// <summary>Lightness, green to red, blue to yellow.</summary>
    private static Vector3 Lab(SKColor color, bool isRedGreenBlind = false)
    {
        static float Linear(byte value) => value / 255f is var v && v > 0.04045f ? MathF.Pow((v + 0.055f) / 1.055f, 2.4f) : v / 12.92f;
        static float Bend(float t) => t > 0.008856f ? MathF.Cbrt(t) : 7.787f * t + 16f / 116;
        float r = Linear(color.Red), g = Linear(color.Green), b = Linear(color.Blue);
        if (isRedGreenBlind) r = g = 0.29f * r + 0.71f * g;
        float x = Bend((0.4124f * r + 0.3576f * g + 0.1805f * b) / 0.9505f), y = Bend(0.2126f * r + 0.7152f * g + 0.0722f * b),
            z = Bend((0.0193f * r + 0.1192f * g + 0.9505f * b) / 1.089f);
        return new(116 * y - 16, 500 * (x - y), 200 * (y - z));
    }

    public static Kit Parse(string text) =>
        TryParse(text, out var kit) ? kit : throw new FormatException($"\"{text}\" doesn't describe a kit.");

    public static bool TryParse(string text, out Kit kit)
    {
        kit = new(KitPattern.Plain, SKColors.White, SKColors.White, SKColors.White);
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3 || !Named<KitPattern>(words[0], out var pattern)) return false;
        if (!SKColor.TryParse(words[1], out var body) || !SKColor.TryParse(words[2], out var second)) return false;
        var trim = second;
        int next = 3;
        if (words.Length > next && words[next][0] == '#' && !SKColor.TryParse(words[next++], out trim)) return false;
        var read = new Kit(pattern, body, second, trim);
        while (next < words.Length)
        {
            string word = words[next++];
            if (Named<KitCollar>(word, out var collar)) { read = read with { Collar = collar }; continue; }
            if (next == words.Length || !SKColor.TryParse(words[next++], out var color)) return false;
            switch (word)
            {
                case "shorts": read = read with { Shorts = color }; break;
                case "socks": read = read with { Socks = color }; break;
                case "ink": read = read with { Ink = color }; break;
                default: return false;
            }
        }
        kit = read;
        return true;
    }

    public override string ToString()
    {
        string text = $"{Word(Pattern)} {Body.Hex()} {Second.Hex()} {Trim.Hex()}";
        if (Collar != KitCollar.Round) text += $" {Word(Collar)}";
        if (_shorts is { } shorts) text += $" shorts {shorts.Hex()}";
        if (_socks is { } socks) text += $" socks {socks.Hex()}";
        if (_ink is { } ink) text += $" ink {ink.Hex()}";
        return text;
    }

    private static bool Named<T>(string word, out T value) where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out value) && char.IsAsciiLetter(word[0]);

    private static string Word<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();

    /// <summary>How readable an ink is; if the pattern uses both colours, the worse of the two counts.</summary>
    private float Contrast(SKColor ink)
    {
        float own = ink.Luminance(), on = Apart(own, Body.Luminance());
        return Pattern is KitPattern.Stripes or KitPattern.Hoops or KitPattern.Halves ? MathF.Min(on, Apart(own, Second.Luminance())) : on;
    }

    private static float Apart(float a, float b) => (MathF.Max(a, b) + 0.05f) / (MathF.Min(a, b) + 0.05f);
}
