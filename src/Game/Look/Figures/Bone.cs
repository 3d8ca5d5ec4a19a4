namespace Vantrel.Kickvale;

/// <summary>The joints of a footballer. Those of a limb are in sequence, and the left side has the same order as the right.</summary>
public enum Bone
{
    Hips, Spine, Chest, Neck, Head,
    LeftClavicle, LeftUpperArm, LeftForearm, LeftHand, LeftFingers, LeftFingertips, LeftThumb,
    RightClavicle, RightUpperArm, RightForearm, RightHand, RightFingers, RightFingertips, RightThumb,
    LeftThigh, LeftShin, LeftFoot, LeftToes,
    RightThigh, RightShin, RightFoot, RightToes,
}
