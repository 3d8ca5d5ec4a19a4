namespace Vantrel.Engine.Interface;

/// <summary>Something to press. On its own it is invisible, so that it can lie over or around anything.</summary>
public class Button(string name = "") : Control(name)
{
    /// <summary>What a click does. It may be replaced, added to, and given to another button.</summary>
    public Action? Clicked { get; set; }

    protected internal override void Activate() => Clicked?.Invoke();

    /// <summary>Clicks without a pointer.</summary>
    public void Click()
    {
        if (Interactable) Activate();
    }
}
