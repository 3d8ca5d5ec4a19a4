using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Everything a team needs to enter the pitch.</summary>
public sealed record LineUp
{
    public required PlayerTemplate FieldPlayer { get; init; }
    public required PlayerTemplate Goalkeeper { get; init; }
    public required RegionFactory Regions { get; init; }
    public required TeamDefinition Team { get; init; }
    public required Kit GoalieJersey { get; init; }
    public Vector3 StartPosition { get; init; }
    public KitType KitType { get; init; }
    /// <summary>The kit from the shop, if the kit type is the alternative one.</summary>
    public int KitId { get; init; }
    public int CaptainId { get; init; }
}
