using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>
/// A clock driven by the game's own frames, however fast the machine runs them. With the real clock, energy and daily quests would arrive
/// at a different point in every run, and no run could be repeated.
/// </summary>
/// <param name="begin">The local time at which the run starts.</param>
internal sealed class GameCalendar(DateTime begin) : TimeProvider
{
    private DateTimeOffset _begin = new(TimeZoneInfo.ConvertTimeToUtc(begin, TimeZoneInfo.Local));

    /// <summary>The host whose frames count; null while it is being created.</summary>
    public Host? Host { get; set; }

    /// <summary>The player changes his clock.</summary>
    public void Turn(TimeSpan by) => _begin += by;

    public override DateTimeOffset GetUtcNow() => _begin.AddSeconds(Host?.Clock.UnscaledNow ?? 0);
}
