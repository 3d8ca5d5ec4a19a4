/*
 * Watches the vertical speed of a dropped ball and keeps the highest point between its first and
 * second contact with the ground. The expected share is the square of the bounciness, as height
 * grows with the square of speed: 0.8 gives 0.64.
 */
using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Measures the height of a dropped ball's first bounce.</summary>
internal sealed class BounceGauge : Component, IDescribesState
{
    private Spot _spot = null!;
    private float _rest, _top;
    private bool _isBack, _isOver;

    public required float Bounciness { get; init; }
    public required float Drop { get; init; }

    /// <summary>The bounce height as a fraction of the drop height.</summary>
    public float Expected => Bounciness * Bounciness;
    public float Measured => _top / Drop;

    protected override void OnStart()
    {
        _spot = Object.Need<Spot>();
        // Assumes that the object starts at its full drop height.
        _rest = Object.Position.Y - Drop;
    }

    protected override void OnFrame()
    {
        // A young Spot means a new drop, so the old measurement is cleared.
        if (_spot.Age <= Time.Delta) (_top, _isBack, _isOver) = (0, false, false);
        float speed = _spot.Body.Velocity.Y;
        if (_isBack && speed < 0) _isOver = true;
        _isBack |= speed > 0;
        if (_isBack && !_isOver) _top = Math.Max(_top, Object.Position.Y - _rest);
    }

    public void Describe(IDictionary<string, object?> state) => (state["expected"], state["measured"]) = (Expected, Measured);
}
