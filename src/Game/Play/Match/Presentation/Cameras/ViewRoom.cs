using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Moves and widens the view of open play just enough to show everything that the user needs to see.</summary>
internal static class ViewRoom
{
    /// <summary>How close to the edges of the view something may be; 1 is the edge. The score is at the top, and names are below the players.</summary>
    private const float Aside = 0.86f, Above = 0.8f, Below = 0.76f;
    /// <summary>Width of a window divided by its height from which the names are a smaller part of it the taller it is, and that of the tallest.</summary>
    private const float Square = 1, Tallest = 0.6f;

    /// <summary>The point at which a camera that moves sideways with its aim has to be aimed, and the height of its view there.</summary>
    /// <param name="aspect">Width of the view divided by its height.</param>
    /// <param name="nearest">What is nearer to the camera than this isn't worth showing, unless one of the places needs it.</param>
    /// <param name="places">The most important one last, in case they don't all fit in.</param>
    public static (Vector3 Aim, float Tall) Make(Vector3 eye, Vector3 aim, float tall, float tallest, float aspect, float nearest, ReadOnlySpan<Vector3> places)
    {
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        eye.X = aim.X;
        float below = 1 - (1 - Below) * Math.Clamp(aspect, Tallest, Square);
        foreach (var place in places)
        {
            var (seen, _) = Seen(eye, aim, place);
            (least, most) = (Vector2.Min(least, seen), Vector2.Max(most, seen));
        }
        var spread = most - least;
        tall = Math.Clamp(Math.Max(spread.X / aspect / Aside, spread.Y * 2 / (Above + below)), tall, Math.Max(tall, tallest));
        var (edge, _) = Seen(eye, aim, new(aim.X, 0, nearest));
        aim.Z += Math.Max(edge.Y + tall / 2, 0) / -Vector3.Normalize(aim - eye).Y;
        foreach (var place in places)
        {
            var (seen, scale) = Seen(eye, aim, place);
            float half = tall / 2, wide = half * aspect * Aside;
            var way = Vector3.Normalize(aim - eye);
            aim.X = eye.X += (seen.X - Math.Clamp(seen.X, -wide, wide)) / scale;
            aim.Z += (seen.Y - Math.Clamp(seen.Y, -half * below, half * Above)) / -way.Y;
        }
        return (aim, tall);
    }

    /// <summary>
    /// How far to the right of the aim and above it a place appears, measured at the distance of the aim, and how much larger things look there.
    /// </summary>
    private static (Vector2 Place, float Scale) Seen(Vector3 eye, Vector3 aim, Vector3 place)
    {
        var ahead = Vector3.Normalize(aim - eye);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead));
        var way = place - eye;
        float scale = Vector3.Distance(aim, eye) / Vector3.Dot(way, ahead);
        return (new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, Vector3.Cross(ahead, right))) * scale, scale);
    }
}
