/*
 * Builds the whole ground into one StadiumModel, with the centre of the pitch at the origin and
 * the main stand and tunnel at positive Z. Build sets up four straight stands through Stand, which
 * takes profile points as distance behind the front line and height. Then it adds the tunnel,
 * mirrors goals, dugouts, pylons and corner walls by the signs of X and Z, and ends with the
 * houses and the boards. The sizes at the top are shared by stands, tunnel and corner walls, which
 * only fit together while they agree.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The old ground among trees: four stands of different ages, floodlight pylons in the open corners, and houses behind.</summary>
internal static class GroveStadium
{
    /// <summary>
    /// Measured from the centre, so these are half sizes: the main stand runs from -101 to 101 and
    /// the tunnel from -8 to 8.
    /// </summary>
    private const float Length = 101, Width = 64, Side = 77, End = 113, TunnelWidth = 8, TunnelHeight = 7.4f;

    private static readonly Finish s_brick = new(0x9C4A38, Surface.Brick), s_concrete = new(0x9A958C, Surface.Concrete, 0.8f),
        s_wood = new(0x55402F, open: 0.7f);
    private static readonly Finish s_green = new(0x1F6B4A, Surface.Seats, 0.8f), s_cream = new(0xEFE6CF), s_iron = new(0x1D4D3A, open: 0.7f);
    private static readonly Finish s_roof = new(0x3C5C56, Surface.Sheet), s_ceiling = new(0xB9B39F, Surface.Sheet, 0.4f), s_lamp = new(0xC9CCC8, Surface.Lamp);

    public static StadiumModel Build()
    {
        var model = new StadiumModel();
        var (m, stands) = (model.Masonry, model.Stands);

        stands.Doorway = (TunnelWidth, TunnelHeight);
        // The lines of the four stands run the same way round, which keeps the pitch on the same
        // side of each. Only this stand has the tunnel, so only this one leaves out seats.
        Stand(stands, StandLine.Straight(new(-Length, Side), new(Length, Side)), new(1.4f, 3, 24, 1.55f),
            roofFront: 9, roofHeight: 56, hasGable: true, InTunnel);
        Stand(stands, StandLine.Straight(new(Length, -Side), new(-Length, -Side)), new(1.4f, 3, 15, 1.4f), roofFront: 14, roofHeight: 38);
        Stand(stands, StandLine.Straight(new(-End, -Width), new(-End, Width)), new(1.4f, 3, 14, 1.3f), roofFront: 6, roofHeight: 33);
        Stand(stands, StandLine.Straight(new(End, Width), new(End, -Width)), new(1.4f, 3, 20, 1.65f), roofFront: 12, roofHeight: 52);

        Tunnel(m);
        foreach (int x in (int[])[-1, 1])
        {
            PitchFurniture.Goal(x < 0 ? model.LeftGoal : model.RightGoal, x);
            PitchFurniture.Dugout(model, x * 27, 10, 72, new(0x2F7D5B));
            foreach (int z in (int[])[-1, 1])
            {
                Pylon(model, new(x * 128, 0, z * 100));
                // Reaches from 3 behind the front line of the side stand to 3 behind that of the
                // end stand, for example from (101, 80) to (116, 64).
                CornerWall(m, new(x * Length, 0, z * (Side + 3)), new(x * (End + 3), 0, z * Width));
            }
        }
        PitchFurniture.CornerFlags(model.CornerFlags, new(0xFFD23F));
        Neighbourhood.Build(m);
        Boards(model);
        return model;
    }

    /// <summary>
    /// Builds one stand from front to back and then its roof. The roof is placed by roofFront and
    /// roofHeight alone, so they have to leave room above the last row of the tier.
    /// </summary>
    private static void Stand(StandBuilder stands, StandLine line, Tier tier, float roofFront,
        float roofHeight, bool hasGable = false, Func<Vector3, bool>? skips = null)
    {
        float back = tier.End + 1;
        stands.Face(line, new(0.8f, 0), new(0.8f, 2.6f), s_brick);
        stands.Seats(line, tier, s_green, s_concrete, s_cream, skips);
        stands.Face(line, new(back, tier.Top - 2), new(back, roofHeight - 2), s_wood);
        // Goes from top to bottom, unlike the wooden wall before it, because it faces outwards.
        // The ceiling and the roof below differ in the same way.
        stands.Face(line, new(back + 1, roofHeight - 2), new(back + 1, 0), s_brick);
        stands.Ends(line, s_brick, new(0.8f, 3), new(tier.Back, 5.6f), new(back, tier.Top + 4));

        // Rises from the front to a ridge above the last rows, and falls behind it.
        float ridge = back - 10, top = roofHeight + 6;
        // The ridge is 10 in front of the back wall and 6 above the front edge: a roofHeight of 56
        // puts it at 62, with the ceiling 1 lower.
        stands.Profile(line, s_ceiling, new(back + 3, roofHeight - 2), new(ridge, top - 1), new(roofFront, roofHeight));
        stands.Face(line, new(roofFront, roofHeight), new(roofFront, roofHeight + 2.2f), s_cream);
        stands.Profile(line, s_roof, new(roofFront, roofHeight + 2.2f), new(ridge, top + 0.6f), new(back + 3, roofHeight - 1));
        // Simple strips that keep out the sun: the front slope of the roof, and the back from the
        // ground to the height of the ridge.
        stands.Blocks.Add(line, new(roofFront, roofHeight), new(ridge, top));
        stands.Blocks.Add(line, new(back, 0), new(back, top));
        // The columns stand 42 % of the way up the rows. Depth and height must use the same share,
        // or their feet would leave the slope of the seats.
        stands.Columns(line, tier.Back + tier.Rows * Tier.RowDepth * 0.42f, tier.Height + tier.Rows * 0.42f * tier.Rise,
            roofHeight + 2, 0.42f, s_iron, every: 2);
        stands.Beams(line, new(roofFront, roofHeight - 0.6f), new(ridge, top - 1.8f), 0.3f, s_iron);
        stands.Lamps(line, new(roofFront - 0.3f, roofHeight + 0.4f), 26, 1.5f, s_lamp);
        if (hasGable) Gable(stands, line, roofFront, roofHeight);
    }

    /// <summary>The small gable with a clock on the roof of the main stand.</summary>
    private static void Gable(StandBuilder stands, StandLine line, float front, float height)
    {
        var stations = line.At(front);
        // Only right for a straight line, where the middle of both ends lies on the line and one
        // direction away holds for the whole stand.
        var (middle, away) = ((stations[0].Point + stations[^1].Point) / 2, stations[0].Away);
        Vector3 right = new(away.Z, 0, -away.X), at = middle with { Y = height };
        const float half = 15;
        var m = stands.Masonry;
        Vector3 left = at - right * half, end = at + right * half, up = new(0, 3.4f, 0), peak = at + new Vector3(0, 12, 0), deep = away * 16;
        m.Quad(left, end, end + up, left + up, s_cream);
        // The peak is given twice, which makes the quad a triangle.
        m.Quad(left + up, end + up, peak, peak, s_cream);
        m.Quad(left + up, peak, peak + deep, left + up + deep, s_roof, default, new(20, 1));
        m.Quad(peak, end + up, end + up + deep, peak + deep, s_roof, default, new(20, 1));
        // Slightly in front of the gable, so that the two don't lie in one plane. The hands are
        // another 0.1 in front.
        var clock = at + new Vector3(0, 5.2f, 0) - away * 0.15f;
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            var (sin2, cos2) = MathF.SinCos((i + 1) * MathF.Tau / 12);
            // One of twelve wedges of 30 degrees, with the centre given twice. Its normal is set
            // to point at the pitch.
            m.Quad(clock, clock + (right * sin2 + Vector3.UnitY * cos2) * 2.9f, clock + (right * sin + Vector3.UnitY * cos) * 2.9f,
                clock, new(0xFBFAF4), normal: -away);
        }
        m.Tube(clock - away * 0.1f, clock - away * 0.1f + new Vector3(0, 2.1f, 0), 0.16f, new(0x1A1D24), 4);
        m.Tube(clock - away * 0.1f, clock - away * 0.1f + right * 1.4f, 0.2f, new(0x1A1D24), 4);
    }

    /// <summary>
    /// Has to cover the tunnel with its frame, which ends at 8 + 1.4 = 9.4 on either side. Seats
    /// from a height of 7 upwards stay.
    /// </summary>
    private static bool InTunnel(Vector3 seat) => MathF.Abs(seat.X) < 10 && seat.Z > 0 && seat.Y < 7;

    private static void Tunnel(Masonry m)
    {
        // 0.2 in front of the brick front of the stand, which is 0.8 behind the line.
        const float wall = Side + 0.6f, thick = 1.4f;
        PitchFurniture.Tunnel(m, TunnelWidth, TunnelHeight, wall);
        PitchFurniture.TunnelFrame(m, TunnelWidth, thick, TunnelHeight + 0.6f, wall - 1.4f, s_brick);
        m.Box(new(-TunnelWidth - thick, TunnelHeight, wall - 1.8f), new(TunnelWidth + thick, 8.6f, wall + 9), s_cream);
    }

    /// <summary>Closes the gap between two stands, with a green gate in the centre.</summary>
    private static void CornerWall(Masonry m, Vector3 from, Vector3 to)
    {
        const float height = 7.5f;
        Vector3 up = new(0, height, 0), coping = new(0, 0.8f, 0);
        m.Sheet(from, to, to + up, from + up, s_brick, default, new(Vector3.Distance(from, to), height));
        m.Sheet(from + up, to + up, to + up + coping, from + up + coping, s_cream);
        // Moves the gate off the plane of the wall. The gate takes the middle 40 % of its length.
        var inwards = Vector3.Normalize(new(-from.X, 0, -from.Z)) * 0.15f;
        Vector3 left = Vector3.Lerp(from, to, 0.3f) + inwards, right = Vector3.Lerp(from, to, 0.7f) + inwards;
        m.Sheet(left, right, right + up * 0.8f, left + up * 0.8f, s_iron with { Surface = Surface.Sheet }, default, new(Vector3.Distance(left, right), 1));
    }

    private static void Pylon(StadiumModel model, Vector3 foot)
    {
        var m = model.Masonry;
        const float height = 104, wide = 3.2f;
        Finish steel = new(0xB8BFC6);
        var inwards = Vector3.Normalize(new(-foot.X, 0, -foot.Z));
        Vector3 across = new(-inwards.Z, 0, inwards.X);
        Vector3 Leg(int i, float y) =>
            foot + (across * (i is 0 or 3 ? -1 : 1) + inwards * (i < 2 ? -1 : 1)) * wide * (1 - 0.55f * y / height) + new Vector3(0, y, 0);
        // Leg numbers the legs around a square, so that i + 1 is always a neighbour. It also
        // narrows the pylon, from 3.2 at the foot to 1.44 at the top. The braces climb 14 from one
        // leg to the next, up to 98 of 104.
        for (int i = 0; i < 4; i++)
        {
            m.Tube(Leg(i, 0), Leg(i, height), 0.32f, steel, 4);
            for (int step = 0; step < 7; step++) m.Tube(Leg(i, step * 14), Leg((i + 1) % 4, step * 14 + 14), 0.14f, steel, 3);
        }
        // The panel leans towards the pitch.
        Vector3 centre = foot + new Vector3(0, height + 4, 0) + inwards * 1.5f, up = Vector3.Normalize(new Vector3(0, 1, 0) + inwards * 0.45f) * 8,
            side = across * 10;
        m.Quad(centre - side - up, centre + side - up, centre + side + up, centre - side + up, s_lamp, default, new(7, 5));
        // The light is 1 in front of the panel. The dark back is 1 behind it, with its corners in
        // the opposite order to face the other way.
        model.Lamps.Add(new(centre + inwards, 62));
        m.Quad(centre + side - up - inwards, centre - side - up - inwards, centre - side + up - inwards, centre + side + up - inwards, new(0x3A4048));
    }

    private static void Boards(StadiumModel model)
    {
        const float side = 70.2f, end = 108.5f, corner = 99, width = 62, entry = 8.5f;
        // The last argument is the distance from the start of the row at -99. The entry begins
        // after 99 - 8.5 = 90.5 and the second piece after 107.5, so the row continues across all
        // three pieces.
        model.TopBoards.Stand(model.Masonry, new(-corner, side), new(-entry, side)).Stand(model.Masonry, new(entry, side), new(corner, side), corner + entry);
        model.EntryBoard.Stand(model.EntryBoardBack, new(-entry, side), new(entry, side), corner - entry);
        model.BottomBoards.Stand(model.Masonry, new(corner, -side), new(-corner, -side));
        model.LeftBoards.Stand(model.Masonry, new(-end, -width), new(-end, width));
        model.RightBoards.Stand(model.Masonry, new(end, width), new(end, -width));
    }
}
