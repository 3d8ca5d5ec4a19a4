using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>Something worth looking at alone. Every class of this kind is found by its name.</summary>
public interface IStageScene
{
    string Name { get; }
    /// <summary>How long "run" lasts where nobody says so.</summary>
    int RunFrames => 600;
    GameObject Build(StageOptions options);
}
