namespace Vantrel.Engine.Interface;

/// <summary>An element, or a component on one, that can be dragged.</summary>
public interface IDragHandler
{
    void OnBeginDrag(Pointer pointer) { }
    void OnDrag(Pointer pointer);
    void OnEndDrag(Pointer pointer) { }
}
