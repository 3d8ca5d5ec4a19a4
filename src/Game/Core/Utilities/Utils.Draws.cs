using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

public static partial class Utils
{
    /// <summary>Goals of one side in a simulated shoot-out.</summary>
    public static int RandomPenaltyScore() => Chance.Range(0, 100) switch
    {
        < 33 => 4,
        < 66 => 5,
        _ => Chance.Range(0, 100) switch { < 60 => 6, < 90 => 3, _ => 2 },
    };

    /// <summary>Degrees sideways and upwards: inside the goal, or somewhere near it.</summary>
    public static Vector2 RandomPenaltyShootingAngle(bool miss) =>
        miss ? new(Chance.Range(-30f, 30f), Chance.Range(5f, 45f)) : new(Chance.Range(-27f, 27f), Chance.Range(5f, 22f));

    public static Vector2 RandomCornerShootingAngle() => new(Chance.Range(-22.5f, 22.5f), Chance.Range(5f, 45f));

    public static void Reshuffle<T>(Span<T> elements)
    {
        for (int i = 0; i < elements.Length; i++)
        {
            int j = Chance.Range(i, elements.Length);
            (elements[i], elements[j]) = (elements[j], elements[i]);
        }
    }
}
