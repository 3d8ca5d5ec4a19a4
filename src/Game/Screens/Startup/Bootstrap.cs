using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The very first scene, which loads the splash.</summary>
public sealed class Bootstrap : Component
{
    public static GameObject Create() => new("Bootstrap") { Components = [new Bootstrap()] };

    protected override void OnStart()
    {
        Loc.Prepare();
        HouseClip.Install();
        Tree.Place(UI.AchievementToasts.Create());
        Host.Current.Scenes.LoadAsync(Core.SceneSplash, additive: true);
    }
}
