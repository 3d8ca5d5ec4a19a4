using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>The window: runs a host in real time, displays it and forwards the player's input.</summary>
public sealed class DesktopWindow : IDisposable
{
    private const int SmallestWidth = 640, SmallestHeight = 360;

    private readonly WindowOptions _options;
    private readonly FramePacer _pacer = new();
    private readonly DesktopInput _input = new();
    private readonly List<IDrawer> _drawers = [];
    private readonly AudioOutput? _audio;
    private bool _focused = true;
    private string? _picturePath;

    private DesktopWindow(WindowOptions options)
    {
        _options = options;
        Display.Check();
        // Otherwise the library waits for as long as the window is minimised, and nothing can close it.
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow;
        // On other systems, a window is measured in pixels already, and the library would misplace the pointer if the window didn't fit the screen.
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        if (!options.OneFrameEach) flags |= ConfigFlags.VSyncHint;
        Raylib.SetConfigFlags(flags);
        Display.OpenWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady()) throw new NoDisplayException();
        Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
        Raylib.SetExitKey(KeyboardKey.Null);
        if (options.Icon != null) ShowIcon(options.Icon);
        if (!options.OneFrameEach) GrowWithDensity();
        if (options.FullScreen) ToggleFullScreen();
        if (!options.OneFrameEach) _audio = new AudioOutput();
    }

    /// <exception cref="NoDisplayException">No window can open on this machine.</exception>
    public static DesktopWindow Open(WindowOptions options)
    {
        var window = new DesktopWindow(options);
        var canvases = new InterfaceDrawer(options.IsComplete);
        window._drawers.Add(new SceneDrawer(canvases));
        window._drawers.Add(canvases);
        return window;
    }

    /// <summary>Runs until the player or the game quits, or until <paramref name="goOn"/> returns false after a frame.</summary>
    public void Run(Host host, Func<bool>? goOn = null)
    {
        _audio?.Play(host);
        host.Services.OpenPage = Raylib.OpenURL;
        while (!host.WantsToQuit && !Raylib.WindowShouldClose())
        {
            if (IsResting(host)) continue;
            Advance(host);
            Draw(host);
            if (goOn != null && !goOn()) return;
        }
    }

    /// <summary>While the window is minimised, the game is paused and muted, and only window events are handled.</summary>
    private bool IsResting(Host host)
    {
        const double pause = 0.05;
        bool rests = Raylib.IsWindowMinimized() && !_options.OneFrameEach;
        if (_audio != null) _audio.IsMuted = rests;
        if (!rests) return false;
        WatchFocus(host);
        Raylib.WaitTime(pause);
        Raylib.PollInputEvents();
        return true;
    }

    private void Advance(Host host)
    {
        var size = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        host.Screen.Resize(size, size.X / Math.Max(1, Raylib.GetScreenWidth()));
        WatchFocus(host);
        _input.Listen();
        bool alt = _input.IsHeld(KeyboardKey.LeftAlt) || _input.IsHeld(KeyboardKey.RightAlt);
        if (_input.IsStruck(KeyboardKey.F11) || (alt && _input.IsStruck(KeyboardKey.Enter)))
        {
            ToggleFullScreen();
            // A key released in this very frame would otherwise stay down.
            host.Input.ReleaseAll();
        }
        else
        {
            _input.Report(host);
        }

        int frames = _options.OneFrameEach ? 1 : _pacer.Next(Raylib.GetTime());
        if (frames == 0)
        {
            Raylib.WaitTime(_pacer.Rest);
            frames = _pacer.Next(Raylib.GetTime());
        }
        for (int i = 0; i < frames; i++) host.Frame();
    }

    private static unsafe void ToggleFullScreen()
    {
        if (OperatingSystem.IsMacOS())
        {
            MacFullScreen.Toggle((nint)Raylib.GetWindowHandle());
            return;
        }
        Raylib.ToggleBorderlessWindowed();
        // The library keeps the window above everything else, so that the player couldn't switch to another program.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>On high-density screens, enlarges the window to the same apparent size, as far as it fits.</summary>
    private void GrowWithDensity()
    {
        if (OperatingSystem.IsMacOS()) return;
        const float most = 0.85f;
        int monitor = Raylib.GetCurrentMonitor(), wide = Raylib.GetMonitorWidth(monitor), high = Raylib.GetMonitorHeight(monitor);
        float scale = MathF.Min(Raylib.GetWindowScaleDPI().X, most * MathF.Min((float)wide / _options.Width, (float)high / _options.Height));
        if (scale <= 1) return;
        var size = new Vector2(_options.Width, _options.Height) * scale;
        var at = Raylib.GetMonitorPosition(monitor) + (new Vector2(wide, high) - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)at.X, (int)at.Y);
        // The library only draws into the whole window once the desktop has confirmed its size.
        const int attempts = 50;
        for (int i = 0; i < attempts && !Raylib.IsWindowResized(); i++)
        {
            Raylib.WaitTime(0.01);
            Raylib.PollInputEvents();
        }
    }

    private static unsafe void ShowIcon(Action<SKCanvas, int> paint)
    {
        ReadOnlySpan<int> sizes = [16, 32, 64, 128];
        var pictures = stackalloc Image[sizes.Length];
        for (int i = 0; i < sizes.Length; i++)
        {
            var info = new SKImageInfo(sizes[i], sizes[i], SKColorType.Rgba8888);
            using var surface = SKSurface.Create(info);
            paint(surface.Canvas, sizes[i]);
            pictures[i] = Raylib.GenImageColor(sizes[i], sizes[i], Color.Blank);
            surface.ReadPixels(info.WithAlphaType(SKAlphaType.Unpremul), (nint)pictures[i].Data, info.RowBytes, 0, 0);
        }
        Raylib.SetWindowIcons(pictures, sizes.Length);
        for (int i = 0; i < sizes.Length; i++) Raylib.UnloadImage(pictures[i]);
    }

    private void WatchFocus(Host host)
    {
        bool focused = Raylib.IsWindowFocused() || _options.OneFrameEach;
        if (focused == _focused) return;
        _focused = focused;
        if (!focused) host.Input.ReleaseAll();
        host.FocusChanged.Raise(focused);
    }

    private void Draw(Host host)
    {
        foreach (var drawer in _drawers) drawer.Prepare(host);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Color(11, 16, 54));
        foreach (var drawer in _drawers) drawer.Draw(host);
        if (_picturePath != null) SavePicture(_picturePath);
        _picturePath = null;
        Raylib.EndDrawing();
    }

    /// <summary>Draws the host in its current state and adds the statistics of this frame, for benchmarks.</summary>
    public void MeasureFrame(Host host, IDictionary<string, object> figures)
    {
        PixelCounter.Start();
        Draw(host);
        float window = Raylib.GetRenderWidth() * Raylib.GetRenderHeight();
        var filled = PixelCounter.Stop().OrderByDescending(pass => pass.Value).Select(pass => (pass.Key, Times: pass.Value / window)).ToArray();
        figures["windowsFilled"] = Math.Round(filled.Sum(pass => pass.Times), 2);
        figures["windowsFilledBy"] = filled.ToDictionary(pass => pass.Key, pass => Math.Round(pass.Times, 3));
        foreach (var drawer in _drawers) drawer.AddStatistics(figures);
    }

    /// <summary>Draws the host in its current state and saves the frame to a file.</summary>
    public void TakePicture(Host host, string path)
    {
        _picturePath = path;
        Draw(host);
    }

    private static void SavePicture(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var picture = Raylib.LoadImageFromScreen();
        bool written = Raylib.ExportImage(picture, path);
        Raylib.UnloadImage(picture);
        if (!written) throw new IOException($"The picture \"{path}\" can't be written.");
    }

    public void Dispose()
    {
        _input.Dispose();
        _audio?.Dispose();
        for (int i = _drawers.Count - 1; i >= 0; i--) _drawers[i].Dispose();
        Raylib.CloseWindow();
    }
}
