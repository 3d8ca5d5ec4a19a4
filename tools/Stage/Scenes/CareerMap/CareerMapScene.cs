using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.CareerMap;

/// <summary>
/// The map of the basics career with some progress: --set done=12 has completed twelve places, --set just=1 has just returned from the last
/// of them, --set levelup=1 has level-ups that have not been shown yet.
/// </summary>
public sealed class CareerMapScene : IStageScene
{
    public string Name => "career-map";

    public GameObject Build(StageOptions options)
    {
        GameInfo.Instance.SetPratciseGame(Finish((int)options.Get("done", 12)));
        if (options.Get("levelup", 0) == 0) Leveling.Instance.ClaimXp();
        if (options.Get("just", 0) > 0) GameInfo.Instance.CareerAnim = true;
        ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
        Tree.Place(AchievementToasts.Create());
        return MainMenuScene.Create();
    }

    /// <summary>Follows the path as a player does, next open place first.</summary>
    private static int Finish(int places)
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.LoadOrCreate();
        int last = 0;
        for (; places > 0; places--)
        {
            var next = Database.Career.AllLevels.FirstOrDefault(level => career.GetProgressById(level.Id, out var node)
                && node is { Open: true, Completed: false });
            if (next == null) break;
            last = next.Id;
            if (next.Type == CareerNodeType.Reward) CareerRewards.Claim(last, out _, out _);
            else career.CompleteLevel(last);
        }
        return last;
    }
}
