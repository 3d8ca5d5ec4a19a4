using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>
/// A footballer's skeleton: the positions of its joints at rest, and the conversion of a pose to a rotation and a position for each joint.
/// In metres along his own axes: y up, z ahead, x to his right.
/// </summary>
public static class Rig
{
    public const int Bones = (int)Bone.RightToes + 1;

    /// <summary>At rest, the arms are half raised, at this angle from straight down: this way, both hanging and raised arms look right.</summary>
    public const float ArmAngle = 55;
    public const float UpperArm = 0.285f, Forearm = 0.255f;

    private static readonly Vector3[] Joints = new Vector3[Bones];

    /// <summary>Along the right arm at rest.</summary>
    public static readonly Vector3 ArmDirection = new(MathF.Sin(ArmAngle * MathF.PI / 180), -MathF.Cos(ArmAngle * MathF.PI / 180), 0);

    /// <summary>Towards the palm of the right hand at rest.</summary>
    public static readonly Vector3 PalmDirection = new(ArmDirection.Y, -ArmDirection.X, 0);

    static Rig()
    {
        Joints[(int)Bone.Hips] = new(0, 0.96f, 0);
        Joints[(int)Bone.Spine] = new(0, 1.06f, 0);
        Joints[(int)Bone.Chest] = new(0, 1.21f, -0.01f);
        Joints[(int)Bone.Neck] = new(0, 1.475f, -0.022f);
        Joints[(int)Bone.Head] = new(0, 1.575f, -0.008f);

        Vector3 shoulder = new(0.172f, 1.408f, -0.015f), wrist = shoulder + ArmDirection * (UpperArm + Forearm), ahead = Vector3.UnitZ;
        Both(Bone.RightClavicle, new(0.03f, 1.42f, -0.005f));
        Both(Bone.RightUpperArm, shoulder);
        Both(Bone.RightForearm, shoulder + ArmDirection * UpperArm);
        Both(Bone.RightHand, wrist);
        Both(Bone.RightFingers, wrist + ArmDirection * 0.086f + PalmDirection * 0.002f);
        Both(Bone.RightFingertips, wrist + ArmDirection * 0.122f + PalmDirection * 0.006f);
        Both(Bone.RightThumb, wrist + ArmDirection * 0.030f + ahead * 0.026f + PalmDirection * 0.006f);

        Both(Bone.RightThigh, new(0.094f, 0.925f, 0));
        Both(Bone.RightShin, new(0.102f, 0.50f, 0.006f));
        Both(Bone.RightFoot, new(0.105f, 0.085f, -0.012f));
        Both(Bone.RightToes, new(0.112f, 0.028f, 0.118f));

        static void Both(Bone right, Vector3 at)
        {
            Joints[(int)right] = at;
            Joints[(int)Other(right)] = at with { X = -at.X };
        }
    }

    public static Vector3 Rest(Bone bone) => Joints[(int)bone];

    /// <summary>The joint on the left that corresponds to one on the right.</summary>
    public static Bone Other(Bone right) => right - (right >= Bone.RightThigh ? 4 : 7);

    /// <summary>Writes every joint's rotation from its rest pose, and its position.</summary>
    /// <param name="broad">How much further out each shoulder is than on an average build, in metres.</param>
    public static void Solve(BodyPose pose, Span<Quaternion> turns, Span<Vector3> places, float broad = 0)
    {
        places[0] = new(pose[HipX], pose[HipY] + 0.035f, pose[HipZ]);
        turns[0] = Turn(pose[HipPitch], pose[HipYaw], pose[HipRoll]);
        Follow(Bone.Spine, Bone.Hips, Turn(pose[SpinePitch], pose[SpineYaw], pose[SpineRoll]), turns, places);
        Follow(Bone.Chest, Bone.Spine, Turn(pose[ChestPitch], pose[ChestYaw], pose[ChestRoll]), turns, places);
        var half = Turn(pose[HeadPitch] * 0.5f, pose[HeadYaw] * 0.5f, pose[HeadRoll] * 0.5f);
        Follow(Bone.Neck, Bone.Chest, half, turns, places);
        Follow(Bone.Head, Bone.Neck, half, turns, places);
        SolveArm(pose, LeftArmSwing, pose[LeftFist], Bone.LeftClavicle, -1, broad, turns, places);
        SolveArm(pose, RightArmSwing, pose[RightFist], Bone.RightClavicle, 1, broad, turns, places);
        SolveLeg(pose, LeftFootX, Bone.LeftThigh, -1, turns, places);
        SolveLeg(pose, RightFootX, Bone.RightThigh, 1, turns, places);
    }

