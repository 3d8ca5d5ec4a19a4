using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Records the shots by which goalkeepers read a penalty. --set file=content/Match/trajectories.json</summary>
public sealed class ShotRecorderScene : IStageScene
{
    private const float Endless = 2000;

    public string Name => "shot-recorder";

    public GameObject Build(StageOptions options) => new("lawn")
    {
        Layer = Layers.Pitch,
        Tag = Kickvale.Core.RavaroTag,
        Components =
        [
            new BoxCollider { Center = -Vector3.UnitY, Size = new(Endless, 2, Endless), Material = PitchTemplate.Grass },
            new ShotRecorder { File = options.Get("file", "trajectories.json") },
        ],
        Children = [BallTemplate.Create()],
    };
}
