using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.View;

/// <summary>How particles are born and what becomes of them. Pairs are the least and the most of a random value.</summary>
public sealed class ParticleStyle
{
    /// <summary>So many may live at once.</summary>
    public int Most { get; init; } = 200;
    /// <summary>Born each second while it plays.</summary>
    public float Rate { get; set; }
    /// <summary>Born together at the beginning of each round.</summary>
    public int Burst { get; set; }
    /// <summary>Seconds of a round; one that loops begins another.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    /// <summary>Seconds between the call to play and the first particle.</summary>
    public float Delay { get; set; }

    public Vector2 Lifetime { get; set; } = new(1, 1.5f);
    public Vector2 Speed { get; set; } = new(4, 6);
    public Vector2 Size { get; set; } = new(0.3f, 0.5f);
    /// <summary>The size at the end of a life against that at its beginning.</summary>
    public float Growth { get; set; } = 1;
    /// <summary>Degrees between the emitter's upward axis and the ways that they may take; 180 for every way.</summary>
    public float Spread { get; set; } = 25;
    /// <summary>They are born anywhere in a box of this size round the emitter.</summary>
    public Vector3 Area { get; set; }
    /// <summary>How strongly the world's gravity pulls them; below 0 they rise.</summary>
    public float Gravity { get; set; } = 1;
    /// <summary>The share of their speed that they lose in a second.</summary>
    public float Drag { get; set; }
    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    public SKColor Color { get; set; } = SKColors.White;
    /// <summary>Multiplies the colour along a life.</summary>
    public Gradient ColorOverLife { get; set; } = Gradient.FadesOut;
    /// <summary>A soft round dot unless given.</summary>
    public Picture? Picture { get; init; }
    public bool Glows { get; init; }
    /// <summary>Goes on while the game stands still.</summary>
    public bool Unscaled { get; init; }
}
