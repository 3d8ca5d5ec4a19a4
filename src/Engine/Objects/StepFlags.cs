namespace Vantrel.Engine;

/// <summary>The steps of a frame that call components.</summary>
[Flags]
internal enum StepFlags { None = 0, Start = 1, Physics = 2, Frame = 4, Animate = 8, Late = 16 }
