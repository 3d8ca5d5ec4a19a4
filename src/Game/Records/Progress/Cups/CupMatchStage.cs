namespace Vantrel.Kickvale;

public enum CupMatchStage
{
    Unknown,
    Group,
    PlayOff,
    /// <summary>No match: the trophy waits there.</summary>
    Trophy,
}
