/*
 * Sets up one cup for the shared base class and overrides only the draw after the groups. The
 * seven playoff levels cover three two-legged ties and a single final, 3 × 2 + 1. PairUp returns
 * club ids in a flat list where neighbours meet, the order in which Knockout.Play reads teams.
 */
namespace Vantrel.Kickvale;

/// <summary>Clubs in eight groups, which are only simulated, followed by two-legged ties that are redrawn after each round.</summary>
public sealed class LoCProgress() : CupProgress(new()
{
    Game = GameType.LoC,
    SaveFileName = Core.LocSaveFileName,
    ProgressIndexKey = Core.LocProgressIndexKey,
    Version = 5,
    TeamKey = Core.SelectedLoCTeamIDKey,
    MatchLostKey = Core.LoCMatchLostKey,
    QualifiedAchievement = Core.AchievementChampionsTournamentQualificationId,
    GoalsAchievement = Core.AchievementChampionsGoalsId,
    AllStarsAchievement = Core.AchievementChampionsMaxStarsId,
    NoLossAchievement = Core.AchievementChampionsNoLossId,
    Levels = () => Database.LoC.AllLevels,
    QualifyingLevels = [1, 2, 3, 4, 5, 6, 7, 8],
    StarsToQualify = Core.LoCRequiredStarsToQualify,
    Qualified = ResultType.LoCQualify,
    Won = ResultType.LoCPlayoff,
    Groups = () => Database.LoCGroups,
    PlayoffLevels = [9, 10, 11, 12, 13, 14, 15],
    TrophyLevel = Core.LoCTrophyId,
    Legs = 2,
    IsDrawnEachRound = true,
})
{
    /// <summary>Pairs each group winner with a runner-up, if possible from another group and another association.</summary>
    protected override int[] PairUp(SeasonProgressTeam[][] groups)
    {
        // Each group must be ranked best first and hold at least two rows.
        SeasonProgressTeam[] winners = [.. groups.Select(group => group[0])], seconds = [.. groups.Select(group => group[1])];
        Utils.Reshuffle<SeasonProgressTeam>(winners);
        Utils.Reshuffle<SeasonProgressTeam>(seconds);
        var pool = seconds.ToList();
        var draw = new List<int>();
        foreach (var winner in winners)
        {
            // Earlier winners may use up the suitable runners-up; the fallback then ignores both
            // group and association. The pool still has an entry, because each winner removes just
            // one.
            var second = pool.Find(other => other.GroupNum != winner.GroupNum && AssociationOf(other) != AssociationOf(winner)) ?? pool[0];
            pool.Remove(second);
            draw.AddRange([winner.ClubId, second.ClubId]);
        }
        return [.. draw];
    }

    // Two unknown clubs both give null, so they count as the same association.
    private static ClubAssociation? AssociationOf(SeasonProgressTeam row) => Database.Teams.GetTeamById(row.ClubId)?.Association;
}
