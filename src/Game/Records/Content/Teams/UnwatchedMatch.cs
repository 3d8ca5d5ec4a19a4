using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The result of a match that nobody plays, drawn from what both teams can do.</summary>
public static class UnwatchedMatch
{
    extension(Utils)
    {
        /// <summary>A match that nobody watches. Says no where one of the teams does not exist.</summary>
        public static bool AutoPlayGame(int aId, int bId, out int scoreA, out int scoreB)
        {
            (scoreA, scoreB) = (0, 0);
            if (Database.Teams.GetTeamById(aId) is not { ID: > 0, Stats: var a } || Database.Teams.GetTeamById(bId) is not { ID: > 0, Stats: var b }) return false;
            (scoreA, scoreB) = (RandomGoals(a, b), RandomGoals(b, a));
            return true;
        }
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
}
