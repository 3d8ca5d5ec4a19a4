using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The light over a stadium at a time of day. Colours are amounts of light, not of paint.</summary>
public sealed record Daylight
{
    public required Vector3 TowardsSun { get; init; }
    public required Vector3 Sun { get; init; }
    public required Vector3 Sky { get; init; }
    /// <summary>What the ground sends back up.</summary>
    public required Vector3 Bounce { get; init; }
    /// <summary>What the pitch sends back into the stands.</summary>
    public Vector3 Spill { get; init; }
    /// <summary>How strongly the lamps shine, 0 to 1.</summary>
    public float Lamps { get; init; }
    /// <summary>The ways to the lamps in the other corners.</summary>
    public IReadOnlyList<Vector3> OtherLamps { get; init; } = [];
    /// <summary>So much of the sun's light lamps give where stands keep it off.</summary>
    public float LampsInShade { get; init; }
    public required Vector3 Zenith { get; init; }
    public required Vector3 Horizon { get; init; }
    public required Vector3 Clouds { get; init; }
    public float Cloudiness { get; init; } = 0.5f;
    public float Stars { get; init; }
    public required Vector3 Fog { get; init; }
    public float FogFrom { get; init; } = 180;
    public float FogOver { get; init; } = 1300;
    public float FogMost { get; init; } = 0.35f;

    /// <summary>The main light is the lamps: the stands keep none of it off the pitch.</summary>
    public bool IsFloodlit => Lamps >= 1;

    public static Daylight At(TimeOfDay time) => time switch
    {
        TimeOfDay.Evening => s_evening,
        TimeOfDay.Night => s_night,
        _ => s_day,
    };

    private static readonly Daylight s_day = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.50f, 0.80f, -0.40f)),
        Sun = new Vector3(1.00f, 0.93f, 0.80f) * 2.05f,
        Sky = new Vector3(0.50f, 0.66f, 0.92f) * 0.78f,
        Bounce = new Vector3(0.30f, 0.42f, 0.16f) * 0.62f,
        LampsInShade = 0.1f,
        Zenith = new(0.055f, 0.17f, 0.50f),
        Horizon = new(0.42f, 0.62f, 0.86f),
        Clouds = new(0.95f, 0.96f, 1.0f),
        Fog = new(0.40f, 0.56f, 0.78f),
    };

    private static readonly Daylight s_evening = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.80f, 0.50f, -0.34f)),
        Sun = new Vector3(1.00f, 0.78f, 0.52f) * 2.8f,
        Sky = new Vector3(0.70f, 0.62f, 0.74f) * 0.92f,
        Bounce = new Vector3(0.36f, 0.34f, 0.18f) * 0.55f,
        Spill = new Vector3(0.16f, 0.15f, 0.14f),
        Lamps = 0.6f,
        LampsInShade = 0.5f,
        Zenith = new(0.07f, 0.10f, 0.34f),
        Horizon = new(0.95f, 0.50f, 0.26f),
        Clouds = new(1.0f, 0.62f, 0.46f),
        Cloudiness = 0.7f,
        Fog = new(0.62f, 0.42f, 0.40f),
    };

    private static readonly Daylight s_night = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.62f, 0.66f, -0.46f)),
        OtherLamps = [Vector3.Normalize(new(0.62f, 0.66f, -0.46f)), Vector3.Normalize(new(-0.62f, 0.66f, 0.46f)), Vector3.Normalize(new(0.62f, 0.66f, 0.46f))],
        Sun = new Vector3(0.93f, 0.98f, 1.0f) * 1.95f,
        Sky = new Vector3(0.56f, 0.70f, 1.0f) * 0.36f,
        Bounce = new Vector3(0.22f, 0.34f, 0.16f) * 0.5f,
        Spill = new Vector3(0.30f, 0.34f, 0.38f),
        Lamps = 1,
        Zenith = new(0.004f, 0.006f, 0.024f),
        Horizon = new(0.040f, 0.045f, 0.095f),
        Clouds = new(0.05f, 0.05f, 0.085f),
        Cloudiness = 0.3f,
        Stars = 1,
        Fog = new(0.05f, 0.07f, 0.13f),
        FogMost = 0.45f,
    };
}
