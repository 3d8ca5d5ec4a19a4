namespace Vantrel.Kickvale;

/// <summary>Levels that can also be looked up by the practice they use.</summary>
public abstract class PratciseLevelDatabase<T> : BaseLevelDatabase<T> where T : BaseCareerDefinition
{
    private protected T? FindByPratcise(int pratcise) => pratcise <= 0 ? null : Array.Find(Levels, level => level?.PratciseId == pratcise);
}
