/*
 * Measures fast turns, runs that end beyond their destination, and pairs of overlapping bodies
 * during a match. On each frame of play OnLateFrame passes every player to Watch, which compares
 * him with the Man kept from the frame before and, unless he has just been placed, hands him on to
 * Run. After that it passes every pair to Part. The state is matched by index: _men[i] belongs to
 * _players[i], and _since is keyed by two such indexes. A pause in play wipes this memory, while
 * counts, overshoots and moments go on growing for Describe.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Records overlapping bodies, players who spin, and how far a player overshoots his destination. All figures can be summed over many
/// matches.
/// </summary>
internal sealed class DuelGauge : Component, IDescribesState
{
    /// <summary>
    /// Spin is in degrees a second and Long in seconds. The names of some counts repeat 500, 1.7
    /// and 0.3 as text, so they must change together with these values.
    /// </summary>
    private const float Near = 4, Touching = 1.7f, Inside = 0.9f, Spin = 500, Standing = 1, Jump = 1.5f, Long = 0.3f;

    private readonly SortedDictionary<string, double> _counts = new(StringComparer.Ordinal);
    /// <summary>
    /// The frame in which each pair now in contact began to overlap, with the smaller index first.
    /// </summary>
    private readonly Dictionary<(int, int), int> _since = [];
    private readonly List<SoccerPlayer> _players = [];
    private readonly List<string> _moments = [];
    private readonly List<float> _overshoots = [];
    private Man[] _men = [];

    private struct Man
    {
        public Vector3 Place, Speed;
        public float Facing;
        public Vector3? Goal;
        public Vector3 Way;
        public float Past;
        /// <summary>What he was doing when he began to turn, and how fast and far he has turned since.</summary>
        public string? Spin;
        public float Fastest, Turned;
    }

    public required Kickvale.Game Match { get; init; }

    private void Count(string what, double amount = 1) => _counts[what] = _counts.GetValueOrDefault(what) + amount;

    protected override void OnLateFrame()
    {
        // A default Man has a zero Place, which Watch takes as just placed, so being moved during
        // a stoppage counts neither as a run nor as a turn. A spin still going on is dropped
        // without a moment.
        if (!Match.IsPlaying) { _since.Clear(); foreach (ref var man in _men.AsSpan()) man = default; return; }
        // Filled only once, on the first frame of play that has players, so each of them gets a
        // single tackle listener.
        if (_players.Count == 0)
        {
            _players.AddRange(Match.AllPlayers);
            _men = new Man[_players.Count];
            foreach (var player in _players)
            {
                player.LocalPlayerChanged.Add(() => { if (player.State == PlayerState.Tackling) _moments.Add($"{Time.Frame} tackle: {player.Object.Name}"); });
            }
        }
        Count("frames");
        for (int i = 0; i < _players.Count; i++) Watch(_players[i], ref _men[i]);
        for (int i = 0; i < _players.Count; i++)
        {
            for (int j = i + 1; j < _players.Count; j++) Part(i, j);
        }
    }

    // ---- Turns and runs --------------------------------------------------------------------------------------------

    private void Watch(SoccerPlayer player, ref Man man)
    {
        var place = player.Position;
        float facing = Geometry.YawOf(player.Object.Forward);
        var speed = (place - man.Place) / Time.Delta;
        float turned = MathF.Abs(Geometry.AngleBetween(man.Facing, facing)) / Time.Delta;
        // Without an earlier place, or after more than 1.5 in one frame, the rates above mean
        // nothing. Such a frame also ends a spin below.
        bool isPlaced = man.Place == default || Vector3.Distance(place, man.Place) > Jump;
        // At 0.02 s a frame, a turn of 12 degrees is 600 a second and counts. The moment is
        // written only when the spin ends, because its top speed and total angle aren't known
        // before.
        if (!isPlaced && turned > Spin)
        {
            string how = speed.Length() < Standing ? "standing" : "running";
            Count($"frames of turns over 500 degrees a second, {how}");
            if (man.Spin == null)
            {
                Count($"turns over 500 degrees a second, {how}");
                (man.Spin, man.Fastest, man.Turned) =
                    ($"{Time.Frame} spin, {how}: {player.Object.Name}, {player.Type}, {Doing(player.Object.Need<Animator>())} x{player.Controller!.AnimSpeed:0.00}", 0, 0);
            }
            man.Fastest = Math.Max(man.Fastest, turned);
            man.Turned += turned * Time.Delta;
        }
        else if (man.Spin != null)
        {
            _moments.Add(FormattableString.Invariant($"{man.Spin}, {man.Fastest:0} a second, {man.Turned:0} degrees"));
            man.Spin = null;
        }
        if (!isPlaced) Run(player, ref man, place, speed);
        (man.Place, man.Facing, man.Speed) = (place, facing, speed);
    }

    /// <summary>
    /// Gives the current state of each layer, or "now&gt;next" during a transition. A hash without
    /// a known state becomes "None".
    /// </summary>
    private static string Doing(Animator animator) => string.Join(" ", animator.Machine.Layers.Select((layer, i) =>
    {
        string now = Name(animator.State(i).Hash);
        return animator.NextState(i) is { Hash: not 0 } next ? $"{now}>{Name(next.Hash)}" : now;
        string Name(int hash) => layer.States.FirstOrDefault(state => state.Hash == hash)?.Name ?? "None";
    }).Where(name => name != "None"));

    /// <summary>A player sent to a fixed position should come to rest there.</summary>
    private void Run(SoccerPlayer player, ref Man man, Vector3 place, Vector3 speed)
    {
        if (player.Type == FieldObjectType.FieldPlayer && !player.HasBall && player.Controller is NewPlayerController { Destination: { } spot })
        {
            man.Goal = spot;
            var way = (spot - place) with { Y = 0 };
            // Within 2 units the last direction is kept, as it would swing round when he passes
            // the spot.
            if (way.Length() > 2) man.Way = Vector3.Normalize(way);
            man.Past = 0;
            return;
        }
        if (man.Goal is not { } goal) return;
        // With the goal at X 10 and an approach along +X, getting as far as 10.8 gives 0.8.
        // Stopping short gives 0.
        man.Past = Math.Max(man.Past, Vector3.Dot((place - goal) with { Y = 0 }, man.Way));
        // The ball or a lock takes him off his run, so it is dropped without a figure.
        if (player.HasBall || player.IsLocked) man.Goal = null;
        else if (speed.Length() < Standing)
        {
            _overshoots.Add(man.Past);
            man.Goal = null;
        }
    }

    // ---- Overlapping bodies ----------------------------------------------------------------------------------------

    private void Part(int i, int j)
    {
        SoccerPlayer a = _players[i], b = _players[j];
        float distance = Vector3.Distance(a.Position, b.Position);
        if (distance > Near) { Leave(i, j); return; }
        // The first match wins: a pair with a goalkeeper is filed under him even if both are
        // team-mates.
        string who = a.Type == FieldObjectType.Goalkeeper || b.Type == FieldObjectType.Goalkeeper ? "goalkeeper"
            : a.ParentTeam == b.ParentTeam ? "team-mates" : a.HasBall || b.HasBall ? "duel for the ball" : "opponents";
        if (distance < Touching) Count($"frames nearer than 1.7: {who}");
        if (!AreInEachOther(a, b)) { Leave(i, j); return; }
        Count($"frames of bodies in each other: {who}");
        // TryAdd fails while a contact lasts, and the equality then picks one frame of it, so a
        // long contact counts once. At 0.04 s a frame, 0.3 / 0.04 = 7.5 is cut to 7 frames. This
        // relies on a steady Time.Delta.
        if (!_since.TryAdd((i, j), Time.Frame) && Time.Frame - _since[(i, j)] == (int)(Long / Time.Delta))
        {
            Count($"bodies in each other for longer than 0.3 s: {who}");
            _moments.Add(FormattableString.Invariant($"{_since[(i, j)]} {who}: {a.Object.Name} {Doing(a.Object.Need<Animator>())}, {b.Object.Name} {Doing(b.Object.Need<Animator>())}, {distance:0.0} apart"));
        }
    }

    private void Leave(int i, int j)
    {
        if (_since.Count > 0) _since.Remove((i, j));
    }

    /// <summary>The hips, bellies or chests of both are closer than a body's thickness.</summary>
    private static bool AreInEachOther(SoccerPlayer a, SoccerPlayer b)
    {
        Span<Vector3> one = stackalloc Vector3[Rig.Bones], two = stackalloc Vector3[Rig.Bones];
        a.Object.Need<Figure>().ReadJoints(one);
        b.Object.Need<Figure>().ReadJoints(two);
        // The order of the Bone enum decides which joints are compared.
        for (var i = Bone.Hips; i <= Bone.Head; i++)
        {
            for (var j = Bone.Hips; j <= Bone.Head; j++)
            {
                if (Vector3.DistanceSquared(one[(int)i], two[(int)j]) < Inside * Inside) return true;
            }
        }
        return false;
    }

    public void Describe(IDictionary<string, object?> state)
    {
        foreach (var (name, value) in _counts) state[name] = value;
        // Select runs only when the reader goes through it, so it includes overshoots added after
        // this call.
        state["overshoots"] = _overshoots.Select(o => Math.Round(o, 2));
        state["moments"] = _moments;
    }
}
