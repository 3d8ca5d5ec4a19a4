using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>The training ground with nobody at the controls.</summary>
public sealed class TrainingGroundScene : IStageScene
{
    public string Name => "training-ground";
    public GameObject Build(StageOptions options) => TrainingGround.Create(isPlayed: false);
}
