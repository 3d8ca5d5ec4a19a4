/*
 * Reads and comparisons pass the target through LiveObject.Alive, so a destroyed object counts as
 * null.
 */
namespace Vantrel.Engine;

/// <summary>A reference that reads as null once its target is destroyed.</summary>
public struct Ref<T>(T? target) : IEquatable<Ref<T>> where T : class
{
    private T? _target = target;

    public T? Value
    {
        // Writes the null back, so that this reference stops keeping a destroyed object in memory.
        get => _target = LiveObject.Alive(_target);
        set => _target = value;
    }

    public static implicit operator Ref<T>(T? target) => new(target);

    /// <summary>
    /// Two references with destroyed targets are equal, and both equal an empty one.
    /// </summary>
    public readonly bool Equals(Ref<T> other) => ReferenceEquals(LiveObject.Alive(_target), LiveObject.Alive(other._target));
    public override readonly bool Equals(object? obj) => obj is Ref<T> other && Equals(other);
    public override readonly int GetHashCode() => _target?.GetHashCode() ?? 0;
    public static bool operator ==(Ref<T> left, Ref<T> right) => left.Equals(right);
    public static bool operator !=(Ref<T> left, Ref<T> right) => !left.Equals(right);
}
