using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Builds stands by extruding cross-sections along a line. The points of a cross-section are (distance from the pitch, height).</summary>
public sealed class StandBuilder(Masonry masonry, SunBlocks blocks, List<Seat> seats, List<Lamp> lamps, List<Rail> rails)
{
    public const float SeatWidth = 1.75f, GangwayEvery = 30, GangwayWidth = 3;
    private const float ParapetHeight = 2.6f, ParapetWidth = 0.6f;

    /// <summary>Half the width and the height of an opening in the centre of the far stand, where the players' tunnel is.</summary>
    public (float HalfWidth, float Height)? Doorway { get; set; }

    public Masonry Masonry => masonry;
    public SunBlocks Blocks => blocks;

    /// <summary>
    /// One face of a cross-section, visible from above or from the pitch. With its points swapped, it is visible from below or behind.
    /// </summary>
    public void Face(StandLine line, Vector2 from, Vector2 to, Finish finish, float patternHeight = 0)
    {
        var low = line.At(from.X);
        var high = line.At(to.X);
        var front = line.At(0);
        if (patternHeight == 0) patternHeight = Vector2.Distance(from, to);
        for (int i = 1; i < low.Length; i++)
        {
            Vector3 a = low[i - 1].Point, b = low[i].Point, c = high[i].Point, d = high[i - 1].Point;
            a.Y = b.Y = from.Y;
            c.Y = d.Y = to.Y;
            float start = front[i - 1].Walk, length = front[i].Walk - start;
            var (opens, closes) = Opening(a, b, MathF.Max(from.Y, to.Y));
            if (opens > 0) Part(0, opens);
            if (closes < 1) Part(closes, 1);

            void Part(float left, float right) => masonry.Quad(
                Vector3.Lerp(a, b, left), Vector3.Lerp(a, b, right), Vector3.Lerp(d, c, right), Vector3.Lerp(d, c, left),
                finish, new(start + length * left, 0), new(start + length * right, patternHeight));
        }
    }

    /// <summary>The part of a piece that is left out for the doorway; from 1 to 1 if there is none.</summary>
    private (float From, float To) Opening(Vector3 left, Vector3 right, float top)
    {
        if (Doorway is not var (half, height) || top > height || left.Z < 0 || MathF.Abs(left.Z - right.Z) > 0.01f) return (1, 1);
        float width = right.X - left.X, one = Math.Clamp((-half - left.X) / width, 0, 1), other = Math.Clamp((half - left.X) / width, 0, 1);
        return one == other ? (1, 1) : (Math.Min(one, other), Math.Max(one, other));
    }

    /// <summary>Several faces in a row.</summary>
    public void Profile(StandLine line, Finish finish, params ReadOnlySpan<Vector2> points)
    {
        for (int i = 1; i < points.Length; i++) Face(line, points[i - 1], points[i], finish);
    }

    /// <summary>Rows of seats behind a parapet, with places for spectators.</summary>
    /// <param name="skips">Places to leave empty, such as the mouth of a tunnel.</param>
    public void Seats(StandLine line, Tier tier, Finish seat, Finish concrete, Finish parapet, Func<Vector3, bool>? skips = null)
    {
        float edge = tier.Back - ParapetWidth;
        Profile(line, parapet, new(edge, tier.Height - 0.4f), new(edge, tier.Height + ParapetHeight), new(tier.Back, tier.Height + ParapetHeight));
        Face(line, new(tier.Back, tier.Height + ParapetHeight), new(tier.Back, tier.Height), parapet);
        AddRails(line.At(edge - 0.12f), tier.Height + ParapetHeight, skips);
        for (int row = 0; row < tier.Rows; row++)
        {
            float back = tier.BackOf(row), height = tier.HeightOf(row);
            Face(line, new(back, height), new(back + Tier.RowDepth, height), concrete);
            if (row < tier.Rows - 1) Face(line, new(back + Tier.RowDepth, height), new(back + Tier.RowDepth, height + tier.Rise), seat, 1);
            Place(line, back + Tier.RowDepth * 0.45f, height, skips);
        }
        blocks.Add(line, new(tier.Back, tier.Height - 1), new(tier.End, tier.Top - 1));
    }

