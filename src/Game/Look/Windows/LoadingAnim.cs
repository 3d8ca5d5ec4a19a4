using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A ball that rolls along a bar while the next scene is loading.</summary>
public sealed class LoadingAnim : Component
{
    public const float Length = 560;
    private const float BallSize = 54, Fastest = 2.5f;

    /// <summary>Where the bar is when a level or match has been loaded, and its stadium hasn't.</summary>
    public const float Half = 0.5f;

    private SceneLoad? _load;
    private float _progress, _from, _to;

    public required Canvas Canvas { get; init; }
    public required ProgressBar Bar { get; init; }
    public required BallImage Ball { get; init; }

    /// <param name="from">Where the bar starts, if it continues the one of the screen before.</param>
    public static (LoadingAnim Anim, Canvas Canvas) Create(Frame place, float from = 0)
    {
        var ball = new BallImage(BallSize) { AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f) };
        var bar = new ProgressBar(0, Palette.Primary) { Frame = place, Children = [ball] };
        var canvas = new Canvas("loading") { Frame = Frame.Fill(), Enabled = from > 0, TakesPointer = false, Children = [bar] };
        var loading = new LoadingAnim { Canvas = canvas, Bar = bar, Ball = ball };
        loading.Roll(from);
        return (loading, canvas);
    }

    /// <param name="to">Where the bar ends, if the next screen continues it.</param>
    public void Show(SceneLoad load, float to = 1)
    {
        (_load, _from, _to) = (load, _progress, to);
        Canvas.Enabled = true;
    }

    protected override void OnFrame()
    {
        if (_load == null) return;
        Roll(Geometry.MoveTowards(_progress, float.Lerp(_from, _to, _load.Progress), Fastest * Time.UnscaledDelta));
    }

    private void Roll(float progress)
    {
        Bar.Value = _progress = progress;
        Ball.AnchoredPosition = new(_progress * Length, BallSize / 2);
        Ball.Spin = _progress * Length / (BallSize / 2);
    }
}
