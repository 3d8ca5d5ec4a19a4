using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Draws one kind of thing of a host into the window, in the order in which the desktop holds them.</summary>
public interface IDrawer : IDisposable
{
    /// <summary>Paints pictures that are needed later in this frame, each into a surface of its own.</summary>
    void Prepare(Host host);
    void Draw(Host host);
    /// <summary>Figures of the last picture for measurements, such as draw calls.</summary>
    void Tell(IDictionary<string, object> figures) { }
}
