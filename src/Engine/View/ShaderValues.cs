/*
 * Keeps named values in a list, which callers read back by index through Count and the indexer.
 * Each Set overload goes through Find, which returns the entry of that name or appends a new one,
 * and then overwrites the field that suits its kind. The first Set of a name fixes its kind for as
 * long as the entry exists.
 */
using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Named values for shaders. Overwriting an existing value allocates nothing.</summary>
public sealed class ShaderValues
{
    public enum Kind { Float, Vector2, Vector3, Vector4, Int, Matrix, Texture }

    public sealed class Value(string name, Kind kind)
    {
        public string Name => name;
        public Kind Kind => kind;
        public Vector4 Vector;
        public Matrix4x4 Matrix;
        public Texture? Texture;
    }

    private readonly List<Value> _values = [];

    public int Count => _values.Count;
    public Value this[int index] => _values[index];

    public void Set(string name, float value) => Find(name, Kind.Float).Vector.X = value;
    /// <summary>
    /// Stored as a float, so integers beyond 16,777,216 in magnitude may be rounded.
    /// </summary>
    public void Set(string name, int value) => Find(name, Kind.Int).Vector.X = value;
    public void Set(string name, Vector2 value) => Find(name, Kind.Vector2).Vector = new(value, 0, 0);
    public void Set(string name, Vector3 value) => Find(name, Kind.Vector3).Vector = new(value, 0);
    public void Set(string name, Vector4 value) => Find(name, Kind.Vector4).Vector = value;
    public void Set(string name, Texture value) => Find(name, Kind.Texture).Texture = value;

    /// <summary>Removes an image, unless another one has replaced it.</summary>
    public void Drop(Texture texture) => _values.RemoveAll(value => value.Texture == texture);

    private Value Find(string name, Kind kind)
    {
        foreach (var value in _values)
        {
            if (value.Name != name) continue;
            if (value.Kind == kind) return value;
            // Setting "size" to 1f and then to 1 asks for an Int where a Float is stored, and
            // throws before the old value is touched.
            throw new ArgumentException($"\"{name}\" is a {value.Kind}, not a {kind}.");
        }
        var made = new Value(name, kind);
        _values.Add(made);
        return made;
    }
}
