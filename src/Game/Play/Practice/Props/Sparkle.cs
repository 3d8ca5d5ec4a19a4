using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Small lights that show that something has been achieved.</summary>
internal static class Sparkle
{
    private const float Standard = 9.81f;

    /// <summary>Makes a zone or a coin burst.</summary>
    /// <param name="wide">Width of the bursting object, across the direction it faces.</param>
    public static void Burst(Vector3 place, SKColor color, float wide = 4, float yaw = 0)
    {
        var lights = new ParticleSystem(new()
        {
            MaxCount = 40,
            Burst = 36,
            Duration = 0.1f,
            Area = new(wide, 0.5f, Math.Min(wide, 4)),
            Lifetime = new(0.35f, 0.8f),
            Speed = new(5, 12),
            Spread = 55,
            Size = new(0.25f, 0.5f),
            Growth = 0.3f,
            Gravity = Weight(1),
            Drag = 1.5f,
            Color = color.WithAlpha(255),
            Glows = true,
        });
        PlayOnce(place, yaw, lights);
    }

    /// <summary>An explosion: a flash, sparks that fly far, and smoke that lingers for a while.</summary>
    public static void Blast(Vector3 place, SKColor color) => PlayOnce(
        place,
        yaw: 0,
        new(new()
        {
            MaxCount = 12,
            Burst = 12,
            Duration = 0.1f,
            Lifetime = new(1.1f, 1.9f),
            Speed = new(3, 9),
            Spread = 100,
            Size = new(3, 5),
            Growth = 2.4f,
            Gravity = -0.01f,
            Drag = 1.2f,
            Spin = new(-30, 30),
            Color = Palette.Paper.Alpha(0.4f),
        }),
        new(new()
        {
            MaxCount = 120,
            Burst = 120,
            Duration = 0.1f,
            Lifetime = new(0.5f, 1.2f),
            Speed = new(16, 42),
            Spread = 110,
            Size = new(0.3f, 0.7f),
            Growth = 0.3f,
            Gravity = Weight(2),
            Drag = 1.6f,
            Color = color,
            Glows = true,
        }),
        new(new()
        {
            MaxCount = 2,
            Burst = 2,
            Duration = 0.1f,
            Lifetime = new(0.22f, 0.3f),
            Speed = default,
            Size = new(9, 12),
            Growth = 1.7f,
            Gravity = 0,
            Color = color,
            Glows = true,
        }));

    /// <summary>The first one has to last longest, since its end removes them all.</summary>
    private static void PlayOnce(Vector3 place, float yaw, params ParticleSystem[] parts)
    {
        var all = Tree.Place(new GameObject("burst") { Position = place, Angles = new(0, yaw, 0), Components = [.. parts] });
        parts[0].Stopped.Add(all.Destroy);
        foreach (var part in parts) part.Play();
    }

    /// <summary>A fountain that celebrates a successful attempt.</summary>
    public static ParticleSystem Fountain() => new(new()
    {
        MaxCount = 120,
        Rate = 70,
        Duration = 1.1f,
        Lifetime = new(0.6f, 1.2f),
        Speed = new(14, 22),
        Spread = 14,
        Size = new(0.25f, 0.5f),
        Growth = 0.4f,
        Gravity = Weight(2),
        Drag = 0.6f,
        Color = Palette.Coins,
        Glows = true,
    });

    /// <summary>Makes particles fall as in the real world, however strongly the game's own gravity pulls the ball.</summary>
    public static float Weight(float times) => times * Standard / MathF.Max(0.1f, MathF.Abs(Engine.Physics.PhysicsWorld.Gravity.Y));
}
