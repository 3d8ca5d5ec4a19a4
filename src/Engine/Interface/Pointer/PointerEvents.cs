using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Turns fingers and the mouse into events for elements.</summary>
internal sealed class PointerEvents(InterfaceSystem system)
{
    /// <summary>In desktop units, so that it is the same distance for the finger on every screen.</summary>
    private const float DragThreshold = 8;
    /// <summary>How far apart the two presses of a double click may be, in desktop units.</summary>
    private const float DoubleClick = 24;

    private readonly List<Pointer> _pointers = [new(0)];
    private bool _mouseRests;
    private (Vector2 Place, int Frame, bool IsControl) _last = (new(float.NaN), 0, false);

    public bool IsOver(int finger)
    {
        foreach (var pointer in _pointers)
        {
            if (pointer.Finger == finger) return pointer.Over != null || system.HasIgnoredPress;
        }
        return false;
    }

    public void Read(InputState input)
    {
        var mouse = _pointers[0];
        // Once the player uses keys, the mouse highlights nothing until it moves.
        _mouseRests = input.ByKeys && !mouse.IsPressed && input.Mouse == mouse.Position && input.Wheel == 0 && (_mouseRests || input.AnyPressed);
        if (_mouseRests) Enter(mouse, null);
        else if (!mouse.IsPressed) MoveTo(mouse, input.Mouse);
        foreach (var touch in input.Touches) Read(touch);
        for (int i = _pointers.Count - 1; i > 0; i--)
        {
            if (!_pointers[i].IsPressed) Forget(i, input);
        }
        if (input.Wheel == 0) return;
        mouse.Wheel = input.Wheel;
        if (HandlerOf<IWheelHandler>(mouse.Over) is { } wheel) Notify<IWheelHandler>(wheel, mouse, static (h, p) => h.OnWheel(p));
    }

