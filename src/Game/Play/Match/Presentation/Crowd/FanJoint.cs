namespace Vantrel.Kickvale;

/// <summary>What of a spectator moves as one; the shader knows them by their numbers.</summary>
public enum FanJoint : byte { Trunk, LeftArm, RightArm, LeftForearm, RightForearm, Thigh, Shin }
