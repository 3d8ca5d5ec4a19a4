namespace Vantrel.Engine.Interface;

/// <summary>An element, or a component on one, that reacts to being touched.</summary>
public interface IPointerHandler
{
    void OnPointerEnter(Pointer pointer) { }
    void OnPointerExit(Pointer pointer) { }
    void OnPointerDown(Pointer pointer) { }
    /// <summary>Called before the click.</summary>
    void OnPointerUp(Pointer pointer) { }
    /// <summary>Pressed and released over the same element, without dragging in between.</summary>
    void OnPointerClick(Pointer pointer) { }
}
