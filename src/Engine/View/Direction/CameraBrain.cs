using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Puts the real camera beside it where the chosen virtual one films, and glides from one to the next.</summary>
public sealed class CameraBrain : Component
{
    private readonly record struct Shot(Vector3 Place, Quaternion Turn, float FieldOfView);

    private VirtualCamera? _live;
    private Shot _from, _shown;
    private float _blended;

    /// <summary>After the virtual cameras.</summary>
    public override int Order => 900;

    /// <summary>The virtual camera that is shown, or blended to.</summary>
    public VirtualCamera? Live => _live is { IsDestroyed: false } ? _live : null;
    public bool IsBlending => Live != null && _blended < Live.BlendTime;

    /// <summary>Whatever moved the camera meanwhile, the first picture is a cut.</summary>
    protected internal override void OnEnabled() => _live = null;

    /// <summary>The next picture comes without a glide, and whoever films it stands where he wants to be.</summary>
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
            // Nothing was shown before the first one, so there is nothing to come from.
            (_from, _blended) = (_shown, _live == null ? chosen.BlendTime : 0);
            _live = chosen;
            chosen.IsNew = false;
        }
        _blended += Time.Delta;
        var goal = new Shot(chosen.Object.WorldPosition, chosen.Object.WorldRotation, chosen.FieldOfView);
        float share = chosen.BlendTime <= 0 ? 1 : Geometry.SmoothStep(0, 1, _blended / chosen.BlendTime);
        _shown = share >= 1 ? goal : new(Vector3.Lerp(_from.Place, goal.Place, share), Quaternion.Slerp(_from.Turn, goal.Turn, share), Geometry.Lerp(_from.FieldOfView, goal.FieldOfView, share));
        (Object.WorldPosition, Object.WorldRotation) = (_shown.Place, _shown.Turn);
        if (Get<Camera>() is { } camera) (camera.FieldOfView, camera.Near) = (_shown.FieldOfView, chosen.Near);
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
