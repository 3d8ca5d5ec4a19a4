/*
 * Holds the vocabulary of flags: each word maps to a function that paints one part. FlagPainter
 * scales the canvas to the cloth of 150 x 100, then calls Paint for one part after the other, so
 * later parts cover earlier ones. The functions receive all words of their part, with its name at
 * index 0 and the arguments from index 1. They read them through Color, Number and X as they
 * paint, so a wrong argument is noticed only then.
 */
using System.Globalization;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The words from which flags are built, painted on a cloth of 150 x 100.</summary>
internal static class FlagParts
{
    public const float Width = 150, Height = 100;

    private static readonly SKRect s_cloth = new(0, 0, Width, Height);

    private delegate void Part(SKCanvas canvas, string[] words);

    /// <summary>
    /// The keys are case-sensitive. To add a word, add an entry here; Paint finds it without
    /// further changes.
    /// </summary>
    private static readonly Dictionary<string, Part> s_parts = new()
    {
        // Colours side by side; each can have a weight: "#FFFFFF*2".
        ["rows"] = (canvas, words) => Bands(canvas, words, band => new(0, band.From * Height, Width, band.To * Height + 0.5f)),
        ["cols"] = (canvas, words) => Bands(canvas, words, band => new(band.From * Width, 0, band.To * Width + 0.5f, Height)),

        // "colour x width": a cross from edge to edge.
        ["cross"] = (canvas, words) =>
        {
            // The thickness is in units of the height for both bars, so they look equally thick.
            // "cross #FFFFFF 36 20" puts the upright at x = 54, from 44 to 64.
            canvas.Fill(Area.Around(X(words, 2), 50, Number(words, 3), Height), 0, Color(words, 1));
            canvas.Fill(Area.Around(75, 50, Width, Number(words, 3)), 0, Color(words, 1));
        },
        // "colour x y size thickness": a free-standing cross.
        ["plus"] = (canvas, words) =>
        {
            // Two bars with size and thickness swapped: 60 and 20 give one of 60 x 20 and one of
            // 20 x 60.
            canvas.Fill(Area.Around(X(words, 2), Number(words, 3), Number(words, 4), Number(words, 5)), 0, Color(words, 1));
            canvas.Fill(Area.Around(X(words, 2), Number(words, 3), Number(words, 5), Number(words, 4)), 0, Color(words, 1));
        },
        ["saltire"] = (canvas, words) => Saltire(canvas, s_cloth, Color(words, 1), Number(words, 2)),
        // "colour x y width height"
        ["bar"] = (canvas, words) => canvas.Fill(Area.Box(X(words, 2), Number(words, 3), X(words, 4), Number(words, 5)), 0, Color(words, 1)),
        ["canton"] = (canvas, words) => canvas.Fill(new(0, 0, X(words, 2), Number(words, 3)), 0, Color(words, 1)),
        ["hoist"] = (canvas, words) => Polygon(canvas, Color(words, 1), new(0, 0), new(X(words, 2), 50), new(0, 100)),
        // The triangles to the left and right of a saltire.
        ["sides"] = (canvas, words) =>
        {
            Polygon(canvas, Color(words, 1), new(0, 0), new(75, 50), new(0, 100));
            Polygon(canvas, Color(words, 1), new(150, 0), new(75, 50), new(150, 100));
        },
        ["lozenge"] = (canvas, words) =>
        {
            // The arguments are full extents, halved here to reach the corners from the centre.
            // "80 80" gives corners at x = 15 and 135, and at y = 10 and 90.
            float width = X(words, 2) / 2, height = Number(words, 3) / 2;
            Polygon(canvas, Color(words, 1), new(75 - width, 50), new(75, 50 - height), new(75 + width, 50), new(75, 50 + height));
        },
        // "colour count width": a jagged edge.
        ["teeth"] = (canvas, words) =>
        {
            // With "5 30", each tooth is 20 high, the bar ends at x = 45 and the tips reach 62.
            // The teeth start one unit inside the bar, so no gap shows between them.
            float tooth = Height / Number(words, 2), edge = X(words, 3);
            canvas.Fill(new(0, 0, edge, Height), 0, Color(words, 1));
            for (int i = 0; i < Number(words, 2); i++)
                Polygon(canvas, Color(words, 1), new(edge - 1, i * tooth), new(edge + 17, (i + 0.5f) * tooth), new(edge - 1, (i + 1) * tooth));
        },

        // All of these: "colour x y size".
        ["disc"] = (canvas, words) => canvas.Disc(X(words, 2), Number(words, 3), Number(words, 4) / 2, Color(words, 1)),
        ["ring"] = (canvas, words) => canvas.Ring(X(words, 2), Number(words, 3), Number(words, 4) / 2, Color(words, 1), Number(words, 5)),
        ["star"] = (canvas, words) => Star(canvas, words),
        ["pentagram"] = (canvas, words) => Pentagram(canvas, words),
        ["crescent"] = (canvas, words) => Crescent(canvas, words),
        ["sun"] = (canvas, words) => Sun(canvas, words),
        ["ribbon"] = (canvas, words) => Ribbon(canvas, words),

        // "emblem name colour x y size"
        ["emblem"] = (canvas, words) => canvas.Emblem(words[1], X(words, 3), Number(words, 4), Number(words, 5), Color(words, 2)),
        // "first second x y size": a small shield in two colours.
        ["arms"] = (canvas, words) => Arms(canvas, words),
        // "first second x y width height"
        ["chequers"] = (canvas, words) => Chequers(canvas, words),
        // "colour count x y radius size": stars in an arc.
        ["stars"] = (canvas, words) => StarBow(canvas, words),
        // "colour width height": rows of small stars in the upper corner.
        ["spangles"] = (canvas, words) => Spangles(canvas, words),
        // "width height": the crosses of the United Kingdom in the upper corner.
        ["union"] = (canvas, words) => Union(canvas, new(0, 0, X(words, 1), Number(words, 2))),
        // "red blue x y size"
        ["taegeuk"] = (canvas, words) => Taegeuk(canvas, words),
        // The horizontal Y of South Africa.
        ["pall"] = (canvas, _) => Pall(canvas),
    };

