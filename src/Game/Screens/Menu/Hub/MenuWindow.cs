using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A window of the menu. It lives on its view, which is hidden until the window is shown.</summary>
public abstract class MenuWindow : GameWindow
{
    protected MenuWindow(Canvas view)
    {
        MainCanvas = view;
        view.Enabled = false;
        view.Add(this);
    }

    /// <summary>What the arrow in the bar and Escape do here: close what lies on top, then leave.</summary>
    public virtual void BackClicked() => MainMenu.Instance?.BackClicked(false);

    /// <summary>The player shown on this window has put on something else.</summary>
    public virtual void KitChanged() { }
}
