using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>Finds out whether a window can open at all, since the window library does not survive the attempt where it can't.</summary>
internal static partial class Display
{
    public static bool IsThere
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return true;
            try
            {
                nint display = OpenDisplay(0);
                if (display == 0) return false;
                _ = CloseDisplay(display);
                return NativeLibrary.TryLoad("libGL.so.1", out _);
            }
            catch (DllNotFoundException)
            {
                return false;
            }
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);
}
