using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>The stand-in for a video.</summary>
public sealed class HouseClipScene : IStageScene
{
    public string Name => "house-clip";

    public GameObject Build(StageOptions options) => HouseClip.Create(static end => Log.Info($"{end}"));
}
