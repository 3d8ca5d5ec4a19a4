namespace Vantrel.Kickvale;

/// <summary>What the end of a cycle has brought.</summary>
/// <param name="From">The player's division until now.</param>
/// <param name="Trophy">0 for none.</param>
public readonly record struct CycleTurn(int From, int To, int Trophy)
{
    public bool DivisionUp => To > From;
}
