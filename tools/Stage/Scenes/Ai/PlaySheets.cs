/*
 * Turns recorded matches into PNG sheets of pitch panels. Draw picks a few attacks from each match
 * and draws them one by one, then merges the matches for the sheets of positions and passes. Each
 * sheet goes through Sheet, which lays out the panels, draws the title and the pitch, and calls
 * back with the panel's index to fill it. The callbacks place things with At, which maps pitch
 * coordinates to the canvas, so they need not know where their panel stands or how large it is.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>Draws recorded matches from above: attacks step by step, average positions, and passing links.</summary>
internal static class PlaySheets
{
    /// <summary>
    /// Scale is canvas units per unit of pitch. Border is in pitch units, while Gap and Title are
    /// pixels of the finished sheet and stay the same at every panel size.
    /// </summary>
    private const float Scale = 3, Border = 8, Gap = 12;
    private const int Title = 30, AttacksDrawn = 4;
    private static readonly SKColor s_grass = new(0xFF2F6B45), s_line = new(0x66FFFFFF), s_home = new(0xFFFFD34D),
        s_away = new(0xFF6EC8FF), s_ball = SKColors.White, s_paper = new(0xFF16241C);
    private static readonly SKSize s_pitch = new((PitchSize.Length + 2 * Border) * Scale, (PitchSize.Width + 2 * Border) * Scale);
    private static readonly string[] s_positions =
    [
        "goalkeeper", "left back", "centre back", "centre back", "right back", "left midfielder",
        "holding midfielder", "right midfielder", "left winger", "right winger", "centre forward",
    ];

    public static void Draw(IReadOnlyList<PlayRecord> matches, string folder)
    {
        Directory.CreateDirectory(folder);
        // Rounds up to share four attacks among the matches: three matches give (4 + 2) / 3 = 2
        // each, which the Take below cuts to 2, 2 and 0 if each has enough. The list must not be
        // empty, as its count is the divisor.
        int attack = 0, ofEach = (AttacksDrawn + matches.Count - 1) / matches.Count;
        var all = new PlayRecord();
        foreach (var match in matches)
        {
            all.Add(match);
            foreach (float end in Attacks(match).Take(Math.Min(ofEach, AttacksDrawn - attack)))
            {
                DrawAttack(match, end, Path.Combine(folder, $"attack-{++attack}.png"));
            }
        }
        DrawHeat(all, Path.Combine(folder, "places.png"));
        DrawPasses(all, Path.Combine(folder, "passes.png"));
    }

    // ---- Sheet -----------------------------------------------------------------------------------------------------

    private static void Sheet(string path, int columns, int rows, float size, Action<SKCanvas, int> panel, Func<int, string> title, int count)
    {
        float width = s_pitch.Width * size, height = s_pitch.Height * size + Title;
        using var surface = SKSurface.Create(new SKImageInfo((int)(columns * (width + Gap) + Gap), (int)(rows * (height + Gap) + Gap)));
        var canvas = surface.Canvas;
        canvas.Clear(s_paper);
        using var font = new SKFont(SKTypeface.Default, 17);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (int i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.Translate(Gap + i % columns * (width + Gap), Gap + i / columns * (height + Gap));
            canvas.DrawText(title(i), 2, 20, SKTextAlign.Left, font, ink);
            // Moving and scaling come after the title, so the text keeps its size while the panel
            // is drawn in the units of At.
            canvas.Translate(0, Title);
            canvas.Scale(size);
            DrawPitch(canvas);
            panel(canvas, i);
            canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>
    /// The pitch has its origin in the centre and y pointing up, the canvas at the top left with y
    /// pointing down. The corner at -Length / 2, Width / 2 lands at 24, 24.
    /// </summary>
    private static SKPoint At(Vector2 place) => new((place.X + PitchSize.Length / 2 + Border) * Scale, (PitchSize.Width / 2 + Border - place.Y) * Scale);

    private static void DrawPitch(SKCanvas canvas)
    {
        using var grass = new SKPaint { Color = s_grass };
        using var line = new SKPaint { Color = s_line, Style = SKPaintStyle.Stroke, StrokeWidth = 2, IsAntialias = true };
        canvas.DrawRect(0, 0, s_pitch.Width, s_pitch.Height, grass);
        Box(-PitchSize.GoalLine, PitchSize.GoalLine, PitchSize.TouchLine);
        foreach (int side in (int[])[-1, 1])
        {
            Box(side * PitchSize.GoalLine, side * (PitchSize.GoalLine - PitchSize.PenaltyAreaDepth), PitchSize.PenaltyAreaWidth / 2);
            Box(side * PitchSize.GoalLine, side * (PitchSize.GoalLine + PitchSize.GoalDepth), PitchSize.GoalWidth / 2);
        }
        canvas.DrawLine(At(new(0, PitchSize.TouchLine)), At(new(0, -PitchSize.TouchLine)), line);
        canvas.DrawCircle(At(default), PitchSize.CentreCircle * Scale, line);

        void Box(float from, float to, float halfWidth)
        {
            // At the right-hand goal the first end is the greater one, so the ends are sorted to
            // give left and right edges.
            SKPoint a = At(new(Math.Min(from, to), halfWidth)), b = At(new(Math.Max(from, to), -halfWidth));
            canvas.DrawRect(new(a.X, a.Y, b.X, b.Y), line);
        }
    }

    // ---- Attacks ---------------------------------------------------------------------------------------------------

    private const int Panels = 6, PanelSteps = 10;

    /// <summary>The times of shots and goals, goals first.</summary>
    private static IEnumerable<float> Attacks(PlayRecord record)
    {
        float last = -100;
        var ends = record.Events.Where(e => e.What == Stoppage.Goal).Select(e => e.Time)
            .Concat(record.Kicks.Where(k => k.Kind == KickKind.Shot).Select(k => k.Time + 1.5f));
        foreach (float time in ends)
        {
            // Compared with the time returned last: right after a goal at 100, a shot at 98.5,
            // which counts as 100, is dropped as the same attack.
            if (MathF.Abs(time - last) < 12) continue;
            yield return last = time;
        }
    }

    private static void DrawAttack(PlayRecord record, float end, string path)
    {
        int last = record.Moments.FindLastIndex(m => m.Time <= end + 0.2f);
        int first = last - (Panels - 1) * PanelSteps;
        // The first panel's trail reaches ten moments back, so that many must come before it. With
        // last at 60 the panels show moments 10, 20 and so on to 60; a smaller last, or -1 when
        // none was found, gives no picture.
        if (first < PanelSteps) return;
        // The 5 is the samples per second, so the titles run from -10 s to 0 s.
        Sheet(path, 2, 3, 1, (canvas, i) => DrawMoment(canvas, record, first + i * PanelSteps), i => $"{(i - Panels + 1) * PanelSteps / 5} s", Panels);
    }

    private static void DrawMoment(SKCanvas canvas, PlayRecord record, int at)
    {
        var now = record.Moments[at];
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        for (int i = 0; i < 22; i++)
        {
            var colour = i < 11 ? s_home : s_away;
            Trail(m => m.Places[i], colour.WithAlpha(150), 4);
            using var body = new SKPaint { Color = colour, IsAntialias = true };
            canvas.DrawCircle(At(now.Places[i]), 10, body);
            canvas.DrawText($"{i % 11 + 1}", At(now.Places[i]) + new SKPoint(0, 5), SKTextAlign.Center, font, ink);
        }
        Trail(m => new(m.Ball.X, m.Ball.Z), s_ball, 3);
        using var ball = new SKPaint { Color = s_ball, IsAntialias = true };
        using var rim = new SKPaint { Color = SKColors.Black, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2 };
        var spot = At(new(now.Ball.X, now.Ball.Z));
        // Y is the height, so a ball in the air looks larger: radius 6 on the ground, 7 at a
        // height of 3.
        canvas.DrawCircle(spot, 6 + now.Ball.Y / 3, ball);
        canvas.DrawCircle(spot, 6 + now.Ball.Y / 3, rim);

        void Trail(Func<RecordedMoment, Vector2> place, SKColor colour, float width)
        {
            using var paint = new SKPaint { Color = colour, Style = SKPaintStyle.Stroke, StrokeWidth = width, IsAntialias = true };
            for (int j = Math.Max(1, at - PanelSteps + 1); j <= at; j++)
            {
                // Samples in play are about 0.2 s apart. A longer gap means that recording paused,
                // and a line across it would show a run that nobody made.
                if (record.Moments[j].Time - record.Moments[j - 1].Time < 0.5f)
                {
                    canvas.DrawLine(At(place(record.Moments[j - 1])), At(place(record.Moments[j])), paint);
                }
            }
        }
    }

    // ---- Positions -------------------------------------------------------------------------------------------------

    private static void DrawHeat(PlayRecord record, string path) =>
        Sheet(path, 4, 3, 0.62f, (canvas, i) => DrawPlace(canvas, record, i), i => i < 11 ? s_positions[i] : "all, while defending", 12);

    /// <summary>
    /// Positions 0 to 10 gather that player of both teams at all times; 11 gathers the outfield
    /// players of the team whose opponents have the ball.
    /// </summary>
    private static void DrawPlace(SKCanvas canvas, PlayRecord record, int position)
    {
        const int cell = 4, columns = (int)PitchSize.Length / cell + 1, rows = (int)PitchSize.Width / cell + 1;
        var seen = new float[columns, rows];
        // Starting at 1 avoids a division by zero when no place was counted.
        float most = 1;
        foreach (var moment in record.Moments)
        {
            for (int team = 0; team < 2; team++)
            {
                // Everyone is drawn as if playing to the right.
                float ahead = (team == 0) == moment.HomeIsLeft ? 1 : -1;
                // While nobody owns the ball, Owner is -1 and neither team defends.
                bool defends = moment.Owner >= 0 && moment.Owner / 11 != team;
                for (int i = position == 11 ? 1 : position; i <= (position == 11 ? 10 : position); i++)
                {
                    if (position == 11 && !defends) continue;
                    // Changing the sign of both axes is a half turn, not a mirror image, so a left
                    // back stays on the left.
                    var place = moment.Places[team * 11 + i] * ahead;
                    // The cast cuts towards zero, so a place less than one cell outside the low
                    // edges still counts in cell 0. Places further out are dropped.
                    int x = (int)((place.X + PitchSize.Length / 2) / cell), y = (int)((place.Y + PitchSize.Width / 2) / cell);
                    if (x >= 0 && y >= 0 && x < columns && y < rows) most = Math.Max(most, ++seen[x, y]);
                }
            }
        }
        for (int x = 0; x < columns; x++)
        {
            for (int y = 0; y < rows; y++)
            {
                // The root brings out rarely used cells: a quarter of the peak gives 0.5, so hue
                // 27.5 and alpha 140. Cells below 0.16% of the peak stay empty.
                float share = MathF.Sqrt(seen[x, y] / most);
                if (share < 0.04f) continue;
                using var paint = new SKPaint { Color = SKColor.FromHsl(55 - 55 * share, 95, 60, (byte)(40 + 200 * share)) };
                // This is the cell's lower left corner on the canvas, so the rectangle has to
                // start one cell higher.
                var a = At(new(x * cell - PitchSize.Length / 2, y * cell - PitchSize.Width / 2));
                canvas.DrawRect(a.X, a.Y - cell * Scale, cell * Scale, cell * Scale, paint);
            }
        }
    }

    // ---- Passes ----------------------------------------------------------------------------------------------------

    private static void DrawPasses(PlayRecord record, string path) => Sheet(path, 2, 2, 1, (canvas, i) =>
    {
        foreach (var kick in record.Kicks)
        {
            bool isShot = kick.Kind == KickKind.Shot;
            // Shots pass only on panel 2, where colour alone tells goals from misses. Kicks
            // without an outcome, or taken back by the kicker, are left out.
            if (kick.Kind is not (KickKind.Pass or KickKind.Shot) || kick.End is KickEnd.Open or KickEnd.Self || isShot != (i == 2)) continue;
            bool isGood = kick.End is KickEnd.Mate or KickEnd.Goal;
            if (i == 0 && !isGood || i == 1 && isGood || i == 3) continue;
            var colour = isGood ? new SKColor(0xFFB8F26B) : new SKColor(0xFFFF7A66);
            using var paint = new SKPaint { Color = colour.WithAlpha(200), StrokeWidth = 2.5f, IsAntialias = true };
            // Ahead turns each kick so that the kicking team plays to the right.
            SKPoint from = At(kick.From * kick.Ahead), to = At(kick.Received * kick.Ahead);
            canvas.DrawLine(from, to, paint);
            canvas.DrawCircle(to, 4, paint);
        }
        if (i == 3) DrawBall(canvas, record);
    }, i => ((string[])["passes that arrived", "passes that did not", "shots", "the ball"])[i], 4);

    /// <summary>
    /// The path is not turned by team, so it shows the ball where it really was.
    /// </summary>
    private static void DrawBall(SKCanvas canvas, PlayRecord record)
    {
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha(60), StrokeWidth = 2, IsAntialias = true };
        for (int j = 1; j < record.Moments.Count; j++)
        {
            var (a, b) = (record.Moments[j - 1], record.Moments[j]);
            if (b.Time - a.Time < 0.5f) canvas.DrawLine(At(new(a.Ball.X, a.Ball.Z)), At(new(b.Ball.X, b.Ball.Z)), paint);
        }
    }
}
