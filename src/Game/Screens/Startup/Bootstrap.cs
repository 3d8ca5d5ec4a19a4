using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The very first scene, which loads the splash.</summary>
internal sealed class Bootstrap : Component
{
    public static GameObject Create() => new("Bootstrap") { Components = [new Bootstrap()] };

    protected override void OnStart()
    {
        Host.Current.RunInBackground(PrepareSplash);
        HouseClip.Install();
        if (Host.Current.Services.RemoteValues is BuiltInValues values) values.Values = PublisherSettings.Current.Values;
        Tree.Place(UI.AchievementToasts.Create());
        Host.Current.Scenes.LoadAsync(Core.SceneSplash, additive: true);
    }

    /// <summary>Warms up texts and checksums, which the splash needs at once. Each takes longer than a frame the first time.</summary>
    private static string? PrepareSplash()
    {
        _ = LocalizationManager.GetManager();
        _ = Utils.Md5Sum("");
        return Loc.CurrentLanguage?.Vocabulary.LangKey;
    }
}
