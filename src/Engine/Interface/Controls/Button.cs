namespace Vantrel.Engine.Interface;

/// <summary>Something to press. On its own it is invisible, so that it can lie over or around anything.</summary>
public class Button(string name = "") : Control(name)
{
    /// <summary>What a click does. It may be replaced, added to, and given to another button.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Hears every click of every button of this host, before the button's own handlers: the place for a sound.</summary>
    public static Signal<Button> AnyClicked => s_anyClicked.Value;

    private static readonly HostLocal<Signal<Button>> s_anyClicked = new(() => new());

    protected internal override void Activate()
    {
        AnyClicked.Raise(this);
        Clicked?.Invoke();
    }

    /// <summary>Clicks without a pointer.</summary>
    public void Click()
    {
        if (Interactable) Activate();
    }
}
