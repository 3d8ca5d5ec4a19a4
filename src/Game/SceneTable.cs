using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>All scenes of the game by their build index.</summary>
public static class SceneTable
{
    public static SceneCatalogue Create() => new SceneCatalogue { Missing = static _ => ClosedRoom.Create() }
        .Add(Core.SceneLoader, "loader", Bootstrap.Create)
        .Add(Core.SceneSplash, "splash", SplashScene.Create);
}
