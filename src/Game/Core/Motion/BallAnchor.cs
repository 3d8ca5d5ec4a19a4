using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>Where the ball of a player hangs: before his feet, between his hands at a throw, wherever his clip takes it. Stands below the player.</summary>
public sealed class BallAnchor : Component
{
    private Animator? _animator;

    /// <summary>Follows his hands whatever his clip says of the ball: for a goalkeeper who has caught it.</summary>
    public bool InHands { get; init; }

    protected override void OnCreated() => _animator = Object.GetInParents<Animator>();

    protected override void OnAnimate()
    {
        // Worked out only while something hangs here.
        if (_animator == null || Object.Children.Count == 0) return;
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        _animator.SamplePose(pose.Channels);
        var place = InHands ? BetweenPalms(pose) : new Vector3(pose[BallX], pose[BallY], pose[BallZ]);
        Object.Position = place * BodyPose.UnitsPerMetre;
    }

    private static Vector3 BetweenPalms(BodyPose pose)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        Rig.Solve(pose, turns, places);
        return (places[(int)Bone.LeftFingers] + places[(int)Bone.RightFingers]) / 2;
    }
}
