/*
 * Turns the layout of a practice level into a small plan of the pitch. Picture returns a cached
 * sprite, whose painter calls Diagram with the view that ViewOf has fitted around the visible
 * things. Diagram can also be called directly with another box and view; it paints the ground and
 * then hands the signs to DiagramSigns. BallOf and AimOf work out the ball and the arrow from the
 * placed things. The world's x stays x in the picture, while z is negated because the canvas
 * counts downwards.
 */
using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A level from above, as a coach draws it: the player, the ball, and what to hit or to reach.</summary>
public static class LevelDiagram
{
    private const float Around = 7, Least = 46, Outside = 9, Band = 11;
    private const float Corner = 16, Rim = 3;
    private static readonly Vector2 s_picture = new(320, 216);
    private static readonly SKColor s_grass = new(0xFF2F8A3C), s_mown = new(0xFF369646);
    private static readonly ConcurrentDictionary<string, Sprite> s_pictures = [];

    /// <summary>Everything that may appear in a diagram. Its edge is where the stands begin.</summary>
    public static SKRect Pitch { get; } = new(-PitchSize.GoalLine - Outside, -PitchSize.TouchLine - Outside,
        PitchSize.GoalLine + Outside, PitchSize.TouchLine + Outside);

    /// <summary>The picture of a practice. Matches have no layout; they show their emblem.</summary>
    public static Sprite Picture(this PratciseDefinition practice)
    {
        // Layout and view are worked out once for each data name and kept, so a later change to
        // the level data doesn't show. Simultaneous first calls may both run Drawn, but they get
        // the same sprite.
        return LevelTemplate.CanPlace(practice) ? s_pictures.GetOrAdd(practice.Data, Drawn) : practice.Image;

        static Sprite Drawn(string name)
        {
            var layout = LevelLayout.Read(name);
            var view = ViewOf(layout, s_picture.X / s_picture.Y);
            return new(s_picture.X, s_picture.Y, (canvas, box) => canvas.Within(box, Corner, () =>
            {
                canvas.Diagram(layout, box, view);
                canvas.Edge(box, Corner, Rim, 0.95f, 0.95f);
            }))
            { Margin = 0 };
        }
    }

    /// <summary>Paints the part of the pitch in view, in which up is the far touchline.</summary>
    public static void Diagram(this SKCanvas canvas, LevelLayout layout, SKRect box, SKRect view)
    {
        // One scale, taken from the width, serves both directions, so the view needs the
        // proportions of the box.
        float scale = box.Width / view.Width;
        canvas.Save();
        canvas.ClipRect(box);
        canvas.Translate(box.MidX - view.MidX * scale, box.MidY - view.MidY * scale);
        canvas.Scale(scale);
        Ground(canvas, view);

        // Small things are drawn larger in a wide view, so that they can be recognised.
        float size = Math.Clamp(view.Width / 78, 0.9f, 2.3f);
        var signs = new DiagramSigns(canvas, size);
        var things = layout.Placed.ToList();
        // The order makes the layers: ways and the arrow cover the zones, and players and the ball
        // cover the lines.
        foreach (var (thing, place, turn) in things) At(canvas, place, turn, () => signs.Flat(thing));
        foreach (var path in layout.Things.Where(thing => thing.Is == ThingKind.Path)) signs.Path(layout, path);
        if (AimOf(layout, things) is { } aim) signs.Arrow(aim.From, aim.To, aim.IsKick);
        foreach (var (thing, place, turn) in things) At(canvas, place, turn, () => signs.Standing(thing));
        if (BallOf(layout, things) is { } ball) signs.Ball(ball);
        canvas.Restore();
    }

    private static void At(SKCanvas canvas, Vector3 place, float turn, Action paint)
    {
        canvas.Save();
        canvas.Translate(place.X, -place.Z);
        canvas.RotateDegrees(turn);
        paint();
        canvas.Restore();
    }

