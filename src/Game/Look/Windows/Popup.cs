using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A window over a screen. What lies behind steps back, and neither pointer nor keys reach it.</summary>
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

    /// <param name="first">Where the keys stand then.</param>
    public void Open(Control? first = null)
    {
        _motion.Open(() => first?.Focus());
        Enabled = true;
    }

    /// <summary>For one that is made when it is needed and goes when it closes.</summary>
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
