/*
 * Builds the whole bowl into one StadiumModel, with the centre of the pitch at the origin and the
 * tunnel at positive Z. Seats, walls, ribbon and roof follow a single ring, as profiles of
 * distance behind it and height, so a change to a profile goes all the way round. Tunnel, goals,
 * dugouts and boards are placed on their own and depend on the shared sizes.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The large bowl: two tiers all the way round under one roof.</summary>
internal static class KingdomStadium
{
    /// <summary>
    /// Half sizes, measured from the centre. TunnelWidth is one too: the opening runs from -9 to 9.
    /// </summary>
    private const float HalfLength = 112, HalfWidth = 75, Corner = 28;
    private const float RoofEdge = 16, RoofHeight = 80, TunnelWidth = 9, TunnelHeight = 6.4f;

    private static readonly Finish s_wall = new(0x2A3350), s_coping = new(0x8E99B4), s_concrete = new(0x8B90A0, Surface.Concrete, 0.8f);
    private static readonly Finish s_seat = new(0x2F55A8, Surface.Seats, 0.85f), s_upperSeat = new(0x3B63BC, Surface.Seats, 0.8f);
    private static readonly Finish s_glass = new(0x1C2638, Surface.Windows, 0.5f), s_ceiling = new(0xC3CCDC, Surface.Sheet, 0.42f),
        s_dark = new(0x272E3F, open: 0.4f);

    public static StadiumModel Build()
    {
        var model = new StadiumModel();
        var (m, stands) = (model.Masonry, model.Stands);
        var ring = StandLine.Ring(HalfLength, HalfWidth, Corner);
        stands.Doorway = (TunnelWidth, TunnelHeight);
        var lower = new Tier(1.4f, 1.6f, 18, 1.4f);
        // Starts 38 behind the ring and 36 up. The glass front, the soffit and the ribbon fill the
        // space between the tiers and have to move with it.
        var upper = new Tier(38, 36, 16, 1.95f);

        stands.Face(ring, new(0.8f, 0), new(0.8f, 1.6f), s_wall);
        stands.Seats(ring, lower, s_seat, s_concrete, s_wall, InTunnel);
        stands.Face(ring, new(lower.End, lower.Top), new(lower.End, 33), s_glass);
        stands.Profile(ring, s_dark, new(lower.End, 33), new(upper.Back - 0.6f, 32.4f));
        // Ends just below the upper tier and hangs 0.2 in front of the edge of the soffit.
        model.Ribbon.Along(ring, new(upper.Back - 0.8f, 32.8f), new(upper.Back - 0.8f, 35.6f));
        stands.Seats(ring, upper, s_upperSeat, s_concrete, s_coping);
        stands.Face(ring, new(upper.End, upper.Top), new(upper.End, RoofHeight - 5), s_dark);

        Roof(stands, ring, upper.End);
        Tunnel(m);
        foreach (int side in (int[])[-1, 1])
        {
            PitchFurniture.Goal(side < 0 ? model.LeftGoal : model.RightGoal, side);
            PitchFurniture.Dugout(model, side * 30, 11, 71.2f, new(0xE5484D));
        }
        PitchFurniture.CornerFlags(model.CornerFlags, new(0xF4503C));
        Boards(model);
        return model;
    }

    /// <summary>
    /// The ring also passes the opposite side, where Z &gt; 0 keeps the seats. The width of 10.5
    /// covers the tunnel and its frame, which ends at 9.7.
    /// </summary>
    private static bool InTunnel(Vector3 seat) => MathF.Abs(seat.X) < TunnelWidth + 1.5f && seat.Z > 0 && seat.Y < 6;

    private static void Roof(StandBuilder stands, StandLine ring, float back)
    {
        // The ceiling falls outwards, from 83 at the inner edge to 75 behind the upper tier. The
        // outer skin starts 3 above the inner edge, and the white front closes that gap.
        Vector2 inner = new(RoofEdge, RoofHeight + 3), outer = new(back + 2, RoofHeight - 5);
        stands.Face(ring, outer, inner, s_ceiling);
        stands.Profile(ring, new(0xF0F3FA), inner, new(RoofEdge, RoofHeight + 6));
        stands.Face(ring, new(RoofEdge, RoofHeight + 6), new(back + 4, RoofHeight - 1), new(0xCBD3E2, Surface.Sheet));
        stands.Beams(ring, inner - new Vector2(0, 0.8f), outer - new Vector2(0, 1.5f), 0.55f, new(0xE8ECF4, open: 0.5f));
        stands.Lamps(ring, new(RoofEdge - 0.4f, RoofHeight + 2.2f), 15, 3.4f, new(0xB8C2D2, Surface.Lamp));
        stands.Blocks.Add(ring, inner, outer);
        // No sunlight comes in under the roof.
        stands.Blocks.Add(ring, outer with { Y = 0 }, outer);
    }

    private static void Tunnel(Masonry m)
    {
        const float wall = HalfWidth + 0.6f, deep = 11;
        Finish frame = new(0x39466E), rim = new(0xB6F02B);
        PitchFurniture.Tunnel(m, TunnelWidth, TunnelHeight, wall);
        PitchFurniture.TunnelFrame(m, TunnelWidth, 0.7f, TunnelHeight + 0.5f, wall - 1, frame);
        m.Box(new(-TunnelWidth, TunnelHeight, wall - 1.6f), new(TunnelWidth, TunnelHeight + 0.7f, wall + deep), frame);
        // The bright rim lies on the lintel, from 7.1 to 7.35, and sticks out 0.1 towards the
        // pitch and 0.4 to either side.
        m.Box(new(-TunnelWidth - 0.4f, TunnelHeight + 0.7f, wall - 1.7f), new(TunnelWidth + 0.4f, TunnelHeight + 0.95f, wall - 1.2f), rim);
    }

    private static void Boards(StadiumModel model)
    {
        const float side = 70.4f, end = 108.5f, corner = 99, width = 62;
        // The three pieces form one row from -99 to 99: the entry starts 99 - 9 = 90 along it, and
        // the second piece 108.
        model.TopBoards.Stand(model.Masonry, new(-corner, side), new(-TunnelWidth, side))
            .Stand(model.Masonry, new(TunnelWidth, side), new(corner, side), corner + TunnelWidth);
        model.EntryBoard.Stand(model.EntryBoardBack, new(-TunnelWidth, side), new(TunnelWidth, side), corner - TunnelWidth);
        model.BottomBoards.Stand(model.Masonry, new(corner, -side), new(-corner, -side));
        model.LeftBoards.Stand(model.Masonry, new(-end, -width), new(-end, width));
        model.RightBoards.Stand(model.Masonry, new(end, width), new(end, -width));
    }
}
