namespace Vantrel.Engine.View;

/// <summary>All that can be seen of a host.</summary>
public sealed class ViewSystem : HostSystem
{
    public List<MeshRenderer> Renderers { get; } = [];
    public List<Camera> Cameras { get; } = [];
    public Sun? Sun { get; set; }
    /// <summary>Values that every shader may ask for.</summary>
    public ShaderValues Shared { get; } = new();
    /// <summary>How finely the picture is drawn against the window: 2 draws twice as wide and high.</summary>
    public float Resolution { get; set; } = 1;

    public Camera? MainCamera
    {
        get
        {
            Camera? main = null;
            foreach (var camera in Cameras)
            {
                if (main == null || camera.Priority > main.Priority) main = camera;
            }
            return main;
        }
    }
}
