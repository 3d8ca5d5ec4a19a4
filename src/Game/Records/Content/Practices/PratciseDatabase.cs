
namespace Vantrel.Kickvale;

/// <summary>Everything that can be played on the training ground, easiest first.</summary>
public sealed class PratciseDatabase
{
    public PratciseDefinition[] Pratcises { get; init; } = [];
    public PratciseMatchDefinition[] PratciseMatches { get; init; } = [];
    public PratciseRewardDefinition[] PratciseRewards { get; init; } = [];

    public PratciseDefinition? GetPratciseById(int id) => Array.Find(Pratcises, pratcise => pratcise.Id == id);
    public PratciseMatchDefinition? GetPratciseMatchById(int id) => Array.Find(PratciseMatches, match => match.Id == id);
}
