namespace Vantrel.Engine;

/// <summary>All scenes of a game by their build index.</summary>
public sealed class SceneCatalogue
{
    private readonly Dictionary<int, SceneDefinition> _scenes = [];

    /// <summary>Builds a placeholder for a scene that doesn't exist, with a name that says so.</summary>
    public Func<int, GameObject> Missing { get; init; } = static index => new GameObject($"Scene {index} is missing");

    public IEnumerable<SceneDefinition> All => _scenes.Values.OrderBy(s => s.Index);

    public SceneCatalogue Add(int index, string name, Func<GameObject> build)
    {
        _scenes.Add(index, new(index, name, build));
        return this;
    }

    public SceneDefinition this[int index] =>
        _scenes.TryGetValue(index, out var found) ? found : new(index, $"missing {index}", () => Missing(index));

    public bool Has(int index) => _scenes.ContainsKey(index);
}
