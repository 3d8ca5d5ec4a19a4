/*
 * Names the kinds of weather, with None as the default value.
 */
namespace Vantrel.Kickvale;

public enum WeatherType
{
    None,
    Sunny,
    Rain,
    Snow,
}
