/*
 * Paints a badge in layers inside a box of 100 x 100, which Figure maps onto the wanted rectangle.
 * The whole outline is first filled with the rim colour, then a smaller copy of it holds the
 * field, the pattern, the stitching, the emblem and a pale gloss. Outline and Second give the path
 * data for the shape and the division, and the private Emblem method chooses size and colours so
 * that the symbol stands out from that division. The order of the calls is the order of the
 * layers.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

public static class BadgePainter
{
    private static readonly SKRect s_box = new(0, 0, 100, 100);

    /// <summary>
    /// Hex has no arm of its own and takes the last one. Round needs two half circles, because a
    /// single SVG arc can't return to its starting point.
    /// </summary>
    private static string Outline(BadgeShape shape) => shape switch
    {
        BadgeShape.Shield => "M50 3 C63 10 79 12.5 92 11 C96 50 88 81 50 98 C12 81 4 50 8 11 C21 12.5 37 10 50 3 Z",
        BadgeShape.Round => "M50 3 A47 47 0 1 0 50 97 A47 47 0 1 0 50 3 Z",
        BadgeShape.Crest => "M14 5 H86 C86 12 90 16 95 17 V54 C95 77 74 89 50 98 C26 89 5 77 5 54 V17 C10 16 14 12 14 5 Z",
        BadgeShape.Kite => "M50 2 L92 22 C94 24 95 26 94.6 29 L86 67 C85 71 83 73 80 75 L50 98 L20 75 C17 73 15 71 14 67 L5.4 29 C5 26 6 24 8 22 Z",
        _ => "M46 3.5 C49 2 51 2 54 3.5 L87 22 C90 24 92 27 92 30 V70 C92 73 90 76 87 78 L54 96.5 C51 98 49 98 46 96.5 L13 78 C10 76 8 73 8 70 V30 C8 27 10 24 13 22 Z",
    };

    /// <summary>
    /// The area in the second colour; whatever it leaves out keeps the first. Plain gets an empty
    /// path, so nothing is painted over the field.
    /// </summary>
    private static string Second(BadgeDivision division) => division switch
    {
        BadgeDivision.Halves => "M50 0 H100 V100 H50 Z",
        BadgeDivision.Sash => "M-5 20 L20 -5 L105 80 L80 105 Z",
        BadgeDivision.Band => "M0 34 H100 V66 H0 Z",
        BadgeDivision.Chevron => "M0 0 H100 V34 L50 70 L0 34 Z",
        BadgeDivision.Chief => "M0 0 H100 V30 H0 Z",
        BadgeDivision.Stripes => "M17 0 H31 V100 H17 Z M43 0 H57 V100 H43 Z M69 0 H83 V100 H69 Z",
        BadgeDivision.Hoops => "M0 18 H100 V33 H0 Z M0 48 H100 V63 H0 Z M0 78 H100 V93 H0 Z",
        BadgeDivision.Quarters => "M50 0 H100 V50 H50 Z M0 50 H50 V100 H0 Z",
        _ => "M0 0 Z",
    };

    public static void Badge(this SKCanvas canvas, Badge badge, SKRect r) => canvas.Figure(r, () =>
    {
        var outline = Shapes.Svg(Outline(badge.Shape));
        // With equal luminance this is false, so the first colour counts as the light one.
        bool firstIsDark = badge.First.Luminance() < badge.Second.Luminance();
        var (dark, light) = firstIsDark ? (badge.First, badge.Second) : (badge.Second, badge.First);
        var rim = badge.Rim ?? light.Mix(SKColors.White, 0.35f);

        canvas.Shadow(outline, 6, 3, 0.5f);
        canvas.Fill(outline, rim);
        // At 89 percent, the crest's left edge moves from 5 to 5.5 + 5 * 0.89 = 9.95, which leaves
        // about 5 units of rim visible.
        canvas.Figure(Area.Around(50, 50, 89, 89), () => canvas.Within(outline, () =>
        {
            canvas.Fill(s_box, 0, badge.First.Lighter(0.1f), badge.First.Darker(0.22f));
            canvas.Fill(Shapes.Svg(Second(badge.Division)), Brush.Down(s_box, badge.Second, badge.Second.Darker(0.14f)));
            // A fine line inside the rim, like stitching.
            canvas.Figure(Area.Around(50, 50, 90, 90), () => canvas.Stroke(outline, light.Alpha(0.4f), 1.6f));
            Emblem(canvas, badge, dark, light);
            canvas.Fill(Shapes.Svg("M0 0 H100 V30 C70 46 30 46 0 52 Z"), SKColors.White.Alpha(0.13f));
        }));
    });

    private static void Emblem(SKCanvas canvas, Badge badge, SKColor dark, SKColor light)
    {
        switch (badge.Division)
        {
            case BadgeDivision.Plain:
                // A dark, translucent copy 1.5 units lower acts as a shadow and must come before
                // the emblem itself.
                canvas.Emblem(badge.Emblem, 50, 52.5f, 94, badge.First.Darker(0.5f).Alpha(0.45f));
                canvas.Emblem(badge.Emblem, 50, 51, 94, badge.Second);
                break;
            case BadgeDivision.Chief:
                // The box reaches from 26 to 98, mostly below the chief, which ends at 30 and has
                // the emblem's own colour.
                canvas.Emblem(badge.Emblem, 50, 62, 72, badge.Second);
                break;
            case BadgeDivision.Halves or BadgeDivision.Quarters:
                // On each part, the emblem has the colour of the other.
                canvas.Emblem(badge.Emblem, 50, 51, 98, badge.Second);
                // Repaints only the part of the emblem that lies on the second colour, where the
                // copy below would be invisible.
                canvas.Within(Shapes.Svg(Second(badge.Division)), () => canvas.Emblem(badge.Emblem, 50, 51, 98, badge.First));
                break;
            default:
                // On its own disc, so that it is readable on every pattern.
                canvas.Disc(50, 51, 32, dark.Darker(0.15f));
                canvas.Ring(50, 51, 32, light, 2.5f);
                canvas.Emblem(badge.Emblem, 50, 51, 60, light);
                break;
        }
    }
}
