/*
 * Listens for launches, new owners and stoppages, samples positions at a fixed frame step, and
 * keeps it all in one PlayRecord. A launch opens a kick, and the next numbered owner or the next
 * stoppage closes it with its outcome. Players get their numbers in the first sampled frame of
 * play; until then launches and owners leave no entry. Read adds the current score, and Describe
 * turns the record into figures, a list of shots and, if a folder is set, pictures.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>Records a match while it is played and compares it with real football at the end.</summary>
internal sealed class PlayRecorder : Component, IDescribesState
{
    /// <summary>
    /// At 60 frames a second this gives the five samples a second that PlaySheets counts on for its
    /// panel times.
    /// </summary>
    private const int EveryFrames = 12;
    /// <summary>How far from the receiver an opponent steps in front of him.</summary>
    private const float WithinReach = 6;

    private readonly PlayRecord _record = new();
    private readonly Dictionary<SoccerPlayer, int> _numbers = new(ReferenceEqualityComparer.Instance);
    private readonly List<SoccerPlayer> _players = [];
    // By the time the ball leaves his foot, a player is idle again.
    private readonly Dictionary<SoccerPlayer, PlayerState> _actions = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// The kick whose outcome is still unknown. If another launch comes first, the older kick stays
    /// in the record with End at Open.
    /// </summary>
    private RecordedKick? _open;
    private Spell? _spell;
    private bool _wasStopped = true;
    /// <summary>
    /// Negative infinity makes SinceCorner and SinceParry infinite until the first corner or parry.
    /// </summary>
    private float _corner = float.NegativeInfinity, _parry = float.NegativeInfinity;

    public required Kickvale.Game Match { get; init; }
    /// <summary>The folder for pictures; without it none are drawn.</summary>
    public string Pictures { get; init; } = "";

    protected override void OnEnabled()
    {
        Listen(PhysicsBallMovement.BallTrajectory, OnLaunch);
        Listen(Ball.OwnerChanged, OnOwner);
        Listen(Match.StoppageChanged, OnStoppage);
    }

    private int NumberOf(BallOwner? player) => player is SoccerPlayer known && _numbers.TryGetValue(known, out int number) ? number : -1;
    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    private void OnLaunch(BallLaunch launch)
    {
        var ball = Ball.Instance!;
        if (ball.PreviousOwner is not SoccerPlayer kicker || NumberOf(kicker) < 0) return;
        // The order matters: a goalkeeper's kick is a clearance even at a set piece, and the
        // action stored in OnLateFrame decides only when no corner or throw-in is being taken.
        var kind = kicker.Type == FieldObjectType.Goalkeeper ? KickKind.Clearance
            : Match.Moment == Vantrel.Kickvale.Moment.Corner ? KickKind.Corner
            : Match.Moment == Vantrel.Kickvale.Moment.ThrowIn ? KickKind.Throw
            : _actions.GetValueOrDefault(kicker) switch
            {
                PlayerState.Shooting => KickKind.Shot,
                PlayerState.Tackling => KickKind.Tackle,
                _ => KickKind.Pass,
            };
        _open = new()
        {
            Kind = kind,
            Time = Time.Now,
            Player = NumberOf(kicker),
            From = Flat(launch.From),
            Target = Flat(ball.Target),
            Ahead = kicker.ParentTeam!.FieldSide == FieldSide.Left ? 1 : -1,
            SinceCorner = Time.Now - _corner,
            SinceParry = Time.Now - _parry,
            IsClear = kicker.HasClearWay,
        };
        _record.Kicks.Add(_open);
    }

    private void OnOwner(BallOwner? owner)
    {
        if (_spell != null) _spell.End = Time.Now;
        _spell = null;
        int number = NumberOf(owner);
        // The ball is loose or with someone who has no number, so the open kick goes on waiting.
        if (number < 0) return;
        _spell = new() { Player = number, Start = Time.Now, End = Time.Now, IsRestart = _wasStopped };
        _record.Spells.Add(_spell);
        _wasStopped = false;
        if (_open == null) return;
        _open.Received = Flat(owner!.Position);
        // Dividing by 11 gives the team, the remainder the place in the line-up. After a kick by
        // 3, owner 0 gives Mate, 14 Opponent and 11 Keeper.
        _open.End = number == _open.Player ? KickEnd.Self
            : number / 11 == _open.Player / 11 ? KickEnd.Mate
            : number % 11 == 0 ? KickEnd.Keeper
            : KickEnd.Opponent;
        _open.IsSnatched = _open.End == KickEnd.Opponent
            && _players.Exists(p => p.IsPasee && p.ParentTeam != owner.ParentTeam && Vector3.Distance(p.Position, owner.Position) < WithinReach);
        _open = null;
    }

    private void OnStoppage(Stoppage why)
    {
        // Only the first stoppage counts until a numbered player has the ball again; those before
        // the first spell are ignored too.
        if (why == Stoppage.None || _wasStopped) return;
        _record.Events.Add((Time.Now, why));
        if (why == Stoppage.Corner) _corner = Time.Now;
        if (_open != null)
        {
            _open.End = why == Stoppage.Goal ? KickEnd.Goal : KickEnd.Out;
            _open.Received = Flat(Ball.Instance!.Position);
        }
        if (_spell != null) _spell.End = Time.Now;
        (_open, _spell, _wasStopped) = (null, null, true);
    }

    protected override void OnLateFrame()
    {
        // Checked ahead of the sampling test, as a parry may fall between two samples.
        if (_open is { IsParried: false } && Ball.Instance!.WasParried) (_open.IsParried, _parry) = (true, Time.Now);
        if (!Match.IsPlaying || Time.Frame % EveryFrames != 0) return;
        if (_players.Count == 0)
        {
            foreach (var player in Match.AllPlayers)
            {
                // The numbers follow the order of AllPlayers. Home must come first and a
                // goalkeeper must lead each eleven, or the sums with 11 name the wrong team and
                // position.
                _numbers[player] = _players.Count;
                _players.Add(player);
                player.LocalPlayerChanged.Add(() =>
                {
                    if (player.State is PlayerState.Passing or PlayerState.Shooting or PlayerState.Tackling)
                    {
                        _actions[player] = player.State;
                    }
                });
            }
        }
        _record.Moments.Add(new(Time.Now, Ball.Instance!.Position, NumberOf(Ball.Instance.Owner),
            Match.TeamA!.FieldSide == FieldSide.Left, [.. _players.Select(p => Flat(p.Position))], NumberOf(Match.ControlledPlayer)));
    }

    /// <summary>The match so far.</summary>
    public PlayRecord Read()
    {
        // Clearing first keeps a repeated call from adding the score twice. The caller gets the
        // live record, in which a spell still running has zero length.
        _record.Results.Clear();
        _record.Results.Add((Match.UIGameScore.HomeScore, Match.UIGameScore.AwayScore));
        return _record;
    }

    public void Describe(IDictionary<string, object?> state)
    {
        foreach (var (name, value) in new PlayAnalysis(Read()).Figures()) state[name] = Math.Round(value, 3);
        // Goals from other kinds of kick are listed too. Player 20 reads as away 10.
        state["shots"] = _record.Kicks.Where(k => k.Kind == KickKind.Shot || k.End == KickEnd.Goal)
            .Select(k =>
                FormattableString.Invariant($"{k.Time:0} s: {k.Kind} by {(k.Player < 11 ? "home" : "away")} {k.Player % 11 + 1} from {k.From.X:0}, {k.From.Y:0} to {k.Target.X:0}, {k.Target.Y:0}: {k.End}"));
        if (Pictures.Length > 0) PlaySheets.Draw([_record], Pictures);
    }
}
