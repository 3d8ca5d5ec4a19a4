using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Stands in the first scene of all and brings the splash in.</summary>
public sealed class Bootstrap : Component
{
    public static GameObject Create() => new("Bootstrap") { Components = [new Bootstrap()] };

    protected override void OnStart()
    {
        HouseClip.Install();
        Tree.Place(UI.AchievementToasts.Create());
        Host.Current.Scenes.LoadAsync(Core.SceneSplash, additive: true);
    }
}
