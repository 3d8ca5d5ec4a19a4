using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>A finger or the mouse as seen by the UI.</summary>
public sealed class Pointer
{
    internal Pointer(int finger) => Finger = finger;

    /// <summary>0 is the mouse.</summary>
    public int Finger { get; }
    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressedAt { get; internal set; }
    public bool IsPressed { get; internal set; }
    /// <summary>Whether it has moved too far to count as a click.</summary>
    public bool IsDragging { get; internal set; }
    /// <summary>Lines of the mouse wheel; up is positive.</summary>
    public float Wheel { get; internal set; }

    /// <summary>The object under it.</summary>
    public GameObject? Over { get => _over.Value; internal set => _over.Value = value; }
    internal GameObject? Pressed { get => _pressed.Value; set => _pressed.Value = value; }
    internal GameObject? Dragged { get => _dragged.Value; set => _dragged.Value = value; }

    private Ref<GameObject> _over, _pressed, _dragged;

    /// <summary>The position in an element's own units, measured from its pivot.</summary>
    public Vector2 In(RectTransform element) => At(element, Position);

    internal static Vector2 At(RectTransform element, Vector2 screen) => element.Canvas?.FromScreen(screen, element) ?? screen;
}
