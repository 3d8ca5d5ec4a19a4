/*
 * Makes a pool of faces for each look and hands out IDs from it, by look or by the language of a
 * name. The constructor fills the pool and both lookups, and Draw, First and ToDatabase rely on
 * them.
 */
using System.Globalization;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>A pool of faces for each kind of appearance.</summary>
internal sealed class Faces
{
    private const int PerLook = 30;

    /// <summary>
    /// IDs start at 1 and follow the order of this list, so a look's faces lie side by side: 1 to
    /// 30 for the first row, 31 to 60 for the second.
    /// </summary>
    private readonly List<FaceDefinition> _all = [];
    private readonly Dictionary<string, int> _firstIds = [];
    private readonly Dictionary<string, string> _looksOfNames = [];

    public Faces(WordLists lists)
    {
        foreach (string[] row in lists.Rows("looks"))
        {
            _firstIds[row[0]] = _all.Count + 1;
            // A language listed under two looks belongs to the later one.
            foreach (string language in row[5].Split(',', StringSplitOptions.TrimEntries)) _looksOfNames[language] = row[0];
            for (int i = 0; i < PerLook; i++) _all.Add(new() { Id = _all.Count + 1, Name = $"{row[0]} {i + 1}", FaceTextures = [Make(row)] });
        }
    }

    public int Draw(NameShare share) => First(share) + Chance.Range(0, PerLook);
    /// <summary>
    /// A look written in the share goes before the usual one of its language. An unknown look or
    /// language throws.
    /// </summary>
    public int First(NameShare share) => _firstIds[share.Look ?? _looksOfNames[share.Language.Name]];

    public FaceDatabase ToDatabase() => new()
    {
        Levels = [.. _all],
        DefaultHomeSkin = _all[_firstIds["light"]].FaceTextures[0],
        DefaultAwaySkin = _all[_firstIds["latin"]].FaceTextures[0],
    };

    private static HeadLook Make(string[] row)
    {
        var hair = Enum.Parse<HairStyle>(Chance.Pick(row[3].Split(' ')), ignoreCase: true);
        return new(SKColor.Parse(Chance.Pick(row[1].Split(' '))), hair, SKColor.Parse(Chance.Pick(row[2].Split(' '))))
        {
            BlueEyes = Chance.Value < float.Parse(row[4], CultureInfo.InvariantCulture),
            Beard = Chance.Value switch { < 0.5f => 0, < 0.8f => 0.4f, _ => 1 },
            Jaw = Leaning(),
            Nose = Leaning(),
            Long = Leaning(),
        };
    }

    /// <summary>A value that is usually near the middle.</summary>
    public static float Leaning() => MathF.Round(Chance.Value + Chance.Value - 1, 1);
}
