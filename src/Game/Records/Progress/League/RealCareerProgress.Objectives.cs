using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the board asks of a season: one objective of each type.</summary>
public sealed partial class RealCareerProgress
{
    private static readonly RealCareerSeasonObjectiveType[] s_types =
        [RealCareerSeasonObjectiveType.Standing, RealCareerSeasonObjectiveType.PlayerStats, RealCareerSeasonObjectiveType.Match, RealCareerSeasonObjectiveType.General];

    public IEnumerable<RealCareerSeasonObjectiveProgressItem> AvailableSeasonObjectives => Save?.SeasonObjectives.OrderBy(entry => entry.Key).Select(entry => entry.Value) ?? [];
    public bool AllSeasonObjectivesClaimed => AvailableSeasonObjectives.All(objective => objective.IsClaimed);

    /// <summary>Puts the objectives of the season away and draws new ones. None comes again before all of its type have been there.</summary>
    public void CreateSeasonObjectives()
    {
        if (Save == null) return;
        RealCareerSeasonObjectiveSimple[] last = [.. AvailableSeasonObjectives.Select(objective => new RealCareerSeasonObjectiveSimple(objective.Id, objective.Type))];
        var used = Save.UsedSeasonObjectives.Values.Concat(last).ToHashSet();
        // Whoever still learns how the career goes is not asked to win it all.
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

    /// <summary>Judges what can be judged by now. Each objective is decided once.</summary>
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

    /// <summary>Ticks off what was reached. Answers how many have to be paid now.</summary>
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
            Host.Current.Services.Analytics.Send("season_objective", ("id", objective.Id), ("completed", objective.Completed), ("failed", objective.Failed), ("league", Save!.MyLeagueId), ("v", 2));
        }
        return claimed;
    }
}
