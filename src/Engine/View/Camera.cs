using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Looks along its object's forward axis. Screen places are pixels from the bottom left, viewport places run from 0 to 1.</summary>
public sealed class Camera : Component
{
    /// <summary>The highest of all is the one that the player looks through.</summary>
    public int Priority { get; set; }
    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 50;
    public const float UsualNear = 0.5f;
    public float Near { get; set; } = UsualNear;
    public float Far { get; set; } = 900;
    /// <summary>One bit for each layer of objects that it sees.</summary>
    public int Layers { get; set; } = ~0;
    /// <summary>What is farther away than this goes soft where the quality allows it; 0 keeps everything sharp.</summary>
    public float SharpUpTo { get; set; }

    public static Camera? Main => Host.Current.System<ViewSystem>().MainCamera;

    protected internal override void OnEnabled() => Host.Current.System<ViewSystem>().Cameras.Add(this);
    protected internal override void OnDisabled() => Host.Current.System<ViewSystem>().Cameras.Remove(this);

    /// <summary>Width by height; that of the window unless the camera takes a picture of its own.</summary>
    public float Aspect { get => field > 0 ? field : Host.Current.Screen.Aspect; set; }
    /// <summary>In a window that is narrower than this, all from left to right stays in the picture, with more above and below it.</summary>
    public float NarrowestAspect { get; init; }
    /// <summary>From the middle of the picture to its upper edge, one unit ahead.</summary>
    public float HalfHeight => MathF.Tan(FieldOfView * Geometry.Radians / 2) * Math.Max(1, NarrowestAspect / Aspect);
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

    /// <summary>From the world to the picture, as the graphics card wants it.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            float f = 1 / HalfHeight, depth = Far - Near;
            return View * new Matrix4x4(f / Aspect, 0, 0, 0, 0, f, 0, 0, 0, 0, (Far + Near) / depth, 1, 0, 0, -2 * Far * Near / depth, 0);
        }
    }

    /// <summary>Takes a picture of its own, smooth and without a background. It is done before the window's next picture; without a window it never is.</summary>
    public void TakePicture(int width, int height, Action<Picture> done) => Host.Current.System<ViewSystem>().Requests.Enqueue(new(this, width, height, done));

    // ---- From the world to the picture -----------------------------------------------------------------------------

    /// <summary>The third number is the distance ahead; behind the camera it is negative.</summary>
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

    // ---- And back --------------------------------------------------------------------------------------------------

    private static Vector2 Size => Host.Current.Screen.Size;

    /// <param name="place">The third number is the distance ahead.</param>
    public Vector3 ViewportToWorld(Vector3 place)
    {
        float high = HalfHeight * place.Z;
        var seen = new Vector3((place.X * 2 - 1) * high * Aspect, (place.Y * 2 - 1) * high, place.Z);
        return Object.WorldPosition + Vector3.Transform(seen, Object.WorldRotation);
    }

    public Vector3 ScreenToWorld(Vector3 place) => ViewportToWorld(new(place.X / Size.X, place.Y / Size.Y, place.Z));

    /// <summary>The line of sight through a place on the screen; its direction has length 1.</summary>
    public (Vector3 From, Vector3 Direction) ScreenToRay(Vector2 place)
    {
        var ahead = ScreenToWorld(new(place, 1)) - Eye;
        return (Eye, Vector3.Normalize(ahead));
    }

    /// <summary>Something that reaches no farther than these points may be in the picture: not all of them lie beyond the same edge.</summary>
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

    /// <summary>Any of this ball is in the picture.</summary>
    public bool Sees(Vector3 centre, float radius)
    {
        var m = ViewProjection;
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), w = new(m.M14, m.M24, m.M34, m.M44);
        return Inside(w + x) && Inside(w - x) && Inside(w + y) && Inside(w - y);

        bool Inside(Vector4 plane) => Vector4.Dot(plane, new(centre, 1)) >= -radius * new Vector3(plane.X, plane.Y, plane.Z).Length();
    }
}
