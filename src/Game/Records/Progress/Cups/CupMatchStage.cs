namespace Vantrel.Kickvale;

public enum CupMatchStage
{
    Unknown,
    Group,
    PlayOff,
    /// <summary>Not a match: the trophy.</summary>
    Trophy,
}
