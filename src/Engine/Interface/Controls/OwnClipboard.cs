namespace Vantrel.Engine.Interface;

/// <summary>Used when there is no desktop.</summary>
internal sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
