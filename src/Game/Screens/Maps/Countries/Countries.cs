/*
 * Paints three of the maps, Valley, Gulf and LanternIsland, each as one method that works through
 * the Landscape it is given. Each lays ground and patches first, then water or island outlines,
 * and then hands over scenery with Put and Scatter before one call of PaintScenery. The tint for
 * the time of day comes last, so it covers the scenery too. Scatter takes a weight for each point,
 * and sharing or shifting the Groups field between calls decides which things grow together and
 * which keep apart.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The landscapes of the maps. Each is recognisable at a glance by its ground, its light and its vegetation.</summary>
internal static partial class Countries
{
    /// <summary>
    /// Valley and LanternIsland index this with i % 3, so the length and that divisor must change
    /// together: a shorter array would throw, and a longer one would leave colours out.
    /// </summary>
    private static readonly SKColor[] s_roofs = [new(0xFFF0694E), new(0xFFFFB347), new(0xFFD44C7C)];

    /// <summary>A green valley, from a village in the morning through woods and fields to the town and its stadium in the evening.</summary>
    public static void Valley(Landscape land)
    {
        var (area, end) = (land.Area, land.Plan.Width);
        land.Ground(new(0xFF63C35A), new(0xFF3DAF62), new(0xFF2C9E6C), new(0xFF2A8C70));
        land.Patches(64, 320, 720, 0.42f, 0.08f, new SKColor(0xFF8FDB5E).Alpha(0.38f),
            new SKColor(0xFF1E9A70).Alpha(0.3f), new SKColor(0xFFD8DE62).Alpha(0.32f));
        // Both ends lie 40 beyond the area, so the ends of the river do not show on the map.
        land.Water($"M1180 {area.Top - 40} C1010 180 1330 330 1230 560 C1160 720 1330 850 1250 {area.Bottom + 40}", 66, new(0xFFD7E89A), new(0xFF35B3E2));
        land.Water($"M1150 {area.Bottom + 40} C1700 1080 2300 1190 3000 1120 S4300 1210 {area.Right + 80} 1130", 230, new(0xFFF2E3A6), new(0xFF2BA6DA));

        // The row of peaks stops 1000 before the end, which leaves 240 free to the left of the
        // stadium's centre.
        for (float x = 1420; x < end - 1000; x += land.Random.Range(110, 260))
        {
            land.Put(x, land.Random.Range(40, 190), land.Random.Range(44, 92), canvas => canvas.Peak(new(0xFF7C93C4)));
        }
        land.Put(end - 760, 330, 66, canvas => Land.Stadium(canvas, 0, 0));
        land.Keep(end - 760, 330, 190);
        land.Put(700, 330, 40, canvas => canvas.Balloon(new(0xFFFF6B57)));
        land.Put(2420, 1058, 36, canvas => canvas.Sail(new(0xFFFFB347)));
        land.Put(3330, 1046, 34, canvas => canvas.Sail(new(0xFFFF7A9A)));
        // Three zones from left to right: a loose village up to 1000, single houses between, and a
        // dense town over the last 1450. Sampling the field at x * 0.8 stretches the village
        // groups to 1.25 times their width.
        land.Scatter(2600, -2, 34, 46, (x, y) => x < 1000 ? 0.5f * Landscape.Groups(x * 0.8f, y) : x > end - 1450 ? 0.8f : 0.03f,
            (canvas, i) => Land.House(canvas, 0, 0, s_roofs[i % 3]), keeps: true);
        // The factor 1 or 0 confines the pines to the upper part right of 1300. They use the same
        // field as the round trees below and are scattered first.
        land.Scatter(2600, 0, 24, 44, (x, y) => Landscape.Groups(x, y) * (y < 470 && x > 1300 ? 1 : 0), (canvas, _) => canvas.Pine(new(0xFF1C8064)));
        land.Scatter(3000, 0, 26, 44, Landscape.Groups, (canvas, i) => canvas.RoundTree(i % 7 == 0 ? new(0xFFB9D94C) : new(0xFF2F9A58)));
        land.PaintScenery(Palette.Road);
        land.Light(new(0xFF14194F), new SKColor(0xFFFFE2A8).Alpha(0.2f), new SKColor(0xFFFFFFFF).Alpha(0),
            new SKColor(0xFF6A4AB0).Alpha(0.1f), new SKColor(0xFF2A2F8E).Alpha(0.38f));
    }

    /// <summary>A gulf between dunes: palms, clay houses with wind towers, boats, and a stadium like a tent.</summary>
    public static void Gulf(Landscape land)
    {
        var area = land.Area;
        land.Ground(new(0xFFF7C98A), new(0xFFF2A96B), new(0xFFE98A67), new(0xFFC9607A));
        land.Patches(70, 420, 980, 0.3f, 0, new SKColor(0xFFFFE0A8).Alpha(0.45f), new SKColor(0xFFD9774F).Alpha(0.3f), new SKColor(0xFFFFC37E).Alpha(0.5f));
        land.Water($"M{area.Left - 60} 1180 C700 1050 1300 1260 2100 1110 S3400 1250 {area.Right + 80} 1080", 300, new(0xFFFFF0C4), new(0xFF19A7B8));
        land.Put(land.Plan.Width - 700, 300, 74, canvas => Land.Stadium(canvas, 0, 0));
        land.Keep(land.Plan.Width - 700, 300, 200);
        // A collection expression has no type of its own in a foreach, so the cast supplies the
        // tuple array.
        foreach (var (x, y) in ((float, float)[])
        [
            (520, 1040), (1260, 1130), (2250, 1060), (3050, 1090), (3900, 1120),
        ])
        {
            land.Put(x, y, 38, canvas => canvas.Sail(new(0xFFFFF0D8)));
        }
        // Dunes take the complement of the field that the houses use at the same x * 1.4, so the
        // two fill opposite places. Where Groups gives 0.7, a dune weighs 0.165 and a house below
        // y 680 weighs 0.56.
        land.Scatter(420, 24, 50, 105, (x, y) => y < 900 ? 0.55f * (1 - Landscape.Groups(x * 1.4f, y)) : 0,
            (canvas, _) => canvas.Dune(new(0xFFEFA56C)), keeps: true);
        land.Scatter(1500, 0, 38, 56, (x, y) => Landscape.Groups(x * 1.4f, y) * (y > 680 ? 0.8f : 0.3f),
            (canvas, i) => canvas.ClayHouse(i % 2 == 0 ? new(0xFFE9B98C) : new(0xFFF0D2A6), i % 3 == 0), keeps: true);
        land.Scatter(300, 4, 24, 44, (x, y) => 1 - Landscape.Groups(x, y), (canvas, _) => canvas.Rock(new(0xFFC9785A)));
        // The shift samples the field 400 further right, so the palms form groups of their own
        // instead of standing exactly among the houses.
        land.Scatter(1500, 0, 30, 48, (x, y) => Landscape.Groups(x + 400, y) * 0.8f, (canvas, _) => canvas.Palm(new(0xFF2FA37A)));
        land.Scatter(70, 6, 34, 42, (_, _) => 0.5f, (canvas, i) => canvas.Tent(i % 2 == 0 ? new(0xFFD12C72) : new(0xFF7A2F8F)), keeps: true);
        land.PaintScenery(new(0xFFFFF1D2));
        land.Light(new(0xFF4A1650), new SKColor(0xFFFFF0B0).Alpha(0.16f), new SKColor(0xFFFF9E6A).Alpha(0.06f), new SKColor(0xFF8A2F86).Alpha(0.3f));
    }

    /// <summary>An island at night, lit by lanterns and a lighthouse.</summary>
    public static void LanternIsland(Landscape land)
    {
        var area = land.Area;
        land.Ground(new(0xFF14256E), new(0xFF1B3C8E), new(0xFF17306F));
        land.Patches(40, 300, 800, 0.12f, 0, new SKColor(0xFF3F74D0).Alpha(0.22f), new SKColor(0xFF0E1C58).Alpha(0.3f));
        // The four outlines go from the largest to the smallest, and each covers the middle of the
        // one before. Only rings of shallow water and sand remain visible around the green; the
        // reverse order would hide them.
        Island(land.Canvas, 1.14f, new(0xFF2A5FB4));
        Island(land.Canvas, 1.06f, new(0xFF7FC4E8));
        Island(land.Canvas, 1.0f, new(0xFFE2B77E));
        Island(land.Canvas, 0.93f, new(0xFF2E7A5E));
        // Tests an ellipse around the island's centre with half axes of 600 and 380 times share.
        // At 0.8, for the houses, it stays inside the green outline even at its deepest bays; at
        // 0.9, for the trees, it can reach the sand but not the water.
        bool IsLand(float x, float y, float share) => MathF.Pow((x - 640) / (600 * share), 2) + MathF.Pow((y - 610) / (380 * share), 2) < 1;

        land.Put(690, 560, 54, canvas => canvas.Lighthouse());
        land.Keep(690, 540, 90);
        foreach (var way in land.Plan.Ways)
        {
            // Gives three lanterns on each way, at 0.2, 0.5 and 0.8. The bound of 0.9 lies well
            // between the last one and the next step, so rounding in the sum cannot change the
            // count.
            for (float share = 0.2f; share < 0.9f; share += 0.3f)
            {
                var at = way.At(share);
                land.Put(at.X, at.Y - 30, 34, canvas => canvas.Lantern(new(0xFFFFB04A)));
            }
        }
        foreach (var (x, y) in ((float, float)[])
        [
            (-260, 420), (60, 1010), (1330, 1030), (1560, 330), (2200, 620),
        ])
        {
            land.Put(x, y, 36, canvas => canvas.Sail(new(0xFFFFC98A)));
        }
        land.Scatter(700, 4, 34, 44, (x, y) => IsLand(x, y, 0.8f) ? 0.3f : 0, (canvas, i) => Land.House(canvas, 0, 0, s_roofs[i % 3]), keeps: true);
        land.Scatter(1800, -8, 26, 42, (x, y) => IsLand(x, y, 0.9f) ? 0.8f : 0,
            (canvas, i) => canvas.RoundTree((i % 3) switch { 0 => new(0xFFE8703A), 1 => new(0xFFD9A23A), _ => new(0xFF3A8C62) }));
        land.PaintScenery(new(0xFFF0C890));
        // A radial fill takes the place of Light here: warm at the centre, slightly dark at 525,
        // which is 0.42 of the radius, and deep night at 1250 and beyond.
        land.Canvas.Fill(area, 0,
            Brush.Radial(660, 560, 1250, [new SKColor(0xFFFFB36A).Alpha(0.2f), new SKColor(0xFF0E1450).Alpha(0.16f), new SKColor(0xFF0A0E3C).Alpha(0.72f)],
                [0, 0.42f, 1]));
    }

    private static void Island(SKCanvas canvas, float share, SKColor color)
    {
        using var builder = new SKPathBuilder();
        for (int i = 0; i < 72; i++)
        {
            // One point every 5 degrees. The waves have 3 and 7 whole periods per turn, so the
            // outline meets itself without a step; a fractional factor would leave a notch where
            // it closes. Together they move the radius by at most 7.5 percent to either side.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 72);
            float turn = i * MathF.Tau / 72, wave = share * (1 + 0.05f * MathF.Sin(turn * 3 + 0.6f) + 0.025f * MathF.Cos(turn * 7));
            SKPoint at = new(640 + cos * 610 * wave, 610 + sin * 385 * wave);
            if (i == 0) builder.MoveTo(at);
            else builder.LineTo(at);
        }
        builder.Close();
        using var shore = builder.Detach();
        canvas.Fill(shore, color);
    }
}
