/*
 * Draws a trophy on a Skia canvas as flat vector shapes laid over one another, so the order of the
 * calls decides what covers what. Trophy hands the target rectangle to Figure, and the drawing
 * inside uses fixed coordinates between about 0 and 100, whatever the rectangle. One case per
 * silhouette builds the trophy from shared helpers for handles, plinth, shaded metal pieces and
 * engraving. The metal tones are mixed from the one colour in the look, and no state is kept
 * between calls.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Every competition keeps a silhouette of its own.</summary>
public static class TrophyPainter
{
    /// <summary>
    /// Places of the seven colours in Part, as fractions of the way from its left to its right; the
    /// two lists must stay equally long and in step. The brightest tone sits at 0.32, so a piece
    /// from 30 to 70 shines at x = 30 + 0.32 * 40 = 42.8.
    /// </summary>
    private static readonly float[] s_shine = [0, 0.17f, 0.32f, 0.48f, 0.78f, 0.93f, 1];

    public static void Trophy(this SKCanvas canvas, TrophyLook look, SKRect r) => canvas.Figure(r, () =>
    {
        // The shadow on the ground comes first so that all else covers it. The ellipse is made of
        // two arcs because an SVG arc that ends where it starts draws nothing.
        canvas.Fill(Shapes.Svg("M22 97 A28 4.5 0 1 0 78 97 A28 4.5 0 1 0 22 97 Z"), Palette.Night.Alpha(0.35f));
        var metal = look.Metal;
        // Bowl, Plate, Cup and Gem engrave look.Mark, the default case makes it the trophy itself,
        // and Urn, Lantern and Wings don't show it.
        switch (look.Shape)
        {
            case TrophyShape.Bowl:
                // Handles go before the body, which then hides their open ends.
                Handles(canvas, "M27 22 C4 16 6 50 32 50 M73 22 C96 16 94 50 68 50", metal, 5);
                Plinth(canvas, metal, 42);
                Part(canvas, "M45 60 H55 C55 72 60 80 66 85 H34 C40 80 45 72 45 60 Z", metal, 34, 66);
                Part(canvas, "M23 13 H77 C78 42 71 63 50 63 C29 63 22 42 23 13 Z", metal, 23, 77);
                Part(canvas, "M20 9 H80 C82 9 82 15 80 15 H20 C18 15 18 9 20 9 Z", metal.Lighter(0.25f), 20, 80);
                Mark(canvas, look, 50, 36, 26);
                break;
            case TrophyShape.Urn:
                Plinth(canvas, metal, 36);
                Part(canvas, "M46 66 H54 L62 85 H38 Z", metal, 38, 62);
                Part(canvas, "M38 10 H62 C62 19 74 24 74 38 C74 54 58 58 55 68 H45 C42 58 26 54 26 38 C26 24 38 19 38 10 Z", metal, 26, 74);
                Part(canvas, "M35 6 H65 C67 6 67 12 65 12 H35 C33 12 33 6 35 6 Z", metal.Lighter(0.3f), 35, 65);
                // The band takes the same limits as the belly, 26 and 74, so that its highlights
                // line up with those above and below it.
                Part(canvas, "M27 33 C40 37 60 37 73 33 V42 C60 46 40 46 27 42 Z", metal.Mix(Palette.Night, 0.3f), 26, 74);
                break;
            case TrophyShape.Lantern:
                Plinth(canvas, metal, 40);
                Part(canvas, "M44 70 H56 L64 85 H36 Z", metal, 36, 64);
                Part(canvas, "M50 2 C52 16 72 20 72 38 H28 C28 20 48 16 50 2 Z", metal, 28, 72);
                Part(canvas, "M30 41 H70 L64 72 H36 Z", metal.Lighter(0.15f), 30, 70);
                canvas.Fill(Shapes.Svg("M38.5 67 V52 C38.5 46 46 46 46 52 V67 Z M46.2 67 V52 C46.2 46 53.7 46 53.7 52 V67 Z M53.9 67 V52 C53.9 46 61.4 46 61.4 52 V67 Z"), metal.Mix(Palette.Night, 0.62f));
                // Covers the gap between the roof, which ends at y 38, and the body, which starts
                // at 41.
                Part(canvas, "M25 36 H75 V42 H25 Z", metal.Lighter(0.4f), 25, 75);
                break;
            case TrophyShape.Wings:
                Plinth(canvas, metal, 40);
                Part(canvas, "M46 60 H54 C54 74 60 80 64 85 H36 C40 80 46 74 46 60 Z", metal, 36, 64);
                Part(canvas, "M48 66 C20 62 10 40 12 14 C22 30 34 36 46 46 Z", metal, 10, 50);
                // The outline mirrors the other wing but the shine doesn't: both run from left to
                // right, with the brightest tone at 22.8 and 62.8.
                Part(canvas, "M52 66 C80 62 90 40 88 14 C78 30 66 36 54 46 Z", metal, 50, 90);
                Star(canvas, metal, 50, 30, 25);
                break;
            case TrophyShape.Plate:
                Plinth(canvas, metal, 40);
                Part(canvas, "M40 78 H60 V86 H40 Z", metal, 40, 60);
                // The disc reaches down to y 81 and so hides the top of the foot, which starts at
                // 78.
                using (var plate = Shapes.Circle(50, 42, 39))
                    canvas.Fill(plate, Brush.Linear(new(20, 10), new(80, 80), [metal.Lighter(0.7f), metal, metal.Lighter(0.5f), metal.Mix(Palette.Night, 0.4f)]));
                canvas.Ring(50, 42, 29, metal.Mix(Palette.Night, 0.35f), 1.6f);
                canvas.Ring(50, 42, 34.5f, metal.Lighter(0.7f), 1.2f);
                Mark(canvas, look, 50, 42, 40);
                break;
            case TrophyShape.Cup:
                Handles(canvas, "M32 18 C14 14 12 40 36 46 M68 18 C86 14 88 40 64 46", metal, 4);
                Plinth(canvas, metal, 38);
                Part(canvas, "M46.5 56 H53.5 V74 L62 85 H38 L46.5 74 Z", metal, 38, 62);
                Part(canvas, "M43 66 H57 V71 H43 Z", metal.Lighter(0.3f), 43, 57);
                Part(canvas, "M30 10 H70 C70 38 66 58 50 58 C34 58 30 38 30 10 Z", metal, 30, 70);
                Part(canvas, "M28 7 H72 V12 H28 Z", metal.Lighter(0.3f), 28, 72);
                Mark(canvas, look, 50, 32, 24);
                break;
            case TrophyShape.Gem:
                Plinth(canvas, metal, 40);
                Part(canvas, "M47 66 H53 L64 85 H36 Z", Palette.Gold, 36, 64);
                // The whole outline in a dark tone. The facets painted over it leave two lower
                // triangles free, which stay visible as the shaded sides.
                canvas.Fill(Shapes.Svg("M50 4 L76 20 L76 46 L50 70 L24 46 L24 20 Z"), metal.Mix(Palette.Night, 0.2f));
                canvas.Fill(Shapes.Svg("M50 4 L76 20 L62 26 H38 L24 20 Z"), metal.Lighter(0.75f));
                canvas.Fill(Shapes.Svg("M24 20 L38 26 V44 L24 46 Z M38 44 H62 L50 70 Z"), metal.Lighter(0.35f));
                canvas.Fill(Shapes.Svg("M38 26 H62 V44 H38 Z"), metal.Lighter(0.5f));
                canvas.Fill(Shapes.Svg("M62 26 L76 20 V46 L62 44 Z"), metal.Darker(0.12f));
                Mark(canvas, look, 50, 35, 18);
                break;
            default:
                Plinth(canvas, metal, 44);
                Part(canvas, "M40 66 H60 L64 85 H36 Z", metal.Mix(Palette.Night, 0.25f), 36, 64);
                Part(canvas, "M36 62 H64 V68 H36 Z", metal.Lighter(0.3f), 36, 64);
                // A dark copy, one unit to the right and below, must come first to look like the
                // edge of the emblem. A shape without a case of its own ends up here too.
                canvas.Emblem(look.Mark, 51, 34, 68, metal.Mix(Palette.Night, 0.55f));
                canvas.Emblem(look.Mark, 50, 33, 68, Brush.Linear(new(20, 10), new(80, 90), [metal.Lighter(0.75f), metal, metal.Lighter(0.35f), metal.Mix(Palette.Night, 0.25f)]));
                break;
        }
    });

    private static void Handles(SKCanvas canvas, string path, SKColor metal, float width)
    {
        // Widest stroke first, or it would hide the others: a width of 5 gives 6.4 for the dark
        // outline, 5 for the metal and 1.5 for the shine.
        canvas.Stroke(Shapes.Svg(path), metal.Mix(Palette.Night, 0.5f), width + 1.4f);
        canvas.Stroke(Shapes.Svg(path), metal, width);
        canvas.Stroke(Shapes.Svg(path), metal.Lighter(0.6f), width * 0.3f);
    }

    private static void Plinth(SKCanvas canvas, SKColor metal, float width)
    {
        var box = Area.Around(50, 91, width, 13);
        canvas.Fill(box, 2.5f, Brush.Across(box, Palette.Panel.Darker(0.3f), Palette.Lifted.Lighter(0.1f), Palette.Panel));
        // The plate on the plinth grows with it: 42 gives 17.64. Only this plate takes the
        // trophy's metal; the block keeps the palette's colours.
        canvas.Fill(Area.Around(50, 91, width * 0.42f, 6), 1, metal.Lighter(0.3f));
    }

    /// <summary>The colours that a polished tube shows from left to right.</summary>
    private static void Part(SKCanvas canvas, string path, SKColor metal, float left, float right) =>
        canvas.Fill(Shapes.Svg(path), Brush.Linear(new(left, 0), new(right, 0),
            [metal.Mix(Palette.Night, 0.5f), metal, metal.Lighter(0.78f), metal.Lighter(0.1f), metal.Mix(Palette.Night, 0.3f), metal.Lighter(0.25f), metal.Mix(Palette.Night, 0.48f)], s_shine));

    private static void Star(SKCanvas canvas, SKColor metal, float x, float y, float radius)
    {
        using var shade = Shapes.Star(x, y, radius, 0.5f);
        using var face = Shapes.Star(x, y - 1, radius * 0.92f, 0.5f);
        canvas.Fill(shade, metal.Mix(Palette.Night, 0.5f));
        // The gradient's span is fixed and doesn't follow the radius, so a small star shows mostly
        // its middle tones.
        canvas.Fill(face, Brush.Linear(new(x - 20, y - 22), new(x + 16, y + 22), [metal.Lighter(0.85f), metal.Lighter(0.2f), metal.Darker(0.2f)]));
    }

    /// <summary>What is engraved: an emblem, a number, or a star where nothing else is said.</summary>
    private static void Mark(SKCanvas canvas, TrophyLook look, float x, float y, float size)
    {
        // This test must stay ahead of the look at the first character, which would throw on an
        // empty mark. Star wants a radius rather than a size, hence the factor: 26 becomes 11.7.
        if (look.Mark.Length == 0)
        {
            Star(canvas, look.Metal, x, y, size * 0.45f);
            return;
        }
        var deep = look.Metal.Mix(Palette.Night, 0.6f);
        // The first character alone decides: a mark that starts with 0 to 9 is written as text,
        // any other is passed on as the name of an emblem.
        if (!char.IsAsciiDigit(look.Mark[0]))
        {
            canvas.Emblem(look.Mark, x, y, size, deep);
            return;
        }
        var style = Lettering.Score.At(size);
        // The light copy lies 0.8 lower and is partly covered by the dark one, which leaves a
        // bright lower edge as if the figures were cut into the metal.
        canvas.Text(look.Mark, x, y + 0.8f, style, look.Metal.Lighter(0.75f));
        canvas.Text(look.Mark, x, y, style, deep);
    }
}
