using System.Numerics;

namespace Vantrel.Engine;

/// <summary>
/// Turns the state of all gamepads into the player's input. Any of them can play: a button is held if it is held on one of them, and the stick
/// that is pushed farthest counts. Disconnecting a gamepad releases everything held on it.
/// </summary>
public sealed class Gamepads(InputState input)
{
    private const int Buttons = Key.PadRight - Key.PadSouth + 1, NoPad = -1;
    private const float Rest = 0.15f, InUse = 0.5f;

    private uint _held;
    private int _used = NoPad;
    private bool _hadPads;

    /// <summary>Called in each frame with all gamepads that are plugged in.</summary>
    public void Report(ReadOnlySpan<PadReading> pads)
    {
        // Without a gamepad, a script may be pushing the stick.
        if (pads.IsEmpty && !_hadPads) return;
        _hadPads = !pads.IsEmpty;
        uint held = 0;
        Vector2 left = default, right = default;
        bool isUsedThere = false;
        foreach (var pad in pads)
        {
            held |= pad.Buttons;
            (left, right) = (Farther(left, pad.Left), Farther(right, pad.Right));
            isUsedThere |= pad.Id == _used;
            if (pad.Id == _used || (pad.Buttons == 0 && pad.Left.Length() < InUse)) continue;
            (_used, isUsedThere) = (pad.Id, true);
            input.ReportPad(pad.Name);
        }
        for (int i = 0; i < Buttons; i++)
        {
            if (((held ^ _held) >> i & 1) != 0) input.ReportKey(Key.PadSouth + i, (held >> i & 1) != 0);
        }
        _held = held;
        ReportStick(PadAxis.LeftX, PadAxis.LeftY, left);
        ReportStick(PadAxis.RightX, PadAxis.RightY, right);
        if (_used == NoPad || isUsedThere) return;
        _used = NoPad;
        input.ReportPadLost();
    }

    private static Vector2 Farther(Vector2 a, Vector2 b) => b.LengthSquared() > a.LengthSquared() ? b : a;

    /// <summary>Ignores how far a released stick may be from its centre. A dead zone on each axis would bend directions towards the nearest axis.</summary>
    private void ReportStick(PadAxis across, PadAxis along, Vector2 pushed)
    {
        float far = pushed.Length();
        var value = far < Rest ? default : pushed * MathF.Min(1, (far - Rest) / (far * (1 - Rest)));
        if (value.X != input.Stick(across)) input.ReportStick(across, value.X);
        if (value.Y != input.Stick(along)) input.ReportStick(along, value.Y);
    }
}
