namespace Vantrel.Engine;

/// <summary>The values that came with the game, available at once. All others have their built-in defaults.</summary>
public sealed class BuiltInValues : IRemoteValues
{
    public IReadOnlyDictionary<string, string> Values { get; set; } = new Dictionary<string, string>();

    public void Fetch(Action<bool> answered) => answered(Values.Count > 0);
    public string? Find(string key) => Values.GetValueOrDefault(key);
}
