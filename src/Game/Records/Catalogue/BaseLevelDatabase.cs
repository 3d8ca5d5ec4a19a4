using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A catalogue whose entries are looked up by id. Entries may be missing.</summary>
public class BaseLevelDatabase<T> where T : BaseDatabaseDefinition
{
    public T?[] Levels { get; init; } = [];

    [JsonIgnore] public int Size => Levels.Length;
    [JsonIgnore] public IEnumerable<T> AllLevels => Levels.OfType<T>();

    public T? GetLevelDataById(int id) => Array.Find(Levels, level => level?.Id == id);
}
