using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>
/// Plays a level automatically. --set practice=1 or id=4 (see level), way=keys|pad|mouse|touch, swipe=1 for gestures,
/// runs=win,lose,mix: the intended result of each run; skill=clumsy|average|good|reader|sure: how well he plays when he tries to win, or
/// skill=press: he only presses the shoot key, which few levels should allow. The verdicts are in the state.
/// </summary>
public sealed class LessonsScene : IStageScene
{
    public string Name => "lessons";

    public GameObject Build(StageOptions options)
    {
        LevelScene.Choose(options);
        var scene = PracticeScene.Create();
        scene.Add(new Trainee
        {
            Way = Enum.Parse<Way>(options.Get("way", "keys"), ignoreCase: true),
            Skill = Skill.Named(options.Get("skill", "sure")),
            Runs = options.Get("runs", "lose,win,mix").Split(','),
        });
        return scene;
    }
}
