using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>While the coach explains, the camera first shows what has to be defended, and then moves over to the players.</summary>
internal sealed class Glance : Component
{
    private const float Looks = 1.4f, Pace = 38;

    private float _looks;

    private static CameraFollowTarget Eye => Camera.Main!.Object.Need<CameraFollowTarget>();

    public bool IsOn { get; private set; }
    /// <summary>Where the camera will be at the end, along the pitch.</summary>
    public float To { get; private set; }

    /// <summary>Positions along the pitch.</summary>
    public void Begin(float from, float to)
    {
        var mode = Eye.CurrentMode;
        float Reachable(float x) => mode.UseClamp ? Math.Clamp(x, mode.ClampMin.X, mode.ClampMax.X) : x;
        Eye.Freeze();
        (IsOn, _looks, To) = (true, Looks, Reachable(to));
        LookAt(Reachable(from));
    }

    private static void LookAt(float x) => Eye.Object.WorldPosition = Eye.Object.WorldPosition with { X = x };

    /// <summary>Play starts. From here on the camera glides to whatever it follows.</summary>
    public void End()
    {
        if (!IsOn) return;
        IsOn = false;
        var place = Eye.Object.WorldPosition;
        Eye.Setup(Eye.SelectedModeIndex);
        Eye.Object.WorldPosition = place;
    }

    protected override void OnFrame()
    {
        if (IsOn && (_looks -= Time.Delta) <= 0) LookAt(Geometry.MoveTowards(Eye.Object.WorldPosition.X, To, Pace * Time.Delta));
    }
}
