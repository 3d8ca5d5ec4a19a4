/*
 * Builds the objects and particle systems behind the crowd effects from fixed settings. Confetti
 * and Cannon give their object three systems, one per colour in the order listed. GoalCannons and
 * FinalConfetti recolour those systems by index, so that order must be kept. The paper systems
 * share one texture.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Crowd effects: paper in the colours of a team, smoke above its block, and flashes in the stands.</summary>
public static class Festival
{
    /// <summary>Paper that is shot into the air and sinks slowly.</summary>
    public static GameObject Confetti(Vector3 place, Vector3 area, SKColor first, SKColor second, float rate) => new("confetti")
    {
        Position = place,
        Components = [.. new[] { first, second, Palette.Primary }.Select(color => new ParticleSystem(new()
        {
            MaxCount = 500, Rate = rate, Loops = true, Duration = 4, Area = area, Lifetime = new(5, 8),
            Speed = new(1, 4), Spread = 80, Size = new(0.42f, 0.62f),
            Gravity = 0.07f, Drag = 0.35f, Spin = new(-260, 260), Color = color, Texture = s_paper.Value,
        }))],
    };

    /// <summary>A single blast, as from a cannon. The paper leaves it one after another, or it would be a white lump at first.</summary>
    public static GameObject Cannon(Vector3 place, Vector3 angles, SKColor first, SKColor second) => new("cannon")
    {
        Position = place,
        Angles = angles,
        Components = [.. new[] { first, second, Palette.Text }.Select(color => new ParticleSystem(new()
        {
            MaxCount = 160, Rate = 320, Duration = 0.4f, Area = new(1.5f), Lifetime = new(3.5f, 6), Speed = new(18, 52), Spread = 24, Size = new(0.35f, 0.6f),
            Gravity = 0.16f, Drag = 1.3f, Spin = new(-420, 420), Color = color, Texture = s_paper.Value,
        }))],
    };

    /// <summary>
    /// Puffs fade in over the first 12% of their life, turn light grey by the middle and fade out
    /// at the end: one that lives 8 seconds is fully there after about 1 second and grey after 4.
    /// Without the transparent ends they would pop in and out. At 8 puffs a second, living up to 9
    /// seconds, about 72 exist at once, which MaxCount has to allow for.
    /// </summary>
    public static GameObject Smoke(Vector3 place, SKColor color) => new("smoke")
    {
        Position = place,
        Components = [new ParticleSystem(new()
        {
            MaxCount = 90, Rate = 8, Loops = true, Duration = 3, Area = new(26, 2, 4), Lifetime = new(5, 9),
            Speed = new(2, 5), Spread = 50, Size = new(8, 14), Growth = 2.2f,
            Gravity = -0.02f, Drag = 0.25f, Spin = new(-14, 14), Color = color.Alpha(0.2f),
            ColorOverLife = new((0, SKColors.White.WithAlpha(0)), (0.12f, SKColors.White), (0.5f, new(0xFFD8D8D8)), (1, new(0x00808080))),
        })],
    };

    /// <summary>
    /// With no speed and no gravity, a flash stays where it appears in the area, and it is gone
    /// after about a tenth of a second.
    /// </summary>
    public static GameObject Flashes(Vector3 place, Vector3 area, float rate) => new("flashes")
    {
        Position = place,
        Components = [new ParticleSystem(new()
        {
            MaxCount = 40, Rate = rate, Loops = true, Duration = 2, Area = area, Lifetime = new(0.07f, 0.13f),
            Speed = default, Size = new(3, 5.5f), Gravity = 0, Glows = true,
        })],
    };

    /// <summary>Paint and drops flying off a post.</summary>
    public static ParticleSystem Flakes() => new(new()
    {
        MaxCount = 24,
        Burst = 14,
        Duration = 0.1f,
        Lifetime = new(0.35f, 0.7f),
        Speed = new(5, 12),
        Spread = 180,
        Size = new(0.08f, 0.2f),
        Gravity = 1.4f,
        Drag = 1.5f,
        Color = SKColors.White,
    });

    /// <summary>
    /// Painted when Confetti or Cannon first asks for it, and then used by all paper. It is white
    /// and light grey because the team's colour comes from each system's Color.
    /// </summary>
    private static readonly Lazy<Texture> s_paper = new(static () => Texture.Paint(16, 16, static canvas =>
    {
        // Covers 14 by 8 of the 16 by 16 pixels, so that a square particle looks like an oblong
        // slip.
        canvas.Fill(new SKRect(1, 4, 15, 12), 1, SKColors.White, new SKColor(0xFFDCDCDC));
    }));
}
