using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A window over a screen. The screen behind is dimmed and receives neither pointer nor keys.</summary>
public class Popup : Canvas
{
    private readonly PopupMotion _motion;
    private bool _goes;

    protected Popup(string name, WindowFrame window) : base(name)
    {
        (Frame, Enabled, SortingOrder) = (Frame.Fill(), false, 100);
        Window = window;
        var behind = new DimLayer(0.8f);
        Children = [behind, window];
        _motion = Add(new PopupMotion { Behind = behind, Window = window });
    }

    public WindowFrame Window { get; }

    /// <param name="first">The control that gets the focus once the window is open.</param>
    public void Open(Control? first = null)
    {
        // In narrow windows, it is as large as its own width allows.
        LeastWidth = Window.Width + 2 * Space.Margin;
        _motion.Open(() => first?.Focus());
        Enabled = true;
    }

    /// <summary>For a popup that is created when needed and destroyed when it closes.</summary>
    public void OpenOnce(Control? first = null)
    {
        _goes = true;
        Tree.Place(this);
        Open(first);
    }

    public void Close(Action? done = null) => _motion.Close(() =>
    {
        Enabled = false;
        if (_goes) Destroy();
        done?.Invoke();
    });
}
