using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Ground;

/// <summary>An empty scene: what a frame costs in which nothing happens.</summary>
public sealed class Nothing : IStageScene
{
    public string Name => "nothing";
    public GameObject Build(StageOptions options) => new("nothing");
}
