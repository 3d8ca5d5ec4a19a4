/*
 * Holds four edge distances and their sums per axis; a plain number converts to the same distance
 * on every edge.
 */
namespace Vantrel.Engine.Interface;

/// <summary>Free space inside the edges.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float x, float y) : this(x, y, x, y) { }

    public float Across => Left + Right;
    public float Down => Top + Bottom;

    public static implicit operator Padding(float all) => new(all, all);
}
