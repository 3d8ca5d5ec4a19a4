using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Flat things that stand among those of a scene.</summary>
internal interface ISceneGuests
{
    void BeginScene(Host host, Camera camera);
    /// <summary>Draws what stands farther away than a distance and was not drawn yet.</summary>
    void DrawBeyond(Camera camera, float distance);
}
