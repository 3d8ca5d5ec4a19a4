/*
 * Declares the signature for callbacks that can change a pose in place.
 */
namespace Vantrel.Engine.Animation;

public delegate void PoseChange(Span<float> pose);
