namespace Vantrel.Engine.View;

/// <summary>Everything visible in a host.</summary>
public sealed class ViewSystem : HostSystem
{
    public List<MeshRenderer> Renderers { get; } = [];
    public List<Camera> Cameras { get; } = [];
    /// <summary>The active virtual cameras, in the order in which they were activated.</summary>
    internal List<VirtualCamera> VirtualCameras { get; } = [];
    public Sun? Sun { get; set; }
    /// <summary>Values available to every shader.</summary>
    public ShaderValues Shared { get; } = new();

    /// <summary>Adapts to the speed of this machine unless it is fixed.</summary>
    public Quality Quality { get; set; } = Quality.Medium;
    /// <summary>Whether no graphics card renders, so that even the lowest quality costs a lot.</summary>
    public bool IsSoftware { get; set; }
    /// <summary>A constant quality, for screenshots, benchmarks and players who want a particular one.</summary>
    public Quality? FixedQuality { get; set; }
    /// <summary>Render resolution relative to the window: 2 renders twice as wide and high. Null leaves it to the quality.</summary>
    public float? Resolution { get; set; }
    /// <summary>Images that have been requested but not rendered yet.</summary>
    public Queue<RenderRequest> Requests { get; } = [];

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
