using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class CareerDatabase : BaseLevelDatabase<CareerDefinition>, IJsonOnDeserialized
{
    public CareerDefinition? GetCareerByPratcise(int pratcise) =>
        pratcise <= 0 ? null : Array.Find(Levels, level => level?.PratciseId == pratcise);

    /// <summary>All levels that train a skill, completed or not.</summary>
    public IEnumerable<CareerDefinition> AllPratcisesOfTypeComplete(BasicsPracticeType type) => AllLevels.Where(level => level.PratciseType == type);

    /// <summary>Fills in derived values: the texts of the practice, and the first of the nodes that follow a node.</summary>
    public void OnDeserialized()
    {
        foreach (var level in AllLevels)
        {
            if (level.NextNodeId == 0) level.NextNodeId = AllLevels.FirstOrDefault(next => next.PreviousNodes.Contains(level.Id))?.Id ?? 0;
            if (level.PratciseId > 0)
            {
                if (level.Title.Length == 0) level.Title = $"pratcise_{level.PratciseId}_title";
                if (level.Description.Length == 0) level.Description = $"pratcise_{level.PratciseId}_desc";
            }
            if (level.Label.Length == 0) level.Label = level.Title;
        }
    }
}
