using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps a 3D model at the position of a screen element, whatever the window's shape. The model is in the world behind the canvases.</summary>
internal abstract class StandingBody : Component
{
    /// <summary>In front of the menu's background, behind its canvases.</summary>
    public const float Away = 40;

    protected abstract RectTransform Place { get; }
    /// <summary>The model's height at scale 1.</summary>
    protected abstract float Height { get; }
    /// <summary>The direction it faces, in degrees from the viewer.</summary>
    protected abstract float Turn { get; }
    /// <summary>The position of its feet, from the middle of the element to its lower edge.</summary>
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
        // At the side of the screen it still faces the viewer.
        Object.Rotation = camera.Object.WorldRotation * Geometry.Yaw(180 + Turn + Geometry.YawOf(foot - camera.Eye));
    }

    private static Vector3 PointOf(Camera camera, Vector2 pixel) => camera.ScreenToWorld(new(pixel, Away));
}
