namespace Vantrel.Window;

/// <summary>Consecutive objects of a sorted list that are drawn in one call.</summary>
/// <param name="FirstObject">The index of their first transform in the data texture.</param>
internal readonly record struct DrawBatch(int First, int Count, int FirstObject);
