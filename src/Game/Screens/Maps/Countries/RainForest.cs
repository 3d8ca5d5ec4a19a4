/*
 * Paints the rainforest map, divided by three rivers that drop over a cliff. RainForest draws the
 * rivers first and then calls Cliff, which covers their ends with rock and falls; the scenery, the
 * parrots, the sunbeams and the light come on top. Lip and Foot give the upper and lower edge of
 * the cliff for any x, and rivers, rock, falls and scatter weights read them, so the parts meet
 * along one line. The array of river positions is shared in the same way by the water, the gaps
 * between the mesas and the falls.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

internal static partial class Countries
{
    /// <summary>A rainforest below table mountains. Its rivers separate the regions of the cup and fall over a long cliff into the mist.</summary>
    public static void RainForest(Landscape land)
    {
        var (area, canvas) = (land.Area, land.Canvas);
        land.Ground(new(0xFF58BE58), new(0xFF2FA662), new(0xFF1F9470), new(0xFF22807C), new(0xFF2C6A86));
        land.Patches(90, 260, 720, 0.42f, 0, new SKColor(0xFFA6E85C).Alpha(0.34f), new SKColor(0xFF0C7258).Alpha(0.42f),
            new SKColor(0xFFF0E05A).Alpha(0.2f), new SKColor(0xFF0F8A6A).Alpha(0.34f));

        // Moving a number here moves the river, its fall, its rainbow and the gap in the mountains
        // with it.
        float[] rivers = [866, 2916, 4386];
        foreach (float x in rivers)
        {
            // Ends 20 below the lip, under the rock and the fall that Cliff draws afterwards, so
            // no gap opens at the edge.
            land.Water($"M{x + 40} {area.Top - 40} C{x + 150} 120 {x - 120} 260 {x + 10} 430 S{x - 60} 700 {x} {Lip(x) + 20}",
                62, new(0xFFCBE58A), new(0xFF2CC2D2));
        }
        Cliff(land, rivers);

        for (float x = area.Left + 90; x < area.Right; x += land.Random.Range(210, 390))
        {
            // The random values are drawn here and not in the lambda, so the delegate keeps fixed
            // values whenever it runs.
            bool hasFall = land.Random.Value < 0.6f;
            var stone = new SKColor(0xFF9C7B84).Mix(new(0xFF7C6FA8), land.Random.Value);
            // Rivers enter at the top 40 to the right of their listed x, hence the shift. For the
            // river at 866 no mesa stands from 776 to 1036.
            if (rivers.All(river => Math.Abs(river + 40 - x) > 130))
            {
                land.Put(x, land.Random.Range(112, 206), land.Random.Range(52, 84), thing => thing.Mesa(stone, hasFall));
            }
        }
        land.Put(land.Plan.Width - 400, 330, 68, thing => Land.Stadium(thing, 0, 0));
        land.Keep(land.Plan.Width - 400, 330, 195);
        foreach (var (x, y) in ((float, float)[])[(660, 330), (2090, 320), (3640, 300)])
        {
            land.Put(x, y, 62, thing => thing.Temple());
            // The temple rises upwards from its point, so the kept ground is centred 30 higher.
            land.Keep(x, y - 30, 96);
        }
        foreach (var (x, y) in ((float, float)[])
        [
            (340, 1076), (1840, 1082), (3330, 1074), (5020, 1084),
        ])
        {
            land.Put(x, y, 34, thing => thing.Sail(new(0xFFFFC93A)));
        }
        // The weights below are 0 past the lip, so nothing is scattered onto the rock. The
        // distance to the edge shrinks from 20 for huts over 16, 8 and 6 to 4 for ferns, which
        // brings the small plants closest to it.
        land.Scatter(900, 10, 40, 50, (x, y) => y < Lip(x) - 20 ? 0.2f * Landscape.Groups(x * 0.8f, y) : 0,
            (thing, i) => thing.ThatchedHut(i % 3 == 0), keeps: true);
        land.Scatter(260, 4, 24, 40, (x, y) => y < Lip(x) - 16 ? 1 - Landscape.Groups(x, y) : 0, (thing, _) => thing.Rock(new(0xFF8C8A94)));
        // The first matching arm wins, so the single numbers must stand before the ranges. Out of
        // 23 trees 4 get a bright colour and the rest share three greens, 6, 5 and 8 of them.
        land.Scatter(8600, 4, 36, 62, (x, y) => y < Lip(x) - 8 ? 0.16f + 0.8f * Landscape.Groups(x, y) : 0,
            (thing, i) => thing.Canopy((i % 23) switch
            {
                0 or 11 => new(0xFFB6D944),
                5 => new(0xFFFF8A5C),
                16 => new(0xFFF07AA8),
                < 8 => new(0xFF2C9A54),
                < 14 => new(0xFF157A5A),
                _ => new(0xFF1F8C58),
            }));
        land.Scatter(1500, 2, 30, 46, (x, y) => y < Lip(x) - 6 ? 0.5f : 0, (thing, _) => thing.Palm(new(0xFF2FB05E)));
        land.Scatter(2400, -10, 20, 32, (x, y) => y < Lip(x) - 4 ? 0.55f : 0,
            (thing, i) => thing.Fern(i % 2 == 0 ? new(0xFF5CC850) : new(0xFF1F9E68), i % 5 == 0));
        land.PaintScenery(new(0xFFF6E0A8));

        // Both variables share one declaration, so i is a float and has to be cast before the
        // remainder picks the flock.
        for (float x = area.Left + 260, i = 0; x < area.Right; x += 610, i++)
        {
            float y = 250 + 130 * MathF.Sin(i * 2.3f);
            if (land.IsFree(x + 40, y, 40)) canvas.Parrots(x, y, (int)i % 3);
        }
        // Sunlight through the leaves.
        for (float x = area.Left; x < area.Right; x += 470)
        {
            // The ray widens from 120 at the top to 260 at y 900 and leans left; its colour fades
            // to nothing there, so the lower edge is invisible.
            using var ray = Shapes.Polygon(0, new(x, -60), new(x + 120, -60), new(x - 260, 900), new(x - 520, 900));
            canvas.Fill(ray, Brush.Linear(new(0, -60), new(0, 900), [new SKColor(0xFFFFF6B0).Alpha(0.16f), new SKColor(0xFFFFF6B0).Alpha(0)]));
        }
        land.Light(new(0xFF0B2E4A), new SKColor(0xFFFFF0A0).Alpha(0.14f), new SKColor(0xFFFFFFFF).Alpha(0),
            new SKColor(0xFF2A5FA0).Alpha(0.12f), new SKColor(0xFF3A2F8E).Alpha(0.3f));
    }

    /// <summary>The edges where the forest ends and the river below begins.</summary>
    private static float Lip(float x) => 908 + 17 * MathF.Sin(x * 0.0023f + 0.6f) + 7 * MathF.Sin(x * 0.0101f);
    /// <summary>
    /// Stays between 1008 and 1018, while Lip stays between 884 and 932. The cliff is therefore at
    /// least 76 high, and columns and falls cannot turn upside down.
    /// </summary>
    private static float Foot(float x) => 1013 + 5 * MathF.Sin(x * 0.0071f);

    /// <summary>The edge of the forest: basalt, white water and the river below.</summary>
    private static void Cliff(Landscape land, float[] rivers)
    {
        const float step = 22;
        var (area, canvas) = (land.Area, land.Canvas);
        // Rounds down to a multiple of 22, so the columns stand on the same grid wherever the area
        // begins; a left edge of -300 gives -308. The patterns depend on x alone and need this to
        // stay in place.
        float from = MathF.Floor(area.Left / step) * step;
        for (float x = from; x < area.Right; x += step)
        {
            float ledge = 16 * MathF.Max(0, MathF.Sin(x * 0.37f)), tone = 0.5f + 0.5f * MathF.Sin(x * 1.7f);
            // The extra 1 in width hides the seams between columns, and the lower end runs below
            // the foot, where the river covers it.
            var column = new SKRect(x, Lip(x) - 6, x + step + 1, Foot(x) + 14);
            if (canvas.QuickReject(column)) continue;
            canvas.Fill(column, 4, Brush.Down(column, new SKColor(0xFF8E6C66).Mix(new(0xFF6E5C7C), tone), new SKColor(0xFF4C4068).Mix(new(0xFF302F60), tone)));
            canvas.Fill(column.TakeLeft(4), 2, SKColors.White.Alpha(0.1f));
            // Broken rocks at the foot of the cliff.
            var block = new SKRect(x - 3, Foot(x) - 10 - ledge, x + step + 3, Foot(x) + 14);
            canvas.Fill(block, 5, new SKColor(0xFF6C5E86).Mix(new(0xFF4A4478), tone), new SKColor(0xFF353468));
        }
        // Grass and creepers hang over the edge.
        for (int pass = 0; pass < 2; pass++)
        {
            for (float x = from; x < area.Right; x += 15)
            {
                // Only positive products of the two sines lengthen the growth, so tufts of up to
                // 26 hang between short stretches of 6. The second pass sits 7 higher, is lighter
                // and hangs less, which leaves the dark one visible below it.
                float hang = 6 + 20 * MathF.Max(0, MathF.Sin(x * 0.83f) * MathF.Sin(x * 0.21f)), lift = pass * 7;
                if (!canvas.QuickReject(Area.Box(x - 30, Lip(x) - 40, 80, 100)))
                {
                    canvas.Oval(x, Lip(x) - lift, 14, 9 + hang * (1 - pass * 0.4f),
                        (pass == 0 ? new SKColor(0xFF1B7E58) : new SKColor(0xFF3FB45A)).Mix(new(0xFF7CCB50), 0.25f + 0.25f * MathF.Sin(x)));
                }
            }
        }
        using (var builder = new SKPathBuilder())
        {
            builder.MoveTo(area.Left, area.Bottom);
            for (float x = from; x < area.Right + step; x += step) builder.LineTo(x, Foot(x));
            builder.LineTo(area.Right, area.Bottom);
            builder.Close();
            using var river = builder.Detach();
            // The stroke comes before the fill, which covers its inner half and leaves 4.5 of foam
            // above the water.
            canvas.Stroke(river, SKColors.White.Alpha(0.65f), 9);
            canvas.Fill(river, Brush.Linear(new(0, 1005), new(0, 1005 + 260), [new(0xFF3CCBD2), new(0xFF1C9AB4), new(0xFF11688E)]));
        }
        for (float x = from; x < area.Right; x += 130)
        {
            float y = Foot(x) + 28 + 22 * (0.5f + 0.5f * MathF.Sin(x * 0.9f));
            if (!canvas.QuickReject(Area.Around(x, y, 160, 30)))
            {
                canvas.Fill(Area.Around(x, y, 60 + 40 * MathF.Abs(MathF.Sin(x)), 4), 2, SKColors.White.Alpha(0.4f));
            }
        }
        // Starts 10 above the lip and ends 4 below the foot, inside the river. The small falls
        // further down start 8 above but end at the same depth.
        foreach (float x in rivers) canvas.Fall(x, Lip(x) - 10, 176, Foot(x) - Lip(x) + 14);
        for (float x = area.Left + 60, i = 0; x < area.Right; x += 150 + 90 * (0.5f + 0.5f * MathF.Sin(i * 2.7f)), i++)
        {
            // A river fall reaches 88 from its centre and a small one at most 28, so at least 34
            // of rock stays between them.
            if (rivers.All(river => Math.Abs(river - x) > 150))
            {
                canvas.Fall(x, Lip(x) - 8, 26 + 30 * (0.5f + 0.5f * MathF.Sin(i * 1.9f)), Foot(x) - Lip(x) + 12);
            }
        }
        SKColor[] bow = [new(0xFFFF6B6B), new(0xFFFFC94D), new(0xFF6BE08A), new(0xFF5CB8FF), new(0xFFB07CFF)];
        foreach (float x in rivers)
        {
            // Sunlight in the mist.
            for (int i = 0; i < bow.Length; i++)
            {
                // The radii shrink by 7 from 122 to 94 while the stroke is 7.5 wide, so the five
                // bands overlap slightly and no gap shows.
                float radius = 122 - i * 7;
                using var light = Brush.Linear(new(x - 70, 0), new(x + 185, 0), [bow[i].Alpha(0.1f), bow[i].Alpha(0.5f), bow[i].Alpha(0.34f), bow[i].Alpha(0)]);
                (light.Style, light.StrokeWidth) = (SKPaintStyle.Stroke, 7.5f);
                // Draws the upper half of the circle. The gradient across it is clear at its right
                // end, so the bow dissolves there.
                canvas.DrawArc(Area.Around(x + 56, Foot(x) + 20, radius * 2, radius * 2), 180, 180, false, light);
            }
        }
    }
}
