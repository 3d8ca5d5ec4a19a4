using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>The menu with the map of all challenges, each of them playable. --set id=6: the one played last.</summary>
public sealed class LevelsBrowserScene : IStageScene
{
    public string Name => "levels-browser";

    public GameObject Build(StageOptions options)
    {
        Host.Current.Storage.Preferences.SetInt(LevelsDebugUI.Key, 1);
        GameInfo.Instance.ResetGame();
        GameInfo.Instance.SetLevelsDebugGame((int)options.Get("id", 1));
        return MainMenuScene.Create();
    }
}
