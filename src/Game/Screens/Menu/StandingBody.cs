using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps a body at the place of an element of the screen, whatever the shape of the window. The body stands behind the canvases, in the world.</summary>
public abstract class StandingBody : Component
{
    /// <summary>Before the ground of the menu, behind its canvases.</summary>
    public const float Away = 40;

    protected abstract RectTransform Place { get; }
    /// <summary>How tall the body is at its own size.</summary>
    protected abstract float Height { get; }
    /// <summary>Where it looks, in degrees from whoever looks at it.</summary>
    protected abstract float Turn { get; }
    /// <summary>Where its feet are, from the middle of its place to the lower edge.</summary>
    protected virtual float Foot => 1;
    protected virtual float Size => 1;

    protected override void OnLateFrame()
    {
        if (Camera.Main is not { } camera || Place.Canvas is not { } canvas) return;
        float half = Place.Size.Y / 2;
        var foot = PointOf(camera, canvas.ToScreen(new(0, -half * Foot), Place));
        var head = PointOf(camera, canvas.ToScreen(new(0, half), Place));
        Object.WorldPosition = foot;
        Object.Scale = new(Vector3.Distance(foot, head) / Height * Size);
        // At the side of the picture it still faces the player.
        Object.Rotation = camera.Object.WorldRotation * Geometry.Yaw(180 + Turn + Geometry.YawOf(foot - camera.Eye));
    }

    private static Vector3 PointOf(Camera camera, Vector2 pixel) => camera.ScreenToWorld(new(pixel, Away));
}
