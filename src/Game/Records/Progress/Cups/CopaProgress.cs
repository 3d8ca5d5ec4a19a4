/*
 * Hands the base cup class its rules, group fixture order and quarter-final pairing; the base runs
 * the rest, calling OpponentsInGroup when it lays out a team's matches and PairUp once both group
 * tables are sorted.
 */
namespace Vantrel.Kickvale;

/// <summary>American national teams in two groups of six, then quarter-finals.</summary>
public sealed class CopaProgress() : CupProgress(new()
{
    Game = GameType.Copa,
    SaveFileName = Core.CopaSaveFileName,
    ProgressIndexKey = Core.CopaProgressIndexKey,
    Version = 2,
    TeamKey = Core.SelectedCopaTeamIDKey,
    MatchLostKey = Core.CopaMatchLostKey,
    QualifiedAchievement = Core.AchievementCopaTournamentQualificationId,
    GoalsAchievement = Core.AchievementCopaGoalsId,
    AllStarsAchievement = Core.AchievementCopaMaxStarsId,
    NoLossAchievement = Core.AchievementCopaNoLossId,
    Levels = () => Database.Copa.AllLevels,
    QualifyingLevels = [1, 7, 19, 20, 9, 23, 22, 18, 21, 10],
    StarsToQualify = Core.CopaRequiredStarsToQualify,
    Qualified = ResultType.CopaQualify,
    Won = ResultType.CopaPlayoff,
    Groups = () => Database.CopaGroups,
    GroupLevels = [11, 12, 13, 14, 15],
    PlayoffLevels = [16, 17, Core.CopaFinalLevelId],
    TrophyLevel = Core.CopaTrophyId,
    Cities = ["Buenos Aires", "Medellín"],
})
{
    /// <summary>For each position in a group, the positions of its opponents in match order.</summary>
    private static readonly int[][] s_opponents = [[4, 3, 5, 1, 2], [3, 5, 2, 0, 4], [5, 4, 1, 3, 0], [1, 0, 4, 2, 5], [0, 2, 3, 5, 1], [2, 1, 0, 4, 3]];

    // Place 1 meets places 3, 5, 2, 0 and 4, on levels 11 to 15 in turn. Each column pairs places
    // mutually, so changing one row means changing its opponents' rows too.
    protected override IEnumerable<int> OpponentsInGroup(DefaultTeamGroup group, int team) => s_opponents[group.TeamIndex(team)].Select(place => group[place]);

    protected override int[] PairUp(SeasonProgressTeam[][] groups)
    {
        var (a, b) = (groups[0], groups[1]);
        // Ranks in a pair add up to five, as in A1 against B4, and always cross groups; ranks five
        // and six drop out.
        return [a[0].ClubId, b[3].ClubId, b[1].ClubId, a[2].ClubId, a[1].ClubId, b[2].ClubId, b[0].ClubId, a[3].ClubId];
    }
}
