using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Moves the camera on its object to the chosen virtual camera, and blends from one to the next.</summary>
public sealed class CameraBrain : Component
{
    private readonly record struct Shot(Vector3 Place, Quaternion Turn, float FieldOfView, float Near, float NearSlant);

    private VirtualCamera? _live;
    private Shot _from, _shown;
    private float _blended;

    /// <summary>When the camera moves, after the virtual cameras. Whatever is placed by what it sees must come later.</summary>
    public const int Moves = 900;
    public override int Order => Moves;

    /// <summary>The virtual camera that is shown or being blended to.</summary>
    public VirtualCamera? Live => _live is { IsDestroyed: false } ? _live : null;
    public bool IsBlending => Live != null && _blended < Live.BlendTime;

    /// <summary>Whatever has moved the camera in the meantime, the first frame is a cut.</summary>
    protected internal override void OnEnabled() => _live = null;

    /// <summary>The next frame is shown without a blend, with all virtual cameras already at their destinations.</summary>
    public void Cut()
    {
        _live = null;
        foreach (var camera in Host.Current.System<ViewSystem>().VirtualCameras) camera.Jump();
    }

    protected internal override void OnLateFrame()
    {
        if (Choose() is not { } chosen) return;
        if (chosen != _live || chosen.IsNew)
        {
            // Nothing was shown before the first one, so there is nothing to blend from.
            (_from, _blended) = (_shown, _live == null ? chosen.BlendTime : 0);
            _live = chosen;
            chosen.IsNew = false;
        }
        _blended += Time.Delta;
        var goal = new Shot(chosen.Object.WorldPosition, chosen.Object.WorldRotation, chosen.FieldOfView, chosen.Near, chosen.NearSlant);
        float share = chosen.BlendTime <= 0 ? 1 : Geometry.SmoothStep(0, 1, _blended / chosen.BlendTime);
        _shown = share >= 1
            ? goal
            : new(Vector3.Lerp(_from.Place, goal.Place, share), Quaternion.Slerp(_from.Turn, goal.Turn, share),
                Geometry.Lerp(_from.FieldOfView, goal.FieldOfView, share),
                // What is hidden from either of them doesn't appear on the way.
                Math.Max(goal.Near, Geometry.Lerp(_from.Near, goal.Near, share)), Geometry.Lerp(_from.NearSlant, goal.NearSlant, share));
        (Object.WorldPosition, Object.WorldRotation) = (_shown.Place, _shown.Turn);
        if (Get<Camera>() is { } camera) (camera.FieldOfView, camera.Near, camera.NearSlant) = (_shown.FieldOfView, _shown.Near, _shown.NearSlant);
    }

    private static VirtualCamera? Choose()
    {
        VirtualCamera? chosen = null;
        foreach (var camera in Host.Current.System<ViewSystem>().VirtualCameras)
        {
            if (chosen == null || camera.Priority >= chosen.Priority) chosen = camera;
        }
        return chosen;
    }
}
