namespace Vantrel.Engine.Interface;

public enum CanvasMode
{
    /// <summary>Over everything.</summary>
    Overlay,
    /// <summary>Fills the picture of its camera at a distance, so that figures can stand before and behind it.</summary>
    Camera,
    /// <summary>Stands in the world like a board, where its object is.</summary>
    World,
}
