namespace Vantrel.Window;

/// <summary>The game's window with everything that draws into it.</summary>
public static class DesktopWindow
{
    public static Desktop Open(WindowOptions options)
    {
        var desktop = new Desktop(options);
        var canvases = new InterfaceDrawer(options.IsComplete);
        desktop.Add(new SceneDrawer(canvases));
        desktop.Add(canvases);
        return desktop;
    }
}
