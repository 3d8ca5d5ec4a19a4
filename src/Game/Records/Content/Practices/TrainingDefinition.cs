using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A practice played on its own rather than as a level of a map.</summary>
public sealed class TrainingDefinition : BaseCareerDefinition
{
    private const int Ground = 2;

    private readonly PratciseDefinition _practice;

    public TrainingDefinition(PratciseDefinition practice) => (_practice, PratciseId, StadiumId) = (practice, practice.Id, Ground);

    public override Text LocalizedTitle => _practice.Title;
}
