using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The light over a stadium at a certain time of day. Colours are amounts of light, not of paint.</summary>
public sealed record Daylight
{
    public required Vector3 TowardsSun { get; init; }
    public required Vector3 Sun { get; init; }
    public required Vector3 Sky { get; init; }
    /// <summary>Light reflected by the ground.</summary>
    public required Vector3 Bounce { get; init; }
    /// <summary>Tints the grass to match the time of day, so that the shirts don't have to be.</summary>
    public Vector3 Turf { get; init; } = Vector3.One;
    /// <summary>Light reflected from the pitch into the stands.</summary>
    public Vector3 Spill { get; init; }
    /// <summary>Brightness of the floodlights, 0 to 1.</summary>
    public float Lamps { get; init; }
    /// <summary>Directions towards the floodlights in the other corners.</summary>
    public IReadOnlyList<Vector3> OtherLamps { get; init; } = [];
    /// <summary>How much light the floodlights give where stands block the sun, as a fraction of sunlight.</summary>
    public float LampsInShade { get; init; }
    public required Vector3 Zenith { get; init; }
    public required Vector3 Horizon { get; init; }
    public required Vector3 Clouds { get; init; }
    public float Cloudiness { get; init; } = 0.5f;
    public float Stars { get; init; }
    public required Vector3 Fog { get; init; }
    public float FogFrom { get; init; } = 180;
    public float FogOver { get; init; } = 1260;
    public float FogMost { get; init; } = 0.35f;

    /// <summary>How dark and shiny rain has made the grass, and how much snow covers it.</summary>
    public float Wet { get; init; }
    public float White { get; init; }

    /// <summary>Whether the main light comes from the floodlights, which the stands don't block.</summary>
    public bool IsFloodlit => Lamps >= 1;

    public static Daylight At(TimeOfDay time) => time switch
    {
        TimeOfDay.Afternoon => s_afternoon,
        TimeOfDay.Evening => s_evening,
        TimeOfDay.Night => s_night,
        TimeOfDay.Rain => s_rain,
        TimeOfDay.Snow => s_snow,
        _ => s_day,
    };

