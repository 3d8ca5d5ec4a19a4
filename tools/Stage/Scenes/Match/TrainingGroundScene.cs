using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>The training ground with nobody at the controls, and somebody who takes notes.</summary>
public sealed class TrainingGroundScene : IStageScene
{
    public string Name => "training-ground";

    public GameObject Build(StageOptions options)
    {
        var ground = TrainingGround.Create(isPlayed: false);
        ground.Add(new PlayGauge());
        return ground;
    }
}
