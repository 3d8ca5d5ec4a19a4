namespace Vantrel.Engine.Interface;

public enum CanvasMode
{
    /// <summary>On top of everything.</summary>
    Overlay,
    /// <summary>Fills the view of its camera at a distance, so that figures can stand in front of it and behind it.</summary>
    Camera,
    /// <summary>Placed in the world like a board, where its object is.</summary>
    World,
}