    /// <summary>A high sun: short shadows, and hardly any shade on the pitch.</summary>
    private static readonly Daylight s_day = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.30f, 0.88f, -0.37f)),
        Sun = new Vector3(1.00f, 0.91f, 0.74f) * 1.95f,
        Sky = new Vector3(0.54f, 0.68f, 0.92f) * 1.25f,
        Bounce = new Vector3(0.34f, 0.42f, 0.20f) * 0.8f,
        Turf = new(0.95f, 0.985f, 0.94f),
        LampsInShade = 0.2f,
        Zenith = new(0.016f, 0.12f, 0.55f),
        Horizon = new(0.46f, 0.76f, 1.0f),
        Clouds = new(1.1f, 1.1f, 1.1f),
        Cloudiness = 0.55f,
        Fog = new(0.40f, 0.62f, 0.88f),
        FogFrom = 150,
        FogOver = 1100,
    };

    /// <summary>Golden light from the side, long shadows, and the edge of the roof's shadow across the grass.</summary>
    private static readonly Daylight s_afternoon = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.70f, 0.62f, -0.35f)),
        Sun = new Vector3(1.00f, 0.78f, 0.46f) * 2.5f,
        Sky = new Vector3(0.54f, 0.68f, 0.98f) * 1.4f,
        Bounce = new Vector3(0.40f, 0.38f, 0.20f) * 0.8f,
        Turf = new(1.06f, 1.00f, 0.90f),
        LampsInShade = 0.3f,
        Zenith = new(0.04f, 0.16f, 0.46f),
        Horizon = new(1.0f, 0.74f, 0.40f),
        Clouds = new(1.1f, 0.92f, 0.72f),
        Cloudiness = 0.6f,
        Fog = new(0.58f, 0.60f, 0.66f),
        FogFrom = 130,
        FogOver = 900,
    };

    /// <summary>The last sunlight reaches one corner. The floodlights are already on, and everything else is in dusk.</summary>
    private static readonly Daylight s_evening = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.80f, 0.42f, -0.30f)),
        Sun = new Vector3(1.00f, 0.54f, 0.26f) * 2.5f,
        Sky = new Vector3(0.77f, 0.84f, 1.02f) * 1.55f,
        Bounce = new Vector3(0.34f, 0.30f, 0.34f) * 0.8f,
        Turf = new(0.89f, 1.01f, 0.94f),
        Spill = new(0.14f, 0.13f, 0.20f),
        Lamps = 0.8f,
        LampsInShade = 0.45f,
        Zenith = new(0.020f, 0.040f, 0.24f),
        Horizon = new(1.00f, 0.38f, 0.18f),
        Clouds = new(1.0f, 0.44f, 0.34f),
        Cloudiness = 0.45f,
        Fog = new(0.30f, 0.22f, 0.42f),
        FogFrom = 130,
        FogOver = 800,
    };

    /// <summary>The pitch is like a stage: bright under its floodlights, with the stands in blue darkness.</summary>
    private static readonly Daylight s_night = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.62f, 0.66f, -0.46f)),
        OtherLamps = [Vector3.Normalize(new(0.62f, 0.66f, -0.46f)), Vector3.Normalize(new(-0.62f, 0.66f, 0.46f)), Vector3.Normalize(new(0.62f, 0.66f, 0.46f))],
        Sun = new Vector3(0.93f, 0.98f, 1.02f) * 2.3f,
        Sky = new Vector3(0.46f, 0.60f, 1.0f) * 0.48f,
        Bounce = new Vector3(0.18f, 0.30f, 0.26f) * 0.6f,
        Turf = new(0.79f, 1.03f, 1.01f),
        Spill = new(0.27f, 0.31f, 0.39f),
        Lamps = 1,
        Zenith = new(0.004f, 0.006f, 0.032f),
        Horizon = new(0.035f, 0.045f, 0.13f),
        Clouds = new(0.05f, 0.05f, 0.085f),
        Cloudiness = 0.3f,
        Stars = 1,
        Fog = new(0.045f, 0.065f, 0.17f),
        FogFrom = 110,
        FogOver = 600,
    };

    /// <summary>An overcast sky casts hardly any shadows. The floodlights are on early and are reflected in the wet grass.</summary>
    private static readonly Daylight s_rain = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.35f, 0.90f, -0.25f)),
        Sun = new Vector3(0.92f, 0.96f, 1.00f) * 0.95f,
        Sky = new Vector3(0.66f, 0.75f, 0.88f) * 1.35f,
        Bounce = new Vector3(0.24f, 0.34f, 0.20f) * 0.6f,
        Turf = new(0.92f, 1.09f, 0.81f),
        Spill = new(0.20f, 0.22f, 0.25f),
        Lamps = 0.75f,
        LampsInShade = 0.8f,
        Zenith = new(0.20f, 0.25f, 0.33f),
        Horizon = new(0.40f, 0.46f, 0.54f),
        Clouds = new(0.46f, 0.50f, 0.57f),
        Cloudiness = 1.6f,
        Fog = new(0.36f, 0.43f, 0.52f),
        FogFrom = 120,
        FogOver = 700,
        FogMost = 0.6f,
        Wet = 1,
    };

    /// <summary>An early winter evening: blue light from the snow, and warm floodlights.</summary>
    private static readonly Daylight s_snow = new()
    {
        TowardsSun = Vector3.Normalize(new(-0.55f, 0.70f, -0.44f)),
        OtherLamps = [Vector3.Normalize(new(0.62f, 0.66f, -0.46f)), Vector3.Normalize(new(-0.62f, 0.66f, 0.46f)), Vector3.Normalize(new(0.62f, 0.66f, 0.46f))],
        Sun = new Vector3(1.00f, 0.93f, 0.84f) * 1.8f,
        Sky = new Vector3(0.55f, 0.66f, 1.0f) * 0.62f,
        Bounce = new Vector3(0.42f, 0.48f, 0.60f) * 0.5f,
        Turf = new(0.80f, 0.95f, 0.98f),
        Spill = new(0.30f, 0.32f, 0.38f),
        Lamps = 1,
        Zenith = new(0.035f, 0.05f, 0.12f),
        Horizon = new(0.16f, 0.19f, 0.33f),
        Clouds = new(0.17f, 0.19f, 0.29f),
        Cloudiness = 1.2f,
        Fog = new(0.16f, 0.20f, 0.32f),
        FogFrom = 120,
        FogOver = 700,
        FogMost = 0.55f,
        White = 1,
    };
}
