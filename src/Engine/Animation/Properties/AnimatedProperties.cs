namespace Vantrel.Engine.Animation;

/// <summary>
/// The properties that a machine's clips animate, each with the number by which clips refer to it:
/// <code>
/// static readonly AnimatedProperties Parts = new();
/// static readonly int Height = Parts.Add(ObjectProperties.Y, "Panel");
/// static readonly Clip Show = new("show", 0.3f) { [Height] = Curve.Ease(-400, 0, 0.3f) };
/// </code>
/// </summary>
public sealed class AnimatedProperties
{
    private readonly List<(Property Property, string Part)> _members = [];

    /// <summary>A property of the animated object, or of the object with that name below it.</summary>
    public int Add(Property property, string part = "")
    {
        _members.Add((property, part));
        return _members.Count - 1;
    }

    /// <exception cref="InvalidOperationException">The tree lacks an object or a property.</exception>
    internal BoundProperties Bind(GameObject root) => new([.. _members.Select(m => Bind(root, m.Property, m.Part))]);

    private static BoundProperty Bind(GameObject root, Property property, string part)
    {
        var target = part.Length == 0
            ? root
            : root.FindChild(part) ?? throw new InvalidOperationException($"\"{root.Name}\" has no part \"{part}\" to animate.");
        return property.Bind(target) ?? throw new InvalidOperationException($"{target} has no {property.Name} to animate.");
    }
}
