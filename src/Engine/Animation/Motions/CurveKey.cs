namespace Vantrel.Engine.Animation;

/// <summary>A value at a time, with the curve's slopes (value per second) before and after it.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeBefore, float SlopeAfter);
