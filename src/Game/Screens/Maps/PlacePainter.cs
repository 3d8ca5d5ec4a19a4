/*
 * Paints one map place at a time around the canvas origin, so the canvas has to be moved to the
 * place's centre first. Place turns the phase into a colour, passes it to the painter for the kind
 * where that needs it, and puts the name on top. NextPulse and ChosenRing are separate calls that
 * fit the same place because they measure it with Reach, and ChosenRing also with NamePlate. No
 * state is kept between calls: movement comes from the time passed in and from the values in
 * PlaceLook. Depth comes from order, with a darker copy painted a little lower before the face
 * covers it.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Draws the places of a map as coins in the landscape: white is open, grey locked, the mode's accent colour done, lime next.</summary>
public static class PlacePainter
{
    /// <summary>
    /// NamePlate measures with s_name and Name draws with it, so a different style in one of them
    /// would make plates too narrow or too wide.
    /// </summary>
    private static readonly TextStyle s_name = Lettering.Strong.At(22), s_score = Lettering.Score.At(38),
        s_stars = Lettering.Score.At(64), s_needed = Lettering.Label.At(19);

    /// <summary>Between a name and the ring around its place.</summary>
    private const float NameGap = 6;

    /// <summary>From the centre to the sides.</summary>
    public static (float X, float Y) Reach(MapPlaceKind kind) => kind switch
    {
        MapPlaceKind.Match => (126, 50),
        MapPlaceKind.Gate => (108, 108),
        MapPlaceKind.Bar => (236, 92),
        MapPlaceKind.Trophy => (75, 75),
        MapPlaceKind.Team => (63, 63),
        MapPlaceKind.Special => (57, 57),
        _ => (51, 51),
    };

    public static void Place(this SKCanvas canvas, MapPlaceKind kind, PlaceLook look, Accent accent, bool isNext)
    {
        // Only an open place reacts to isNext here; a locked or finished one keeps its colour even
        // if it is next. Gates and bars don't use this colour: they get the look and the accent
        // and show their state through their stars.
        var color = look.Phase switch
        {
            MapPhase.Locked => Palette.Locked.Darker(0.15f),
            MapPhase.Done => accent.Base,
            _ => isNext ? Palette.Primary : SKColors.White,
        };
        switch (kind)
        {
            case MapPlaceKind.Match: Match(canvas, look, color); break;
            case MapPlaceKind.Gate: Gate(canvas, look, accent); break;
            case MapPlaceKind.Bar: canvas.StarBar(look, accent); break;
            case MapPlaceKind.Trophy: Trophy(canvas, look, color); break;
            case MapPlaceKind.Team: Team(canvas, look, color); break;
            case MapPlaceKind.Special: Special(canvas, look, color); break;
            default: Level(canvas, look, color, isNext); break;
        }
        // Comes last so that the plate lies over the lower edge of the place. An empty name gets
        // no plate.
        if (look.Name.Length > 0) Name(canvas, look, NamePlate(kind, look));
    }

    /// <summary>Two rings that expand and fade in turn around the next place.</summary>
    /// <param name="isAlone">Whether no other place is marked. Otherwise it only glows, so that they can't be confused.</param>
    public static void NextPulse(this SKCanvas canvas, MapPlaceKind kind, float time, bool isAlone)
    {
        var (wide, high) = Reach(kind);
        // The glow is drawn in either case; only the rings depend on isAlone.
        canvas.Glow(0, 0, wide * 2, Palette.Primary.Lighter(0.3f).Alpha(0.7f));
        if (!isAlone) return;
        for (int i = 0; i < 2; i++)
        {
            // The remainder restarts each ring when t reaches 1, and the offset of 0.5 keeps the
            // second half a cycle behind. For a level, with a reach of 51, a ring grows from 4 to
            // about 42 beyond it while its line thins from 8 to 1. It is fully transparent at the
            // end, so the jump back to the start can't be seen.
            float t = (time * 0.6f + i * 0.5f) % 1, grown = high * 0.75f * t + 4;
            using var ring = Brush.Pen(SKColors.White.Alpha((1 - t) * 0.9f), 7 * (1 - t) + 1);
            // The corner is half the height, which gives a circle around round places and a
            // capsule around a match.
            canvas.DrawRoundRect(Area.Around(0, 4, (wide + grown) * 2, (high + grown) * 2), high + grown, high + grown, ring);
        }
    }

    /// <summary>Highlights the selected place: a ring on a dark edge that leaves room for the name, and an arrow that bobs above it.</summary>
    public static void ChosenRing(this SKCanvas canvas, MapPlaceKind kind, PlaceLook look, float time)
    {
        var (wide, high) = Reach(kind);
        var box = Area.Around(0, 4, wide * 2 + 38, high * 2 + 38);
        // Kinds as wide as they are high get a circle, the others a rounded box. The arrow's tip
        // moves between 8 and 20 above the box.
        float corner = wide == high ? box.Height / 2 : 38, tip = box.Top - 14 - 6 * MathF.Sin(time * 5);
        using var edge = Brush.Pen(Palette.Night.Alpha(0.55f), 20);
        using var ring = Brush.Pen(SKColors.White, 10);
        using var arrow = Shapes.Polygon(5, new(0, tip), new(-30, tip - 36), new(30, tip - 36));
        // The arrow's dark edge is drawn before the clip is set and its white face after the clip
        // is removed, so the gap for the name never cuts into it.
        canvas.DrawPath(arrow, edge);
        canvas.Save();
        // Cuts the plate and a small margin out of the ring. A level without stars has its plate
        // from 60 to 96 and the ring's box ends at 74, so they meet; with stars the plate starts
        // at 80 and the ring stays whole. Save and Restore keep the clip from affecting later
        // drawing.
        if (NamePlate(kind, look) is var plate && plate.Top < box.Bottom) canvas.ClipRect(SKRect.Inflate(plate, NameGap, NameGap), SKClipOperation.Difference);
        canvas.DrawRoundRect(box, corner, corner, edge);
        canvas.DrawRoundRect(box, corner, corner, ring);
        canvas.Restore();
        canvas.Fill(arrow, SKColors.White);
    }

    private static void Level(SKCanvas canvas, PlaceLook look, SKColor color, bool isNext)
    {
        // The next level is the largest coin, and locked or finished ones are the smallest. The
        // stars and the check mark are placed relative to this radius, so they follow the size.
        float radius = look.Phase == MapPhase.Open ? isNext ? 54 : 49 : 43;
        Coin(canvas, radius, color);
        var ink = look.Phase == MapPhase.Locked ? Palette.Night.Alpha(0.5f) : color.On();
        canvas.Icon(look.Phase == MapPhase.Locked ? Icon.Lock : look.Sign ?? Icon.Play, 0, 0, radius * 0.98f, ink);
        if (look.Phase == MapPhase.Locked) return;
        if (look.Stars >= 0)
        {
            // The middle star hangs 7 lower than the outer two, following the coin's curve. With 2
            // stars, the left and middle ones are filled; with 0, three empty ones are still
            // shown.
            for (int i = 0; i < 3; i++) canvas.RewardStar((i - 1) * 29, radius + (i == 1 ? 8 : 1), 16, i < look.Stars);
        }
        else if (look.Phase == MapPhase.Done)
        {
            // Only a finished level that has no stars to earn gets here; otherwise the stars
            // already show that it is done.
            Mark(canvas, radius * 0.72f, -radius * 0.72f, Icon.Check, Palette.Text, color.Shade(0.5f));
        }
    }

    private static void Special(SKCanvas canvas, PlaceLook look, SKColor color)
    {
        const float radius = 56;
        using var cell = Hexagon(0, radius);
        using var lip = Hexagon(10, radius);
        // The face is 7 smaller than the cell beneath it, and what remains visible of the cell is
        // the rim.
        using var face = Hexagon(0, radius - 7);
        canvas.Shadow(lip, 16, 6, 0.5f);
        canvas.Fill(lip, color.Shade(0.62f));
        canvas.Fill(cell, look.Phase == MapPhase.Locked ? color.Lighter(0.2f) : SKColors.White);
        canvas.Fill(face, Brush.Linear(new(-30, -56), new(24, 56), [color.Lighter(0.35f), color, color.Shade(0.22f)]));
        canvas.Icon(look.Phase == MapPhase.Locked ? Icon.Lock : look.Sign ?? Icon.Bolt,
            0, 0, 52, look.Phase == MapPhase.Locked ? Palette.Night.Alpha(0.5f) : color.On());
        if (look.Phase == MapPhase.Open) News(canvas, 42, -38);
        if (look.Phase == MapPhase.Done) Mark(canvas, 42, -38, Icon.Check, Palette.Text, color.Shade(0.5f));
    }

    private static void Team(SKCanvas canvas, PlaceLook look, SKColor color)
    {
        // A finished team's coin turns white as the ground for its badge, instead of taking the
        // accent colour.
        Coin(canvas, 60, look.Phase == MapPhase.Done ? SKColors.White : color);
        if (look is { Phase: MapPhase.Done, Picture: { } badge })
        {
            badge.Paint(canvas, Area.Around(0, 0, 84, 84));
        }
        else
        {
            canvas.Icon(look.Phase == MapPhase.Locked ? Icon.Lock : Icon.Shirt, 0, 0,
                60, look.Phase == MapPhase.Locked ? Palette.Night.Alpha(0.5f) : color.On());
        }
        if (look.HasNews) News(canvas, 46, -42);
    }

    private static void Trophy(SKCanvas canvas, PlaceLook look, SKColor color)
    {
        bool isWon = look.Phase == MapPhase.Done;
        if (look.Phase != MapPhase.Locked) canvas.Glow(0, -8, 130, Palette.Coins.Lighter(0.4f).Alpha(isWon ? 0.6f : 0.85f));
        // A low round plinth with the trophy on top.
        canvas.Oval(0, 52, 72, 30, Palette.Night.Alpha(0.36f));
        // The plinth is stacked from the bottom up: side, rim, then top. The trophy has to follow,
        // as its foot stands on the top.
        canvas.Oval(0, 42, 68, 28, (isWon ? Palette.Coins : color).Shade(0.6f));
        canvas.Oval(0, 34, 68, 28, (isWon ? Palette.Coins : color).Lighter(0.25f));
        canvas.Oval(0, 34, 58, 22, isWon ? Palette.Coins : color);
        using var shade = new SKPaint { IsAntialias = true };
        // SrcIn keeps only the picture's transparency and replaces its colours, so a trophy not
        // yet won is a plain silhouette, lighter when locked. Without the filter the won trophy
        // appears in full colour.
        if (!isWon) shade.ColorFilter = SKColorFilter.CreateBlendMode(Palette.Night.Lighter(look.Phase == MapPhase.Locked ? 0.32f : 0.08f), SKBlendMode.SrcIn);
        look.Picture?.Paint(canvas, Area.Around(0, -18, 126, 126), shade);
        if (look.Phase == MapPhase.Open) News(canvas, 48, -58);
    }

    /// <summary>A board with both flags and, between them, the score or what is still to come.</summary>
    private static void Match(SKCanvas canvas, PlaceLook look, SKColor color)
    {
        // Half of this size is 123 by 46, just inside the 126 by 50 that Reach gives for a match.
        // The ring, the name plate and MapTie.Legs rely on Reach, so change both together.
        var r = Area.Around(0, 0, 246, 92);
        using var board = Shapes.Slab(r, 0.16f, 16);
        using var lip = Shapes.Slab(r.Move(0, 9), 0.16f, 16);
        using var face = Shapes.Slab(r.Inset(6), 0.16f, 12);
        canvas.Shadow(lip, 16, 6, 0.5f);
        canvas.Fill(lip, color.Shade(0.62f));
        canvas.Fill(board, look.Phase == MapPhase.Locked ? color.Lighter(0.2f) : SKColors.White);
        canvas.Fill(face, Brush.Down(r, color.Lighter(0.3f), color, color.Shade(0.12f)));
        // A locked match stops here and shows neither flags nor score, even if the look contains
        // them.
        if (look.Phase == MapPhase.Locked)
        {
            canvas.Icon(Icon.Lock, 0, 0, 42, Palette.Night.Alpha(0.5f));
            return;
        }
        using var beaten = Beaten();
        look.Home?.Paint(canvas, Area.Around(-76, 0, 62, 62), look.Loser == 1 ? beaten : null);
        look.Away?.Paint(canvas, Area.Around(76, 0, 62, 62), look.Loser == 2 ? beaten : null);
        // The mark sits at the upper corner of the score, on the winner's side.
        if (look.ShootoutWinner > 0) canvas.ShootoutMark(look.ShootoutWinner == 1 ? -41 : 41, -24);
        if (look.Score.Length > 0) canvas.Text(look.Score, Area.Around(0, 0, 88, 50), s_score, color.On(), TextAlign.Center);
        else canvas.Icon(look.Phase == MapPhase.Done ? Icon.Check : Icon.Play, 3, 0, 42, color.On());
    }

    /// <summary>A dial that fills with stars up to the number that opens the cup.</summary>
    private static void Gate(SKCanvas canvas, PlaceLook look, Accent accent)
    {
        // Angles are in degrees, clockwise from the right. The dial runs from the lower left over
        // the top to the lower right and leaves a gap at the bottom.
        const float radius = 104, from = 135, sweep = 270;
        Coin(canvas, radius, Palette.Panel.Lighter(0.08f), SKColors.White);
        // A running count takes precedence over the final number, and -1 in both gives 0. The
        // share stops at 1, so surplus stars don't overrun the dial. With 20 of 30 needed, the
        // mark is at 135 + 270 * 20 / 30 = 315 degrees, the upper right. Most has to be above 0,
        // as both values are divided by it.
        float stars = look.Counted >= 0 ? look.Counted : Math.Max(0, look.Stars), share = Math.Min(1, stars / look.Gate.Most),
            mark = from + sweep * look.Gate.Needed / look.Gate.Most;
        canvas.Arc(0, 0, 80, from, sweep, Palette.Night.Alpha(0.75f), 19);
        if (share > 0) canvas.Arc(0, 0, 80, from, sweep * share, stars >= look.Gate.Needed ? Palette.Success : Palette.Coins, 13);
        var (sin, cos) = MathF.SinCos(mark * MathF.PI / 180);
        canvas.RewardStar(cos * 80, sin * 80, 17, stars >= look.Gate.Needed);
        // The fraction is cut off, so a count at 11.9 still shows 11 and a star is counted only
        // once it is complete.
        canvas.Text($"{(int)stars}", 0, -8, s_stars, Palette.Text);
        // The phase decides first: a finished gate has its check mark whatever the count. Before
        // that, a star replaces the target as soon as the count reaches it.
        if (look.Phase == MapPhase.Done) Mark(canvas, 0, 52, Icon.Check, Palette.Ink, Palette.Success);
        else if (stars >= look.Gate.Needed) canvas.RewardStar(0, 48, 19, true);
        else canvas.Text($"/ {look.Gate.Needed}", 0, 46, s_needed.At(24), accent.Light.Lighter(0.3f));
    }

    /// <summary>The mark next to the goals of the team that won a shoot-out.</summary>
    internal static void ShootoutMark(this SKCanvas canvas, float x, float y)
    {
        canvas.Disc(x, y, 8, SKColors.White);
        canvas.Disc(x, y, 6, Palette.Success);
    }

    /// <summary>Dims the emblem of a team that has lost.</summary>
    internal static SKPaint Beaten() => new()
    {
        ColorFilter = SKColorFilter.CreateBlendMode(new(0xFFA6AED6), SKBlendMode.Modulate),
        Color = SKColors.White.Alpha(0.7f),
    };

    // ---- Parts -----------------------------------------------------------------------------------------------------

    private static void Coin(SKCanvas canvas, float radius, SKColor color, SKColor? rim = null)
    {
        canvas.Shadow(Area.Around(0, 9, radius * 2, radius * 2), radius, 16, 7, 0.55f);
        canvas.Disc(0, 10, radius, color.Shade(0.62f));
        // A dark coin gets a lighter shade of itself as its rim, others get white, unless the
        // caller sets one as the dial does.
        canvas.Disc(0, 0, radius, rim ?? (color.Luminance() < 0.24f ? color.Lighter(0.3f) : SKColors.White));
        using var face = Shapes.Circle(0, 0, radius - 7);
        canvas.Fill(face, Brush.Linear(new(-radius * 0.5f, -radius), new(radius * 0.4f, radius), [color.Lighter(0.35f), color, color.Shade(0.2f)]));
    }

    private static SKPath Hexagon(float y, float radius)
    {
        // Points up and down with upright sides. All measures scale with the radius, so cell and
        // face keep the same shape. The caller disposes of the path.
        float wide = radius * 0.92f, high = radius * 0.5f;
        return Shapes.Polygon(radius * 0.2f, new(0, y - radius), new(wide, y - high), new(wide, y + high),
            new(0, y + radius), new(-wide, y + high), new(-wide, y - high));
    }

    private static void Mark(SKCanvas canvas, float x, float y, Icon icon, SKColor ink, SKColor color)
    {
        canvas.Disc(x, y, 18.5f, SKColors.White);
        canvas.Disc(x, y, 15, color);
        canvas.Icon(icon, x, y, 19, ink);
    }

    private static void News(SKCanvas canvas, float x, float y)
    {
        canvas.Disc(x, y, 21, SKColors.White);
        canvas.Disc(x, y, 17, Palette.Danger);
        canvas.Text("!", x, y, Lettering.Heading.At(27) with { Slant = 0 }, Palette.Text);
    }

    private static SKRect NamePlate(MapPlaceKind kind, PlaceLook look)
    {
        // The distance is counted from the reach of the kind, not from the coin drawn; a level's
        // stars need 20 more. Longer names are capped, with more room under a gate: a name
        // measuring 300 gets a plate of 222 + 30 = 252 under a level.
        float below = look.Stars >= 0 && kind == MapPlaceKind.Level ? 47 : 27, most = kind == MapPlaceKind.Gate ? 420 : 222;
        return Area.Around(0, Reach(kind).Y + below, Math.Min(TextPainter.Measure(look.Name, s_name), most) + 30, 36);
    }

    private static void Name(SKCanvas canvas, PlaceLook look, SKRect plate)
    {
        float strength = look.Phase == MapPhase.Locked ? 0.8f : 1;
        canvas.Fill(plate, 18, Palette.Night.Alpha(0.72f * strength));
        // The text gets 28 less than the plate, which is 2 more than a name below the cap
        // measured, so rounding doesn't squeeze it.
        canvas.Text(look.Name, Area.Around(0, plate.MidY, plate.Width - 28, 34), s_name, Palette.Text.Alpha(look.Phase == MapPhase.Locked ? 0.85f : 1), TextAlign.Center);
    }
}
