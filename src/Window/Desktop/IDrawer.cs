using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Draws one kind of content of a host into the window, in the order in which the drawers were added.</summary>
internal interface IDrawer : IDisposable
{
    /// <summary>Renders images that are needed later in this frame, each to its own surface.</summary>
    void Prepare(Host host);
    void Draw(Host host);
    /// <summary>Adds statistics of the last frame for benchmarks, such as draw calls.</summary>
    void AddStatistics(IDictionary<string, object> figures) { }
}
