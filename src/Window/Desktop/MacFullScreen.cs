using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>The full screen of macOS, with a space of its own. A borderless window would stay behind the menu bar and the Dock.</summary>
internal static partial class MacFullScreen
{
    private const string ObjectiveC = "/usr/lib/libobjc.A.dylib";

    public static void Toggle(nint window) => Send(window, Selector("toggleFullScreen:"), 0);

    [LibraryImport(ObjectiveC, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Selector(string name);

    [LibraryImport(ObjectiveC, EntryPoint = "objc_msgSend")]
    private static partial void Send(nint receiver, nint selector, nint sender);
}
