using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.View;

/// <summary>How particles are created and how they change. Pairs are the minimum and maximum of a random value.</summary>
public sealed class ParticleStyle
{
    /// <summary>Maximum number alive at the same time.</summary>
    public int MaxCount { get; init; } = 200;
    /// <summary>Number created per second while it plays.</summary>
    public float Rate { get; set; }
    /// <summary>Number created together at the beginning of each cycle.</summary>
    public int Burst { get; set; }
    /// <summary>Length of a cycle in seconds; if it loops, another one follows.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    /// <summary>Seconds between the call to play and the first particle.</summary>
    public float Delay { get; set; }

    public Vector2 Lifetime { get; set; } = new(1, 1.5f);
    public Vector2 Speed { get; set; } = new(4, 6);
    public Vector2 Size { get; set; } = new(0.3f, 0.5f);
    /// <summary>The size at the end of a particle's life relative to that at its beginning.</summary>
    public float Growth { get; set; } = 1;
    /// <summary>Maximum angle in degrees between the emitter's upward axis and a particle's direction; 180 for all directions.</summary>
    public float Spread { get; set; } = 25;
    /// <summary>Particles are created anywhere in a box of this size around the emitter.</summary>
    public Vector3 Area { get; set; }
    /// <summary>How strongly gravity affects the particles; below 0 they rise.</summary>
    public float Gravity { get; set; } = 1;
    /// <summary>The fraction of their speed lost per second.</summary>
    public float Drag { get; set; }
    /// <summary>Degrees per second.</summary>
    public Vector2 Spin { get; set; }

    public SKColor Color { get; set; } = SKColors.White;
    /// <summary>Multiplies the colour over a particle's life.</summary>
    public Gradient ColorOverLife { get; set; } = Gradient.FadesOut;
    /// <summary>A soft round dot by default.</summary>
    public Texture? Texture { get; init; }
    public bool Glows { get; init; }
    /// <summary>Keeps running while game time stands still.</summary>
    public bool Unscaled { get; init; }
}
