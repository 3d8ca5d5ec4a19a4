using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>Properties that every object has.</summary>
public static class ObjectProperties
{
    public static readonly Property X = Property.Of<GameObject>("x", o => o.Position.X, (o, x) => o.Position = o.Position with { X = x });
    public static readonly Property Y = Property.Of<GameObject>("y", o => o.Position.Y, (o, y) => o.Position = o.Position with { Y = y });
    public static readonly Property Z = Property.Of<GameObject>("z", o => o.Position.Z, (o, z) => o.Position = o.Position with { Z = z });
    /// <summary>Uniform in all directions.</summary>
    public static readonly Property Scale = Property.Of<GameObject>("scale", o => o.Scale.Y, (o, scale) => o.Scale = new(scale));
    public static readonly Property ScaleX = Property.Of<GameObject>("width", o => o.Scale.X, (o, x) => o.Scale = o.Scale with { X = x });
    public static readonly Property ScaleY = Property.Of<GameObject>("height", o => o.Scale.Y, (o, y) => o.Scale = o.Scale with { Y = y });
    /// <summary>Rotation in the plane of the screen, in degrees.</summary>
    public static readonly Property Roll = Property.Of<GameObject>("roll", o => o.Angles.Z,
        (o, roll) => o.Rotation = Geometry.FromAngles(new Vector3(0, 0, roll)));
    /// <summary>Rotation about the vertical axis, in degrees.</summary>
    public static readonly Property Yaw = Property.Of<GameObject>("yaw", o => o.Angles.Y, (o, yaw) => o.Rotation = Geometry.Yaw(yaw));
    public static readonly Property Active = Property.Of<GameObject>("active", o => o.Active ? 1 : 0, (o, active) => o.Active = active > 0.5f);
}
