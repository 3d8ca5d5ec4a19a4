/*
 * Plays the clip under a sun of its own, and logs the value that the clip passes to its callback.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>The stand-in for a video.</summary>
public sealed class HouseClipScene : IStageScene
{
    public string Name => "house-clip";

    public GameObject Build(StageOptions options) => new("clip")
    {
        Children = [new("sun") { Angles = new(32, 28, 0), Components = [new Sun()] }, HouseClip.Create(static end => Log.Info($"{end}"))],
    };
}
