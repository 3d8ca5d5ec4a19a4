using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Travel time, arrival speed and roll of passes and shots, for comparison with real football.</summary>
public sealed class PaceScene : IStageScene
{
    public string Name => "ball-pace";
    public GameObject Build(StageOptions options) => Lawn.Create(new PaceTable());
}
