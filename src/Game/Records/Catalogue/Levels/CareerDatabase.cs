namespace Vantrel.Kickvale;

public sealed class CareerDatabase : PratciseLevelDatabase<CareerDefinition>
{
    public CareerDefinition? GetCareerByPratcise(int pratcise) => FindByPratcise(pratcise);

    /// <summary>All levels that train a skill, completed or not.</summary>
    public IEnumerable<CareerDefinition> AllPratcisesOfTypeComplete(BasicsPracticeType type) => AllLevels.Where(level => level.PratciseType == type);
}
