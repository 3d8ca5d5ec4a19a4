using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

public static partial class Utils
{
    /// <summary>A match that nobody watches. Says no where one of the teams does not exist.</summary>
    public static bool AutoPlayGame(int aId, int bId, out int scoreA, out int scoreB)
    {
        (scoreA, scoreB) = (0, 0);
        if (Database.Teams.GetTeamById(aId) is not { ID: > 0, Stats: var a } || Database.Teams.GetTeamById(bId) is not { ID: > 0, Stats: var b }) return false;
        (scoreA, scoreB) = (RandomGoals(a, b), RandomGoals(b, a));
        return true;
    }

    /// <summary>A strong midfield makes chances, a strong attack takes them, and a strong defence is in the way of both.</summary>
    private static int RandomGoals(TeamAttributes own, TeamAttributes other)
    {
        int chances = Math.Clamp((own.Midfield - other.Defense) / 4 + 8, 2, 14);
        int threshold = Math.Clamp((own.Attack - other.Defense) / 2 + 25, 5, 50);
        int goals = 0;
        for (; chances > 0; chances--)
        {
            if (Chance.Range(0, 100) + 1 < threshold) goals++;
        }
        return goals;
    }

    /// <summary>Goals of one side in a shoot-out that nobody watches.</summary>
    public static int RandomPenaltyScore() => Chance.Range(0, 100) switch
    {
        < 33 => 4,
        < 66 => 5,
        _ => Chance.Range(0, 100) switch { < 60 => 6, < 90 => 3, _ => 2 },
    };

    /// <summary>Degrees to the side and upwards: inside the goal, or anywhere near it.</summary>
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
