/*
 * Holds the owned goods by id; Version is 0 until it is set.
 */
namespace Vantrel.Kickvale;

public sealed class CosmeticsProgressSave
{
    public Dictionary<int, Cosmetic> Cosmetics { get; set; } = [];
    public int Version { get; set; }
}
