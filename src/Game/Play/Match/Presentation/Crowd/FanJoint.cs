namespace Vantrel.Kickvale;

/// <summary>The parts of a spectator that move as one. The shader refers to them by number.</summary>
internal enum FanJoint : byte { Trunk, LeftArm, RightArm, LeftForearm, RightForearm, Thigh, Shin }
