namespace Vantrel.Kickvale;

/// <summary>Levels that are also found by the practice that they play.</summary>
public abstract class PratciseLevelDatabase<T> : BaseLevelDatabase<T> where T : BaseCareerDefinition
{
    private protected T? FindByPratcise(int pratcise) => pratcise <= 0 ? null : Array.Find(Levels, level => level?.PratciseId == pratcise);
}
