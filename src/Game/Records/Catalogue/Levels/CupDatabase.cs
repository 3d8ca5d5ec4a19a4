namespace Vantrel.Kickvale;

/// <summary>The map of a cup.</summary>
public abstract class CupDatabase<T> : PratciseLevelDatabase<T> where T : CupDefinition
{
    public T? GetChallengeByPratcise(int pratcise) => FindByPratcise(pratcise);
}
