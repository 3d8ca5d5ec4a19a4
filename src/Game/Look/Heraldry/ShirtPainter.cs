/*
 * Paints the front of a shirt from a kit, in a box of 100 x 100 that Figure maps onto the target.
 * Inside the outline come the sleeves, then the torso with its pattern, then light and folds, and
 * finally cuffs and seams. The collar, the badge and the number follow without the clip of the
 * outline. Each step covers the ones before it, so their order decides what is shaded and what
 * stays on top.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

public static class ShirtPainter
{
    private const string Outline = "M35 6 C40 13.5 60 13.5 65 6 L80 11.5 C85 13.5 88 16.5 90 21 L99 43 C99.5 44.5 99 45.5 98 46 L84 52.5 C82.8 53 82 52.7 81.5 51.5 L78 43 L78.5 92 C78.5 94.5 77 96 74.5 96 C58 98 42 98 25.5 96 C23 96 21.5 94.5 21.5 92 L22 43 L18.5 51.5 C18 52.7 17.2 53 16 52.5 L2 46 C1 45.5 .5 44.5 1 43 L10 21 C12 16.5 15 13.5 20 11.5 Z";
    private const string Torso = "M35 4 L23 12 C25 22 23.5 34 22 43 L21.5 98 H78.5 L78 43 C76.5 34 75 22 77 12 L65 4 Z";
    private const string Folds = "M24 50 C32 58 36 70 34 96 C30 78 28 64 24 50 Z M76 50 C68 58 64 70 66 96 C70 78 72 64 76 50 Z M40 97 C42 86 47 80 55 76 C50 84 48 90 48 97 Z";
    private const string Cuffs = "M0 41 L19 50 L17.5 54 L-1 46 Z M100 41 L81 50 L82.5 54 L101 46 Z";

    private static readonly SKRect s_box = new(0, 0, 100, 100);

    /// <summary>
    /// The area in the second colour, later clipped to the torso. Patterns without an arm, such as
    /// Sleeves, get an empty path; Shirt colours the sleeves itself.
    /// </summary>
    private static string Second(KitPattern pattern) => pattern switch
    {
        KitPattern.Stripes => "M27 0 H36.2 V100 H27 Z M45.4 0 H54.6 V100 H45.4 Z M63.8 0 H73 V100 H63.8 Z",
        KitPattern.Hoops => "M0 20 H100 V33 H0 Z M0 46 H100 V59 H0 Z M0 72 H100 V85 H0 Z",
        KitPattern.Halves => "M50 0 H100 V100 H50 Z",
        KitPattern.Sash => "M18 8 L36 0 L84 74 V98 H76 Z",
        KitPattern.Band => "M0 36 H100 V54 H0 Z",
        KitPattern.Chevron => "M0 28 L50 56 L100 28 V44 L50 72 L0 44 Z",
        KitPattern.Pins => "M29 0 H30.5 V100 H29 Z M39 0 H40.5 V100 H39 Z M49.2 0 H50.8 V100 H49.2 Z M59.5 0 H61 V100 H59.5 Z M69.5 0 H71 V100 H69.5 Z",
        _ => "M0 0 Z",
    };

    /// <summary>The front of a shirt; the number may be empty.</summary>
    public static void Shirt(this SKCanvas canvas, Kit kit, SKRect r, string number = "", Badge? badge = null) => canvas.Figure(r, () =>
    {
        var shirt = Shapes.Svg(Outline);
        canvas.Shadow(shirt, 9, 5, 0.5f);
        canvas.Within(shirt, () =>
        {
            // This fill remains visible only on the sleeves, because the torso is painted over it
            // next.
            canvas.Fill(s_box, 0, kit.Pattern == KitPattern.Sleeves ? kit.Second : kit.Body);
            canvas.Within(Shapes.Svg(Torso), () =>
            {
                canvas.Fill(s_box, 0, kit.Body);
                canvas.Fill(Shapes.Svg(Second(kit.Pattern)), kit.Second);
            });
            // Comes after the pattern so that both colours are shaded, and before the cuffs and
            // seams, which keep their own tones.
            Light(canvas);
            canvas.Fill(Shapes.Svg(Cuffs), kit.Trim.Darker(0.07f));
            canvas.Stroke(Shapes.Svg("M23 12 C25 22 23.5 34 22 43 M77 12 C75 22 76.5 34 78 43"), Palette.Night.Alpha(0.32f), 1);
            canvas.Stroke(Shapes.Svg("M24.5 13 C26.5 22 25 34 23.5 42 M75.5 13 C73.5 22 75 34 76.5 42"), SKColors.White.Alpha(0.16f), 0.8f);
        });
        // Outside the clip, since the collar rises above the outline: the polo flaps start at y =
        // 4.5, the neck at 6.
        Collar(canvas, kit);

        if (badge != null) canvas.Badge(badge, Area.Around(63.5f, 27, 11, 11));
        // Without a number the painting ends here, so anything that every shirt needs must come
        // earlier.
        if (number.Length == 0) return;
        var style = Lettering.Title.At(31) with { Slant = 0, Width = 0.9f };
        // On a busy kit, a heavier copy in the edge colour goes underneath and shows as a border
        // around the number.
        if (kit.IsBusy) canvas.Text(number, 50, 55, style with { Heft = 0.15f }, kit.InkEdge);
        canvas.Text(number, 50, 55, style, kit.Ink);
    });

    /// <summary>Bright chest and shoulders, shaded sides and soft folds.</summary>
    private static void Light(SKCanvas canvas)
    {
        canvas.Fill(s_box, 0, Brush.Linear(new(20, 0), new(80, 0),
            [Palette.Night.Alpha(0.16f), SKColors.White.Alpha(0.16f), SKColors.White.Alpha(0), Palette.Night.Alpha(0.24f)], [0, 0.34f, 0.64f, 1]));
        canvas.Fill(s_box, 0, SKColors.White.Alpha(0.16f), Palette.Night.Alpha(0.14f));
        using var soft = Brush.Solid(Palette.Night.Alpha(0.2f));
        soft.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.8f);
        canvas.DrawPath(Shapes.Svg(Folds), soft);
    }

    /// <summary>The inside of the back, then the band around the neck.</summary>
    private static void Collar(SKCanvas canvas, Kit kit)
    {
        // This open curve serves twice: closed along the back of the neck it is the opening, and
        // stroked it is the band. Collars other than Round share the V.
        string front = kit.Collar == KitCollar.Round ? "M35 6 C40 14 60 14 65 6" : "M35 6 L50 19 L65 6";
        canvas.Fill(Shapes.Svg($"{front} C60 3.5 40 3.5 35 6 Z"), kit.Body.Darker(0.6f));
        if (kit.Collar == KitCollar.Polo)
        {
            canvas.Fill(Shapes.Svg("M34 4.5 L29 10 L43 22 L50 16.5 L36 5 Z M66 4.5 L71 10 L57 22 L50 16.5 L64 5 Z"), kit.Trim);
            canvas.Stroke(Shapes.Svg("M29 10 L43 22 L50 16.5 L57 22 L71 10"), Palette.Night.Alpha(0.3f), 0.8f);
            // The flaps take the place of the band, so a polo collar skips it.
            return;
        }
        canvas.Stroke(Shapes.Svg(front), kit.Trim, 3.2f);
        // Follows the lower edge of the band: half of its width of 3.2 reaches about 2.1 units
        // below the tip of the V at 19, close to the 21.4 used here.
        canvas.Stroke(Shapes.Svg(kit.Collar == KitCollar.Round ? "M33.8 7.2 C39.5 16.4 60.5 16.4 66.2 7.2" : "M33.6 7 L50 21.4 L66.4 7"),
            Palette.Night.Alpha(0.22f), 0.7f);
    }
}
