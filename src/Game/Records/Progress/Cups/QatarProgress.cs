namespace Vantrel.Kickvale;

/// <summary>National teams from all over the world.</summary>
public sealed class QatarProgress() : SixGroupsCup(new()
{
    Game = GameType.Qatar,
    SaveFileName = Core.QatarSaveFileName,
    ProgressIndexKey = Core.QuatarProgressIndexKey,
    Version = 3,
    TeamKey = Core.SelectedQatarTeamIDKey,
    MatchLostKey = Core.QatarMatchLostKey,
    QualifiedAchievement = Core.AchievementQatarTournamentQualificationId,
    Levels = () => Database.Qatar.AllLevels,
    QualifyingLevels = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
    StarsToQualify = Core.QatarRequiredStarsToQualify,
    Qualified = ResultType.QatarQualify,
    Won = ResultType.QatarPlayoff,
    Groups = () => Database.QatarGroups,
    GroupLevels = [11, 12, 13],
    PlayoffLevels = [14, 15, 16, 17],
    TrophyLevel = Core.QatarTrophyId,
    Cities = ["Lusail", "Al Khor"],
});
