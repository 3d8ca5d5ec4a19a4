namespace Vantrel.Engine.Animation;

/// <summary>One number of an object or component that clips can animate: its height, its opacity, whether it is active.</summary>
public abstract class Property(string name)
{
    public string Name { get; } = name;

    /// <summary>Null if the object doesn't have it.</summary>
    internal abstract BoundProperty? Bind(GameObject target);

    /// <summary>For a component of the animated object, or for a type of object itself.</summary>
    public static Property Of<T>(string name, Func<T, float> read, Action<T, float> write) where T : class => new Property<T>(name, read, write);
}

internal sealed class Property<T>(string name, Func<T, float> read, Action<T, float> write) : Property(name) where T : class
{
    internal override BoundProperty? Bind(GameObject target) =>
        target.Get<T>() is { } found ? new(read(found), value => write(found, value)) : null;
}
