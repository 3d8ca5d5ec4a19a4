/*
 * Adds the id of a scene to the inherited definition.
 */
namespace Vantrel.Kickvale;

public sealed class StadiumDefinition : BaseDatabaseDefinition
{
    public int SceneId { get; init; }
}
