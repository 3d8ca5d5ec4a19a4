using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>What stands in for a video; --set kind=Interstitial shows the one between matches.</summary>
public sealed class HouseClipScene : IStageScene
{
    public string Name => "house-clip";

    public GameObject Build(StageOptions options) =>
        HouseClip.Create(Enum.Parse<VideoKind>(options.Get("kind", nameof(VideoKind.Rewarded))), static end => Log.Info($"{end}"));
}
