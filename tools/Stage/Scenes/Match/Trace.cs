using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>A hash of everything that has happened in a match so far. Two builds that behave alike have the same hash in every frame.</summary>
internal sealed class Trace : Component, ITellsState
{
    private readonly SortedDictionary<GameState, int> _states = [];
    private readonly List<string> _frames = [];
    private ulong _hash = 14695981039346656037;
    private int _openPlay;

    /// <summary>Receives a line for every frame: the first one that differs shows where to look.</summary>
    public string File { get; init; } = "";
    /// <summary>Frames of open play between penalties, which alternate between the teams. 0 for none.</summary>
    public int PenaltyEvery { get; init; }

    private void Mix(uint bits) => _hash = (_hash ^ bits) * 1099511628211;
    private void Mix(float value) => Mix(BitConverter.SingleToUInt32Bits(value));
    private void Mix(Vector3 v) { Mix(v.X); Mix(v.Y); Mix(v.Z); }

    protected override void OnLateFrame()
    {
        if (TeamGame.Instance is not { } match || Ball.Instance is not { } ball) return;
        if (PenaltyEvery > 0 && match is SparringMatch { State: GameState.Match, IsPlaying: true, BallIsLocked: false } sparring && ++_openPlay % PenaltyEvery == 0)
            sparring.GivePenalty(_openPlay / PenaltyEvery % 2 == 0 ? match.TeamB! : match.TeamA!);
        _states[match.State] = _states.GetValueOrDefault(match.State) + 1;
        Mix((uint)match.State);
        Mix(ball.Position);
        Mix((uint)(ball.Owner?.ID ?? 0));
        foreach (var player in match.AllPlayers)
        {
            Mix(player.Position);
            Mix(player.Object.Forward);
            Mix((uint)player.State);
            Mix(player.IsPlayerControlled ? 1u : 0);
        }
        foreach (var side in (ReadOnlySpan<TeamSide>)[TeamSide.Home, TeamSide.Away])
        {
            if (GameStats.Instance?.Stats(side) is not { } stats) continue;
            Mix(stats.GetPossessionTotal);
            Mix((uint)(stats.GetShotsTotal + 1000 * stats.ShotsOffTarget));
            Mix((uint)(stats.PassesTotal + 1000 * stats.GetPassesCompleted));
            Mix((uint)stats.GetGkSavesTotal);
        }
        _frames.Add($"{Time.Frame} {match.State} {ball.Position:F3} {ball.Owner?.ID} {_hash:x16}");
    }

    public void Tell(IDictionary<string, object?> state)
    {
        state["hash"] = _hash.ToString("x16");
        state["frames of each state"] = string.Join(' ', _states.Select(s => $"{s.Key}:{s.Value}"));
        if (TeamGame.Instance is SparringMatch match) state["goals"] = $"{match.LeftGoals}:{match.RightGoals}";
        if (File.Length > 0) System.IO.File.WriteAllLines(File, _frames);
    }
}
