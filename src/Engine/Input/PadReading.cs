using System.Numerics;

namespace Vantrel.Engine;

/// <summary>The state of one gamepad, as the window's library reports it.</summary>
/// <param name="Id">Stays the same while it is plugged in.</param>
/// <param name="Name">The name under which the system knows it.</param>
/// <param name="Buttons">One bit for each button that is held, counted from <see cref="Key.PadSouth"/>.</param>
public readonly record struct PadReading(int Id, string Name, uint Buttons, Vector2 Left, Vector2 Right)
{
    public static uint Bit(Key button) => 1u << (button - Key.PadSouth);
}
