/*
 * Describes each trophy shape as a list of parts, and draws the details engraved into it. Of
 * yields the parts lazily, in the order in which the painter covers one with the next, while the
 * model only needs their outlines. Engrave is separate because it ends up on top of the image and
 * in the texture of the model. Costly outlines, such as rods and statues, go through Kept and are
 * shared by all trophies, so callers must neither change nor dispose them.
 */
using System.Collections.Concurrent;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

internal static class TrophyParts
{
    /// <summary>
    /// Lives as long as the program. The key has to name everything the outline depends on; for a
    /// handle it is only the path text, so the same text has to come with the same width.
    /// </summary>
    private static readonly ConcurrentDictionary<string, SKPath> s_paths = new();

    /// <summary>From back to front.</summary>
    public static IEnumerable<TrophyPart> Of(TrophyLook look)
    {
        var metal = look.Metal;
        var bright = metal.Lighter(0.3f);
        switch (look.Shape)
        {
            case TrophyShape.Bowl:
                yield return Handle("M27 22 C4 16 6 50 32 50", 5);
                yield return Handle("M73 22 C96 16 94 50 68 50", 5);
                yield return Plinth(42);
                yield return Part("M45 60 H55 C55 72 60 80 66 85 H34 C40 80 45 72 45 60 Z", metal);
                yield return Part("M23 13 H77 C78 42 71 63 50 63 C29 63 22 42 23 13 Z", metal) with { IsOpen = true };
                yield return Part("M20 9 H80 C82 9 82 15 80 15 H20 C18 15 18 9 20 9 Z", bright) with { IsOpen = true };
                break;
            case TrophyShape.Urn:
                yield return Plinth(36);
                yield return Part("M46 66 H54 L62 85 H38 Z", metal);
                yield return Part("M38 10 H62 C62 19 74 24 74 38 C74 54 58 58 55 68 H45 C42 58 26 54 26 38 C26 24 38 19 38 10 Z", metal);
                // Low enough for Profile to make it a ring: it is 6 high, less than half of its
                // radius of 15. The hole has a radius of about 13, so the neck, with 12, fits
                // inside.
                yield return Part("M35 6 H65 C67 6 67 12 65 12 H35 C33 12 33 6 35 6 Z", bright) with { IsOpen = true };
                break;
            case TrophyShape.Lantern:
                yield return Plinth(40);
                yield return Part("M44 70 H56 L64 85 H36 Z", metal, TrophyPartKind.Cut);
                yield return Part("M50 2 C52 16 72 20 72 38 H28 C28 20 48 16 50 2 Z", metal, TrophyPartKind.Cut);
                yield return Part("M30 41 H70 L64 72 H36 Z", metal.Lighter(0.15f), TrophyPartKind.Cut);
                // Comes last to cover the joint between the dome, which ends at 38, and the body,
                // which starts at 41.
                yield return Part("M25 36 H75 V42 H25 Z", metal.Lighter(0.4f), TrophyPartKind.Cut);
                break;
            case TrophyShape.Wings:
                yield return Plinth(40);
                yield return Part("M46 60 H54 C54 74 60 80 64 85 H36 C40 80 46 74 46 60 Z", metal);
                yield return Part("M48 66 C20 62 10 40 12 14 C22 30 34 36 46 46 Z", metal, TrophyPartKind.Wing);
                yield return Part("M52 66 C80 62 90 40 88 14 C78 30 66 36 54 46 Z", metal, TrophyPartKind.Wing);
                yield return new(TrophyPartKind.Star, Kept("star", () => Shapes.Star(50, 30, 25, 0.5f)), metal);
                break;
            case TrophyShape.Plate:
                yield return Plinth(40);
                yield return Part("M40 78 H60 V86 H40 Z", metal);
                yield return new(TrophyPartKind.Disc, Kept("disc", () => Shapes.Circle(50, 42, 39)), metal);
                break;
            case TrophyShape.Cup:
                yield return Handle("M32 18 C14 14 12 40 36 46", 4);
                yield return Handle("M68 18 C86 14 88 40 64 46", 4);
                yield return Plinth(38);
                yield return Part("M46.5 56 H53.5 V74 L62 85 H38 L46.5 74 Z", metal);
                yield return Part("M43 66 H57 V71 H43 Z", bright);
                yield return Part("M30 10 H70 C70 38 66 58 50 58 C34 58 30 38 30 10 Z", metal) with { IsOpen = true };
                yield return Part("M28 7 H72 V12 H28 Z", bright) with { IsOpen = true };
                break;
            case TrophyShape.Gem:
                yield return Plinth(40);
                yield return Part("M47 66 H53 L64 85 H36 Z", Palette.Gold);
                yield return Part("M50 4 L76 20 L76 46 L50 70 L24 46 L24 20 Z", metal, TrophyPartKind.Gem);
                break;
            default:
                yield return Plinth(44);
                yield return Part("M40 66 H60 L64 85 H36 Z", metal.Mix(Palette.Night, 0.25f));
                yield return Part("M36 62 H64 V68 H36 Z", bright);
                yield return new(TrophyPartKind.Statue, Kept("statue " + look.Mark, () => Filled(look.Mark, 3)), metal);
                break;
        }

        TrophyPart Handle(string path, float width) => new(TrophyPartKind.Handle, Kept(path, () => Rod(path, width)), metal);
        // The centre and height put the lower edge at 97.5, which TrophyModel takes as the ground.
        TrophyPart Plinth(float width) => new(TrophyPartKind.Plinth, Kept($"plinth {width}", () => Shapes.Round(Area.Around(50, 91, width, 13), 2.5f)), metal);
    }

