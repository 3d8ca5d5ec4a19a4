using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>How long passes and shots take, how fast they arrive and how far they roll: to be held against real football.</summary>
public sealed class PaceScene : IStageScene
{
    public string Name => "ball-pace";
    public GameObject Build(StageOptions options) => Lawn.Create(new PaceTable());
}
