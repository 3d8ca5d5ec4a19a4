/*
 * Names scenes by number; the numbers 3, 6, 9, 10 and 13 have no name here, so a scene's number
 * can't be found by counting lines.
 */
namespace Vantrel.Kickvale;

public static partial class Core
{
    public const int SceneLoader = 0;
    public const int SceneMainMenu = 1;
    public const int SceneMain = 2;
    public const int SceneMatchDay = 4;
    public const int SceneCrowd = 5;
    public const int ScenePratcise = 7;
    public const int SceneStadionKingdom = 8;
    public const int SceneStadionDruhy = 11;
    public const int SceneCrowdDruhy = 12;
    public const int SceneSplash = 14;
    public const int SceneMainTest = 15;
}
