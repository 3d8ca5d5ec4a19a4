namespace Vantrel.Kickvale;

/// <summary>A stadium where matches are played.</summary>
public sealed class StadiumDefinition : BaseDatabaseDefinition
{
    public int SceneId { get; init; }
}
