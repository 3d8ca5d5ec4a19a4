using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The sky over a stadium with its light, and what falls from it.</summary>
public sealed class Weather : Component
{
    private static readonly Slot<Weather> s_instance = new();
    private static readonly TimeOfDay[] s_clearHours = [TimeOfDay.Day, TimeOfDay.Afternoon, TimeOfDay.Evening, TimeOfDay.Night];

    private bool _isPratcise;

    public static Weather? Instance => s_instance.Value;

    /// <summary>What belongs to the present light. Another one takes a moment to build.</summary>
    public required GameObject Look { get; set; }
    public required Daylight Daylight { get; set; }
    public required Func<Daylight, GameObject> CreateLook { get; init; }

    public WeatherType StadionWeather { get; private set; }

    /// <param name="type">A choice of the menus, from 0.</param>
    public static WeatherType GetWeatherTypeByID(int type) => type switch
    {
        1 => WeatherType.Rain,
        2 => WeatherType.Snow,
        _ => WeatherType.Sunny,
    };

    /// <summary>The next stadium is built in this weather at once. A clear sky has its hours.</summary>
    public static void Expect(WeatherType type) => StadiumTemplate.Daylight = LightOf(type);

    private static Daylight LightOf(WeatherType type) => Daylight.At(type switch
    {
        WeatherType.Rain => TimeOfDay.Rain,
        WeatherType.Snow => TimeOfDay.Snow,
        _ => ShowChance.Pick(s_clearHours),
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
            // It may have changed again meanwhile, or the stadium may be gone.
            if (look == null || IsDestroyed || Daylight != daylight) return;
            Look.Destroy();
            Look = look;
            look.SetParent(Object, keepWorld: false);
            SetNightLights(!_isPratcise);
        });
    }

    /// <summary>Lamps shine through the falling snow while the ball is not in play.</summary>
    public void SetNightLights(bool active)
    {
        if (Look.FindChild(StadiumTemplate.NightLights) is { } lights) lights.Active = active && StadionWeather == WeatherType.Snow;
    }
}
