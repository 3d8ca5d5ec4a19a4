namespace Vantrel.Kickvale;

/// <summary>What a store found in one of its files.</summary>
public enum SlotState
{
    Good,
    Missing,
    /// <summary>It can be read but makes no sense.</summary>
    Damaged,
    /// <summary>It is there and can't be read; another program may hold it.</summary>
    Locked,
}