    private static void Ground(SKCanvas canvas, SKRect view)
    {
        canvas.Fill(view, 0, s_grass);
        // Stripes are tied to the pitch and not to the view: bands 11 wide start every 22 units,
        // and the clip trims them.
        for (float x = -PitchSize.GoalLine - Band * 2; x < view.Right; x += Band * 2) canvas.Fill(new(x, view.Top, x + Band, view.Bottom), 0, s_mown);
        using var chalk = Brush.Pen(SKColors.White.Alpha(0.55f), 0.5f);
        canvas.DrawRect(new(-PitchSize.GoalLine, -PitchSize.TouchLine, PitchSize.GoalLine, PitchSize.TouchLine), chalk);
        canvas.DrawLine(0, -PitchSize.TouchLine, 0, PitchSize.TouchLine, chalk);
        canvas.DrawCircle(0, 0, PitchSize.CentreCircle, chalk);
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            canvas.DrawRect(Area.Box(PitchSize.GoalLine - PitchSize.PenaltyAreaDepth, -PitchSize.PenaltyAreaWidth / 2,
                PitchSize.PenaltyAreaDepth, PitchSize.PenaltyAreaWidth), chalk);
            canvas.DrawRect(Area.Box(PitchSize.GoalLine - PitchSize.GoalAreaDepth, -PitchSize.GoalAreaWidth / 2,
                PitchSize.GoalAreaDepth, PitchSize.GoalAreaWidth), chalk);
            DiagramSigns.Goal(canvas, Area.Box(PitchSize.GoalLine, -PitchSize.GoalWidth / 2, PitchSize.GoalDepth, PitchSize.GoalWidth), 1);
            canvas.Restore();
        }
    }

    /// <summary>The part of the pitch that shows everything in a level, with the goal if play is near it.</summary>
    private static SKRect ViewOf(LevelLayout layout, float shape)
    {
        var view = SKRect.Empty;
        foreach (var (thing, place, turn) in layout.Placed)
        {
            if (!DiagramSigns.IsSeen(thing)) continue;
            // Red zones are borders, which may extend beyond the picture.
            var flat = thing.Colour == ThingColour.Red ? Vector2.Zero : thing.Flat;
            // A thing turned by 90 or 270 degrees lies crosswise, so width and depth change
            // places. In between, the nearer case counts: 60 swaps, 30 doesn't.
            if (Math.Abs(turn % 180 - 90) < 45) flat = new(flat.Y, flat.X);
            var r = Area.Around(place.X, -place.Z, flat.X + 1, flat.Y + 1);
            // The first rectangle replaces the empty one, because a union with that would pull the
            // origin into view.
            view = view.IsEmpty ? r : SKRect.Union(view, r);
        }
        if (view.Right > PitchSize.GoalLine - PitchSize.PenaltyAreaDepth)
        {
            view = SKRect.Union(view, Area.Around(PitchSize.GoalLine, 0, PitchSize.GoalDepth * 2, PitchSize.GoalWidth));
        }
        view = view.Inset(-Around);
        // The narrower direction grows until the shape fits. For 30 by 40 and a shape of 1.48, the
        // width becomes about 59 and the height stays 40.
        float width = Math.Max(Least, Math.Max(view.Width, view.Height * shape));
        view = Area.Around(view.MidX, view.MidY, width, width / shape);
        return view.Move(Math.Min(0, Pitch.Right - view.Right), 0);
    }

    private static Vector2? BallOf(LevelLayout layout, List<(LayoutThing Thing, Vector3 Place, float Turn)> things)
    {
        // Find returns a default tuple if nothing matches, so a null Thing means that there is
        // none.
        if (things.Find(at => at.Thing.Is == ThingKind.Ball) is { Thing: not null } own) return new(own.Place.X, -own.Place.Z);
        if (layout.Ball == ThingKind.Spot) return null;
        var (holder, place, turn) = things.Find(at => at.Thing.Is == layout.Ball || at.Thing.Man == layout.Ball);
        if (holder == null) return null;
        // Puts the ball 3.4 in front of its holder. Without a turn that is towards the far
        // touchline: a holder at x 10, z 5 gives (10, -8.4).
        var ahead = Vector3.Transform(Vector3.UnitZ, Geometry.Yaw(turn)) * 3.4f;
        return new(place.X + ahead.X, -place.Z - ahead.Z);
    }

    /// <summary>The kick that is asked for, or the run that has to be stopped.</summary>
    private static (Vector2 From, Vector2 To, bool IsKick)? AimOf(LevelLayout layout, List<(LayoutThing Thing, Vector3 Place, float Turn)> things)
    {
        if (BallOf(layout, things) is not { } ball) return null;
        bool isSetPiece = things.Exists(at => at.Thing.Is == ThingKind.Ball), isKick = isSetPiece || layout.Ball == ThingKind.Player;
        // A run heads for a zone, a kick for the things named by the layout's Aim or, without a
        // name, for whatever IsAim accepts. If a kick finds none, team-mates serve as aims, and
        // after that a set piece goes to the middle of the right goal. Among several, the one
        // nearest to the ball is taken.
        var aims = things.Where(at => !isKick ? at.Thing.Is == ThingKind.Zone
            : layout.Aim.Length > 0 ? at.Thing.As == layout.Aim
            : DiagramSigns.IsAim(at.Thing)).ToList();
        if (aims.Count == 0 && isKick) aims = things.FindAll(at => at.Thing.Is == ThingKind.Friend || at.Thing.Man == ThingKind.Friend);
        if (aims.Count == 0) return isSetPiece ? (ball, new(PitchSize.GoalLine, 0), true) : null;
        var to = aims.Select(at => new Vector2(at.Place.X, -at.Place.Z)).MinBy(place => Vector2.Distance(place, ball));
        return (ball, to, isKick);
    }
}
