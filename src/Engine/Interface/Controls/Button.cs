using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Something to press. A plain button is invisible, so that it can be placed over or around anything.</summary>
public class Button(string name = "") : Control(name)
{
    /// <summary>The action of a click. It can be replaced, extended, or passed to another button.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Called for the left and right arrow keys while it has the focus, which then stays: 1 is to the right.</summary>
    public Action<int>? Turned { get; set; }

    protected internal override void Activate() => Clicked?.Invoke();

    protected internal override bool TakeArrow(Vector2 direction)
    {
        if (Turned == null || direction.X == 0 || !Interactable) return false;
        Turned(MathF.Sign(direction.X));
        return true;
    }

    /// <summary>Triggers a click without a pointer.</summary>
    public void Click()
    {
        if (Interactable) Activate();
    }
}