    public void PressAgain(InputState input)
    {
        foreach (var touch in input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) Read(touch);
        }
    }

    private void Read(Touch touch)
    {
        var pointer = Of(touch.Finger);
        MoveTo(pointer, touch.Position);
        if (touch.Phase == TouchPhase.Began) Press(pointer);
        if (!pointer.IsPressed) return;
        if (touch.Phase != TouchPhase.Began) Drag(pointer);
        if (touch.IsOver) Release(pointer, clicks: touch.Phase == TouchPhase.Ended);
    }

    private Pointer Of(int finger)
    {
        foreach (var pointer in _pointers)
        {
            if (pointer.Finger == finger) return pointer;
        }
        var made = new Pointer(finger);
        _pointers.Add(made);
        return made;
    }

    /// <summary>Removes a pointer in the frame after its finger has left the screen.</summary>
    private void Forget(int index, InputState input)
    {
        foreach (var touch in input.Touches)
        {
            if (touch.Finger == _pointers[index].Finger) return;
        }
        Enter(_pointers[index], null);
        _pointers.RemoveAt(index);
    }

    private void MoveTo(Pointer pointer, Vector2 position)
    {
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        Enter(pointer, system.ElementAt(position));
    }

    private static void Enter(Pointer pointer, GameObject? now)
    {
        var before = pointer.Over;
        if (before == now) return;
        for (var at = before; at != null; at = at.Parent)
        {
            if (!IsAbove(at, now)) Notify<IPointerHandler>(at, pointer, static (h, p) => h.OnPointerExit(p));
        }
        pointer.Over = now;
        for (var at = now; at != null; at = at.Parent)
        {
            if (!IsAbove(at, before)) Notify<IPointerHandler>(at, pointer, static (h, p) => h.OnPointerEnter(p));
        }
    }

    private static bool IsAbove(GameObject parent, GameObject? at)
    {
        for (; at != null; at = at.Parent)
        {
            if (at == parent) return true;
        }
        return false;
    }

    private void Press(Pointer pointer)
    {
        pointer.IsPressed = true;
        pointer.IsDragging = false;
        pointer.PressedAt = pointer.Position;
        pointer.Delta = default;
        pointer.Dragged = HandlerOf<IDragHandler>(pointer.Over);
        var target = HandlerOf<IPointerHandler>(pointer.Over);
        // The stick and buttons for playing are components.
        if (pointer.Over != null && target is null or IPointerHandler) Host.Current.Input.KeepPlayDevice();
        if (IsMeantForLast(pointer, target))
        {
            system.HasIgnoredPress = true;
            return;
        }
        _last = (pointer.Position, Host.Current.Clock.Frame, target is Control);
        system.Keys.PressedElsewhere(pointer.Over);
        pointer.Pressed = target;
        if (pointer.Pressed is { } pressed) Notify<IPointerHandler>(pressed, pointer, static (h, p) => h.OnPointerDown(p));
    }

    /// <summary>Whether it is the second press of a double click that was meant for a page or window that the first press has closed.</summary>
    private bool IsMeantForLast(Pointer pointer, GameObject? target)
    {
        if (!IsNear(pointer.Position, _last.Place, DoubleClick)) return false;
        if (target is Control control) return control.IsNewSince(_last.Frame);
        return _last.IsControl && Host.Current.Clock.Frame - _last.Frame < Control.Unread;
    }

    private static void Drag(Pointer pointer)
    {
        if (pointer.Dragged is not { } dragged) return;
        if (!pointer.IsDragging)
        {
            if (IsStill(pointer)) return;
            pointer.IsDragging = true;
            // If the pressed element sits on something that is now being dragged, it is released without a click.
            if (pointer.Pressed is { } pressed && pressed != dragged)
            {
                pointer.Pressed = null;
                Notify<IPointerHandler>(pressed, pointer, static (h, p) => h.OnPointerUp(p));
            }
            Notify<IDragHandler>(dragged, pointer, static (h, p) => h.OnBeginDrag(p));
        }
        if (pointer.Delta != default) Notify<IDragHandler>(dragged, pointer, static (h, p) => h.OnDrag(p));
    }

    private static bool IsStill(Pointer pointer) => IsNear(pointer.Position, pointer.PressedAt, DragThreshold);

    /// <param name="distance">In desktop units.</param>
    private static bool IsNear(Vector2 a, Vector2 b, float distance) => Vector2.Distance(a, b) < distance * Host.Current.Screen.Density;

    private void Release(Pointer pointer, bool clicks)
    {
        pointer.IsPressed = false;
        if (pointer.Pressed is { } pressed)
        {
            Notify<IPointerHandler>(pressed, pointer, static (h, p) => h.OnPointerUp(p));
            // After a drag, only the dragged element itself can still be pressed; it can tell by the pointer. A button of a page that is
            // sliding in may have moved on.
            bool isOver = HandlerOf<IPointerHandler>(pointer.Over) == pressed;
            if (clicks && (isOver || (IsStill(pointer) && pressed is Control control && system.Keys.IsReachable(control))))
            {
                Notify<IPointerHandler>(pressed, pointer, static (h, p) => h.OnPointerClick(p));
            }
        }
        if (pointer.IsDragging && pointer.Dragged is { } dragged) Notify<IDragHandler>(dragged, pointer, static (h, p) => h.OnEndDrag(p));
        pointer.Pressed = pointer.Dragged = null;
        pointer.IsDragging = false;
    }

    /// <summary>The nearest object, from here upwards, that handles such events itself or through a component.</summary>
    private static GameObject? HandlerOf<T>(GameObject? from) where T : class
    {
        for (; from != null; from = from.Parent)
        {
            if (from is T) return from;
            foreach (var component in from.Components)
            {
                if (component is T && component.IsLive) return from;
            }
        }
        return null;
    }

    private static void Notify<T>(GameObject target, Pointer pointer, Action<T, Pointer> call) where T : class
    {
        if (target is T self) Guard(target, self, pointer, call);
        for (int i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is T component && target.Components[i].IsLive) Guard(target, component, pointer, call);
        }
    }

    private static void Guard<T>(GameObject target, T handler, Pointer pointer, Action<T, Pointer> call)
    {
        try
        {
            call(handler, pointer);
        }
        catch (Exception fault)
        {
            Log.Error($"{target} failed at the touch of a pointer.", fault);
        }
    }
}
