using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The opening and closing animation of every window over a screen. It also runs while game time stands still.</summary>
public sealed class PopupMotion : Component
{
    private const float SmallestScale = 0.9f;
    /// <summary>The window comes and goes at once, while the screen is dimmed this far: two texts never shine through each other.</summary>
    private const float DimmedFirst = 0.3f;

    private float _shown;
    private bool _opening;
    private Action? _done;

    /// <summary>Fades: the dimmed screen behind the window.</summary>
    public required RectTransform Behind { get; init; }
    /// <summary>Springs up: the window itself.</summary>
    public required RectTransform Window { get; init; }

    public bool IsMoving => _done != null;
    public bool IsClosing => IsMoving && !_opening;

    protected override void OnCreated() => Pose();

    public void Open(Action done)
    {
        Finish();
        (_opening, _done) = (true, done);
    }

    public void Close(Action done)
    {
        Finish();
        (_opening, _done) = (false, done);
    }

    /// <summary>Reports the running animation as finished. The next one continues from the current position.</summary>
    public void Finish()
    {
        var done = _done;
        _done = null;
        done?.Invoke();
    }

    protected override void OnFrame()
    {
        if (_done == null) return;
        _shown = Geometry.MoveTowards(_shown, _opening ? 1 : 0, Time.UnscaledDelta / (_opening ? Timing.WindowIn : Timing.WindowOut));
        Pose();
        if (_shown != (_opening ? 1 : 0)) return;
        Finish();
    }

    private void Pose()
    {
        Behind.Alpha = Math.Min(1, _shown / (2 * DimmedFirst));
        float grown = (_shown - DimmedFirst) / (1 - DimmedFirst);
        Window.Alpha = grown > 0 ? 1 : 0;
        Window.Scale = new(float.Lerp(SmallestScale, 1, grown <= 0 ? 0 : _opening ? Timing.Spring(grown) : 1 - Timing.In(1 - grown)));
    }
}
