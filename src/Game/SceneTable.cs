using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>All scenes of the game by their build index.</summary>
public static class SceneTable
{
    // Until there are a menu and a practice scene, the game opens the training ground in their place.
    public static SceneCatalogue Create() => new SceneCatalogue { Missing = static _ => TrainingGround.Create() }
        .Add(Core.SceneLoader, "loader", Bootstrap.Create)
        .Add(Core.SceneCrowd, "crowd", static () => CrowdTemplate.Create(StadiumPlan.Kingdom))
        .Add(Core.SceneStadionKingdom, "kingdom", static () => StadiumTemplate.Create(StadiumPlan.Kingdom))
        .Add(Core.SceneStadionDruhy, "grove", static () => StadiumTemplate.Create(StadiumPlan.Grove))
        .Add(Core.SceneCrowdDruhy, "crowd of the grove", static () => CrowdTemplate.Create(StadiumPlan.Grove))
        .Add(Core.SceneSplash, "splash", SplashScene.Create)
        // Until there are menus and levels, the way in leads onto the pitch.
        .Add(Core.SceneMainMenu, "menu", TrainingGround.Create)
        .Add(Core.ScenePratcise, "level", TrainingGround.Create)
        .Add(Core.SceneMainTest, "training ground", TrainingGround.Create);
}
