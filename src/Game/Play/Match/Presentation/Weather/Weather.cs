using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The sky over a stadium with its light, and rain or snow.</summary>
public sealed class Weather : Component
{
    private static readonly Slot<Weather> s_instance = new();
    private static readonly HostLocal<TimeOfDay[]> s_clearHours = new(static () => [TimeOfDay.Day, TimeOfDay.Afternoon, TimeOfDay.Evening, TimeOfDay.Night]);

    private bool _isPratcise;

    public static Weather? Instance => s_instance.Value;

    /// <summary>The times of day at which the sky may be clear.</summary>
    public static TimeOfDay[] ClearHours { get => s_clearHours.Value; set => s_clearHours.Value = value; }

    /// <summary>Everything that depends on the current light. Building it for another one takes a moment.</summary>
    public required GameObject Look { get; set; }
    public required Daylight Daylight { get; set; }
    public required Func<Daylight, GameObject> CreateLook { get; init; }

    public WeatherType StadionWeather { get; private set; }

    /// <param name="type">The menu's choice, from 0.</param>
    public static WeatherType GetWeatherTypeByID(int type) => type switch
    {
        1 => WeatherType.Rain,
        2 => WeatherType.Snow,
        _ => WeatherType.Sunny,
    };

    /// <summary>The weather if nobody has chosen it. The Desert Cup is always sunny.</summary>
    public static WeatherType Any(GameType game) => game == GameType.Qatar ? WeatherType.Sunny : GetWeatherTypeByID(ShowChance.Range(0, 3));

    /// <summary>Makes the next stadium start in this weather. A clear sky can be at any time of day.</summary>
    public static void Expect(WeatherType type) => StadiumTemplate.Daylight = LightOf(type);

    private static Daylight LightOf(WeatherType type) => Daylight.At(type switch
    {
        WeatherType.Rain => TimeOfDay.Rain,
        WeatherType.Snow => TimeOfDay.Snow,
        _ => ShowChance.Pick(ClearHours),
    });

    private static WeatherType TypeOf(Daylight daylight) => daylight.Wet > 0 ? WeatherType.Rain : daylight.White > 0 ? WeatherType.Snow : WeatherType.Sunny;

    protected override void OnCreated() => s_instance.Claim(this);

    public void SetWeather(WeatherType type, bool pratcise)
    {
        (StadionWeather, _isPratcise) = (type == WeatherType.None ? WeatherType.Sunny : type, pratcise);
        if (TypeOf(Daylight) != StadionWeather) Change(LightOf(type));
        SetNightLights(!pratcise);
    }

    private void Change(Daylight daylight)
    {
        Daylight = daylight;
        Host.Current.Assets.Load(() => CreateLook(daylight), (look, fault) =>
        {
            if (fault != null) Log.Error("The light of a stadium can't be changed.", fault);
            // The weather may have changed again in the meantime, or the stadium may be gone.
            if (look == null || IsDestroyed || Daylight != daylight) return;
            Look.Destroy();
            Look = look;
            look.SetParent(Object, keepWorld: false);
            SetNightLights(!_isPratcise);
        });
    }

    /// <summary>Shows light beams through falling snow while the ball isn't in play.</summary>
    public void SetNightLights(bool active)
    {
        if (Look.FindChild(StadiumTemplate.NightLights) is { } lights) lights.Active = active && StadionWeather == WeatherType.Snow;
    }
}
