/*
 * Holds a scene's index, name and root objects; Objects is a read-only view of the same list.
 */
namespace Vantrel.Engine;

/// <summary>A loaded scene.</summary>
public sealed class Scene
{
    internal Scene(int index, string name) => (Index, Name) = (index, name);

    public int Index { get; }
    public string Name { get; }
    internal List<GameObject> Roots { get; } = [];
    public IReadOnlyList<GameObject> Objects => Roots;
}
