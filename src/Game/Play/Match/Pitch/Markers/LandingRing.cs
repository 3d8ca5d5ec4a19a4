using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// A ring that closes in on the marked place where a high ball lands, and reaches it together with the ball. Low balls don't need it.
/// </summary>
internal sealed class LandingRing : Component
{
    // In seconds: how long before the landing the ring starts to close, and how long it takes to appear.
    private const float Closes = 1.8f, Appears = 0.3f;
    /// <summary>Its size at first, as a multiple of the marker's.</summary>
    private const float Widest = 4;

    private float _shown;

    /// <summary>Marks the landing place of every ball while it is on its way.</summary>
    public required GameObject Marker { get; init; }

    protected override void OnLateFrame()
    {
        var ball = Ball.Instance;
        bool isComingDown = Marker.ActiveInTree && ball is { HasOwner: false } && (ball.IsHigh || _shown > 0);
        _shown = isComingDown ? Math.Min(1, _shown + Time.Delta / Appears) : 0;
        Object.Need<MeshRenderer>().Enabled = isComingDown;
        if (!isComingDown) return;
        float away = ((Marker.WorldPosition - ball!.Position) with { Y = 0 }).Length(), pace = (ball.Velocity with { Y = 0 }).Length();
        float left = Math.Min(1, away / Math.Max(pace, 1) / Closes);
        float size = Marker.Scale.X * Geometry.Lerp(1, Widest, left);
        (Object.WorldPosition, Object.Scale) = (Marker.WorldPosition, new(size, 1, size));
        GroundMark.Tint(Object, Palette.Energy.WithAlpha((byte)(255 * _shown * Geometry.Lerp(1, 0.35f, left))));
    }
}
