/*
 * Paints a night sky directly onto the canvas, then the islands and pitches, while trees, the
 * stadium and distant islets are only queued with Put. PaintScenery later draws the roads and the
 * queue by depth, and Light tints the result, so these two calls come last and in that order. The
 * map is painted in sheets, each with a new Landscape, so random numbers are drawn before anything
 * is skipped; otherwise neighbouring sheets would not match.
 */
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

internal static partial class Countries
{
    /// <summary>A starry sky with floating islands. Each playable place has an island of its own; both legs of a tie share a pitch.</summary>
    public static void StarSky(Landscape land)
    {
        var (area, canvas, plan) = (land.Area, land.Canvas, land.Plan);
        land.Ground(new(0xFF2C1A7E), new(0xFF43209A), new(0xFF3A2AA8), new(0xFF4A1F8E), new(0xFF24145E));
        Nebula(land);

        var pitches = plan.Ties.Select(tie => (tie.Legs(plan), tie)).ToArray();
        // Places that belong to a tie are left out, as they get a pitch below. Sorting by Y lets
        // nearer islands cover those behind.
        foreach (var place in plan.Places.Where(place => !plan.Ties.Any(tie => tie.Holds(place.Id))).OrderBy(place => place.Y))
        {
            float wide = PlacePainter.Reach(place.Kind).X + 68;
            canvas.Island(place.X, place.Y + 34, wide, wide * 0.44f, place.Id);
            Dress(land, place, wide);
        }
        // The minimum applies to legs up to 372 wide, as 372 / 2 + 46 is 232.
        foreach (var (legs, tie) in pitches) canvas.FloatingPitch(legs.MidX, legs.MidY + 22, Math.Max(legs.Width / 2 + 46, 232), tie.First);

        // These are the middles of the planets in Nebula; change both together, or islets will
        // cover the planets.
        foreach (var (x, y) in ((float, float)[])[(880, 250), (3240, 960), (4820, 210)]) land.Keep(x, y, 130);
        float ground = plan.Width - 370;
        canvas.Island(ground, 350, 232, 100, 3);
        land.Put(ground, 325, 62, thing => Land.Stadium(thing, 0, 0));
        land.Keep(ground, 350, 290);

        // Small pitches in the distance.
        for (int i = 0; i < 90; i++)
        {
            float x = land.Random.Range(area.Left, area.Right), y = land.Random.Range(180, 1040), size = land.Random.Range(22, 40);
            // The picture is painted after the loop has ended, so it needs a copy: every islet
            // would otherwise see i as 90.
            int kind = i;
            // The rooms add up: an islet keeps 120, so the next one is at least 120 + 96 = 216
            // away sideways.
            if (!land.IsFree(x, y, 96) || plan.Ties.Any(tie => Math.Abs(tie.X - x) < 330 && Math.Abs(tie.Y - y) < 130)) continue;
            land.Put(x, y, size, thing => thing.Islet(kind));
            land.Keep(x, y, 120);
        }
        land.PaintScenery(new(0xFFD8CBFF));
        land.Light(new(0xFF120C3E), new SKColor(0xFF5CB8FF).Alpha(0.1f), new SKColor(0xFFFFFFFF).Alpha(0),
            new SKColor(0xFFFF7AC8).Alpha(0.08f), new SKColor(0xFF120C4E).Alpha(0.3f));
    }

    /// <summary>A few trees and lamps at the far edge of an island, where they cover nothing.</summary>
    private static void Dress(Landscape land, MapPlace place, float wide)
    {
        for (int i = 0; i < 4; i++)
        {
            // The angles stay between 1.03 and 1.97 pi, where the sine is negative, so the trees
            // stand on the upper, far edge. They depend on the place's Id alone and leave
            // land.Random untouched.
            float angle = MathF.PI * (1.08f + i * 0.28f + 0.05f * MathF.Sin(place.Id * 3 + i)), size = 27 + 6 * MathF.Sin(place.Id * 1.7f + i * 2.1f);
            SKColor leaf = ((place.Id + i) % 4) switch { 0 => new(0xFFE07AD8), 1 => new(0xFF4FD0B0), 2 => new(0xFF8E6CFF), _ => new(0xFF38B48C) };
            land.Put(place.X + MathF.Cos(angle) * wide * 0.86f, place.Y + 36 + MathF.Sin(angle) * wide * 0.36f, size, thing => thing.RoundTree(leaf));
        }
    }

    private static void Nebula(Landscape land)
    {
        // With a source of its own, the sky can change without moving the islets.
        var (area, canvas, dice) = (land.Area, land.Canvas, new RandomSource(23));
        SKColor[] clouds = [new(0xFFB24BFF), new(0xFFFF5CB0), new(0xFF3FA8FF), new(0xFF6A4CFF)];
        for (int i = 0; i < 74; i++)
        {
            float x = dice.Range(area.Left, area.Right), y = 560 + 250 * MathF.Sin(x * 0.0013f) + dice.Range(-230f, 230f), radius = dice.Range(150f, 430f);
            if (!canvas.QuickReject(Area.Around(x, y, radius * 2, radius * 2))) canvas.Glow(x, y, radius, clouds[i % 4].Alpha(0.17f));
        }
        for (int i = 0; i < 2600; i++)
        {
            float x = dice.Range(area.Left, area.Right), y = dice.Range(area.Top, area.Bottom), luck = dice.Value, radius = 0.9f + 2.4f * luck * luck;
            // The box reaches 30 each way, enough for the glow of 24 below. A larger glow needs a
            // larger box, or it is cut at the edges of sheets.
            if (canvas.QuickReject(Area.Around(x, y, 60, 60))) continue;
            SKColor color = (i % 5) switch { 0 => new(0xFFFFE9B0), 1 => new(0xFFBFD8FF), 2 => new(0xFFFFC8F0), _ => SKColors.White };
            canvas.Disc(x, y, radius, color.Alpha(0.35f + 0.6f * luck));
            if (luck < 0.965f) continue;
            canvas.Glow(x, y, 24, color.Alpha(0.7f));
            using var spark = Shapes.Star(x, y, 15, 0.12f, 0, 4);
            canvas.Fill(spark, SKColors.White);
        }
        canvas.Planet(880, 250, 62, new(0xFFFFA85C), new(0xFFD9488E), hasRing: true);
        canvas.Planet(3240, 960, 44, new(0xFF7CE0E8), new(0xFF3A6AD0), hasRing: false);
        canvas.Planet(4820, 210, 50, new(0xFFFFE3A0), new(0xFFE88A5C), hasRing: false);
        for (int i = 0; i < 5; i++) Comet(canvas, area.Left + 700 + i * 1340, 230 + 560 * (i % 2) + i * 18);
    }

    private static void Comet(SKCanvas canvas, float x, float y)
    {
        if (canvas.QuickReject(Area.Around(x, y, 460, 260))) return;
        using var tail = Shapes.Polygon(1, new(x, y - 5), new(x + 200, y - 92), new(x + 2, y + 5));
        canvas.Fill(tail, Brush.Linear(new(x, y), new(x + 200, y - 92), [SKColors.White.Alpha(0.85f), new SKColor(0xFF9CCBFF).Alpha(0)]));
        canvas.Glow(x, y, 26, new(0xFFDDF0FF));
        // The head is painted last and hides the blunt end of the tail.
        canvas.Disc(x, y, 6, SKColors.White);
    }
}
