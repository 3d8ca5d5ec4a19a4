using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>Something worth looking at alone. Every class of this kind is found by its name.</summary>
public interface IStageScene
{
    string Name { get; }
    GameObject Build(StageOptions options);
}
