namespace Vantrel.Engine.Interface;

/// <summary>Something to press. A plain button is invisible, so that it can be placed over or around anything.</summary>
public class Button(string name = "") : Control(name)
{
    /// <summary>The action of a click. It can be replaced, extended, or passed to another button.</summary>
    public Action? Clicked { get; set; }

    protected internal override void Activate() => Clicked?.Invoke();

    /// <summary>Triggers a click without a pointer.</summary>
    public void Click()
    {
        if (Interactable) Activate();
    }
}
