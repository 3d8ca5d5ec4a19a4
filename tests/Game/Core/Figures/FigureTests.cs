/*
 * Checks where the joints of a figure end up, once through a figure placed in the scene and once
 * by solving a pose directly with the rig.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class FigureTests
{
    [Fact]
    public void Joints_follow_place_height_and_facing()
    {
        using var host = new Host();
        var figure = new Figure { Look = new() { Kit = Kit.Parse("plain #FFFFFF #FFFFFF"), Height = 1.98f } };
        // He faces along the pitch, so his right hand is on the near side.
        Tree.Place(new GameObject { Position = new(10, 0, 5), Angles = new(0, 90, 0), Components = [figure] });

        Vector3 head = figure.PlaceOf(Bone.Head), right = figure.PlaceOf(Bone.RightHand), left = figure.PlaceOf(Bone.LeftHand);
        // The figure stands at height 0, so Y is the height above the ground.
        Assert.InRange(head.Y, 5.0f, 5.4f);
        Assert.Equal(10, head.X, 0.1f);
        // Turned by 90 degrees, the hands spread along Z, on either side of the figure's own 5.
        Assert.True(right.Z < 4.5f && left.Z > 5.5f, $"right {right}, left {left}");
        Assert.InRange(figure.PlaceOf(Bone.LeftFoot).Y, 0.2f, 0.4f);
    }

    [Fact]
    public void A_fist_brings_the_fingertips_to_the_palm()
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        pose.Stand();
        // Spans can't be captured by a local function, so they are passed in. Only the fist
        // channel differs between the two calls.
        float Reach(float fist, BodyPose pose, Span<Quaternion> turns, Span<Vector3> places)
        {
            pose[BodyChannel.RightFist] = fist;
            Rig.Solve(pose, turns, places);
            // The end of the finger lies 0.03 beyond its last joint, in the direction that joint
            // is turned.
            var tip = places[(int)Bone.RightFingertips] + Vector3.Transform(Rig.ArmDirection * 0.03f, turns[(int)Bone.RightFingertips]);
            return Vector3.Distance(tip, places[(int)Bone.RightHand]);
        }
        Assert.True(Reach(0, pose, turns, places) > 0.14f);
        Assert.True(Reach(1, pose, turns, places) < 0.09f);
    }
}
