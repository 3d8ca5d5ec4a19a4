/*
 * Keeps two tables, one from button names to keys and one from axis names to keys and a stick, and
 * answers by asking InputState about the bound keys. Binding a name again replaces its old entry.
 */
namespace Vantrel.Engine;

/// <summary>Names for the player's actions, independent of the key or stick that triggers them.</summary>
public sealed class InputMap
{
    private readonly Dictionary<string, Key[]> _buttons = [];
    private readonly Dictionary<string, (Key[] Less, Key[] More, PadAxis Stick)> _axes = [];

    public void Button(string name, params Key[] keys) => _buttons[name] = keys;

    public void Axis(string name, Key[] less, Key[] more, PadAxis stick = PadAxis.None) => _axes[name] = (less, more, stick);

    /// <summary>
    /// The caller supplies the test: held, pressed or released. A name without a binding gives
    /// false.
    /// </summary>
    internal bool Any(string button, Func<Key, bool> is_)
    {
        foreach (var key in _buttons.GetValueOrDefault(button, []))
        {
            if (is_(key)) return true;
        }
        return false;
    }

    internal float Read(string axis, InputState input)
    {
        if (!_axes.TryGetValue(axis, out var found)) return 0;
        float value = input.Stick(found.Stick);
        if (AnyDown(found.Less, input)) value -= 1;
        if (AnyDown(found.More, input)) value += 1;
        // A stick at 0.7 plus a held key from More makes 1.7, which is cut to 1.
        return Math.Clamp(value, -1, 1);
    }

    private static bool AnyDown(Key[] keys, InputState input)
    {
        foreach (var key in keys)
        {
            if (input.IsDown(key)) return true;
        }
        return false;
    }
}
