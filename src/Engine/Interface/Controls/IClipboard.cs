namespace Vantrel.Engine.Interface;

/// <summary>What was copied last, also by other programs.</summary>
public interface IClipboard
{
    string Text { get; set; }
}
