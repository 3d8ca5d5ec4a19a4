namespace Vantrel.Kickvale;

/// <summary>
/// The numbers that make up a footballer's pose. Angles are in degrees, lengths in metres for a man of 1.80, along his own axes: the origin
/// on the ground below him, y up, z ahead, x to his right. Pitch bends forwards, yaw turns right, roll leans right.
/// </summary>
public enum BodyChannel
{
    HipX, HipY, HipZ, HipPitch, HipYaw, HipRoll,
    SpinePitch, SpineYaw, SpineRoll, ChestPitch, ChestYaw, ChestRoll, HeadPitch, HeadYaw, HeadRoll,

    /// <summary>Swing lifts the arm forwards, raise sideways; twist turns the bend of the elbow inwards, wrist bends the hand inwards.</summary>
    LeftArmSwing, LeftArmRaise, LeftArmTwist, LeftElbow, LeftWrist,
    RightArmSwing, RightArmRaise, RightArmTwist, RightElbow, RightWrist,

    /// <summary>
    /// The position of the sole. Pitch lifts the heel (or the toes, below 0), so that the foot rolls on the ground. Free is 0 for a foot on
    /// the ground and 1 for one that hangs from its shin; knee turns the knee outwards.
    /// </summary>
    LeftFootX, LeftFootY, LeftFootZ, LeftFootPitch, LeftFootYaw, LeftFootFree, LeftKnee,
    RightFootX, RightFootY, RightFootZ, RightFootPitch, RightFootYaw, RightFootFree, RightKnee,

    /// <summary>0 an open hand, 1 a fist.</summary>
    LeftFist, RightFist,

    /// <summary>Eyes: 0 open, 1 closed. Mouth: 0 closed, 1 wide open. Smile: -1 bitter to 1 beaming. Brows: -1 knitted to 1 raised.</summary>
    Eyes, Mouth, Smile, Brows,

    /// <summary>The centre of the ball at his feet.</summary>
    BallX, BallY, BallZ,
}
