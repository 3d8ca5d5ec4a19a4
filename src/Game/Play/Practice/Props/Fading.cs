/*
 * Remembers the Vector4 shader values of all mesh parts once, at construction, and writes them
 * back with scaled alpha whenever Opacity changes; parts added later are not affected.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Makes transparent objects and all their parts appear and disappear gradually.</summary>
public sealed class Fading
{
    private readonly List<(MeshRenderer Part, string Name, Vector4 Colour)> _colours = [];

    public Fading(params IEnumerable<GameObject> things)
    {
        var parts = new List<MeshRenderer>();
        foreach (var thing in things) thing.GetAllInChildren(parts, inactive: true);
        foreach (var part in parts)
        {
            // Material values come first, so a part's own value of the same name is written last
            // and wins.
            foreach (var values in (ReadOnlySpan<ShaderValues>)[part.Material.Values, part.Values])
            {
                for (int i = 0; i < values.Count; i++)
                {
                    if (values[i] is { Kind: ShaderValues.Kind.Vector4 } colour) _colours.Add((part, colour.Name, colour.Vector));
                }
            }
        }
    }

    /// <summary>1 is the original opacity, 0 is invisible.</summary>
    public float Opacity
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            // Scales the remembered alpha, so fades don't add up: 0.8 at opacity 0.5 gives 0.4.
            // Only the part's values change, not the material, which others may share.
            foreach (var (part, name, colour) in _colours) part.Values.Set(name, colour with { W = colour.W * value });
        }
    } = 1;
}
