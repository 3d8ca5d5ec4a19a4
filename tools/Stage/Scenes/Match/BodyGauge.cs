/*
 * Measures during a match how believable the players and the ball move, and reports the figures
 * through Describe. Once both teams are complete, each late frame compares every player and the
 * ball with what was stored the frame before, adds findings to lists and counters, and then stores
 * the new values. Watch checks one body and Part checks the pairs. Changes of animator state, ball
 * takings and goals are also raised through Moment, which CloseUp uses to start following a
 * player.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>
/// Looks for movements that do not look real: planted feet that slide, joints that jump between frames, players who overlap, spin on the
/// spot or turn back and forth, and a ball that jumps.
/// </summary>
internal sealed class BodyGauge : Component, IDescribesState
{
    /// <summary>
    /// Down is the height below which toes count as planted; Jump, BallJump and Touching are
    /// distances in units; Spin and Sway are turning rates per second; High is a ball height.
    /// </summary>
    private const float Down = 0.16f, Jump = 0.62f, BallJump = 2.6f, Touching = 1.7f, Spin = 900, Sway = 90, High = 2.5f;
    /// <summary>
    /// Worst limits the length of the reported lists. Layers is the number of animator layers read
    /// for every player, so each animator needs at least that many.
    /// </summary>
    private const int Worst = 24, Layers = 4;

    private static readonly Bone[] s_joints = [Bone.Hips, Bone.Head, Bone.LeftFoot, Bone.RightFoot, Bone.LeftHand, Bone.RightHand];

    private readonly List<Body> _bodies = [];
    private readonly List<float> _speeds = [];
    /// <summary>
    /// Each finding keeps its size beside its text, so that Most can sort by size.
    /// </summary>
    private readonly List<(float Size, string Text)> _slides = [], _jumps = [], _ballJumps = [], _spins = [], _sways = [];
    private readonly Dictionary<string, int> _where = [], _overlaps = [], _actions = [];
    private readonly SortedDictionary<string, List<string>> _moments = [];
    private Vector3 _ball;
    private bool _ballWasOwned;
    private int _frames, _goals;

    /// <summary>Called when a player starts another action.</summary>
    public Signal<(SoccerPlayer Player, string Doing)> Moment { get; } = new();

    /// <summary>
    /// What is remembered of one player from frame to frame. The constructor needs both a Figure
    /// and an Animator on the player's object.
    /// </summary>
    private sealed class Body(SoccerPlayer player)
    {
        public SoccerPlayer Player => player;
        public Figure Figure { get; } = player.Object.Need<Figure>();
        public Animator Animator { get; } = player.Object.Need<Animator>();
        public Vector3[] Joints { get; } = new Vector3[s_joints.Length];
        public Vector3[] Toes { get; } = new Vector3[2];
        /// <summary>
        /// The distance each foot has slid since it came down; −1 means that it is not planted.
        /// </summary>
        public float[] Slid { get; } = [-1, -1];
        public Vector3 Place { get; set; }
        public float Facing { get; set; }
        public float Turned { get; set; }
        public int Doing { get; set; }
    }

    protected override void OnLateFrame()
    {
        if (TeamGame.Instance is not { TeamA: { IsCreatingPlayers: false } a, TeamB: { IsCreatingPlayers: false } b }
            || Ball.Instance is not { } ball || b.PlayerCount == 0)
        {
            return;
        }
        // Collected once, on the first frame in which both teams are ready; players who join later
        // are not watched.
        if (_bodies.Count == 0) _bodies.AddRange(a.Players.Concat(b.Players).OfType<SoccerPlayer>().Select(player => new Body(player)));
        _frames++;
        foreach (var body in _bodies) Watch(body);
        Part();
        float rolled = Vector3.Distance(ball.Position, _ball);
        // The stored position is still zero on the first frame, so judging starts with the third.
        // The text shows whether the ball had an owner before and who has it now.
        if (_frames > 2 && rolled > BallJump) _ballJumps.Add((rolled, $"{Time.Frame}: {_ballWasOwned} -> {ball.Owner?.Object.Name}"));
        // Counts only a ball that was free the frame before. Its height is taken from that frame
        // too, so this has to run before the stored values are replaced.
        if (!_ballWasOwned && ball.Owner is SoccerPlayer owner) Moment.Raise((owner, _ball.Y > High ? "takes a high ball" : "takes the ball"));
        (_ball, _ballWasOwned) = (ball.Position, ball.HasOwner);
        // Acts when the total score differs from the goals counted so far: going from 1:0 to 1:1
        // raises one moment, for the last player to own the ball.
        if (Kickvale.Game.Instance is not { Result: var result } || result.Home + result.Away == _goals) return;
        _goals++;
        if (ball.PreviousOwner is SoccerPlayer scorer) Moment.Raise((scorer, "scores"));
    }

    private void Watch(Body body)
    {
        var place = body.Player.Position;
        float facing = Geometry.YawOf(body.Player.Object.Forward), turned = Geometry.AngleBetween(body.Facing, facing) / Time.Delta;
        var way = place - body.Place;
        // A player who moves more than 1 unit in a frame counts as put there, not as running. Such
        // frames, and the first two, are left out of speeds, spins and joint jumps, and they end a
        // slide.
        bool placed = _frames < 3 || way.Length() > 1;
        if (!placed)
        {
            _speeds.Add(way.Length() / Time.Delta / BodyPose.UnitsPerMetre);
            if (MathF.Abs(turned) > Spin) _spins.Add((MathF.Abs(turned), Tell(body)));
            if (MathF.Abs(turned) > 5 * Spin) Moment.Raise((body.Player, "spin"));
            // Two strong turns in a row with opposite signs are a sway. The weaker one is its
            // size: +120 followed by −200 counts as 120.
            if (MathF.Abs(turned) > Sway && MathF.Abs(body.Turned) > Sway && turned * body.Turned < 0)
            {
                _sways.Add((MathF.Min(MathF.Abs(turned), MathF.Abs(body.Turned)), Tell(body)));
            }
        }
        for (int i = 0; i < s_joints.Length; i++)
        {
            var joint = body.Figure.PlaceOf(s_joints[i]);
            float moved = Vector3.Distance(joint, body.Joints[i]);
            // The way of the whole body is allowed on top of the limit. If the player moved 0.3, a
            // joint may move 0.92 before it counts as jumping.
            if (!placed && moved > Jump + way.Length())
            {
                _jumps.Add((moved, $"{s_joints[i]} {Tell(body)}, turned {turned * Time.Delta:0}"));
                string state = States(body);
                _where[state] = _where.GetValueOrDefault(state) + 1;
            }
            body.Joints[i] = joint;
        }
        for (int i = 0; i < 2; i++)
        {
            var toes = body.Figure.PlaceOf(i == 0 ? Bone.LeftToes : Bone.RightToes);
            // A full sliding tackle is meant to glide, so its feet don't count as planted; a
            // player without a controller passes this test.
            bool down = toes.Y < Down && !placed && body.Player.Controller?.IsSlideFull() != true;
            // The first planted frame sets 0 and later ones add the level distance. Four frames
            // with steps of 0.1 give 0.3, which is recorded when the foot lifts. Feet that never
            // slid are recorded as 0 and count in the median.
            if (down && body.Slid[i] >= 0) body.Slid[i] += Vector3.Distance(toes with { Y = 0 }, body.Toes[i] with { Y = 0 });
            else if (down) body.Slid[i] = 0;
            else
            {
                if (body.Slid[i] >= 0) _slides.Add((body.Slid[i], Tell(body)));
                body.Slid[i] = -1;
            }
            body.Toes[i] = toes;
        }
        (body.Place, body.Facing, body.Turned) = (place, facing, turned);
        Remember(body);
    }

    /// <summary>For each kind of action, whom to film and when.</summary>
    private void Remember(Body body)
    {
        int states = 0;
        // Folds the current and next state of all layers into one number, so that the texts are
        // built only when something changed.
        for (int layer = 0; layer < Layers; layer++) states = HashCode.Combine(states, body.Animator.State(layer).Hash, body.Animator.NextState(layer).Hash);
        if (states == body.Doing) return;
        body.Doing = states;
        string doing = States(body);
        Moment.Raise((body.Player, doing));
        // Counts actions that start from an empty layer. "Run + None>Kick" is counted as
        // "None>Kick", without what the lower layers do.
        if (doing.IndexOf("None>", StringComparison.Ordinal) is >= 0 and var at) _actions[doing[at..]] = _actions.GetValueOrDefault(doing[at..]) + 1;
        // Keeps the first three frames and players for each distinct transition.
        if (doing.Contains('>') && (_moments.TryGetValue(doing, out var seen) ? seen : _moments[doing] = []) is { Count: < 3 } moments)
        {
            moments.Add($"{Time.Frame} {body.Player.Object.Name}");
        }
    }

    private void Part()
    {
        for (int i = 0; i < _bodies.Count; i++)
        {
            // Starting at i + 1 visits each pair once; 22 players make 231 pairs. Every pair
            // counts in every frame it overlaps.
            for (int j = i + 1; j < _bodies.Count; j++)
            {
                if (Vector3.Distance(_bodies[i].Player.Position, _bodies[j].Player.Position) >= Touching) continue;
                string who = _bodies[i].Player.ParentTeam == _bodies[j].Player.ParentTeam ? "team-mates" : "opponents";
                _overlaps[who] = _overlaps.GetValueOrDefault(who) + 1;
            }
        }
    }

    private static string Tell(Body body) => $"{Time.Frame} {body.Player.Object.Name}: {States(body)}";

    /// <summary>
    /// Layers that rest in "None" are dropped, but one that is leaving it reads "None&gt;..." and
    /// stays.
    /// </summary>
    private static string States(Body body) =>
        string.Join(" + ", Enumerable.Range(0, Layers).Select(layer => NameOf(body.Animator, layer)).Where(name => name != "None"));

    private static string NameOf(Animator animator, int layer)
    {
        string now = Name(animator.State(layer).Hash);
        // A next state with a hash other than 0 means that a transition is running, written as
        // "now>next". An unknown hash reads "?".
        return animator.NextState(layer) is { Hash: not 0 } next ? $"{now}>{Name(next.Hash)}" : now;
        string Name(int hash) => animator.Machine.Layers[layer].States.FirstOrDefault(state => state.Hash == hash)?.Name ?? "?";
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["slide of a standing foot in units, median, 90 %, 99 %"] = Spread([.. _slides.Select(slide => slide.Size)], 0.5f, 0.9f, 0.99f);
        state["longest slides"] = Most(_slides);
        state["metres a second, median, 90 %, 99 %, most"] = Spread(_speeds, 0.5f, 0.9f, 0.99f, 1);
        state["joints that jump"] = _jumps.Count;
        // This list and those from Most are evaluated only when they are read, so they show the
        // counts of that moment.
        state["in"] = _where.OrderByDescending(pair => pair.Value).Take(Worst).Select(pair => $"{pair.Value} {pair.Key}");
        state["worst"] = Most(_jumps);
        state["ball jumps"] = Most(_ballJumps);
        state["spins"] = _spins.Count;
        state["worst spins"] = Most(_spins);
        state["to and fro in one frame"] = _sways.Count;
        state["worst of that"] = Most(_sways);
        state["frames of players in each other"] = _overlaps;
        state["actions"] = _actions.OrderByDescending(pair => pair.Value).ToDictionary();
        state["moments"] = _moments.ToDictionary(pair => pair.Key, pair => string.Join(", ", pair.Value));
    }

    private static IEnumerable<string> Most(List<(float Size, string Text)> found) =>
        found.OrderByDescending(one => one.Size).Take(Worst).Select(one => FormattableString.Invariant($"{one.Size:0.00} {one.Text}"));

    /// <summary>
    /// Sorts the list it is given in place; the order of _speeds is lost, which nothing here relies
    /// on. The shares pick entries by position, rounded down: of ten values, 0.5 takes index 4, 0.9
    /// index 8 and 1 the last.
    /// </summary>
    private static string Spread(List<float> values, params float[] shares)
    {
        if (values.Count == 0) return "none";
        values.Sort();
        return string.Join(", ", shares.Select(share => FormattableString.Invariant($"{values[(int)((values.Count - 1) * share)]:0.00}")));
    }
}
