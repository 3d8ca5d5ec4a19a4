using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Small lights that say that something has been reached.</summary>
public static class Sparkle
{
    private const float Standard = 9.81f;

    /// <summary>A zone or a coin bursts.</summary>
    /// <param name="wide">What bursts is so wide, across the way that it looks.</param>
    public static void Burst(Vector3 place, SKColor color, float wide = 4, float yaw = 0)
    {
        var lights = new ParticleSystem(new()
        {
            Most = 40,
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
        var burst = Tree.Place(new GameObject("burst") { Position = place, Angles = new(0, yaw, 0), Components = [lights] });
        lights.Stopped.Add(burst.Destroy);
        lights.Play();
    }

    /// <summary>A fountain that celebrates an attempt which has succeeded.</summary>
    public static ParticleSystem Fountain() => new(new()
    {
        Most = 120,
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

    /// <summary>They fall as in the world outside, however strongly the game's own gravity pulls the ball.</summary>
    public static float Weight(float times) => times * Standard / MathF.Max(0.1f, MathF.Abs(Engine.Physics.PhysicsWorld.Gravity.Y));
}
