using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A node of the Copa. Its texts come from the level it is based on.</summary>
public sealed class CopaDefinition : CupDefinition
{
    public int SourceId { get; init; }

    public override Text LocalizedTitle => Source?.LocalizedTitle ?? Loc.Get(Title, Title);
    public override Text LocalizedLongDescription => Source?.LocalizedLongDescription ?? "";

    public override Text LocalizedLongDescriptionSwipe => Source?.LocalizedLongDescriptionSwipe ?? "";

    private BaseCareerDefinition? Source => !IsLocalized ? null : SourceType switch
    {
        LevelSourceType.Basics => Database.Career.GetLevelDataById(SourceId),
        LevelSourceType.DailyChallenge => Database.DailyChallenges.GetLevelDataById(SourceId),
        _ => null,
    };
}
