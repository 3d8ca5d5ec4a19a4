namespace Vantrel.Engine.Interface;

/// <summary>An element whose words the player can read.</summary>
public interface IReadable
{
    string Text { get; }
}
