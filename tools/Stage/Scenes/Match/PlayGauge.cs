/*
 * Collects measurements from a running match without steering it. Two ball events feed it:
 * OnLaunch measures how far the ball starts from a hand or foot and remembers the predicted
 * target, and OnOwner counts changes of possession and drops that target. OnLateFrame compares the
 * target with where the ball comes down and times how long each player stays locked. Describe
 * condenses the lists at the end of the chain.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>
/// Watches a match: whether the ball leaves the foot that kicks it, whether it lands where predicted, and whether a player gets stuck in an
/// action.
/// </summary>
internal sealed class PlayGauge : Component, IDescribesState
{
    private const float StuckAfter = 8;

    private static readonly Bone[] s_kicking = [Bone.LeftFoot, Bone.RightFoot, Bone.LeftToes, Bone.RightToes, Bone.LeftFingers, Bone.RightFingers];

    private readonly List<SoccerPlayer> _players = [];
    private readonly List<float> _fromBody = [], _misses = [];
    /// <summary>
    /// Holds only players who are locked now, with the time at which this was first seen.
    /// </summary>
    private readonly Dictionary<SoccerPlayer, float> _lockedSince = [];
    private readonly HashSet<string> _stuck = [];
    private Vector3? _target;
    private float _longestLock, _highest;
    private int _tackles, _changes;
    private BallOwner? _owner;

    protected override void OnEnabled()
    {
        Listen(PhysicsBallMovement.BallTrajectory, OnLaunch);
        Listen(Ball.OwnerChanged, OnOwner);
    }

    private void OnLaunch(BallLaunch launch)
    {
        // Stays infinite if no player with a figure is within 10 of the launch; the launch is
        // counted even so.
        float nearest = float.PositiveInfinity;
        foreach (var player in Players)
        {
            // Compares squares, so 100 means a distance of 10.
            if (Vector3.DistanceSquared(player.Position, launch.From) > 100 || player.Object.Get<Figure>() is not { } figure) continue;
            foreach (var bone in s_kicking)
            {
                nearest = Math.Min(nearest, Vector3.Distance(figure.PlaceOf(bone), launch.From));
            }
        }
        _fromBody.Add(nearest);
        _target = Ball.Instance!.Target;
        _highest = 0;
    }

    private void OnOwner(BallOwner? owner)
    {
        // A loose ball keeps the last owner in _owner. A pass within a team is therefore no
        // change, while one that ends with the opponent counts once.
        if (owner is null) return;
        if (_owner is not null && owner.ParentTeam != _owner.ParentTeam) _changes++;
        _owner = owner;
        _target = null;
    }

    /// <summary>All players, from the start of play.</summary>
    private List<SoccerPlayer> Players
    {
        get
        {
            // Filled once, when play has begun and both teams exist; until then each call returns
            // the empty list and tries again.
            if (_players.Count == 0 && TeamGame.Instance is { IsPlaying: true, TeamA: { } a, TeamB: { } b })
            {
                _players.AddRange(a.Players.Concat(b.Players).OfType<SoccerPlayer>());
            }
            return _players;
        }
    }

    protected override void OnLateFrame()
    {
        // A ball that has stopped or bounced off something no longer heads for the predicted
        // point, so it gives no sample.
        if (Ball.Instance is { IsMoving: false } or { WasReflected: true }) _target = null;
        if (_target is { } target && Ball.Instance is { CanBeFocused: true } ball)
        {
            // A rolling ball has no landing point.
            if (_highest > 1) _misses.Add(Vector3.Distance(ball.Position with { Y = 0 }, target with { Y = 0 }));
            _target = null;
        }
        // Updated after the check above, which thus sees the peak up to the previous frame.
        _highest = Math.Max(_highest, Ball.Instance!.Position.Y);
        if (!TeamGame.Instance!.IsPlaying)
        {
            // Locks cut off by a break in play are dropped and do not count towards the longest
            // action.
            _lockedSince.Clear();
            return;
        }
        foreach (var player in Players)
        {
            if (!player.IsLocked)
            {
                // The length is known only when the lock ends, so an action still running is
                // missing from the longest one.
                if (_lockedSince.Remove(player, out float since)) _longestLock = Math.Max(_longestLock, Time.Now - since);
                continue;
            }
            // TryAdd succeeds only in the first frame of a lock, which counts a tackle once
            // however long it lasts.
            if (_lockedSince.TryAdd(player, Time.Now) && player.State == PlayerState.Tackling) _tackles++;
            // True in every further frame too; the set keeps one entry for each player and state.
            if (Time.Now - _lockedSince[player] > StuckAfter) _stuck.Add($"{player.Object.Name}: {player.State}");
        }
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["launches"] = _fromBody.Count;
        state["from foot or hand, median and 95 %"] = Spread(_fromBody);
        state["landing beside the marker, median and 95 %"] = Spread(_misses);
        state["tackles"] = _tackles;
        state["changes of possession"] = _changes;
        state["longest action"] = _longestLock;
        state["stuck"] = _stuck;
    }

    private static string Spread(List<float> values)
    {
        if (values.Count == 0) return "none";
        // Sorts the list itself, whose order nothing else uses. With 20 values the result is those
        // at index 10 and 19; with one value, both are that one.
        values.Sort();
        return FormattableString.Invariant($"{values[values.Count / 2]:0.00}, {values[values.Count * 95 / 100]:0.00}");
    }
}
