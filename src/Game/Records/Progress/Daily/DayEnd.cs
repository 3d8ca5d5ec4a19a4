using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>When the day's challenges or quests end. Stored next to their record, with a digest.</summary>
public sealed class DayEnd(string key)
{
    public static readonly TimeSpan Day = TimeSpan.FromDays(1);
    /// <summary>The day on which the clocks go back.</summary>
    private static readonly TimeSpan s_longestDay = Day + TimeSpan.FromHours(1);

    public DateTimeOffset At { get; set; }
    public TimeSpan Left => At - Time.Utc;

    /// <summary>Nothing lasts longer than a day, even if the clock was set back. If it would, moves the end closer and returns false.</summary>
    public bool ValidTimeSpan(out TimeSpan left)
    {
        left = Left;
        if (left <= s_longestDay) return true;
        At -= Math.Ceiling(left / Day - 1) * Day;
        left = Left;
        return false;
    }

    /// <summary>Written with the next save.</summary>
    public void Save() => GameData.SetTime(key, At);

    /// <summary>Returns false if none was stored or the value was tampered with.</summary>
    public bool Load()
    {
        if (!GameData.GetTime(key, out var at)) return false;
        At = at;
        return true;
    }
}
