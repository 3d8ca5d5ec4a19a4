using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>Something worth viewing on its own. Implementations are discovered automatically and opened by name.</summary>
public interface IStageScene
{
    string Name { get; }
    /// <summary>Default length of "run", in frames.</summary>
    int RunFrames => 600;
    GameObject Build(StageOptions options);
}
