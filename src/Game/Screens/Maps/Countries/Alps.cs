/*
 * Paints the snow map and its moving light: time of day follows x, so the share x / end decides
 * how strongly a town glows. Alps lays ground, pistes and ice first, then registers peaks,
 * stadium, towns and scattered things as delegates, and calls PaintScenery after the last of them.
 * Cable cars, town glows, the light and the street lamps follow in that order, each over what is
 * already there. The helpers Piste, Skates and CableCar draw straight onto the canvas in map
 * coordinates and return early when their bounds are out of view.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

internal static partial class Countries
{
    /// <summary>Alpine towns in the snow, from a clear morning to blue hour, when all windows are lit.</summary>
    public static void Alps(Landscape land)
    {
        var (area, canvas, end) = (land.Area, land.Canvas, land.Plan.Width);
        land.Ground(new(0xFFBDD8F7), new(0xFFA3C7F2), new(0xFF8CAFEC), new(0xFF8090DE), new(0xFF6664BA));
        land.Patches(110, 260, 860, 0.3f, 0, SKColors.White.Alpha(0.42f), new SKColor(0xFF5E8AD8).Alpha(0.26f),
            new SKColor(0xFFE8F2FF).Alpha(0.4f), new SKColor(0xFF7FA8EA).Alpha(0.3f));
        for (int i = 0; i < 7; i++) Piste(canvas, area.Left + 500 + i * 890, 150, i % 2 == 0 ? 1 : -1);
        land.Water($"M{area.Left - 60} 1160 C700 1050 1500 1210 2300 1100 S3700 1210 {area.Right + 80} 1080", 290, new(0xFFF4F9FF), new(0xFF9ADCF2));
        for (int i = 0; i < 16; i++) Skates(canvas, area.Left + 180 + i * 410, 1056 + 18 * MathF.Sin(i * 1.9f), i);

        // The random step spaces the peaks unevenly. Peaks within 250 of the stadium's x are left
        // out; with a width of 5500 that is 4850 to 5350.
        for (float x = area.Left; x < area.Right; x += land.Random.Range(110, 210))
        {
            float size = land.Random.Range(76, 124);
            if (Math.Abs(x - end + 400) > 250) land.Put(x, land.Random.Range(104, 206), size, thing => thing.SnowPeak(new(0xFF7386CC)));
        }
        land.Put(end - 400, 335, 68, thing => Land.Stadium(thing, 0, 0));
        land.Keep(end - 400, 335, 195);

        // Each town has a tower with its houses close around it.
        (float X, float Y)[] towns = [(330, 850), (1130, 820), (2250, 300), (2700, 860), (3560, 840), (4700, 300), (5100, 860)];
        // A town whose spot is taken gets no tower but stays in the array, so it still draws
        // chalets, a glow and lamps around it.
        foreach (var (x, y) in towns)
        {
            if (!land.IsFree(x, y, 20)) continue;
            land.Put(x, y, 50, thing => thing.ClockTower());
            land.Keep(x, y, 44);
        }
        // Gives 1 at the centre of the nearest town, 0 on an ellipse about 249 wide and 141 high
        // to each side, and negative values beyond. Squared distances are enough here, so no root
        // is taken.
        float Town(float x, float y) => towns.Max(town => 1 - ((town.X - x) * (town.X - x) / 62_000 + (town.Y - y) * (town.Y - y) / 20_000));
        // Hills need Town below -0.5, which is about 305 sideways or 173 up and down from a town,
        // so a bare ring remains between them and the houses.
        land.Scatter(1000, 92, 44, 92, (x, y) => y is > 200 and < 960 && Town(x, y) < -0.5f ? 0.6f : 0, (thing, _) => thing.SnowHill());
        // Wall colour repeats every 4 and the flag every 3, so the combinations repeat only after
        // 12 chalets. The small weight outside towns leaves a few lone ones.
        land.Scatter(9000, 0, 38, 48, (x, y) => Town(x, y) > 0 ? 0.9f : 0.012f,
            (thing, i) => thing.Chalet((i % 4) switch { 0 => new(0xFFC8553A), 1 => new(0xFF9C6244), 2 => new(0xFFE0A052), _ => new(0xFF7A4E58) }, i % 3 == 0),
            keeps: true);
        land.Scatter(110, 6, 32, 40, (_, y) => y < 940 ? 0.3f : 0, (thing, i) => thing.Snowman(i % 2 == 0 ? Palette.Danger : Accent.Euro.Base), keeps: true);
        // Rocks use the complement of the field that the pines use below, so they are likeliest
        // where the woods are thin.
        land.Scatter(160, 8, 26, 46, (x, y) => 1 - Landscape.Groups(x, y), (thing, _) => thing.SnowRock());
        land.Scatter(3000, -2, 32, 56, (x, y) => Landscape.Groups(x, y) * 0.75f,
            (thing, i) => thing.Pine(i % 3 == 0 ? new(0xFF2F7F86) : new(0xFF22687E), hasSnow: true));
        // White labels need darker snow behind them.
        foreach (var at in land.Plan.Regions)
        {
            canvas.Save();
            canvas.Translate(at.X, at.Y);
            // Scaling after the translation flattens the glow around the label's own point: radius
            // 460 stays 460 sideways but becomes 138 up and down.
            canvas.Scale(1, 0.3f);
            canvas.Glow(0, 0, 460, new SKColor(0xFF3F68C8).Alpha(0.55f));
            canvas.Restore();
        }
        land.PaintScenery(new(0xFFFFF3E0));

        CableCar(canvas, new(1240, 268), new(1930, 196), 3);
        CableCar(canvas, new(3020, 190), new(3760, 262), 3);
        // In the evening the towns light up the snow.
        foreach (var (x, y) in towns) canvas.Glow(x, y, 280, new SKColor(0xFFFFC46A).Alpha(0.06f + 0.3f * Math.Clamp(x / end, 0, 1)));
        land.Light(new(0xFF1E3A86), new SKColor(0xFFFFE6C4).Alpha(0.2f), new SKColor(0xFFFFFFFF).Alpha(0),
            new SKColor(0xFF3A55C0).Alpha(0.12f), new SKColor(0xFF2A2A88).Alpha(0.36f));

        // Street lamps come on one town after another.
        foreach (var (x, y) in towns)
        {
            // Stays 0 up to a fifth of the width and reaches 1 at about 0.87 of it; a town halfway
            // gets 0.45. Where it is 0 the loop below does not run.
            float lit = Math.Clamp(x / end * 1.5f - 0.3f, 0, 1);
            for (int i = 0; i < 15 && lit > 0; i++)
            {
                // A turn of 2.4 radians, close to the golden angle, spreads the 15 lamps without
                // visible spokes while the distance grows from 60 to 228. Halving the vertical
                // part lays the spiral flat on the ground.
                float at = i * 2.4f, far = 60 + i * 12;
                var lamp = new SKPoint(x + MathF.Cos(at) * far, y + 20 + MathF.Sin(at) * far * 0.5f);
                if (!land.IsFree(lamp.X, lamp.Y, -40)) continue;
                canvas.Glow(lamp.X, lamp.Y, 52, new SKColor(0xFFFFC05C).Alpha(0.62f * lit));
                canvas.Disc(lamp.X, lamp.Y, 4.5f, new SKColor(0xFFFFF3C8).Alpha(lit));
            }
        }
    }

    /// <summary>The track of a skier coming down the mountain.</summary>
    private static void Piste(SKCanvas canvas, float x, float y, float lean)
    {
        if (canvas.QuickReject(Area.Box(x - 320, y, 640, 700))) return;
        using var builder = new SKPathBuilder();
        builder.MoveTo(x, y);
        // The slope carries the track 192 sideways and 516 down, and the sine adds about six bends
        // of 24 to each side. All of it must fit the box tested above, so enlarge that box when
        // lengthening the track.
        for (int i = 1; i <= 60; i++) builder.LineTo(x + lean * i * 3.2f + 24 * MathF.Sin(i * 0.62f), y + i * 8.6f);
        using var track = builder.Detach();
        // Three strokes of one path, from wide to narrow, leave a white bank, a blue groove and a
        // white ridge. In another order the wide stroke would hide the others.
        canvas.Stroke(track, SKColors.White.Alpha(0.5f), 13);
        canvas.Stroke(track, new SKColor(0xFF6E96DC).Alpha(0.5f), 7);
        canvas.Stroke(track, SKColors.White.Alpha(0.75f), 3);
    }

    /// <summary>Skating tracks on the ice.</summary>
    private static void Skates(SKCanvas canvas, float x, float y, int kind)
    {
        if (canvas.QuickReject(Area.Around(x, y, 260, 90))) return;
        using var line = Brush.Pen(SKColors.White.Alpha(0.55f), 2.6f);
        // The width cycles through 120, 146 and 172 with kind, so neighbouring tracks differ.
        // Without the centre lines the arc stays an open curve.
        canvas.DrawArc(Area.Around(x, y, 120 + kind % 3 * 26, 28), 20, 230, false, line);
        canvas.DrawArc(Area.Around(x + 74, y + 9, 92, 20), 190, 240, false, line);
    }

    private static void CableCar(SKCanvas canvas, SKPoint from, SKPoint to, int cars)
    {
        // The left edge is taken from the first point and the right edge from the second, so from
        // must lie left of to. The space below allows for the masts, the sag and the hanging
        // cabins.
        if (canvas.QuickReject(new SKRect(from.X - 40, Math.Min(from.Y, to.Y) - 60, to.X + 40, Math.Max(from.Y, to.Y) + 160))) return;
        foreach (var foot in (SKPoint[])[from, to])
        {
            canvas.Oval(foot.X + 8, foot.Y + 62, 22, 6, Palette.Night.Alpha(0.24f));
            using var mast = Shapes.Polygon(1, new(foot.X - 11, foot.Y + 62), new(foot.X - 3, foot.Y), new(foot.X + 3, foot.Y), new(foot.X + 11, foot.Y + 62));
            canvas.Fill(mast, Brush.Across(Area.Around(foot.X, 0, 22, 1), new(0xFF7F8CC8), new(0xFF3D4790)));
            canvas.Fill(Area.Around(foot.X, foot.Y, 34, 7), 3, new SKColor(0xFF2E3880));
        }
        using var builder = new SKPathBuilder();
        builder.MoveTo(from);
        // A quadratic curve goes only half the way to its control point, so an offset of 74 makes
        // the rope sag 37 in the middle.
        builder.QuadTo(new((from.X + to.X) / 2, (from.Y + to.Y) / 2 + 74), to);
        using var rope = builder.Detach();
        canvas.Stroke(rope, new SKColor(0xFF2B3272).Alpha(0.85f), 3.4f);
        using var measure = new SKPathMeasure(rope);
        for (int i = 0; i < cars; i++)
        {
            // Spaces the cabins evenly by rope length, clear of both masts: three cars sit at
            // about 0.19, 0.49 and 0.79. If the rope yields no position, that cabin is skipped.
            if (!measure.GetPosition(measure.Length * (i + 0.62f) / (cars + 0.3f), out var at)) continue;
            // The hanger is 17 long and the cabin starts 16 below the rope, so they overlap by 1
            // and show no gap.
            canvas.Fill(Area.Box(at.X - 1.2f, at.Y, 2.4f, 17), 0, new SKColor(0xFF2B3272));
            var cabin = Area.Box(at.X - 21, at.Y + 16, 42, 31);
            canvas.Fill(cabin, 9, new(0xFFFF6F5E), new(0xFFCF2F4A));
            canvas.Fill(cabin.Inset(5, 6).CutBottom(8), 4, new SKColor(0xFFFFE7A8));
            canvas.Fill(Area.Box(cabin.MidX - 1.5f, cabin.Top + 4, 3, 18), 0, new SKColor(0xFFCF2F4A));
            canvas.Fill(cabin.TakeTop(5).Inset(3, 0), 3, SKColors.White);
        }
    }
}
