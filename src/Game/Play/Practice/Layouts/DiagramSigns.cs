/*
 * Paints the symbols of a level diagram on a canvas that the caller has already moved and turned
 * to the place of the thing. Flat paints areas on the grass and Standing the objects and people on
 * top, so a caller should paint the flat parts first. Ball and Path take positions on the pitch
 * instead, and Arrow works in whichever coordinates are current, since Flat uses it too. Many
 * lengths are multiplied by size, so that symbols stay readable in a wide view. IsSeen and IsAim
 * sort things for the code that chooses the view and the arrow.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The signs in a coach's diagram, each painted around the origin.</summary>
/// <param name="size">How much larger than in reality players and small objects are.</param>
internal sealed class DiagramSigns(SKCanvas canvas, float size)
{
    private const float Line = 0.7f;
    private static readonly SKColor s_rival = new(0xFFE8394F), s_keeper = Palette.Warning;

    /// <summary>Whether it counts as part of the level, and not only as a help for its script.</summary>
    public static bool IsSeen(LayoutThing thing) =>
        thing.Is is not (ThingKind.Spot or ThingKind.Group or ThingKind.Section or ThingKind.Camera or ThingKind.Spark
            or ThingKind.Path or ThingKind.Curve or ThingKind.Curtain or ThingKind.Sign);

    /// <summary>
    /// Templates and red things are ruled out first. The rest qualify by look or by kind, so a zone
    /// is an aim only if it looks like a target.
    /// </summary>
    public static bool IsAim(LayoutThing thing) =>
        !thing.Template && thing.Colour != ThingColour.Red
            && (thing.Look == ZoneLook.Target || thing.Is is ThingKind.Panel or ThingKind.Mouth or ThingKind.Target or ThingKind.Skittle);

    /// <summary>What lies on the grass.</summary>
    public void Flat(LayoutThing thing)
    {
        if (thing.Is is not (ThingKind.Zone or ThingKind.Panel or ThingKind.Mouth or ThingKind.Curtain or ThingKind.Gate or ThingKind.Ghost)) return;
        // Thin areas are widened to at least 1.2 times size, panels to 2 times, or they would
        // hardly show. At size 2, a panel 0.1 deep is painted 4 deep.
        var flat = Vector2.Max(thing.Flat, new((thing.Is == ThingKind.Panel ? 2 : 1.2f) * size));
        var r = Area.Around(0, 0, flat.X, flat.Y);
        // The first match wins, so curtains and ghosts keep their own colour whatever Colour says.
        var color = thing switch
        {
            { Is: ThingKind.Curtain } => PracticeProps.Red,
            { Is: ThingKind.Ghost } => PracticeProps.Ghost,
            { Colour: ThingColour.Green } => PracticeProps.Green,
            { Colour: ThingColour.Red } => PracticeProps.Red,
            _ => SKColors.White,
        };
        canvas.Fill(r, 0.6f, color.Alpha(thing.Template ? 0.1f : thing.Colour == ThingColour.Red ? 0.75f : 0.3f));
        using (var edge = Brush.Pen(color, Line)) canvas.DrawRoundRect(r.Inset(Line / 2), 0.6f, 0.6f, edge);
        if (thing.Look == ZoneLook.Way) Arrow(new(-flat.X * 0.32f, 0), new(flat.X * 0.36f, 0), isKick: true);
        if (thing.Look == ZoneLook.Finish) Chequers(r);
        if (thing is { Look: ZoneLook.Target, Is: ThingKind.Zone, Template: false })
        {
            // The radii are a sixth and a third of the shorter side: in a zone of 12 by 18 they
            // are 2 and 4, within the half width of 6.
            for (int i = 1; i < 3; i++) canvas.Ring(0, 0, Math.Min(flat.X, flat.Y) * i / 6, color, Line);
        }
        if (thing is { Text.Length: > 0, Is: ThingKind.Zone, Look: ZoneLook.Field })
        {
            canvas.Text(thing.Text, r, Lettering.Score.At(Math.Min(flat.X, flat.Y) * 0.8f), SKColors.White, TextAlign.Center);
        }
    }

    /// <summary>What stands on it.</summary>
    public void Standing(LayoutThing thing)
    {
        var flat = thing.Flat;
        switch (thing.Is)
        {
            case ThingKind.Beam or ThingKind.Barrier or ThingKind.Rail: Bar(flat.X, Palette.Danger); break;
            case ThingKind.Gate: foreach (int side in (int[])[-1, 1]) Cone(side * flat.X / 2); break;
            // Centres the row on the origin: four dummies stand at -1.5, -0.5, 0.5 and 1.5 steps,
            // three at -1, 0 and 1.
            case ThingKind.Row: for (int i = 0; i < thing.Count; i++) Dummy((i - (thing.Count - 1) / 2f) * PracticeProps.DummyStep); break;
            case ThingKind.Dummy: Dummy(0); break;
            case ThingKind.Cone: Cone(0); break;
            case ThingKind.Skittle: Disc(1.1f, SKColors.White); canvas.Disc(0, 0, 0.5f * size, Palette.Danger); break;
            case ThingKind.Target: Disc(1.8f, Palette.Danger); canvas.Ring(0, 0, 1.05f * size, SKColors.White, 0.45f * size); break;
            case ThingKind.Coin: canvas.Coin(0, 0, 1.7f * size); break;
            case ThingKind.Crate: canvas.Fill(Area.Around(0, 0, flat.X, flat.X), 0.4f, Palette.Energy, Palette.Energy.Darker(0.3f)); break;
            case ThingKind.Goal: Goal(canvas, Area.Around(0, 1.3f, 7, 2.6f), size); break;
            case ThingKind.Player or ThingKind.Friend or ThingKind.Opponent or ThingKind.Keeper: Man(thing.Is); break;
        }
        if (thing.Man != default) Man(thing.Man);
    }

    public void Ball(Vector2 place) => canvas.Ball(place.X, place.Y, 1.5f * size, Palette.Ink);

    /// <summary>A kick is drawn through, a run is dashed.</summary>
    public void Arrow(Vector2 from, Vector2 to, bool isKick)
    {
        float head = 1.5f * size;
        var way = Vector2.Normalize(to - from);
        var aside = new Vector2(-way.Y, way.X) * head;
        using var pen = Brush.Pen(SKColors.White, 0.6f * size);
        if (!isKick) pen.PathEffect = SKPathEffect.CreateDash([1.6f * size, 1.4f * size], 0);
        // The line stops one head length short of the tip while the triangle reaches back 1.7, so
        // the end of the line is covered and doesn't blunt the point.
        canvas.DrawLine(from.X, from.Y, to.X - way.X * head, to.Y - way.Y * head, pen);
        var back = to - way * head * 1.7f;
        using var tip = Shapes.Polygon(0, new(to.X, to.Y), new(back.X + aside.X, back.Y + aside.Y), new(back.X - aside.X, back.Y - aside.Y));
        canvas.Fill(tip, SKColors.White);
    }

    /// <summary>One of several ways across the tiles of a floor.</summary>
    public void Path(LevelLayout layout, LayoutThing path)
    {
        var floor = layout.Of(path.Of).First();
        // The last character of As tells the ways apart: 1, 2 and 3 shift by -2, 0 and 2 in both
        // directions, so that ways over the same tiles don't hide each other.
        float aside = (path.As[^1] - '2') * 2;
        // Cells holds pairs of whole numbers such as 0,0 1,0 with one space between pairs; a
        // second space would make int.Parse throw. The canvas counts downwards, hence the minus
        // signs.
        var points = path.Cells.Split(' ').Select(cell => cell.Split(',').Select(int.Parse).ToArray())
            .Select(cell => new SKPoint(floor.At[0] + cell[0] * floor.Step[0] + aside, -floor.At[1] - cell[1] * floor.Step[1] + aside)).ToArray();
        using var pen = Brush.Pen(path.As[^1] switch { '1' => Palette.Primary, '2' => SKColors.White, _ => Palette.Energy }, Line * size);
        for (int i = 1; i < points.Length; i++) canvas.DrawLine(points[i - 1], points[i], pen);
    }

    public static void Goal(SKCanvas canvas, SKRect r, float size)
    {
        canvas.Fill(r, 0, SKColors.White.Alpha(0.3f));
        using var net = Brush.Pen(SKColors.White.Alpha(0.6f), 0.2f);
        for (float x = r.Left + 1.5f; x < r.Right; x += 1.5f) canvas.DrawLine(x, r.Top, x, r.Bottom, net);
        for (float y = r.Top + 1.5f; y < r.Bottom; y += 1.5f) canvas.DrawLine(r.Left, y, r.Right, y, net);
        using var frame = Brush.Pen(SKColors.White, 0.7f * size);
        canvas.DrawRect(r, frame);
    }

    private void Man(ThingKind who)
    {
        var shirt = who switch { ThingKind.Player => Palette.Primary, ThingKind.Friend => SKColors.White, ThingKind.Keeper => s_keeper, _ => s_rival };
        // The nose points up the canvas, which is forward before the caller's turn. It is painted
        // first so that the disc covers its base.
        using var nose = Shapes.Polygon(0, new(0, -3.7f * size), new(1.5f * size, -1.6f * size), new(-1.5f * size, -1.6f * size));
        canvas.Fill(nose, shirt);
        Disc(2.2f, shirt);
    }

    private void Disc(float radius, SKColor color)
    {
        canvas.Disc(0, 0.3f * size, (radius + 0.4f) * size, Palette.Night.Alpha(0.35f));
        canvas.Disc(0, 0, radius * size, color);
        canvas.Ring(0, 0, radius * size, Palette.Ink, 0.35f * size);
    }

    private void Dummy(float x) => Marked(Area.Around(x, 0, 2.2f * size, 1.4f * size), 0.7f * size, Palette.Coins);

    private void Cone(float x) => Marked(Area.Around(x, 0, 1.7f * size, 1.7f * size), 0.85f * size, Palette.Warning);

    private void Bar(float length, SKColor color) => Marked(Area.Around(0, 0, length, 1.2f * size), 0.3f, color);

    private void Marked(SKRect r, float radius, SKColor color)
    {
        // The dark shape is larger by 0.3 times size on each side and goes first, which leaves a
        // rim around the coloured one.
        canvas.Fill(r.Inset(-0.3f * size), radius + 0.3f * size, Palette.Ink.Alpha(0.7f));
        canvas.Fill(r, radius, color);
    }

    private void Chequers(SKRect r)
    {
        const float square = 2;
        for (int row = 0; row * square < r.Height; row++)
        {
            for (int column = 0; column < 2; column++)
            {
                if ((row + column) % 2 == 0)
                {
                    // The last row is cut to what is left: a height of 5 gives rows of 2, 2 and 1.
                    canvas.Fill(Area.Box(r.Left + column * square, r.Top + row * square, square, Math.Min(square, r.Height - row * square)), 0, SKColors.White);
                }
            }
        }
    }
}
