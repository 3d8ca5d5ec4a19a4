using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>A section of root motion: units along the axes that the figure had at its start, and degrees to the right.</summary>
public readonly record struct RootStep(Vector3 Move, float Turn)
{
    public RootStep Mirrored => new(Move with { X = -Move.X }, -Turn);

    public RootStep Then(RootStep next) => new(Move + Vector3.Transform(next.Move, Geometry.Yaw(Turn)), Turn + next.Turn);

    public static RootStep operator *(RootStep step, float share) => new(step.Move * share, step.Turn * share);
    public static RootStep operator +(RootStep left, RootStep right) => new(left.Move + right.Move, left.Turn + right.Turn);
}
