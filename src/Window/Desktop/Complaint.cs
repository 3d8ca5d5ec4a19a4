using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>Says why the game can't be played, where the player sees it.</summary>
public static partial class Complaint
{
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        // Without a terminal nobody would read that.
        const uint error = 0x10;
        if (OperatingSystem.IsWindows()) ShowBox(0, text, "Kickvale", error);
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, uint kind);
}
