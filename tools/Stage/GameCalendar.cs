using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>
/// A calendar that goes on with the game's own frames, however fast the machine plays them. By the clock on the wall energy and daily quests
/// would come at another place of each run, and no run could be played again.
/// </summary>
/// <param name="begin">The moment on the player's clock at which the run begins.</param>
internal sealed class GameCalendar(DateTime begin) : TimeProvider
{
    private DateTimeOffset _begin = new(TimeZoneInfo.ConvertTimeToUtc(begin, TimeZoneInfo.Local));

    /// <summary>Whose frames count; none has been played while it is being made.</summary>
    public Host? Host { get; set; }

    /// <summary>The player sets his clock.</summary>
    public void Turn(TimeSpan by) => _begin += by;

    public override DateTimeOffset GetUtcNow() => _begin.AddSeconds(Host?.Clock.UnscaledNow ?? 0);
}
