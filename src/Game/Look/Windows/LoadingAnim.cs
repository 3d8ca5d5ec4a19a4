using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A ball that rolls along a bar while the next scene is loading.</summary>
public sealed class LoadingAnim : Component
{
    public const float Length = 560;
    private const float BallSize = 54, Fastest = 2.5f;

    private SceneLoad? _load;
    private float _progress;

    public required Canvas Canvas { get; init; }
    public required ProgressBar Bar { get; init; }
    public required BallImage Ball { get; init; }

    public static (LoadingAnim Anim, Canvas Canvas) Create(Frame place)
    {
        var ball = new BallImage(BallSize) { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f) };
        var bar = new ProgressBar(0, Palette.Primary) { Frame = place, Children = [ball] };
        var canvas = new Canvas("loading") { Frame = Frame.Fill(), Enabled = false, TakesPointer = false, Children = [bar] };
        return (new LoadingAnim { Canvas = canvas, Bar = bar, Ball = ball }, canvas);
    }

    public void Show(SceneLoad load)
    {
        _load = load;
        Canvas.Enabled = true;
    }

    protected override void OnFrame()
    {
        if (_load == null) return;
        _progress = Geometry.MoveTowards(_progress, _load.Progress, Fastest * Time.UnscaledDelta);
        Bar.Value = _progress;
        Ball.AnchoredPosition = new(_progress * Length, BallSize / 2);
        Ball.Spin = _progress * Length / (BallSize / 2);
    }
}
