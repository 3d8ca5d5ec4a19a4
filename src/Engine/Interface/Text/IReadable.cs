namespace Vantrel.Engine.Interface;

/// <summary>An element with text that the player can read.</summary>
public interface IReadable
{
    string Text { get; }
}
