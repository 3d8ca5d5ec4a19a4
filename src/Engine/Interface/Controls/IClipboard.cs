namespace Vantrel.Engine.Interface;

/// <summary>The text copied last, including by other programs.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
