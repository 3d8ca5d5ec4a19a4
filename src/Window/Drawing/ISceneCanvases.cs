using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Flat objects that stand among those of a scene.</summary>
internal interface ISceneCanvases
{
    void BeginScene(Host host, Camera camera);
    /// <summary>Draws everything farther away than a distance that has not been drawn yet.</summary>
    void DrawBeyond(Camera camera, float distance);
}
