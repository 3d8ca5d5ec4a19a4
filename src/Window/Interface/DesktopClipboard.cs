using Raylib_cs;
using Vantrel.Engine.Interface;

namespace Vantrel.Window;

/// <summary>The clipboard shared by all programs on the desktop.</summary>
internal sealed class DesktopClipboard : IClipboard
{
    public string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
