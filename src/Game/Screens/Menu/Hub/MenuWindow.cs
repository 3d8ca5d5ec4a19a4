using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A window of the menu. Its component is on the view, which is hidden until the window is shown.</summary>
public abstract class MenuWindow : GameWindow
{
    protected MenuWindow(Canvas view)
    {
        MainCanvas = view;
        view.Enabled = false;
        view.Add(this);
    }

    /// <summary>Called for the arrow in the bar and for Escape: closes what is on top, then leaves the window.</summary>
    public virtual void BackClicked() => MainMenu.Instance?.BackClicked(false);

    /// <summary>Called when the footballer on this window has changed his kit.</summary>
    public virtual void KitChanged() { }
}
