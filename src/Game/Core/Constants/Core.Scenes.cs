namespace Vantrel.Kickvale;

public static partial class Core
{
    public const int SceneLoader = 0;
    public const int SceneMainMenu = 1;
    public const int SceneMain = 2;
    public const int SceneMainBg = 3;
    public const int SceneMatchDay = 4;
    public const int SceneCrowd = 5;
    public const int SceneMainMenuRewardScreen = 6;
    public const int ScenePratcise = 7;
    public const int SceneStadionKingdom = 8;
    public const int SceneTrophyRoom = 9;
    public const int SceneLevelUp = 10;
    public const int SceneStadionDruhy = 11;
    public const int SceneCrowdDruhy = 12;
    public const int SceneDivisionUp = 13;
    public const int SceneSplash = 14;
    public const int SceneMainTest = 15;
    public const int SceneTouchTest = 16;

    // The page of the main menu on which a mode opens.
    public const int SubSceneTournament = 14;
    public const int SubSceneCareerBasics = 0;
    public const int SubSceneCareerDailyChallenge = 0;
    public const int SubSceneCareerCopa = 0;
    public const int SubSceneCareerLoC = 0;
    public const int SubSceneQuickMatch = 0;
    public const int SubSceneCareerEuro = 0;

    public const int TournamentStageGroups = 0;
    public const int TournamentStagePlayOff = 1;
}
