using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Looks along its object's forward axis. Screen positions are in pixels from the bottom left, viewport positions run from 0 to 1.</summary>
public sealed class Camera : Component
{
    /// <summary>The player looks through the camera with the highest priority.</summary>
    public int Priority { get; set; }
    /// <summary>Degrees from the bottom to the top edge.</summary>
    public float FieldOfView { get; set; } = 50;
    public const float UsualNear = 0.5f;
    public float Near { get; set; } = UsualNear;
    /// <summary>How much this distance grows with each unit to the right.</summary>
    public float NearSlant { get; set; }
    public float Far { get; set; } = 900;
    /// <summary>One bit for each layer of objects that is visible to it.</summary>
    public int Layers { get; set; } = ~0;
    /// <summary>Anything farther away than this is blurred if the quality level allows it; 0 keeps everything sharp.</summary>
    public float SharpUpTo { get; set; }
    /// <summary>Whether edges are smoothed at low quality too, for views that have little to draw.</summary>
    public bool IsSmooth { get; init; }

    public static Camera? Main => Host.Current.System<ViewSystem>().MainCamera;

    protected internal override void OnEnabled() => Host.Current.System<ViewSystem>().Cameras.Add(this);
    protected internal override void OnDisabled() => Host.Current.System<ViewSystem>().Cameras.Remove(this);

    /// <summary>Width divided by height; that of the window unless the camera renders to its own image.</summary>
    public float Aspect { get => field > 0 ? field : Host.Current.Screen.Aspect; set; }
    /// <summary>In a window narrower than this, the full width stays in view and more is visible above and below.</summary>
    public float NarrowestAspect { get; init; }
    /// <summary>How much taller the view is because of that.</summary>
    public float Stretch => Math.Max(1, NarrowestAspect / Aspect);
    /// <summary>The distance from the centre of the view to its top edge, one unit ahead.</summary>
    public float HalfHeight => MathF.Tan(FieldOfView * Geometry.Radians / 2) * Stretch;
    public Vector3 Eye => Object.WorldPosition;

    /// <summary>From the world to the camera: x right, y up, z ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            var back = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.WorldRotation));
            return Matrix4x4.CreateTranslation(-Object.WorldPosition) * back;
        }
    }

    /// <summary>From the world to clip space, as the graphics card expects it.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            float f = 1 / HalfHeight, depth = Far * (1 + MathF.Abs(NearSlant) * HalfHeight * Aspect) - Near, steep = 2 * Far / depth;
            return View * new Matrix4x4(f / Aspect, 0, -steep * NearSlant, 0, 0, f, 0, 0, 0, 0, steep - 1, 1, 0, 0, -steep * Near, 0);
        }
    }

    /// <summary>
    /// Renders to its own image, anti-aliased and with a transparent background. It is ready before the window's next frame; without a
    /// window it never is.
    /// </summary>
    public void RenderToTexture(int width, int height, Action<Texture> done) =>
        Host.Current.System<ViewSystem>().Requests.Enqueue(new(this, width, height, done));

    // ---- From the world to the screen ------------------------------------------------------------------------------

    /// <summary>Z is the distance ahead, which is negative behind the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), ViewProjection);
        float ahead = seen.W, size = MathF.Abs(ahead) < 1e-6f ? 1e-6f : ahead;
        return new(seen.X / size / 2 + 0.5f, seen.Y / size / 2 + 0.5f, ahead);
    }

    public Vector3 WorldToScreen(Vector3 point)
    {
        var at = WorldToViewport(point);
        return new(at.X * Size.X, at.Y * Size.Y, at.Z);
    }

    // ---- From the screen to the world ------------------------------------------------------------------------------

    private static Vector2 Size => Host.Current.Screen.Size;

    /// <param name="place">Z is the distance ahead.</param>
    public Vector3 ViewportToWorld(Vector3 place)
    {
        float high = HalfHeight * place.Z;
        var seen = new Vector3((place.X * 2 - 1) * high * Aspect, (place.Y * 2 - 1) * high, place.Z);
        return Object.WorldPosition + Vector3.Transform(seen, Object.WorldRotation);
    }

    public Vector3 ScreenToWorld(Vector3 place) => ViewportToWorld(new(place.X / Size.X, place.Y / Size.Y, place.Z));

    /// <summary>The line of sight through a screen position; its direction has length 1.</summary>
    public (Vector3 From, Vector3 Direction) ScreenToRay(Vector2 place)
    {
        var ahead = ScreenToWorld(new(place, 1)) - Eye;
        return (Eye, Vector3.Normalize(ahead));
    }

    /// <summary>Whether something enclosed by these points may be in view: not all of them are beyond the same edge.</summary>
    public bool Sees(ReadOnlySpan<Vector3> outline)
    {
        var m = ViewProjection;
        int beyond = 0b11111;
        foreach (var point in outline)
        {
            var at = Vector4.Transform(new Vector4(point, 1), m);
            beyond &= (at.X < -at.W ? 1 : 0) | (at.X > at.W ? 2 : 0) | (at.Y < -at.W ? 4 : 0) | (at.Y > at.W ? 8 : 0) | (at.W < 0 ? 16 : 0);
            if (beyond == 0) return true;
        }
        return false;
    }

    /// <summary>Whether any part of this sphere is in view.</summary>
    public bool Sees(Vector3 centre, float radius)
    {
        var m = ViewProjection;
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), w = new(m.M14, m.M24, m.M34, m.M44);
        return Inside(w + x) && Inside(w - x) && Inside(w + y) && Inside(w - y);

        bool Inside(Vector4 plane) => Vector4.Dot(plane, new(centre, 1)) >= -radius * new Vector3(plane.X, plane.Y, plane.Z).Length();
    }
}
