using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>While the coach explains, the camera first shows what has to be defended, and then moves over to the players.</summary>
public sealed class Glance : Component
{
    private const float Looks = 1.4f, Pace = 38;

    private float _looks, _to;
    private bool _isOn;

    private static CameraFollowTarget Eye => Camera.Main!.Object.Need<CameraFollowTarget>();

    /// <summary>Positions along the pitch.</summary>
    public void Begin(float from, float to)
    {
        var mode = Eye.CurrentMode;
        float Reachable(float x) => mode.UseClamp ? Math.Clamp(x, mode.ClampMin.X, mode.ClampMax.X) : x;
        Eye.Freeze();
        (_isOn, _looks, _to) = (true, Looks, Reachable(to));
        LookAt(Reachable(from));
    }

    private static void LookAt(float x) => Eye.Object.WorldPosition = Eye.Object.WorldPosition with { X = x };

    /// <summary>Play starts. From here on the camera glides to whatever it follows.</summary>
    public void End()
    {
        if (!_isOn) return;
        _isOn = false;
        var place = Eye.Object.WorldPosition;
        Eye.Setup(Eye.SelectedModeIndex);
        Eye.Object.WorldPosition = place;
    }

    protected override void OnFrame()
    {
        if (_isOn && (_looks -= Time.Delta) <= 0) LookAt(Geometry.MoveTowards(Eye.Object.WorldPosition.X, _to, Pace * Time.Delta));
    }
}
