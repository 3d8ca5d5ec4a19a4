/*
 * Links each scene's index and name with the function that creates it. The functions are handed
 * over without being called, so filling the catalogue builds no scene.
 */
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>All scenes of the game by their build index.</summary>
public static class SceneTable
{
    /// <summary>
    /// The two stadiums and their crowds share templates and differ only in the StadiumPlan passed
    /// in, so a crowd entry must use the plan of its own stadium.
    /// </summary>
    public static SceneCatalogue Create() => new SceneCatalogue()
        .Add(Core.SceneLoader, "loader", Bootstrap.Create)
        .Add(Core.SceneMain, "main", MatchScene.Create)
        .Add(Core.SceneMatchDay, "matchday", static () => MatchDay.Create().Object)
        .Add(Core.SceneCrowd, "crowd", static () => CrowdTemplate.Create(StadiumPlan.Kingdom))
        .Add(Core.SceneStadionKingdom, "kingdom", static () => StadiumTemplate.Create(StadiumPlan.Kingdom))
        .Add(Core.SceneStadionDruhy, "grove", static () => StadiumTemplate.Create(StadiumPlan.Grove))
        .Add(Core.SceneCrowdDruhy, "crowd of the grove", static () => CrowdTemplate.Create(StadiumPlan.Grove))
        .Add(Core.SceneSplash, "splash", SplashScene.Create)
        .Add(Core.SceneMainMenu, "main menu", UI.MainMenuScene.Create)
        .Add(Core.ScenePratcise, "practice", PracticeScene.Create)
        .Add(Core.SceneMainTest, "sandbox", SandboxScene.Create);
}
