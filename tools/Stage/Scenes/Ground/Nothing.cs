using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Ground;

/// <summary>An empty scene, to measure the cost of a frame in which nothing happens.</summary>
public sealed class Nothing : IStageScene
{
    public string Name => "nothing";
    public GameObject Build(StageOptions options) => new("nothing");
}
