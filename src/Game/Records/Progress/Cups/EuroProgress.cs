namespace Vantrel.Kickvale;

/// <summary>European national teams.</summary>
public sealed class EuroProgress() : SixGroupsCup(new()
{
    Game = GameType.Euro,
    SaveFileName = Core.EuroSaveFileName,
    ProgressIndexKey = Core.EuroProgressIndexKey,
    Version = 3,
    TeamKey = Core.SelectedEuroTeamIDKey,
    MatchLostKey = Core.EuroMatchLostKey,
    QualifiedAchievement = Core.AchievementEuroTournamentQualificationId,
    ReplayAchievement = Core.AchievementEuroReplayNodesId,
    AllStarsAchievement = Core.AchievementEuroMaxStarsId,
    NoLossAchievement = Core.AchievementEuroNoLossId,
    StreakAchievement = Core.AchievementEuroConsecutiveWinsId,
    Levels = () => Database.Euro.AllLevels,
    QualifyingLevels = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
    StarsToQualify = Core.EuroRequiredStarsToQualify,
    Qualified = ResultType.EuroQualify,
    Won = ResultType.EuroPlayoff,
    Groups = () => Database.EuroGroups,
    GroupLevels = [11, 12, 13],
    PlayoffLevels = [14, 15, 16, 17],
    TrophyLevel = Core.EuroTrophyId,
    Cities = ["Roma"],
});