    private void AddRails(Station[] stations, float height, Func<Vector3, bool>? skips)
    {
        for (int i = 1; i < stations.Length; i++)
        {
            Vector3 left = stations[i - 1].Point with { Y = height }, right = stations[i].Point with { Y = height };
            if (skips == null || (!skips(left) && !skips(right))) rails.Add(new(left, right));
        }
    }

    private void Place(StandLine line, float back, float height, Func<Vector3, bool>? skips)
    {
        var row = line.At(back);
        var front = line.At(0);
        float next = SeatWidth / 2;
        for (int i = 1; i < row.Length; i++)
        {
            for (; next < row[i].Walk; next += SeatWidth)
            {
                float share = (next - row[i - 1].Walk) / (row[i].Walk - row[i - 1].Walk);
                float walk = front[i - 1].Walk + (front[i].Walk - front[i - 1].Walk) * share;
                if (walk % GangwayEvery < GangwayWidth + 0.4f) continue;
                var point = Vector3.Lerp(row[i - 1].Point, row[i].Point, share) with { Y = height };
                if (skips != null && skips(point)) continue;
                seats.Add(new(point, Vector3.Normalize(Vector3.Lerp(row[i - 1].Away, row[i].Away, share))));
            }
        }
    }

    /// <summary>Closes both ends of a stand, up to the height of a cross-section.</summary>
    public void Ends(StandLine line, Finish finish, params ReadOnlySpan<Vector2> top)
    {
        for (int i = 1; i < top.Length; i++)
        {
            var near = line.At(top[i - 1].X);
            var far = line.At(top[i].X);
            foreach (Index end in (Index[])[0, ^1])
            {
                Vector3 a = near[end].Point, b = far[end].Point;
                masonry.Sheet(a, b, b with { Y = top[i].Y }, a with { Y = top[i - 1].Y }, finish, new(top[i - 1].X, 0), new(top[i].X, top[i].Y));
            }
        }
    }

    /// <summary>Beams that support a roof, one at each station.</summary>
    public void Beams(StandLine line, Vector2 from, Vector2 to, float thickness, Finish finish)
    {
        var low = line.At(from.X);
        var high = line.At(to.X);
        for (int i = 0; i < low.Length; i++)
        {
            masonry.Tube(low[i].Point with { Y = from.Y }, high[i].Point with { Y = to.Y }, thickness, finish, 4);
        }
    }

    public void Columns(StandLine line, float back, float from, float to, float thickness, Finish finish, int every)
    {
        var stations = line.At(back);
        for (int i = 0; i < stations.Length; i += every)
        {
            masonry.Tube(stations[i].Point with { Y = from }, stations[i].Point with { Y = to }, thickness, finish, 6);
        }
    }

    /// <summary>A row of lamps pointing down at the pitch.</summary>
    public void Lamps(StandLine line, Vector2 at, float spacing, float size, Finish finish)
    {
        var stations = line.At(at.X);
        float next = spacing / 2;
        for (int i = 1; i < stations.Length; i++)
        {
            for (; next < stations[i].Walk; next += spacing)
            {
                float share = (next - stations[i - 1].Walk) / (stations[i].Walk - stations[i - 1].Walk);
                var centre = Vector3.Lerp(stations[i - 1].Point, stations[i].Point, share) with { Y = at.Y };
                var away = stations[i].Away;
                Vector3 across = new(away.Z, 0, -away.X), up = Vector3.Normalize(new Vector3(0, 1, 0) - away * 0.6f);
                lamps.Add(new(centre, size * 6));
                across *= size;
                up *= size * 0.42f;
                masonry.Quad(centre - across - up, centre + across - up, centre + across + up,
                    centre - across + up, finish, new(0, 0), new(MathF.Round(size * 1.5f), 1));
            }
        }
    }
}
