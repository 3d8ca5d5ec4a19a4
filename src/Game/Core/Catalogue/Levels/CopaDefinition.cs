namespace Vantrel.Kickvale;

/// <summary>A node of the Copa. It borrows its texts from the level that it was taken from.</summary>
public sealed class CopaDefinition : CupDefinition
{
    public CopaNodeType CopaLevelType { get; init; }
    public int SourceId { get; init; }

    public override string LocalizedTitle => Source?.LocalizedTitle ?? Title;
    public override string LocalizedLongDescription => Source?.LocalizedLongDescription ?? "";

    private BaseCareerDefinition? Source => !IsLocalized ? null : SourceType switch
    {
        LevelSourceType.Basics => Database.Career.GetLevelDataById(SourceId),
        LevelSourceType.DailyChallenge => Database.DailyChallenges.GetLevelDataById(SourceId),
        _ => null,
    };
}
