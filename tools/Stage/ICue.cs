namespace Vantrel.Stage;

/// <summary>Something in a scene that decides when a film starts.</summary>
public interface ICue
{
    bool IsGiven { get; }
    /// <summary>Called when waiting begins; anything before does not count.</summary>
    void Await();
}
