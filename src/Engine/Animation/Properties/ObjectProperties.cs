/*
 * Defines numbers of a game object that clips can drive. Each position property writes back the
 * whole Position with one component replaced, so the other two keep their current values.
 */
namespace Vantrel.Engine.Animation;

public static class ObjectProperties
{
    public static readonly Property X = Property.Of<GameObject>("x", o => o.Position.X, (o, x) => o.Position = o.Position with { X = x });
    public static readonly Property Y = Property.Of<GameObject>("y", o => o.Position.Y, (o, y) => o.Position = o.Position with { Y = y });
    public static readonly Property Z = Property.Of<GameObject>("z", o => o.Position.Z, (o, z) => o.Position = o.Position with { Z = z });
    /// <summary>Uniform in all directions.</summary>
    public static readonly Property Scale = Property.Of<GameObject>("scale", o => o.Scale.Y, (o, scale) => o.Scale = new(scale));
    /// <summary>
    /// A blended value activates the object only above 0.5; exactly 0.5 makes it inactive.
    /// </summary>
    public static readonly Property Active = Property.Of<GameObject>("active", o => o.Active ? 1 : 0, (o, active) => o.Active = active > 0.5f);
}
