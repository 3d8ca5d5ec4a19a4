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
                // The connection stays open: a server that loses its last one may start over, just when the window wants to open.
                return OpenDisplay(0) != 0 && NativeLibrary.TryLoad("libGL.so.1", out _);
            }
            catch (DllNotFoundException)
            {
                return false;
            }
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);
}
