using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Covers a level or match while it is being set up, lifts when it is ready to play, and falls again when the user leaves. It looks like the menu that
/// the user has just left, so that he sees a single loading screen.
/// </summary>
public sealed class LevelCurtain : Component
{
    private const float LiftTime = 0.35f;

    private readonly Label _title = new("", "title") { Style = Lettering.Giant, Align = TextAlign.Center, Frame = Frame.Center(1700, 150, 0, 130) };
    private readonly LoadingAnim _loading;
    private bool _lifts;

    public LevelCurtain()
    {
        (_loading, var bar) = LoadingAnim.Create(Frame.Center(LoadingAnim.Length, 14), from: LoadingAnim.Half);
        Canvas = new("curtain")
        {
            SortingOrder = 200,
            CatchesPointer = true,
            Components = [_loading],
            Children =
            [
                StillGround.Evening(StillGround.Calm),
                new Canvas("words") { Frame = Frame.Fill(), Children = [_title] }, bar,
            ],
        };
    }

    public Canvas Canvas { get; }
    public bool IsDown => Canvas.Enabled;

    public void Show(string title) => _title.Text = title;
    public void Follow(SceneLoad load) => _loading.Show(load);
    public void Lift() => _lifts = true;
    public void Fall() => (_lifts, Canvas.Alpha, Canvas.Enabled) = (false, 1, true);

    protected override void OnFrame()
    {
        if (!_lifts || !Canvas.Enabled) return;
        Canvas.Alpha = Math.Max(0, Canvas.Alpha - Time.UnscaledDelta / LiftTime);
        Canvas.Enabled = Canvas.Alpha > 0;
    }
}
