using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Something the player can touch or reach with the keys. It is drawn according to its state and the progress of the transition to it.</summary>
public abstract class Control : RectTransform, IPointerHandler, IMoving
{
    private const float HoverTime = 0.12f, PressTime = 0.08f, LongEnough = 60;
    /// <summary>How long the player needs to see that there is something else to press, in frames.</summary>
    internal const int Unread = 20;
    /// <summary>Two presses are one double click only if the second one comes within this many frames.</summary>
    private const int Twice = 30;

    private bool _interactable = true, _isOver, _isHeld;
    private ControlState? _pose;

    private protected Control(string name) : base(name) => CatchesPointer = true;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            if (!value) _isHeld = false;
            Stir();
        }
    }

    /// <summary>A key that also presses the control while nothing covers it: Enter to continue, Escape to go back.</summary>
    public Key Key { get; set; }
    /// <summary>Escape presses it as well: the only way on from a window.</summary>
    public bool TakesEscape { get; set; }
    /// <summary>A gamepad button that also presses it. Enter and Escape already have theirs.</summary>
    public Key PadKey { get; set; }

    public ControlState State =>
        !_interactable || _pose == ControlState.Disabled ? ControlState.Disabled
            : IsHeld ? ControlState.Pressed
            : IsFocused ? ControlState.Focused
            : IsOver ? ControlState.Hovered
            : ControlState.Normal;

    /// <summary>Locks the control to the appearance of one state, regardless of input.</summary>
    public ControlState? Pose { get => _pose; set { _pose = value; Stir(); } }

    private bool IsOver => _pose == null ? _isOver : _pose == ControlState.Hovered;
    private bool IsHeld => _pose == null ? _isHeld : _pose == ControlState.Pressed;

    /// <summary>Progress of the hover effect, 0 to 1.</summary>
    public float Hover { get; private set; }
    /// <summary>Progress of the press effect, 0 to 1.</summary>
    public float Press { get; private set; }
    /// <summary>Whether it has the keyboard focus and the player is using keys.</summary>
    public bool IsFocused =>
        _pose is not (null or ControlState.Disabled)
            ? _pose == ControlState.Focused
            : Host.CurrentOrNone?.System<InterfaceSystem>().Focus == this;

    public void Focus() => Host.Current.System<InterfaceSystem>().Keys.Focus = this;

    /// <summary>What gets the focus when it arrives here from elsewhere: in a row of tabs, the chosen one.</summary>
    protected internal virtual Control Entrance => this;

    /// <summary>What the arrow keys start from instead while it has the focus, such as the place on a map that a button belongs to.</summary>
    public Control? Origin { get; set; }

    /// <summary>
    /// Whether it has only just appeared, on a page or window that was opened after the player's last press. If he presses again at the same
    /// place, as in a double click, he doesn't mean this control.
    /// </summary>
    /// <param name="press">The frame of the last press.</param>
    internal bool IsNewSince(int press)
    {
        int now = Host.Current.Clock.Frame;
        if (now - press >= Twice) return false;
        for (GameObject? at = this; at != null; at = at.Parent)
        {
            if (at is Canvas canvas && canvas.ShownAt >= press && now - canvas.ShownAt < Unread) return true;
        }
        return false;
    }

    /// <summary>The action of a click, Enter or the control's own key.</summary>
    protected internal abstract void Activate();

    /// <summary>Uses an arrow key itself instead of letting the focus move on.</summary>
    protected internal virtual bool TakeArrow(Vector2 direction) => false;

    public virtual void OnPointerEnter(Pointer pointer) { _isOver = true; Stir(); }
    public virtual void OnPointerExit(Pointer pointer) { _isOver = false; Stir(); }
    public virtual void OnPointerDown(Pointer pointer) { _isHeld = _interactable; Stir(); }
    public virtual void OnPointerUp(Pointer pointer) { _isHeld = false; Stir(); }

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (_interactable && !pointer.IsDragging) Activate();
    }

    /// <summary>Call this when its state may have changed: starts the transition to it.</summary>
    protected internal void Stir()
    {
        Repaint();
        Dress();
        // While still being built, possibly on another thread, it changes immediately.
        if (IsPlaced) Host.Current.System<InterfaceSystem>().Move(this);
        else ((IMoving)this).Move(LongEnough);
    }

    bool IMoving.Move(float delta)
    {
        bool over = IsOver && _interactable, held = IsHeld;
        float hover = Geometry.MoveTowards(Hover, over ? 1 : 0, delta / HoverTime), press = Geometry.MoveTowards(Press, held ? 1 : 0, delta / PressTime);
        bool moves = MoveOn(delta) | hover != Hover | press != Press;
        (Hover, Press) = (hover, press);
        if (!moves) return false;
        Repaint();
        Dress();
        return true;
    }

    /// <summary>Applies the appearance of the current state to the control's parts.</summary>
    protected virtual void Dress() { }

    /// <summary>Updates any other animation of the control; returns true while it is running.</summary>
    protected virtual bool MoveOn(float delta) => false;
}
