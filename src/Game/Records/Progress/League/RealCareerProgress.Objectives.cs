using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The board's objectives for a season: one of each type.</summary>
public sealed partial class RealCareerProgress
{
    private static readonly RealCareerSeasonObjectiveType[] s_types =
    [
        RealCareerSeasonObjectiveType.Standing, RealCareerSeasonObjectiveType.PlayerStats,
        RealCareerSeasonObjectiveType.Match, RealCareerSeasonObjectiveType.General,
    ];

    public IEnumerable<RealCareerSeasonObjectiveProgressItem> AvailableSeasonObjectives =>
        Save?.SeasonObjectives.OrderBy(entry => entry.Key).Select(entry => entry.Value) ?? [];

    /// <summary>Retires the season's objectives and draws new ones. None is repeated before all others of its type have been used.</summary>
    public void CreateSeasonObjectives()
    {
        if (Save == null) return;
        RealCareerSeasonObjectiveSimple[] last =
        [
            .. AvailableSeasonObjectives.Select(objective => new RealCareerSeasonObjectiveSimple(objective.Id, objective.Type)),
        ];
        var used = Save.UsedSeasonObjectives.Values.Concat(last).ToHashSet();
        // A player still in the tutorial is not asked to win everything.
        bool isNew = GameData.GetInt(Core.RealCareerTutorialFinished) == 0;

        Save.SeasonObjectives.Clear();
        foreach (var type in s_types)
        {
            RealCareerSeasonObjectiveSimple[] all = [.. Database.SeasonObjectives.AllSeasonObjectivesOfType(type)
                .Where(objective => !(isNew && type == RealCareerSeasonObjectiveType.Match && objective.Id == Core.SeasonObjectiveUndefeatedTeam))
                .Select(objective => new RealCareerSeasonObjectiveSimple(objective.Id, type))];
            if (all.Length == 0) break;
            if (all.All(used.Contains)) used.RemoveWhere(objective => objective.Type == type);
            var fresh = all.Where(objective => !used.Contains(objective) && !last.Contains(objective)).ToArray();
            var drawn = Chance.Pick(fresh.Length > 0 ? fresh : all);
            Save.SeasonObjectives.Add(Save.SeasonObjectives.Count, new() { Id = drawn.Id, Type = type });
        }
        Save.UsedSeasonObjectives = used.Select((objective, i) => (objective, i)).ToDictionary(entry => entry.i, entry => entry.objective);
    }

    /// <summary>Judges every objective that can be decided by now. Each is decided once.</summary>
    /// <param name="ended">The club has played its last match of the season.</param>
    public bool CheckCurrentSeasonObjectives(int club, bool ended)
    {
        bool changed = false;
        foreach (var objective in AvailableSeasonObjectives.Where(objective => objective.IsOpen))
        {
            if (SeasonObjectiveJudge.Judge(this, objective, club, ended) is not { } reached) continue;
            (objective.Completed, objective.Failed, changed) = (reached, !reached, true);
        }
        return changed;
    }

    /// <summary>How far the club is: a position, a number of goals, defeats and so on.</summary>
    /// <param name="player">The footballer it is about, if it is about a single one.</param>
    public int GetSeasonObjectiveProgress(RealCareerSeasonObjectiveProgressItem objective, int club, out TeamPlayerDefinition? player) =>
        SeasonObjectiveJudge.FigureOf(this, objective, club, out player);

    /// <summary>Marks reached objectives as paid. Returns how many have to be paid now.</summary>
    public int ClaimAllSeasonObjectives()
    {
        int claimed = 0;
        foreach (var objective in AvailableSeasonObjectives)
        {
            if (objective is { Completed: true, IsClaimed: false })
            {
                objective.IsClaimed = true;
                claimed++;
            }
            Host.Current.Services.Analytics.Send("season_objective", ("id", objective.Id), ("completed", objective.Completed),
                ("failed", objective.Failed), ("league", Save!.MyLeagueId), ("v", 2));
        }
        return claimed;
    }
}
