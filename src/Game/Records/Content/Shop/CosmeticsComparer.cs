/*
 * Compares items by type, then by price; a missing item has null for both and so comes first.
 */
namespace Vantrel.Kickvale;

/// <summary>The display order of shop items.</summary>
internal sealed class CosmeticsComparer : IComparer<CosmeticDefinition>
{
    public static readonly CosmeticsComparer Instance = new();

    public int Compare(CosmeticDefinition? x, CosmeticDefinition? y) => (x?.Type, x?.Price).CompareTo((y?.Type, y?.Price));
}
