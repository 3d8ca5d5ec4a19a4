namespace Vantrel.Kickvale;

/// <summary>
/// The numbers that make a footballer's pose. Angles in degrees, lengths in metres of a man of 1.80, in his own axes:
/// the origin on the ground below him, y up, z ahead, x to his right.
/// Pitch bends forward, yaw turns to the right, roll leans to the right.
/// </summary>
public enum BodyChannel
{
    HipX, HipY, HipZ, HipPitch, HipYaw, HipRoll,
    SpinePitch, SpineYaw, SpineRoll, ChestPitch, ChestYaw, ChestRoll, HeadPitch, HeadYaw, HeadRoll,

    /// <summary>Swing lifts the arm forward, raise sideways, twist turns the elbow's bend inwards, wrist bends the hand inwards.</summary>
    LeftArmSwing, LeftArmRaise, LeftArmTwist, LeftElbow, LeftWrist,
    RightArmSwing, RightArmRaise, RightArmTwist, RightElbow, RightWrist,

    /// <summary>
    /// Where the sole stands; pitch lifts the heel (or the toes, below 0), so that the foot rolls on the ground.
    /// Free 0 is a foot on the ground, 1 one that hangs on its shin; knee turns the knee outwards.
    /// </summary>
    LeftFootX, LeftFootY, LeftFootZ, LeftFootPitch, LeftFootYaw, LeftFootFree, LeftKnee,
    RightFootX, RightFootY, RightFootZ, RightFootPitch, RightFootYaw, RightFootFree, RightKnee,

    /// <summary>0 an open hand, 1 a fist.</summary>
    LeftFist, RightFist,

    /// <summary>Eyes: 0 open, 1 closed. Mouth: 0 closed, 1 wide open. Smile: -1 bitter to 1 beaming. Brows: -1 knitted to 1 raised.</summary>
    Eyes, Mouth, Smile, Brows,

    /// <summary>The middle of the ball that he leads with his feet.</summary>
    BallX, BallY, BallZ,
}
