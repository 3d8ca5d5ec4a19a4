using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Names attached to players. They belong to the automatic camera, and disappear when another one has the view.</summary>
public abstract class NameDisplay : Component
{
    public required Canvas Canvas { get; init; }
    public required NamePlate PlayerName { get; init; }
    /// <summary>How far below a player his name is shown.</summary>
    public float PositionOffset { get; init; } = 60;
    public float GkPositionOffset { get; init; } = 60;

    public override int Order => CameraBrain.Moves + 1;

    protected bool CameraIsValid { get; private set; } = true;

    protected override void OnEnabled() => Listen(CameraFollowTarget.CameraChanged, (mode, _) => CameraChanged(mode));

    protected override void OnStart()
    {
        if (Camera.Main?.Get<CameraFollowTarget>() is { } camera) CameraChanged(camera.CurrentMode);
        else UpdateActive();
    }

    private void CameraChanged(CameraMode mode)
    {
        CameraIsValid = mode.Type == CameraFollowType.Moving;
        UpdateActive();
    }

    /// <summary>Chooses which names are shown.</summary>
    protected abstract void UpdateActive();

    protected void Place(Label label, FieldObject player, float offset)
    {
        if (Camera.Main is not { } camera) return;
        var seen = camera.WorldToViewport(player.Position);
        // Behind the camera, everything is mirrored, so the name waits below the screen.
        label.AnchoredPosition = new Vector2(seen.X - 0.5f, seen.Z > 0 ? seen.Y - 0.5f : -1) * Canvas.Size - new Vector2(0, offset);
    }
}