    private static void SolveArm(BodyPose pose, BodyChannel first, float fist, Bone clavicle,
        float side, float broad, Span<Quaternion> turns, Span<Vector3> places)
    {
        float swing = pose[first], raise = pose[first + 1], twist = pose[first + 2], elbow = pose[first + 3], wrist = pose[first + 4];
        var arm = X(-swing) * Z(side * raise) * Y(-side * twist);
        // Lifting the arm lifts the shoulder.
        float height = -Vector3.Transform(Vector3.UnitY, arm).Y;
        float shrug = Math.Clamp(height + 0.35f, 0, 1.35f) * 20;
        Follow(clavicle, Bone.Chest, Z(side * shrug), turns, places);

        Quaternion toDown = Z(-side * ArmAngle), chest = turns[(int)Bone.Chest], forearm = chest * arm * X(-elbow);
        Bone upperArm = clavicle + 1, lowerArm = clavicle + 2, hand = clavicle + 3, fingers = clavicle + 4, tips = clavicle + 5, thumb = clavicle + 6;
        Place(upperArm, clavicle, chest * arm * toDown, turns, places);
        places[(int)upperArm] += Vector3.Transform(new(side * broad, 0, 0), turns[(int)clavicle]);
        Place(lowerArm, upperArm, forearm * toDown, turns, places);
        Place(hand, lowerArm, forearm * Z(-side * wrist) * toDown, turns, places);

        // Fingers curl towards the palm; the thumb closes over them.
        float curl = Math.Clamp(fist, 0, 1), inward = -side * curl;
        Follow(fingers, hand, Z(inward * 82), turns, places);
        Follow(tips, fingers, Z(inward * 98), turns, places);
        var along = ArmDirection with { X = side * ArmDirection.X };
        Follow(thumb, hand, Quaternion.CreateFromAxisAngle(along, side * curl * 38 * MathF.PI / 180) * Z(inward * 34), turns, places);
    }

    private static void SolveLeg(BodyPose pose, BodyChannel first, Bone thigh, float side, Span<Quaternion> turns, Span<Vector3> places)
    {
        Vector3 sole = new(pose[first], pose[first + 1], pose[first + 2]);
        float pitch = pose[first + 3], yaw = pose[first + 4], free = Math.Clamp(pose[first + 5], 0, 1), outwards = pose[first + 6];
        Bone shin = thigh + 1, foot = thigh + 2, toes = thigh + 3;

        // A planted foot rolls over its ball (heel up) or its heel (toes up), so that it stays in place.
        var heading = Y(yaw);
        var ground = heading * X(pitch);
        Vector3 ankle = new(0, Rest(foot).Y, 0), pivot = pitch > 0 ? new(0, 0.005f, 0.125f) : new(0, 0.005f, -0.05f);
        var rolled = Vector3.Transform(pivot, heading) + Vector3.Transform(ankle - pivot, ground);
        var target = sole + Vector3.Lerp(rolled, ankle, free);

        var hips = turns[(int)Bone.Hips];
        var hip = places[(int)Bone.Hips] + Vector3.Transform(Rest(thigh) - Rest(Bone.Hips), hips);
        float upper = Vector3.Distance(Rest(shin), Rest(thigh)), lower = Vector3.Distance(Rest(foot), Rest(shin));
        var reach = target - hip;
        float length = Math.Clamp(reach.Length(), 0.2f, (upper + lower) * 0.998f);
        var direction = Vector3.Normalize(reach);

        // The knee bends about the hips' own axis, turned outwards with the foot and by the knee.
        var hinge = Vector3.Transform(Vector3.UnitX, hips * Y(side * outwards + (1 - free) * 0.4f * yaw));
        hinge = Vector3.Normalize(hinge - direction * Vector3.Dot(hinge, direction));
        var ahead = Vector3.Cross(direction, hinge);
        float along = (upper * upper - lower * lower + length * length) / (2 * length);
        float bend = MathF.Sqrt(Math.Max(0, upper * upper - along * along));

        var knee = hip + direction * along + ahead * bend;
        var heel = hip + direction * length;
        (places[(int)thigh], places[(int)shin], places[(int)foot]) = (hip, knee, heel);
        turns[(int)thigh] = Upright(knee - hip, hinge) * Quaternion.Conjugate(Upright(Rest(shin) - Rest(thigh), Vector3.UnitX));
        turns[(int)shin] = Upright(heel - knee, hinge) * Quaternion.Conjugate(Upright(Rest(foot) - Rest(shin), Vector3.UnitX));
        turns[(int)foot] = Quaternion.Slerp(ground, turns[(int)shin] * X(pitch), free);
        Follow(toes, foot, X(-Math.Clamp(pitch, 0, 55) * (1 - free)), turns, places);
    }

    private static void Follow(Bone bone, Bone parent, Quaternion local, Span<Quaternion> turns, Span<Vector3> places) =>
        Place(bone, parent, Quaternion.Normalize(turns[(int)parent] * local), turns, places);

    private static void Place(Bone bone, Bone parent, Quaternion turn, Span<Quaternion> turns, Span<Vector3> places)
    {
        places[(int)bone] = places[(int)parent] + Vector3.Transform(Rest(bone) - Rest(parent), turns[(int)parent]);
        turns[(int)bone] = turn;
    }

    private static Quaternion X(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * MathF.PI / 180);
    private static Quaternion Y(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180);
    private static Quaternion Z(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);

    /// <summary>Pitch bends forward, yaw turns right, roll leans right.</summary>
    private static Quaternion Turn(float pitch, float yaw, float roll) => Y(yaw) * X(pitch) * Z(-roll);

    /// <summary>The rotation that turns "down" along a bone and keeps the side axis as close as possible to a given one.</summary>
    private static Quaternion Upright(Vector3 down, Vector3 side)
    {
        var y = Vector3.Normalize(-down);
        var x = Vector3.Normalize(side - y * Vector3.Dot(side, y));
        var z = Vector3.Cross(x, y);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
