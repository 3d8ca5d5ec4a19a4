using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>When the challenges or the quests of a day end. It is stored beside their record, with a digest.</summary>
public sealed class DayEnd(string key)
{
    public static readonly TimeSpan Day = TimeSpan.FromDays(1);

    public DateTimeOffset At { get; set; }
    public TimeSpan Left => At - Time.Utc;

    /// <summary>Nothing lasts longer than a day, even if the clock was set back. Where it would, the end is moved nearer, and the answer is no.</summary>
    public bool ValidTimeSpan(out TimeSpan left)
    {
        left = Left;
        if (left <= Day) return true;
        At -= Math.Ceiling(left / Day - 1) * Day;
        left = Left;
        return false;
    }

    /// <summary>Keeps it with the next save.</summary>
    public void Save() => GameData.SetTime(key, At);

    /// <summary>Says no where none was stored or somebody changed it.</summary>
    public bool Load()
    {
        if (!GameData.GetTime(key, out var at)) return false;
        At = at;
        return true;
    }
}
