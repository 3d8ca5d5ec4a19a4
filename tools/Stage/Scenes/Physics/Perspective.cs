using System.Numerics;
using SkiaSharp;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Projects a point of the world onto a flat picture, with the scale at that point.</summary>
internal sealed class Perspective(Vector3 eye, Vector3 target, float focus, SKPoint middle)
{
    private readonly Vector3 _ahead = Vector3.Normalize(target - eye);
    private readonly Vector3 _right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, target - eye));

    public Vector3 Eye => eye;

    public float Depth(Vector3 point) => Vector3.Dot(point - eye, _ahead);

    public float Unit(Vector3 point) => focus / Math.Max(0.1f, Depth(point));

    public SKPoint At(Vector3 point)
    {
        float unit = Unit(point);
        return new(middle.X + Vector3.Dot(point - eye, _right) * unit, middle.Y - Vector3.Dot(point - eye, Vector3.Cross(_ahead, _right)) * unit);
    }
}
