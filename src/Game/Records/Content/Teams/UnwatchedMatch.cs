using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Draws the result of a simulated match from the ratings of both teams.</summary>
public static class UnwatchedMatch
{
    extension(Utils)
    {
        /// <summary>Simulates a match. Returns false if one of the teams does not exist.</summary>
        public static bool AutoPlayGame(int aId, int bId, out int scoreA, out int scoreB)
        {
            (scoreA, scoreB) = (0, 0);
            if (Database.Teams.GetTeamById(aId) is not { ID: > 0, Stats: var a } || Database.Teams.GetTeamById(bId) is not { ID: > 0, Stats: var b })
            {
                return false;
            }
            (scoreA, scoreB) = (RandomGoals(a, b), RandomGoals(b, a));
            return true;
        }
    }

    /// <summary>A strong midfield creates chances, a strong attack converts them, and a strong defence prevents both.</summary>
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
}
