using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Arrows on the grass that show the way while the coach is explaining. They disappear when play starts.</summary>
internal sealed class WaySigns(LevelGround ground) : Component
{
    private const float FadeTime = 0.25f;

    private readonly Fading _signs = new([.. ground.All("arrow"), .. ground.All("arrow2"), .. ground.All("arrows")]);

    protected override void OnFrame() =>
        _signs.Opacity = Geometry.MoveTowards(_signs.Opacity, PratciseGame.Instance!.Bubble.IsHidden ? 0 : 1, Time.Delta / FadeTime);
}
