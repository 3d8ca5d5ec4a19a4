/*
 * Asks the step function for the gait on each call and passes it to Gait, so pose, cycle length
 * and distance covered agree as long as the parameters do.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>Moves as the animator's parameters say; one loop is a step of each foot.</summary>
internal sealed class GaitMotion(string name, Func<AnimatorParameters, GaitStep> step) : Motion(name)
{
    public override bool Loops => true;
    public override bool MovesRoot => true;

    public override float Length(AnimatorParameters parameters) => Gait.Cycle(step(parameters));

    public override void Sample(float time, AnimatorParameters parameters, Span<float> pose) => Gait.Sample(step(parameters), time, new BodyPose(pose));

    public override RootStep Root(float from, float to, AnimatorParameters parameters)
    {
        var going = step(parameters);
        // From and to count in loops: at 4 m/s with a 0.7 s cycle, 0.25 to 0.75 covers 1.4 m.
        float way = going.Speed * Gait.Cycle(going) * (to - from) * BodyPose.UnitsPerMetre;
        return new(Vector3.Transform(new(0, 0, way), Geometry.Yaw(going.Heading)), 0);
    }
}
