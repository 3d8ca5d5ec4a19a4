using System.Numerics;

namespace Vantrel.Engine;

internal enum InputEventKind { KeyDown, KeyUp, FingerDown, FingerMove, FingerUp, FingerCancel, MouseMove, Wheel, Text, Pad, PadLost }

/// <summary>What a device reported since the last frame.</summary>
internal readonly record struct InputEvent(InputEventKind Kind, int Id, Vector2 At);
