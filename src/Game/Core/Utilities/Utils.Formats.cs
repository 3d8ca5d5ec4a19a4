/*
 * Formats times for display and wraps values in rich-text tags.
 */
namespace Vantrel.Kickvale;

public static partial class Utils
{
    /// <summary>Minutes and seconds, up to 99:59.</summary>
    public static string FormatTime(float time, out int minutes, out int seconds)
    {
        (minutes, seconds) = Math.DivRem((int)time, 60);
        // The out values are capped as well: 6000 seconds would be 100:00 and become 99 and 59.
        if (minutes >= 100) (minutes, seconds) = (99, 59);
        return FormatTime(minutes, seconds);
    }

    public static string FormatTime(int minutes, int seconds) => $"{minutes:D2}:{seconds:D2}";

    public static string WhiteBold<T>(T s) => $"<color=white><b>{s}</b></color>";
}
