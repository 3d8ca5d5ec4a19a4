using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantrel.Window;

/// <summary>Checks whether a window can open at all, since the window library crashes if it can't.</summary>
internal static partial class Display
{
    private static readonly string[] s_fatal = ["Failed to initialize", "Error: 65542", "Error: 65543", "Error: 65545"];

    /// <exception cref="NoDisplayException">Something that every window needs is missing.</exception>
    public static void Check()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (!NativeLibrary.TryLoad("libX11.so.6", out _)) throw new NoDisplayException("the library libX11.so.6");
        // The connection stays open: a server that loses its last one may restart just as the window is about to open.
        if (OpenDisplay(0) == 0) throw new NoDisplayException("an X11 display (on a Wayland desktop, XWayland)");
        if (!NativeLibrary.TryLoad("libGL.so.1", out _)) throw new NoDisplayException("OpenGL 3.3 (the library libGL.so.1)");
    }

    /// <summary>Opens the window. If the graphics card doesn't support what the game needs, shows a message and exits.</summary>
    public static unsafe void OpenWindow(int width, int height, string title)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnLogMessage);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetTraceLogCallback(null);
    }

    // The library would continue without a window and crash, so its error message is the last chance to react.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void OnLogMessage(int level, sbyte* text, sbyte* values)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)values);
        // No OpenGL at all, an older version, or one that can't draw into a window.
        if (!s_fatal.Any(message.Contains)) return;
        ErrorMessage.Show(new NoDisplayException().Message);
        Environment.Exit(3);
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);
}
