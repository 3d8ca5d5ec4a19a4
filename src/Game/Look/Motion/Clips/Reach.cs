using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>Finds the arm positions that bring the hands to the ball.</summary>
public static class Reach
{
    /// <summary>From the wrist to the centre of the palm.</summary>
    private const float Palm = 0.085f;

    /// <param name="middle">The point between the palms, relative to the ground of the pose.</param>
    /// <param name="elbows">0 hanging, 1 pushed out to the sides.</param>
    public static void Palms(BodyPose pose, Vector3 middle, float apart, float elbows = 0)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        // A raised arm lifts its own shoulder, so the solution is found in several rounds.
        for (int round = 0; round < 4; round++)
        {
            Rig.Solve(pose, turns, places);
            var chest = turns[(int)Bone.Chest];
            var side = Vector3.Transform(Vector3.UnitX, chest) * (apart / 2);
            Arm(pose, LeftArmSwing, -1, chest, middle - side - places[(int)Bone.LeftUpperArm], Palm, elbows);
            Arm(pose, RightArmSwing, 1, chest, middle + side - places[(int)Bone.RightUpperArm], Palm, elbows);
        }
    }

    /// <summary>A single hand holds the ball on its fingers.</summary>
    public static void Fingers(BodyPose pose, bool right, Vector3 ball)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        for (int round = 0; round < 4; round++)
        {
            Rig.Solve(pose, turns, places);
            Arm(pose, right ? RightArmSwing : LeftArmSwing, right ? 1 : -1, turns[(int)Bone.Chest],
                ball - places[(int)(right ? Bone.RightUpperArm : Bone.LeftUpperArm)], Palm + BodyPose.BallRadius);
        }
    }

    /// <summary>Bends an arm just enough to bring elbow and hand out of the ground.</summary>
    /// <returns>Whether that was necessary.</returns>
    public static bool AboveGround(BodyPose pose, bool right)
    {
        const float nudge = 2, skin = 0.045f;
        var first = right ? RightArmSwing : LeftArmSwing;
        bool changed = false;
        Span<float> slopes = stackalloc float[4];
        for (int round = 0; round < 12; round++)
        {
            float depth = Depth(pose);
            if (depth < 0.004f) break;
            changed = true;
            float steepness = 0;
            for (int i = 0; i < 4; i++)
            {
                pose[first + i] += nudge;
                slopes[i] = (Depth(pose) - depth) / nudge;
                pose[first + i] -= nudge;
                steepness += slopes[i] * slopes[i];
            }
            if (steepness < 1e-7f) break;
            for (int i = 0; i < 4; i++) pose[first + i] -= Math.Clamp(depth * slopes[i] / steepness, -25, 25);
            pose[first + 3] = Math.Clamp(pose[first + 3], 2, 145);
        }
        return changed;

        float Depth(BodyPose pose)
        {
            Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
            Span<Vector3> places = stackalloc Vector3[Rig.Bones];
            Rig.Solve(pose, turns, places);
            var elbow = right ? Bone.RightForearm : Bone.LeftForearm;
            return Below(places[(int)elbow]) + Below(places[(int)elbow + 1]) + Below(places[(int)elbow + 3]);
        }

        static float Below(Vector3 joint) => MathF.Max(0, skin - joint.Y);
    }

    private static void Arm(BodyPose pose, BodyChannel first, float side, Quaternion chest, Vector3 way, float hand, float elbows = 0)
    {
        way = Vector3.Transform(way, Quaternion.Conjugate(chest));
        float upper = Rig.UpperArm, lower = Rig.Forearm + hand;
        float length = Math.Clamp(way.Length(), 0.16f, (upper + lower) * 0.999f);
        float bend = MathF.Acos(Math.Clamp((length * length - upper * upper - lower * lower) / (2 * upper * lower), -1, 1));

        // Elbows hang below the hands in front of the belly and point ahead below hands held overhead, slightly outwards in both cases.
        var along = Vector3.Normalize(way);
        float high = Math.Clamp(along.Y * 1.4f, 0, 1);
        var bent = Axes(new(0, -upper - lower * MathF.Cos(bend), lower * MathF.Sin(bend)), -Vector3.UnitY);
        var wanted = Axes(along, new(side * (0.45f + 3 * elbows), high - 1, high - elbows));
        var turn = Matrix4x4.Transpose(bent) * wanted;

        pose[first] = MathF.Atan2(-turn.M23, turn.M22) * 180 / MathF.PI;
        if (pose[first] < -100) pose[first] += 360;
        pose[first + 1] = side * MathF.Asin(Math.Clamp(-turn.M21, -1, 1)) * 180 / MathF.PI;
        pose[first + 2] = -side * MathF.Atan2(turn.M31, turn.M11) * 180 / MathF.PI;
        pose[first + 3] = bend * 180 / MathF.PI;
        pose[first + 4] = 0;
    }

    /// <summary>Axes whose first points in a direction and whose second leans towards a hint, as the rows of a rotation.</summary>
    private static Matrix4x4 Axes(Vector3 way, Vector3 hint)
    {
        var x = Vector3.Normalize(way);
        var y = Vector3.Normalize(hint - x * Vector3.Dot(hint, x));
        var z = Vector3.Cross(x, y);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }
}
