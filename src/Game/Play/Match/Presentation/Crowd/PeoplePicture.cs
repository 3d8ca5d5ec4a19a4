/*
 * Paints small figures into one texture, driven by two tables of poses. Paint walks both tables
 * column by column and calls Person, which sets up a clipped, upright coordinate system for one
 * figure. Person then draws legs, Body, Head, both arms and, if it is held up, the Scarf; the
 * order matters because later shapes cover earlier ones. Limb, a line of a given width, is the
 * stroke they share.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Texture with spectators from the front: a row of eight sitting, above a row of eight standing. Red is the shirt, green the scarf, blue
/// the skin; the remainder is hair and shade.
/// </summary>
internal static class PeoplePicture
{
    /// <summary>
    /// Both tables need this many entries, because Paint indexes them with the same i.
    /// </summary>
    public const int Poses = 8;
    private const int Width = 128, SittingHeight = 118, Gap = 4, StandingHeight = 182;
    private const float Unit = 26;
    private static readonly SKColor s_shirt = new(255, 0, 0), s_sleeve = new(205, 0, 0), s_scarf = new(0, 255, 0), s_fringe = new(40, 190, 0),
        s_skin = new(0, 0, 255), s_shade = new(0, 0, 190), s_dark = new(0, 0, 0), s_legs = new(28, 10, 0), s_features = new(0, 0, 70);

    private enum Hair { Short, Long, Cap, Bald }

    /// <summary>
    /// Positions of elbow and hand, in units from the centre of the shoulders. The other arm mirrors the first unless it has its own.
    /// </summary>
    private readonly record struct Pose(Hair Hair, Vector2 Elbow, Vector2 Hand, Vector2? OtherElbow = null,
        Vector2? OtherHand = null, bool Scarf = false, bool HoldsScarf = false, float Lean = 0);

    private static readonly Pose[] s_sitting =
    [
        new(Hair.Short, new(0.95f, -0.85f), new(0.55f, -1.45f)),
        new(Hair.Long, new(0.92f, -0.80f), new(0.10f, -0.75f)),
        new(Hair.Cap, new(0.95f, -0.80f), new(0.15f, -1.00f), Scarf: true),
        new(Hair.Short, new(0.90f, -0.80f), new(0.25f, 0.25f), new(0.95f, -0.9f), new(0.5f, -1.4f)),
        new(Hair.Long, new(0.95f, -0.85f), new(0.30f, -1.30f), Scarf: true),
        new(Hair.Bald, new(1.00f, -0.75f), new(0.20f, -0.55f)),
        new(Hair.Short, new(1.25f, -0.30f), new(1.15f, 0.75f), new(0.92f, -0.85f), new(0.5f, -1.4f), Scarf: true),
        new(Hair.Cap, new(0.95f, -0.85f), new(0.50f, -1.45f), Lean: 0.12f),
    ];

    private static readonly Pose[] s_standing =
    [
        new(Hair.Short, new(1.20f, 0.65f), new(1.35f, 1.85f)),
        new(Hair.Long, new(1.25f, 0.55f), new(1.30f, 1.70f), HoldsScarf: true),
        new(Hair.Cap, new(1.15f, 0.60f), new(0.20f, 1.65f)),
        new(Hair.Short, new(1.20f, 0.55f), new(1.10f, 1.80f), new(1.05f, -0.85f), new(0.95f, -1.6f), Scarf: true),
        new(Hair.Long, new(1.25f, -0.25f), new(0.35f, 0.40f)),
        new(Hair.Bald, new(1.25f, 0.35f), new(1.85f, 1.25f)),
        new(Hair.Short, new(1.25f, 0.60f), new(0.75f, 1.60f)),
        new(Hair.Cap, new(1.05f, -0.80f), new(0.15f, -0.45f), Scarf: true, Lean: -0.1f),
    ];

    public static Texture Paint() => Texture.Paint(Width * Poses, SittingHeight + Gap + StandingHeight, static canvas =>
    {
        for (int i = 0; i < Poses; i++)
        {
            Person(canvas, s_sitting[i], i, SittingHeight, shoulders: 3.02f, stands: false);
            Person(canvas, s_standing[i], i, SittingHeight + Gap + StandingHeight, shoulders: 4.35f, stands: true);
        }
    });

    private static void Person(SKCanvas canvas, Pose pose, int column, float ground, float shoulders, bool stands)
    {
        canvas.Save();
        // The clip is set while coordinates are still pixels. It keeps an outstretched arm or a
        // lean out of the neighbouring cells, and leaves pixel rows 118 to 121 empty between
        // sitting and standing people.
        canvas.ClipRect(new(column * Width, stands ? SittingHeight + Gap : 0, (column + 1) * Width, ground));
        canvas.Translate((column + 0.5f) * Width, ground);
        // From here on one unit is 26 pixels and y points up from the ground, so shoulders at 3.02
        // lie about 79 pixels above it. Pen widths scale too.
        canvas.Scale(Unit, -Unit);
        if (stands)
        {
            Limb(canvas, 0.42f, s_legs, new(-0.30f, 0), new(-0.28f, 2.4f));
            Limb(canvas, 0.42f, s_legs, new(0.30f, 0), new(0.28f, 2.4f));
        }
        else
        {
            Limb(canvas, 0.38f, s_dark, new(-0.45f, 0), new(-0.45f, 1.3f));
            Limb(canvas, 0.38f, s_dark, new(0.45f, 0), new(0.45f, 1.3f));
            Limb(canvas, 0.62f, s_legs, new(-0.46f, 1.42f), new(0.46f, 1.42f));
        }
        canvas.Translate(0, shoulders);
        // Skews about the shoulder line, after the legs are drawn, so these stay put. A lean of
        // 0.12 moves the middle of the head (y = 0.74) by 0.09 to the left and the lower trunk
        // slightly to the right.
        canvas.Skew(-pose.Lean, 0);
        Body(canvas, stands);
        Head(canvas, pose);
        var otherElbow = pose.OtherElbow ?? pose.Elbow;
        // Arms come after the head, so that a hand can lie in front of the face or chin.
        Arm(canvas, pose.Elbow, pose.Hand, 1);
        Arm(canvas, otherElbow, pose.OtherHand ?? pose.Hand, -1);
        // Takes the first hand for both ends, so a pose that holds a scarf must not have its own
        // OtherHand.
        if (pose.HoldsScarf) Scarf(canvas, pose.Hand);
        canvas.Restore();
    }

    /// <summary>A striped scarf that hangs between both hands, with an end beyond each.</summary>
    private static void Scarf(SKCanvas canvas, Vector2 hand)
    {
        const int stripes = 9;
        const float sag = 0.34f;
        var last = new SKPoint(-hand.X, hand.Y);
        for (int i = 1; i <= stripes; i++)
        {
            float share = i * 2f / stripes - 1;
            // A parabola: share runs from -1 at the left hand to 1 at the right, and the drop is
            // greatest in the middle. The first stripe ends at share -7/9, lowered by 0.34 * (1 -
            // 49/81) = 0.13.
            var next = new SKPoint(hand.X * share, hand.Y - sag * (1 - share * share));
            // With an odd number of stripes, both ends have the scarf colour.
            using (var pen = Brush.Pen(i % 2 == 0 ? s_fringe : s_scarf, 0.44f))
            {
                // Flat ends stop a stripe from running over the one before it.
                pen.StrokeCap = SKStrokeCap.Butt;
                canvas.DrawLine(last, next, pen);
            }
            last = next;
        }
        foreach (float side in (float[])[-1, 1])
        {
            Limb(canvas, 0.30f, s_scarf, new(side * hand.X, hand.Y), new(side * (hand.X + 0.10f), hand.Y - 0.62f));
            Limb(canvas, 0.26f, s_fringe, new(side * (hand.X + 0.10f), hand.Y - 0.60f), new(side * (hand.X + 0.12f), hand.Y - 0.72f));
        }
    }

    private static void Body(SKCanvas canvas, bool stands)
    {
        // Has to match the lowest y in the path chosen below, or the shade at the hem slips off
        // the shirt.
        float low = stands ? -1.85f : -1.55f;
        using var trunk = SKPath.ParseSvgPathData(stands
            ? "M-.62-1.85C-.66-1-.86-.5-.8-.05-.6.18.6.18.8-.05.86-.5.66-1 .62-1.85Z"
            : "M-.62-1.55C-.66-.9-.86-.5-.8-.05-.6.18.6.18.8-.05.86-.5.66-.9.62-1.55Z");
        canvas.Fill(trunk, s_shirt);
        canvas.Oval(0, low + 0.1f, 0.55f, 0.22f, new SKColor(140, 0, 0));
    }

    private static void Head(SKCanvas canvas, Pose pose)
    {
        Limb(canvas, 0.36f, s_shade, new(0, 0), new(0, 0.35f));
        // Goes under the face, which is narrower, so only a rim of hair shows.
        if (pose.Hair == Hair.Long) canvas.Oval(0, 0.62f, 0.54f, 0.70f, s_dark);
        canvas.Oval(0, 0.74f, 0.41f, 0.50f, s_skin);
        canvas.Oval(0, 0.50f, 0.26f, 0.14f, s_shade);
        foreach (float x in (float[])[-0.16f, 0.16f]) canvas.Oval(x, 0.78f, 0.055f, 0.065f, s_features);
        // A raised elbow opens the mouth: it becomes three times as tall as the thin line the
        // others get.
        canvas.Oval(0, 0.53f, pose.Elbow.Y > 0 ? 0.12f : 0.13f, pose.Elbow.Y > 0 ? 0.09f : 0.03f, s_features);
        if (pose.Hair != Hair.Bald)
        {
            canvas.Save();
            // Only the part of the oval above 0.92 is kept, which leaves the eyes at 0.78
            // uncovered. Restore lifts the clip before the brim is drawn.
            canvas.ClipRect(new(-1, 0.92f, 1, 2));
            canvas.Oval(0, 0.80f, 0.47f, 0.52f, pose.Hair == Hair.Cap ? s_scarf : s_dark);
            canvas.Restore();
            if (pose.Hair == Hair.Cap) Limb(canvas, 0.12f, s_fringe, new(-0.34f, 0.93f), new(0.34f, 0.93f));
        }
        if (pose.Scarf) Limb(canvas, 0.30f, s_scarf, new(-0.34f, 0.12f), new(0.34f, 0.12f));
        if (pose.Scarf) Limb(canvas, 0.26f, s_fringe, new(0.18f, 0.05f), new(0.22f, -0.75f));
    }

    private static void Arm(SKCanvas canvas, Vector2 elbow, Vector2 hand, float side)
    {
        // Poses give x outwards from the body; side turns that into right (1) or left (-1).
        SKPoint shoulder = new(side * 0.70f, -0.12f), bend = new(side * elbow.X, elbow.Y), end = new(side * hand.X, hand.Y);
        Limb(canvas, 0.40f, s_sleeve, shoulder, bend);
        Limb(canvas, 0.28f, s_shade, bend, end);
        canvas.Disc(end.X, end.Y, 0.20f, s_skin);
    }

    private static void Limb(SKCanvas canvas, float width, SKColor color, SKPoint from, SKPoint to)
    {
        using var pen = Brush.Pen(color, width);
        canvas.DrawLine(from, to, pen);
    }
}
