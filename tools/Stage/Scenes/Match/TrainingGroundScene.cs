using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>The training ground with nobody at the controls, and somebody who takes notes. "who" looks at one player from near by.</summary>
public sealed class TrainingGroundScene : IStageScene
{
    public string Name => "training-ground";

    public GameObject Build(StageOptions options)
    {
        var ground = TrainingGround.Create(isPlayed: false);
        ground.Add(new PlayGauge());
        ground.Add(new BodyGauge());
        if (options.Settings.ContainsKey("who")) CloseUp.Create(options).SetParent(ground);
        return ground;
    }
}
