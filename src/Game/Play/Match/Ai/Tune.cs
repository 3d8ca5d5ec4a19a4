/*
 * Lets the TUNE environment variable override named numbers: with "a=1.5,b=2", Get("a", 1) gives
 * 1.5 and Get("c", 1) gives 1.
 */
namespace Vantrel.Kickvale;

internal static class Tune
{
    /// <summary>
    /// Parsed once per process; a repeated name or a malformed number throws.
    /// </summary>
    private static readonly Dictionary<string, float> s_values = (Environment.GetEnvironmentVariable("TUNE") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(p => p.Split('=')).ToDictionary(p => p[0], p => float.Parse(p[1], System.Globalization.CultureInfo.InvariantCulture));
    public static float Get(string name, float value) => s_values.TryGetValue(name, out float set) ? set : value;
}
