/*
 * Listens for the match's stoppage changes and keeps a list of stoppages, each one closed and
 * measured when the next change arrives. The late frame step asks the host to quit once the match
 * is finished. Describe reads the same list, grouped by reason, next to the score and the
 * statistics of both sides.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match.Whole;

/// <summary>Records how long play was stopped, and why; ends the run with the match.</summary>
internal sealed class MatchWatch : Component, IDescribesState
{
    private readonly List<(Stoppage Why, int Minute, float Length)> _stoppages = [];
    /// <summary>
    /// Starting as KickOff rather than None makes the first change close an opening stoppage,
    /// counted from _since = 0 in minute 0.
    /// </summary>
    private Stoppage _why = Stoppage.KickOff;
    private float _since;
    private int _minute;

    public required Kickvale.Game Match { get; init; }

    public IReadOnlyList<(Stoppage Why, int Minute, float Length)> Stoppages => _stoppages;

    protected override void OnEnabled() => Listen(Match.StoppageChanged, OnStoppage);

    private void OnStoppage(Stoppage now)
    {
        // Must run before the next line overwrites the reason, start and minute of the stoppage
        // that ends here. A ThrowIn begun at 12.0 s and followed by None at 15.5 s is stored as
        // 3.5 s; one still open is not in the list.
        if (_why != Stoppage.None) _stoppages.Add((_why, _minute, Time.Now - _since));
        (_why, _since, _minute) = (now, Time.Now, Match.UIGameTime.GameMinutes);
    }

    protected override void OnLateFrame()
    {
        if (Match.IsFinished) Host.Current.Quit();
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["finished"] = Match.IsFinished;
        state["score"] = $"{Match.UIGameScore.HomeScore}-{Match.UIGameScore.AwayScore}";
        state["period"] = $"{Match.UIGameTime.Period} {Match.UIGameTime.GameMinutes}' {Match.State} {Match.Stopped}";
        if (GameStats.Instance is { } stats)
        {
            foreach (var side in (TeamSide[])[TeamSide.Home, TeamSide.Away])
            {
                var s = stats.Stats(side);
                state[$"{side}"] =
                    $"shots {s.GetShotsTotal} ({s.GetShotsOnTargetTotal}), passes {s.GetPassesCompleted}/{s.PassesTotal}, saves {s.GetGkSavesTotal}, "
                    + $"corners {s.GetCornersTotal}, throw-ins {s.GetThrowInsTotal}, ball {s.GetPossessionTotal:0} s";
            }
        }
        foreach (var kind in _stoppages.GroupBy(s => s.Why).OrderBy(g => g.Key))
        {
            state[$"{kind.Key}"] =
                $"{kind.Count()} times, {kind.Average(s => s.Length):0.0} s, longest {kind.Max(s => s.Length):0.0} s: "
                + $"{string.Join(", ", kind.Select(s => $"{s.Minute}' {s.Length:0.0}"))}";
        }
    }
}
