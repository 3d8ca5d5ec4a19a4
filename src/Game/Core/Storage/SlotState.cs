namespace Vantrel.Kickvale;

/// <summary>The state of one of a store's files.</summary>
public enum SlotState
{
    Good,
    Missing,
    /// <summary>It can be read, but its content is invalid.</summary>
    Damaged,
    /// <summary>It exists but can't be read; another program may have locked it.</summary>
    Locked,
}
