namespace Vantrel.Engine.View;

/// <summary>All that can be seen of a host.</summary>
public sealed class ViewSystem : HostSystem
{
    public List<MeshRenderer> Renderers { get; } = [];
    public List<Camera> Cameras { get; } = [];
    /// <summary>Those that are active, in the order in which they were turned on.</summary>
    internal List<VirtualCamera> VirtualCameras { get; } = [];
    public Sun? Sun { get; set; }
    /// <summary>Values that every shader may ask for.</summary>
    public ShaderValues Shared { get; } = new();

    /// <summary>Follows the speed of this machine unless it is fixed.</summary>
    public Quality Quality { get; set; } = Quality.Medium;
    /// <summary>The same quality all the time, for pictures, measurements and players who know what they want.</summary>
    public Quality? FixedQuality { get; set; }
    /// <summary>How finely the picture is drawn against the window: 2 draws twice as wide and high. None leaves it to the quality.</summary>
    public float? Resolution { get; set; }
    /// <summary>Pictures that were asked for and not taken yet.</summary>
    public Queue<PictureRequest> Requests { get; } = [];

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
