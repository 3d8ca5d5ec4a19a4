using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>
/// A level as the player gets it. --set id=4 plays a node of the career, --set practice=28 any practice, --set mode=DailyChallenge --set id=3
/// a challenge; --set new=1 greets somebody who has never played.
/// </summary>
public sealed class LevelScene : IStageScene
{
    public string Name => "level";

    public GameObject Build(StageOptions options)
    {
        Choose(options);
        return PracticeScene.Create();
    }

    public static void Choose(StageOptions options)
    {
        var mode = Enum.Parse<GameType>(options.Get("mode", "Pratcise"), ignoreCase: true);
        int id = int.Parse(options.Get("id", "1"), CultureInfo.InvariantCulture);
        if (options.Get("new", 0) == 0) Host.Current.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        var info = GameInfo.Instance;
        info.ResetGame();
        if (options.Get("practice", 0) is > 0 and var practice)
        {
            info.SetTrainingGame((int)practice);
            return;
        }
        switch (mode)
        {
            case GameType.DailyChallenge: info.SetChallengeGame(id, SpecialMode.None); break;
            case GameType.Copa: info.SetCopaGame(id); break;
            case GameType.Euro: info.SetEuroGame(id); break;
            case GameType.Qatar: info.SetQatarGame(id); break;
            case GameType.LoC: info.SetLoCGame(id); break;
            default: info.SetPratciseGame(id); break;
        }
    }
}
