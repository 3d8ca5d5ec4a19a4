using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Records the shots that goalkeepers use to predict penalties. --set file=content/Match/trajectories.json</summary>
public sealed class ShotRecorderScene : IStageScene
{
    public string Name => "shot-recorder";
    public GameObject Build(StageOptions options) => Lawn.Create(new ShotRecorder { File = options.Get("file", "trajectories.json") });
}
