using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A window that fills the screen below the top bar. It supplies its own title and buttons for the bar.</summary>
public abstract class MenuPage(MenuView view) : MenuWindow(view)
{
    public abstract MenuContext Context { get; }
    public abstract Text Title { get; }
    public abstract Accent Accent { get; }

    /// <summary>The hint shown on the first visit, and the preference that records it.</summary>
    public virtual (string Key, string Note)? Hint => null;
    /// <summary>The hint is about the energy and coins next to it, not about the page.</summary>
    public virtual bool HintsAtPurses => false;
    /// <summary>Something is in progress that must not be interrupted: a reward being paid, or tiles changing places.</summary>
    public virtual bool BlockInput => false;

    /// <summary>For pages with tabs or other starting points.</summary>
    public virtual void OpenAt(int place) { }
}
