using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Something that the player can touch or reach with the keys. How it looks is told by its state and by how far it has moved there.</summary>
public abstract class Control : RectTransform, IPointerHandler, IMoving
{
    private const float HoverTime = 0.12f, PressTime = 0.08f, LongEnough = 60;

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

    /// <summary>A key that presses the control too, while nothing lies over it: Enter for the way on, Escape for the way back.</summary>
    public Key Key { get; set; }

    public ControlState State =>
        !_interactable ? ControlState.Disabled : IsHeld ? ControlState.Pressed : IsFocused ? ControlState.Focused : IsOver ? ControlState.Hovered : ControlState.Normal;

    /// <summary>Holds the control in the looks of a state, whatever the player does.</summary>
    public ControlState? Pose { get => _pose; set { _pose = value; Stir(); } }

    private bool IsOver => _pose == null ? _isOver : _pose == ControlState.Hovered;
    private bool IsHeld => _pose == null ? _isHeld : _pose == ControlState.Pressed;

    /// <summary>How far it has answered to the mouse, 0 to 1.</summary>
    public float Hover { get; private set; }
    /// <summary>How far it is pressed down, 0 to 1.</summary>
    public float Press { get; private set; }
    /// <summary>The keys act on it, and the player uses them.</summary>
    public bool IsFocused => _pose != null ? _pose == ControlState.Focused : Host.CurrentOrNone is { } host && host.Input.ByKeys && host.System<InterfaceSystem>().Keys.Focus == this;

    public void Focus() => Host.Current.System<InterfaceSystem>().Keys.Focus = this;

    /// <summary>What a click, Enter or the control's own key do.</summary>
    protected internal abstract void Activate();

    /// <summary>Uses an arrow key for itself instead of letting the focus go on.</summary>
    protected internal virtual bool TakeArrow(Vector2 direction) => false;

    public virtual void OnPointerEnter(Pointer pointer) { _isOver = true; Stir(); }
    public virtual void OnPointerExit(Pointer pointer) { _isOver = false; Stir(); }
    public virtual void OnPointerDown(Pointer pointer) { _isHeld = _interactable; Stir(); }
    public virtual void OnPointerUp(Pointer pointer) { _isHeld = false; Stir(); }

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (_interactable && !pointer.IsDragging) Activate();
    }

    /// <summary>Its state may have changed: lets it move there.</summary>
    protected internal void Stir()
    {
        Repaint();
        Dress();
        // What is still being built, maybe by another thread, is there at once.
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

    /// <summary>Gives the parts of the control the looks of its state.</summary>
    protected virtual void Dress() { }

    /// <summary>Whatever else of it moves on its own; true as long as it does.</summary>
    protected virtual bool MoveOn(float delta) => false;
}
