namespace Vantrel.Kickvale.UI;

/// <summary>The four cups, each with its own landscape.</summary>
internal static class Cups
{
    /// <summary>The rainforest: eight levels, five group matches, three knockout rounds.</summary>
    public static Cup Copa { get; } = new(GameModeType.Copa, "gamemode_copa", Accent.Copa, static () => ProgressManager.Instance.Get<CopaProgress>(),
        TeamType.Nation, TeamTypeFlag.Copa, ConfirmWindowContext.CopaTeam, static (info, id, round, stage) => info.SetCopaGame(id, round, stage))
    {
        EnterAchievement = Core.AchievementCopaEnterId,
        NewTeamAchievement = Core.AchievementCopaDifferentTeamId,
        HasBar = true,
        Width = 6140,
        Country = Countries.RainForest,
        Places =
        [
            (1, 240, 440), (9, 430, 770), (7, 700, 600), (19, 960, 430), (20, 1230, 610), (23, 1490, 420),
            (22, 1730, 610), (18, 1970, 430), (21, 2210, 610), (10, 2610, 470),
            (11, 3110, 600), (12, 3370, 410), (13, 3640, 610), (14, 3900, 410), (15, 4170, 610),
            (16, 4600, 430), (17, 4870, 620), (24, 5140, 430), (25, 5430, 590),
        ],
        Regions = [new(1350, 780), new(3640, 780), new(4870, 780)],
    };

    /// <summary>The snow: eight levels, three group matches, four knockout rounds.</summary>
    public static Cup Euro { get; } = new(GameModeType.Euro, "gamemode_euro", Accent.Euro, static () => ProgressManager.Instance.Get<EuroProgress>(),
        TeamType.Nation, TeamTypeFlag.Euro, ConfirmWindowContext.EuroTeam, static (info, id, round, stage) => info.SetEuroGame(id, round, stage))
    {
        EnterAchievement = Core.AchievementEuroEnterId,
        NewTeamAchievement = Core.AchievementEuroDifferentTeamId,
        HasBar = true,
        Width = 5900,
        Country = Countries.Alps,
        Places =
        [
            (1, 240, 450), (5, 430, 780), (2, 700, 610), (3, 960, 450), (4, 1230, 620), (6, 1480, 440),
            (7, 1720, 620), (8, 1960, 450), (9, 2200, 620), (10, 2600, 480),
            (11, 3060, 610), (12, 3320, 420), (13, 3590, 610), (14, 4010, 430), (15, 4280, 620), (16, 4550, 430), (17, 4830, 620), (18, 5140, 480),
        ],
        Regions = [new(1350, 800), new(3320, 800), new(4420, 800)],
    };

    /// <summary>The desert: eight levels, three group matches, four knockout rounds.</summary>
    public static Cup Qatar { get; } = new(GameModeType.Qatar, "gamemode_qatar", Accent.Qatar, static () => ProgressManager.Instance.Get<QatarProgress>(),
        TeamType.Nation, TeamTypeFlag.Qatar, ConfirmWindowContext.QatarTeam, static (info, id, round, stage) => info.SetQatarGame(id, round, stage))
    {
        EnterAchievement = Core.AchievementQatarEnterId,
        Width = 5640,
        Country = Countries.Gulf,
        Places =
        [
            (1, 240, 430), (5, 430, 770), (2, 700, 600), (3, 960, 440), (4, 1230, 620), (6, 1480, 430),
            (7, 1720, 610), (8, 1960, 440), (9, 2200, 600), (10, 2500, 500),
            (11, 2860, 400), (12, 3130, 610), (13, 3420, 420), (14, 3790, 620), (15, 4060, 430), (16, 4350, 620), (17, 4620, 430), (18, 4920, 580),
        ],
        Regions = [new(1350, 800), new(3140, 800), new(4210, 800)],
    };

    /// <summary>The clubs' cup among the stars: six levels, three two-legged ties, a final.</summary>
    public static Cup Champions { get; } = new(GameModeType.LOC, "gamemode_loc", Accent.Loc, static () => ProgressManager.Instance.Get<LoCProgress>(),
        TeamType.Club, TeamTypeFlag.LoC, ConfirmWindowContext.LoCTeam, static (info, id, _, stage) => info.SetLoCGame(id, stage))
    {
        EnterAchievement = Core.AchievementChampionsEnterId,
        NewTeamAchievement = Core.AchievementChampionsDifferentTeamId,
        Width = 6340,
        Country = Countries.StarSky,
        Places =
        [
            (1, 260, 420), (4, 480, 770), (2, 800, 610), (3, 1110, 420), (5, 1400, 630), (6, 1690, 410), (7, 1980, 620), (8, 2330, 470),
            (9, 2830, 640), (10, 3110, 640), (11, 3620, 560), (12, 3900, 560), (13, 4410, 640), (14, 4690, 640), (15, 5220, 580), (16, 5660, 600),
        ],
        Regions = [new(1260, 850)],
        Ties = [new(9, 10, 2970, 430), new(11, 12, 3760, 350), new(13, 14, 4550, 430), new(15, 0, 5220, 370)],
    };
}
