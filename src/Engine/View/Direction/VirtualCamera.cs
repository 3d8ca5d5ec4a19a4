using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>
/// A position to film from. The real camera shows the active virtual camera with
/// the highest priority; if several have the same priority, the one activated last.
/// </summary>
public sealed class VirtualCamera : Component
{
    /// <summary>After everything that it films has moved.</summary>
    public override int Order => 800;

    public int Priority { get; set; }
    public float FieldOfView { get; set; } = 40;
    /// <summary>Anything closer is not visible.</summary>
    public float Near { get; set; } = Camera.UsualNear;
    /// <inheritdoc cref="Camera.NearSlant"/>
    public float NearSlant { get; set; }
    /// <summary>Height of the view at the target, in units: the field of view adapts to the distance, so that the target keeps its size on screen.</summary>
    public float? Framing { get; set; }
    /// <summary>Duration of the blend to this camera, in seconds; 0 cuts.</summary>
    public float BlendTime { get; set; } = 1;

    public GameObject? Follow { get; set; }
    public GameObject? LookAt { get; set; }
    public PositionStage? PositionStage { get; init; }
    public AimStage? AimStage { get; init; }

    private const float AlwaysFollows = 8;

    internal bool IsNew { get; set; }

    protected internal override void OnEnabled()
    {
        Host.Current.System<ViewSystem>().VirtualCameras.Add(this);
        IsNew = true;
        Jump();
    }

    /// <summary>Moves and turns immediately to where it would otherwise glide.</summary>
    public void Jump()
    {
        // A group may not have followed its members yet in this frame.
        Follow?.Get<TargetGroup>()?.Gather();
        LookAt?.Get<TargetGroup>()?.Gather();
        Film(instantly: true);
    }

    protected internal override void OnDisabled() => Host.Current.System<ViewSystem>().VirtualCameras.Remove(this);

    protected internal override void OnLateFrame() => Film(instantly: false);

    private void Film(bool instantly)
    {
        var centre = Aim(instantly);
        if (PositionStage is { } stage && Follow is { IsDestroyed: false } followed)
        {
            var place = stage.PlaceFor(stage.FollowsAim && centre is { } middle ? middle : followed.WorldPosition);
            if (instantly) stage.Speed = Vector3.Zero;
            Object.WorldPosition = instantly || stage.Lag <= 0
                ? place
                : Geometry.SmoothDamp(Object.WorldPosition, place, ref stage.Speed, stage.Lag, Time.Delta);
        }
        if (centre is not { } seen) return;
        var way = seen - Object.WorldPosition;
        Object.WorldRotation = Geometry.LookAlong(way);
        if (Framing is { } high) FieldOfView = 2 * MathF.Atan(high / 2 / way.Length()) / Geometry.Radians;
    }

    /// <summary>The centre of the view, unless the camera isn't aimed at anything.</summary>
    private Vector3? Aim(bool instantly)
    {
        if (AimStage is not { } aim || LookAt is not { IsDestroyed: false } target) return null;
        var middle = target.WorldPosition + aim.TrackedOffset;
        if (aim.Rails is { } frame)
        {
            // Where the view is taller, its edges would otherwise show what the rails keep out of it. It always follows a little, so that
            // its target isn't at the very edge.
            float taller = Framing / 2 * ((Camera.Main?.Stretch ?? 1) - 1) ?? 0;
            var inside = new Vector3(0, 0, Math.Min(taller, (frame.Max.Z - frame.Min.Z) / 2 - AlwaysFollows));
            middle = Vector3.Clamp(middle, frame.Min + inside, frame.Max - inside);
        }
        if (instantly) aim.Speed = Vector3.Zero;
        aim.Aim = aim.Aim is { } last && aim.Lag > 0 && !instantly ? Geometry.SmoothDamp(last, middle, ref aim.Speed, aim.Lag, Time.Delta) : middle;
        return aim.Aim;
    }
}
