namespace Vantrel.Kickvale;

/// <summary>The outcome of a cycle.</summary>
/// <param name="From">The player's division before it ended.</param>
/// <param name="Trophy">0 for none.</param>
public readonly record struct CycleResult(int From, int To, int Trophy)
{
    public bool DivisionUp => To > From;
}
