using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A window that fills the screen below the bar. It says itself what the bar tells about it.</summary>
public abstract class MenuPage(MenuView view) : MenuWindow(view)
{
    public abstract MenuContext Context { get; }
    public abstract Text Title { get; }
    public abstract Accent Accent { get; }

    /// <summary>What the player is told at his first visit, and the note that he was.</summary>
    public virtual (string Key, string Note)? Hint => null;
    /// <summary>Something runs that must not be left: a reward on its way, tiles that change places.</summary>
    public virtual bool BlockInput => false;

    /// <summary>For pages with tabs, or other places to begin at.</summary>
    public virtual void OpenAt(int place) { }
}
