namespace Vantrel.Engine.Interface;

/// <summary>An element, or a component on one, that reacts to being touched.</summary>
public interface IPointerHandler
{
    void OnPointerEnter(Pointer pointer) { }
    void OnPointerExit(Pointer pointer) { }
    void OnPointerDown(Pointer pointer) { }
    /// <summary>Comes before the click.</summary>
    void OnPointerUp(Pointer pointer) { }
    /// <summary>Pressed and let go of over the same element, and nothing was dragged in between.</summary>
    void OnPointerClick(Pointer pointer) { }
}
