namespace Vantrel.Engine.Interface;

/// <summary>Serves where there is no desktop.</summary>
internal sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