    /// <summary>Cuts details into the metal: windows, bands and rings, and the emblem or number, which is a star by default.</summary>
    public static void Engrave(this SKCanvas canvas, TrophyLook look)
    {
        var deep = look.Metal.Mix(Palette.Night, 0.6f);
        // Wings have no case and stay plain, as does a gem without a mark.
        switch (look.Shape)
        {
            case TrophyShape.Urn:
                canvas.Fill(Shapes.Svg("M27 33 C40 37 60 37 73 33 V42 C60 46 40 46 27 42 Z"), look.Metal.Mix(Palette.Night, 0.35f));
                break;
            case TrophyShape.Lantern:
                canvas.Fill(Shapes.Svg("M38.5 67 V52 C38.5 46 46 46 46 52 V67 Z M46.2 67 V52 C46.2 46 53.7 46 53.7 52 V67 Z M53.9 67 V52 C53.9 46 61.4 46 61.4 52 V67 Z"), deep);
                break;
            case TrophyShape.Plate:
                canvas.Ring(50, 42, 29, look.Metal.Mix(Palette.Night, 0.35f), 1.6f);
                canvas.Ring(50, 42, 34.5f, look.Metal.Lighter(0.7f), 1.2f);
                Mark(50, 42, 40);
                break;
            case TrophyShape.Statue:
                // The filled emblem minus the real one leaves just the holes. They are painted
                // dark, because the statue itself is built without them.
                canvas.Fill(Kept("holes " + look.Mark, () => Filled(look.Mark, 0).Op(Standing(look.Mark), SKPathOp.Difference)), deep);
                break;
            case TrophyShape.Bowl: Mark(50, 36, 26); break;
            case TrophyShape.Cup: Mark(50, 32, 24); break;
            case TrophyShape.Gem when look.Mark.Length > 0: Mark(50, 35, 18); break;
        }

        void Mark(float x, float y, float size)
        {
            // An empty mark has to be handled first, since the next test reads its first
            // character. The star's radius is 0.45 of the size, 11.7 on a bowl. Numbers are drawn
            // twice, with a light copy 0.8 lower that looks like the lit edge of a groove.
            if (look.Mark.Length == 0) canvas.RaisedStar(look.Metal, x, y, size * 0.45f);
            else if (!char.IsAsciiDigit(look.Mark[0])) canvas.Emblem(look.Mark, x, y, size, deep);
            else
            {
                var style = Lettering.Score.At(size);
                canvas.Text(look.Mark, x, y + 0.8f, style, look.Metal.Lighter(0.75f));
                canvas.Text(look.Mark, x, y, style, deep);
            }
        }
    }

    public static void RaisedStar(this SKCanvas canvas, SKColor metal, float x, float y, float radius)
    {
        using var shade = Shapes.Star(x, y, radius, 0.5f);
        // Slightly smaller and 1 higher than the shade, which shows as a dark rim, widest at the
        // bottom.
        using var face = Shapes.Star(x, y - 1, radius * 0.92f, 0.5f);
        canvas.Fill(shade, metal.Mix(Palette.Night, 0.5f));
        canvas.Fill(face, Brush.Linear(new(x - 20, y - 22), new(x + 16, y + 22), [metal.Lighter(0.85f), metal.Lighter(0.2f), metal.Darker(0.2f)]));
    }

    private static TrophyPart Part(string path, SKColor metal, TrophyPartKind kind = TrophyPartKind.Turned) => new(kind, Shapes.Svg(path), metal);

    /// <summary>
    /// If two threads miss the same name at once, make can run twice, but both get the one path
    /// that was stored.
    /// </summary>
    private static SKPath Kept(string name, Func<SKPath> make) => s_paths.GetOrAdd(name, _ => make());

    /// <summary>
    /// Turns the stroke into a closed area, as the model needs an inside and an outside to measure
    /// depths.
    /// </summary>
    private static SKPath Rod(string path, float width)
    {
        using var pen = Brush.Pen(SKColors.Black, width);
        using var rod = new SKPathBuilder();
        pen.GetFillPath(Shapes.Svg(path), rod);
        return rod.Detach();
    }

    /// <summary>An emblem with its foot on the column.</summary>
    private static SKPath Standing(string emblem)
    {
        // Scaled by 0.68 and moved by 16, x = 50 stays at 50. The lowest point lands on 62, the
        // top of the column: with a bottom at 90, the shift is 62 - 61.2 = 0.8.
        var standing = new SKPath();
        Emblems.Get(emblem).Transform(SKMatrix.CreateScaleTranslation(0.68f, 0.68f, 16, 62 - Emblems.Get(emblem).Bounds.Bottom * 0.68f), standing);
        return standing;
    }

    /// <summary>The same emblem without its holes.</summary>
    /// <param name="border">Widens the emblem, so that its parts merge.</param>
    private static SKPath Filled(string emblem, float border)
    {
        using var whole = new SKPath.OpBuilder();
        using var measure = new SKPathMeasure(Standing(emblem));
        do
        {
            // Each contour becomes a filled piece of its own, so a hole is just an area within its
            // surroundings and vanishes in the union.
            using var outline = new SKPathBuilder();
            measure.GetSegment(0, measure.Length, outline, startWithMoveTo: true);
            outline.Close();
            var piece = outline.Detach();
            whole.Add(piece, SKPathOp.Union);
            // Still moves on to the next contour, as continue in a do loop jumps to its condition.
            // A border of 3 adds 1.5 all around, which closes gaps narrower than 3 and sinks the
            // foot into the column.
            if (border == 0) continue;
            using var pen = Brush.Pen(SKColors.Black, border);
            using var edge = new SKPathBuilder();
            pen.GetFillPath(piece, edge);
            whole.Add(edge.Detach(), SKPathOp.Union);
        }
        while (measure.NextContour());
        var joined = new SKPath();
        whole.Resolve(joined);
        return joined;
    }
}
