using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How far keys turn something, compared with a stick: a tap by a small step, and faster the longer they are held in the same direction.</summary>
/// <param name="quickens">How much faster after each second.</param>
public sealed class HeldKeys(float first, float quickens, float fastest)
{
    private Vector2 _axes;
    private float _held;
    private int _frame;

    /// <summary>Called in each frame in which they are held.</summary>
    public float Push(Vector2 axes)
    {
        _held = axes == _axes && Time.Frame - _frame <= 1 ? _held + Time.Delta : 0;
        (_axes, _frame) = (axes, Time.Frame);
        return Math.Min(first + quickens * _held, fastest);
    }
}
