/*
 * Saved form of the owned shop items, keyed by item id; a null record makes it not whole.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class CosmeticsProgressSave : ProgressSave
{
    [JsonRequired] public Dictionary<int, Cosmetic> Cosmetics { get; set; } = [];

    public override bool IsWhole => !Cosmetics.ContainsValue(null!);
}
