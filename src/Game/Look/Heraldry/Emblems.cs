/*
 * Reads the emblems from a text file on first use and paints them by name. Read splits the file
 * into names and path descriptions, but Join builds a path only when Get first asks for it. An
 * unreadable path therefore raises its error in Get, while Exists and Names look only at the
 * names.
 */
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The symbols on badges and flags, by name. Each is a single path in a box of 100 x 100.</summary>
public static class Emblems
{
    /// <summary>
    /// Both levels keep their result, and also an exception from their factory, which is thrown
    /// again at each later access.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Lazy<SKPath>>> s_all = new(Read);

    public static IEnumerable<string> Names => s_all.Value.Keys;
    public static bool Exists(string name) => s_all.Value.ContainsKey(name);

    /// <summary>Shared: never dispose it.</summary>
    public static SKPath Get(string name) =>
        s_all.Value.TryGetValue(name, out var path) ? path.Value : throw new FormatException($"There is no emblem \"{name}\".");

    /// <summary>Paints an emblem into a square and disposes the paint.</summary>
    public static void Emblem(this SKCanvas canvas, string name, float x, float y, float size, SKPaint paint) =>
        canvas.Figure(Area.Around(x, y, size, size), () => canvas.Fill(Get(name), paint));

    public static void Emblem(this SKCanvas canvas, string name, float x, float y, float size, SKColor color) =>
        canvas.Emblem(name, x, y, size, Brush.Solid(color));

    /// <summary>
    /// Empty lines and those starting with "#" are skipped. Only the first colon separates, and a
    /// name that occurs twice makes ToDictionary throw.
    /// </summary>
    private static Dictionary<string, Lazy<SKPath>> Read() => Content.Read("Heraldry/emblems.txt", static text => text.Split('\n')
        .Where(line => line.Length > 0 && line[0] != '#')
        .Select(line => line.Split(':', 2) is [var name, var parts] ? (name, parts) : throw new FormatException($"\"{line}\" doesn't describe an emblem."))
        .ToDictionary(entry => entry.name, entry => new Lazy<SKPath>(() => Join(entry.parts))));

    /// <summary>
    /// Parts apply in order, so a cut only removes what earlier parts have added. The first word of
    /// a part may start with "half", end with "cut", or both.
    /// </summary>
    private static SKPath Join(string parts)
    {
        using var whole = new SKPath.OpBuilder();
        foreach (string part in parts.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = part.Split(' ', 2);
            using var path = SKPath.ParseSvgPathData(words[1]) ?? throw new FormatException($"\"{words[1]}\" isn't a path.");
            path.FillType = SKPathFillType.EvenOdd;
            var use = words[0].EndsWith("cut", StringComparison.Ordinal) ? SKPathOp.Difference : SKPathOp.Union;
            whole.Add(path, use);
            if (!words[0].StartsWith("half", StringComparison.Ordinal)) continue;
            using var mirrored = new SKPath();
            // Mirrors around x = 50: a point at x = 10 lands at 90.
            path.Transform(SKMatrix.CreateScale(-1, 1, 50, 0), mirrored);
            whole.Add(mirrored, use);
        }
        var joined = new SKPath();
        whole.Resolve(joined);
        return joined;
    }
}