    /// <summary>
    /// A part without words is an error too, so a flag must not be empty or end with ";".
    /// </summary>
    public static void Paint(SKCanvas canvas, string[] words)
    {
        if (words.Length == 0 || !s_parts.TryGetValue(words[0], out var part))
        {
            throw new FormatException($"\"{string.Join(' ', words)}\" isn't part of a flag.");
        }
        part(canvas, words);
    }

    private static SKColor Color(string[] words, int index) => SKColor.Parse(words[index]);
    /// <summary>
    /// The invariant culture makes "2.5" mean the same in every system language.
    /// </summary>
    private static float Number(string[] words, int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
    /// <summary>
    /// Turns percent of the width into cloth units, so 50 becomes 75. Heights need no such step, as
    /// the cloth is 100 high. Sizes of round things use Number in both directions, or they would be
    /// stretched.
    /// </summary>
    private static float X(string[] words, int index) => Number(words, index) * Width / 100;

    /// <summary>
    /// Places colours by their share of the summed weights. The callers add 0.5 to the far edge of
    /// each band, so that the next one overlaps it and no seam shows; the last one just runs over
    /// the edge of the cloth.
    /// </summary>
    private static void Bands(SKCanvas canvas, string[] words, Func<(float From, float To), SKRect> place)
    {
        var bands = words[1..].Select(word => word.Split('*'))
            .Select(word => (Color: SKColor.Parse(word[0]), Weight: word.Length > 1 ? Number(word, 1) : 1)).ToArray();
        float sum = bands.Sum(band => band.Weight), at = 0;
        // The tuple is evaluated from left to right, so the start is read before the weight is
        // added. Weights 1, 2 and 1 give 0 to 0.25, 0.25 to 0.75 and 0.75 to 1.
        foreach (var (color, weight) in bands) canvas.Fill(place((at / sum, (at += weight) / sum)), 0, color);
    }

    private static void Polygon(SKCanvas canvas, SKColor color, params ReadOnlySpan<SKPoint> corners)
    {
        using var path = Shapes.Polygon(0, corners);
        canvas.Fill(path, color);
    }

    private static void Saltire(SKCanvas canvas, SKRect r, SKColor color, float width)
    {
        using var pen = Brush.Pen(color, width);
        // Square caps carry the lines beyond the corners, which would otherwise show small gaps.
        // The caller's clip removes the excess.
        pen.StrokeCap = SKStrokeCap.Square;
        canvas.DrawLine(r.Left, r.Top, r.Right, r.Bottom, pen);
        canvas.DrawLine(r.Left, r.Bottom, r.Right, r.Top, pen);
    }

    /// <summary>The size can be followed by "turned", for a star with a point towards the hoist, or by "seven", for seven points.</summary>
    private static void Star(SKCanvas canvas, string[] words)
    {
        // The sixth word is optional, and an unknown one gives the same upright star as none.
        string manner = words.ElementAtOrDefault(5) ?? "";
        float x = X(words, 2), y = Number(words, 3), radius = Number(words, 4) / 2;
        using var star = manner == "seven" ? Shapes.Star(x, y, radius, 0.48f, 0, 7) : Shapes.Star(x, y, radius, 0.39f, 0);
        canvas.Save();
        // Turns the star around its own centre; Save and Restore keep the rotation away from the
        // parts that follow.
        if (manner == "turned") canvas.RotateDegrees(-90, x, y);
        canvas.Fill(star, Color(words, 1));
        canvas.Restore();
    }

    private static void Pentagram(SKCanvas canvas, string[] words)
    {
        float x = X(words, 2), y = Number(words, 3), radius = Number(words, 4) / 2;
        using var line = new SKPathBuilder();
        for (int i = 0; i < 5; i++)
        {
            // Steps of 144 degrees from the top go to every second corner, which makes the five
            // lines cross. Close adds the last of them.
            float angle = i * 2 * MathF.Tau / 5 - MathF.PI / 2;
            var corner = new SKPoint(x + MathF.Cos(angle) * radius, y + MathF.Sin(angle) * radius);
            if (i == 0) line.MoveTo(corner); else line.LineTo(corner);
        }
        line.Close();
        using var path = line.Detach();
        canvas.Stroke(path, Color(words, 1), radius * 0.2f);
    }

    /// <summary>
    /// Cuts a smaller circle, shifted to the right, out of a full one. It begins 0.53 radii left of
    /// the centre and ends beyond the right edge, so the crescent opens to the right and is 0.47
    /// radii thick at its left.
    /// </summary>
    private static void Crescent(SKCanvas canvas, string[] words)
    {
        float x = X(words, 2), y = Number(words, 3), radius = Number(words, 4) / 2;
        using var moon = Shapes.Circle(x, y, radius);
        using var shade = Shapes.Circle(x + radius * 0.27f, y, radius * 0.8f);
        using var crescent = moon.Op(shade, SKPathOp.Difference);
        canvas.Fill(crescent, Color(words, 1));
    }

    private static void Sun(SKCanvas canvas, string[] words)
    {
        float x = X(words, 2), y = Number(words, 3), radius = Number(words, 4) / 2;
        using var rays = Shapes.Star(x, y, radius, 0.5f, 0, 16);
        canvas.Fill(rays, Color(words, 1));
        // The darker ring lies on top of the rays and sets the core apart from them.
        canvas.Ring(x, y, radius * 0.5f, Color(words, 1).Darker(0.3f), radius * 0.07f);
    }

    /// <summary>A curved band across a disc.</summary>
    private static void Ribbon(SKCanvas canvas, string[] words)
    {
        float x = X(words, 2), y = Number(words, 3), radius = Number(words, 4) / 2;
        using var disc = Shapes.Circle(x, y, radius);
        // The band is a piece of a much larger ring, clipped to the disc. For a radius of 20, the
        // ring has a radius of 40 and its centre 35 below and 7 to the left, so the band peaks 5
        // above the middle and falls towards the right.
        canvas.Within(disc, () => canvas.Ring(x - radius * 0.35f, y + radius * 1.75f, radius * 2, Color(words, 1), radius * 0.26f));
    }

    private static void Arms(SKCanvas canvas, string[] words)
    {
        float size = Number(words, 5);
        // Figure provides a box of 100 x 100, so the paths and the stroke width scale with the
        // size.
        canvas.Figure(Area.Around(X(words, 3), Number(words, 4), size, size), () =>
        {
            var shield = Shapes.Svg("M12 5 H88 V52 C88 76 70 88 50 96 C30 88 12 76 12 52 Z");
            canvas.Fill(shield, Color(words, 1));
            canvas.Fill(Shapes.Svg("M44 18 H56 V34 H72 V46 H56 V78 H44 V46 H28 V34 H44 Z"), Color(words, 2));
            canvas.Stroke(shield, Color(words, 2), 8);
        });
    }

    private static void Chequers(SKCanvas canvas, string[] words)
    {
        const int squares = 5;
        float width = X(words, 5), height = Number(words, 6);
        var r = Area.Around(X(words, 3), Number(words, 4), width, height);
        // The clip has straight sides down to the middle, then curves to a point at the bottom.
        // The invariant format matters: a decimal comma would split a number in two in SVG path
        // data.
        canvas.Within(Shapes.Svg(FormattableString.Invariant($"M{r.Left} {r.Top} H{r.Right} V{r.MidY} C{r.Right} {r.Bottom} {r.MidX} {r.Bottom} {r.MidX} {r.Bottom} C{r.MidX} {r.Bottom} {r.Left} {r.Bottom} {r.Left} {r.MidY} Z")), () =>
        {
            for (int row = 0; row < squares; row++)
                for (int column = 0; column < squares; column++)
                    canvas.Fill(r.Row(row, squares).Column(column, squares), 0, Color(words, 1 + (row + column) % 2));
        });
    }

    private static void StarBow(SKCanvas canvas, string[] words)
    {
        int count = (int)Number(words, 2);
        for (int i = 0; i < count; i++)
        {
            // Spreads the stars from 160 degrees on the left to 20 on the right: five stand at
            // 160, 125, 90, 55 and 20. The count must be at least 2, since the step divides by
            // count - 1. The sine is subtracted below because y grows downwards.
            float angle = (160 - 140f * i / (count - 1)) * MathF.PI / 180;
            using var star = Shapes.Star(X(words, 3) + MathF.Cos(angle) * Number(words, 5), Number(words, 4) - MathF.Sin(angle) * Number(words, 5),
                Number(words, 6) / 2, 0.4f, 0);
            canvas.Fill(star, Color(words, 1));
        }
    }

    private static void Spangles(SKCanvas canvas, string[] words)
    {
        var field = new SKRect(0, 0, X(words, 2), Number(words, 3));
        for (int row = 0; row < 5; row++)
        {
            int count = row % 2 == 0 ? 5 : 4;
            for (int i = 0; i < count; i++)
            {
                // Odd rows lose a tenth of the width on each side, which leaves four columns as
                // wide as the five of the even rows. Their stars thus stand midway between those
                // above and below.
                var place = field.Row(row, 5).Inset(row % 2 == 0 ? 0 : field.Width / 10, 0).Column(i, count);
                using var star = Shapes.Star(place.MidX, place.MidY, 4.4f, 0.42f, 0);
                canvas.Fill(star, Color(words, 1));
            }
        }
    }

    private static void Union(SKCanvas canvas, SKRect r)
    {
        SKColor red = new(0xFFC8102E), blue = new(0xFF012169);
        // All widths are in thirtieths of the height, so the proportions hold for any size.
        float unit = r.Height / 30;
        canvas.Within(r, 0, () =>
        {
            canvas.Fill(r, 0, blue);
            Saltire(canvas, r, SKColors.White, unit * 6);
            Saltire(canvas, r, red, unit * 2);
            // Both white bars come before the red ones; otherwise the second white bar would cut
            // through the first red one.
            foreach (var (color, width) in ((SKColor, float)[])[(SKColors.White, 10), (red, 6)])
            {
                canvas.Fill(Area.Around(r.MidX, r.MidY, r.Width, unit * width), 0, color);
                canvas.Fill(Area.Around(r.MidX, r.MidY, unit * width, r.Height), 0, color);
            }
        });
    }

    private static void Taegeuk(SKCanvas canvas, string[] words)
    {
        SKColor red = Color(words, 1), blue = Color(words, 2), black = new(0xFF1A1A1A);
        float x = X(words, 3), y = Number(words, 4), radius = Number(words, 5) / 2;
        canvas.Save();
        // The slope of the cloth's diagonal, atan(100 / 150). Only the disc is painted in this
        // rotation.
        canvas.RotateDegrees(33.7f, x, y);
        canvas.Disc(x, y, radius, blue);
        using (var upper = new SKPathBuilder())
        {
            upper.AddArc(Area.Around(x, y, radius * 2, radius * 2), 180, 180);
            upper.Close();
            using var half = upper.Detach();
            canvas.Fill(half, red);
        }
        // The two small discs turn the straight border between red and blue into a wave, so they
        // must follow the halves.
        canvas.Disc(x - radius / 2, y, radius / 2, red);
        canvas.Disc(x + radius / 2, y, radius / 2, blue);
        canvas.Restore();

        // The four groups of bars; 1 is a whole bar, 2 a broken one.
        foreach (var (side, above, bars) in ((int, int, string)[])[(-1, -1, "111"), (1, -1, "212"), (-1, 1, "121"), (1, 1, "222")])
        {
            canvas.Save();
            // The offsets have a ratio of about 2 to 3, which puts the groups on the cloth's
            // diagonals. The rotation by 90 - 33.7 degrees then sets the bars at right angles to
            // them.
            canvas.Translate(x + side * radius * 1.75f, y + above * radius * 1.17f);
            canvas.RotateDegrees(side * above > 0 ? -56.3f : 56.3f);
            for (int i = 0; i < bars.Length; i++)
            {
                var bar = Area.Around(0, (i - 1) * radius * 0.26f, radius, radius * 0.17f);
                // Subtracting '0' turns the digit into a number of pieces: "2" splits the bar into
                // two columns with a gap, "1" leaves it whole.
                for (int piece = 0; piece < bars[i] - '0'; piece++) canvas.Fill(bar.Column(piece, bars[i] - '0', radius * 0.1f), 0, black);
            }
            canvas.Restore();
        }
    }

    private static void Pall(SKCanvas canvas)
    {
        SKColor green = new(0xFF007749), gold = new(0xFFFFB81C), black = new(0xFF1A1A1A);
        using var arms = new SKPathBuilder();
        // The arms begin and end outside the cloth, so their blunt ends are never seen.
        arms.MoveTo(-20, -13);
        arms.LineTo(66, 50);
        arms.LineTo(-20, 113);
        using var angle = arms.Detach();
        // All of the white comes before the green, so that the green Y is joined without white
        // lines across it. Widths of 34 and 20 leave a white border of 7 on each side.
        canvas.Stroke(angle, SKColors.White, 34);
        canvas.Fill(Area.Box(60, 33, 100, 34), 0, SKColors.White);
        Polygon(canvas, gold, new(0, 14), new(48, 50), new(0, 86));
        canvas.Stroke(angle, green, 20);
        canvas.Fill(Area.Box(60, 40, 100, 20), 0, green);
        // The green stroke's inner edge meets the hoist at about y = 14, where the gold begins.
        // Gold therefore replaces the white border on this side, and the smaller black triangle
        // leaves a strip of it visible.
        Polygon(canvas, gold, new(0, 14), new(49, 50), new(0, 86));
        Polygon(canvas, black, new(0, 22), new(38, 50), new(0, 78));
    }
}
