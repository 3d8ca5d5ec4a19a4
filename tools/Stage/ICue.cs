namespace Vantrel.Stage;

/// <summary>Something in a scene that knows when a film is to begin.</summary>
public interface ICue
{
    bool IsGiven { get; }
    /// <summary>Only what happens from now on counts.</summary>
    void Await();
}
