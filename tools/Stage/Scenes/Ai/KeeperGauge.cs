/*
 * Judges goalkeepers by following one shot at a time, from the kick to its outcome. OnLaunch opens
 * a Shot when a field player's kick is predicted to go in, OnLateFrame follows it, and End closes
 * it after a change of owner, a stoppage, another launch or three seconds. Meet and Pass fill in
 * how near the hands were or why he missed. _ball and _velocity hold the ball of the last late
 * frame, so that events arriving before the next one can rebuild the end of its flight. While no
 * shot is open, loose slow balls near a goalkeeper are timed instead.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Follows every shot on target and records the goalkeeper's reaction: when he starts, what he does, whether his hands meet the ball, and
/// which side of it he is on when it passes him. All figures can be summed over many matches.
/// </summary>
internal sealed class KeeperGauge : Component, IDescribesState
{
    private const int Layer = 3;
    private const float Radius = Kickvale.Core.BallZeroY;
    private const float Met = 0.4f, Beside = 1.5f, WrongHeight = 2.5f, Patience = 3, Idle = 1, NearBy = 10, Slow = 15, Early = 0.15f;

    private static readonly Bone[] s_hands = [Bone.LeftHand, Bone.LeftFingers, Bone.LeftFingertips, Bone.RightHand, Bone.RightFingers, Bone.RightFingertips];

    // The position of the hands in each save when it meets the ball.
    private static readonly Dictionary<string, float> s_heights = new()
    {
        ["master_catch"] = 6.1f,
        ["medium_jump_catch"] = 2.9f,
        ["dive_catch"] = 0.4f,
        ["catch_easy_jump"] = 7.5f,
        ["easycatch"] = 3.5f,
        ["zdvihnutie_lopty"] = 0.5f,
    };

    private readonly SortedDictionary<string, double> _counts = new(StringComparer.Ordinal);
    private readonly List<string> _moments = [];
    private readonly List<float> _reactions = [], _gaps = [], _distances = [];
    private Shot? _shot;
    /// <summary>
    /// Describes the latest launch if it was predicted to miss. The next launch clears it, so a
    /// goal is only blamed on the kick directly before it.
    /// </summary>
    private string? _unforeseen;
    private SoccerPlayer? _sender;
    private Vector3 _ball, _velocity;

    /// <summary>
    /// Frame, Start and Place are taken when the object is created, so it must be created at the
    /// moment of the kick. Place then stays where he stood, however far he moves.
    /// </summary>
    private sealed class Shot(SoccerPlayer keeper, Vector3 from, float speed, float beside)
    {
        /// <summary>How far to the side of him it was going to pass.</summary>
        public float Beside => beside;
        public SoccerPlayer Keeper => keeper;
        public Vector3 From => from;
        public float Speed => speed;
        public int Frame { get; } = Time.Frame;
        public float Start { get; } = Time.Now;
        public Vector3 Place { get; } = keeper.Position;
        public float? Reaction { get; set; }
        public string Doing { get; set; } = "nothing";
        public string Past { get; set; } = "";
        public bool Touched { get; set; }
    }

    public required Kickvale.Game Match { get; init; }

    protected override void OnEnabled()
    {
        Listen(PhysicsBallMovement.BallTrajectory, OnLaunch);
        Listen(Ball.OwnerChanged, OnOwner);
        Listen(Match.StoppageChanged, OnStoppage);
    }

    private void Count(string what, double amount = 1) => _counts[what] = _counts.GetValueOrDefault(what) + amount;

    private void OnLaunch(BallLaunch launch)
    {
        _unforeseen = null;
        _sender = Match.IsPlaying && Ball.Instance!.PreviousOwner is SoccerPlayer { Type: FieldObjectType.Goalkeeper } sender ? sender : null;
        if (_sender != null) Count("balls he plays out");
        // After a parry the shot stays open through further launches, so that it ends by what
        // becomes of the rebound.
        if (_shot is { Touched: true }) return;
        End("away");
        if (!Match.IsPlaying || Ball.Instance!.PreviousOwner is not SoccerPlayer { Type: FieldObjectType.FieldPlayer } kicker) return;
        var goal = Match.OtherTeam(kicker.ParentTeam!)!.Branka!;
        // The goal faces the pitch, so a ball on its way in moves against Forward: with Forward
        // +X, a velocity of -20 along X gives a negative product and goes on.
        if (Vector3.Dot(goal.Forward, launch.Velocity) >= 0 || goal.Brankar is not { } keeper) return;
        if (!goal.PredictTrajectory(launch.From, launch.Velocity, out var hit, out _, out bool reachesLine))
        {
            _unforeseen = FormattableString.Invariant($"{Time.Frame} from {launch.From:0} with {launch.Velocity:0}, foreseen at {hit:0.0} {reachesLine}");
            return;
        }
        _shot = new(keeper, launch.From, launch.Velocity.Length(), MathF.Abs(hit.Z - keeper.Position.Z));
        _distances.Add(Vector3.Distance(launch.From, keeper.Position));
        Count("on target");
    }

    private void OnOwner(BallOwner? owner)
    {
        // Any new owner settles the goalkeeper's pass. It counts as arrived only with a team-mate,
        // not when he takes the ball back himself.
        if (owner != null && _sender != null)
        {
            if (owner != _sender && owner.ParentTeam == _sender.ParentTeam) Count("balls he plays out that reach his team");
            _sender = null;
        }
        // No owner means that the ball has come loose, which doesn't end a shot.
        if (_shot is not { } shot || owner is null) return;
        if (owner != shot.Keeper)
        {
            End(shot.Touched ? "parried" : "blocked");
            return;
        }
        Meet(shot, Ball.Instance!.Position);
        End(shot.Touched ? "parried" : "caught");
    }

    private void Meet(Shot shot, Vector3 ball)
    {
        float gap = Gap(shot.Keeper, ball);
        _gaps.Add(gap);
        Count("saves");
        Count($"saved by {shot.Doing}");
        if (gap < Met) Count("saves in which hand and ball meet");
        // Setting Past also keeps Follow from calling Pass later for this shot.
        shot.Past = FormattableString.Invariant($"gap {gap:0.0}");
    }

    private void OnStoppage(Stoppage why)
    {
        if (why == Stoppage.Goal && _unforeseen != null)
        {
            Count("goals that were not predicted");
            _moments.Add($"not predicted: {_unforeseen}");
        }
        // End does nothing without an open shot, so stoppages at other times are harmless here.
        if (why != Stoppage.None) End(why == Stoppage.Goal ? "goal" : _shot is { Touched: true } ? "parried" : "wide");
    }

    /// <summary>From the ball's surface to the nearer hand, over the last part of its flight.</summary>
    private float Gap(SoccerPlayer keeper, Vector3 ball) => Gap(keeper, _ball, ball, s_hands);

    /// <summary>From the surface of a ball on its way between two points to the nearest of these joints, or of all.</summary>
    public static float Gap(SoccerPlayer keeper, Vector3 from, Vector3 to, ReadOnlySpan<Bone> of)
    {
        Span<Vector3> joints = stackalloc Vector3[Rig.Bones];
        keeper.Object.Need<Figure>().ReadJoints(joints);
        float least = 99;
        for (int i = 0; i < joints.Length; i++)
        {
            // An empty span stands for all joints.
            if (of.Length == 0 || of.Contains((Bone)i)) least = Math.Min(least, ToLine(joints[i], from, to));
        }
        // A joint inside the ball would give a negative gap, so it is cut to 0.
        return Math.Max(0, least - Radius);
    }

    private static float ToLine(Vector3 point, Vector3 from, Vector3 to)
    {
        var way = to - from;
        // The share of the way at which the ball is nearest, kept between its two ends. From 0,0,0
        // to 4,0,0, the point 1,2,0 gives 4 / 16 = 0.25 and a distance of 2. A ball that hasn't
        // moved gives 0, which avoids dividing by zero.
        float share = way.LengthSquared() > 0 ? Math.Clamp(Vector3.Dot(point - from, way) / way.LengthSquared(), 0, 1) : 0;
        return Vector3.Distance(point, from + way * share);
    }

    protected override void OnLateFrame()
    {
        var ball = Ball.Instance!;
        // Follow needs the ball of the frame before, so _ball and _velocity are renewed only after
        // it.
        if (_shot is { } shot) Follow(shot, ball);
        else if (Match.IsPlaying && !ball.HasOwner) LookForSleepers(ball);
        (_ball, _velocity) = (ball.Position, ball.Velocity);
    }

    private void Follow(Shot shot, Ball ball)
    {
        var animator = shot.Keeper.Object.Need<Animator>();
        string doing = NameOf(animator);
        // Only the first state other than "None" counts as his reaction. Doing keeps that name
        // even if another animation follows.
        if (doing != "None" && shot.Reaction == null)
        {
            shot.Reaction = Time.Now - shot.Start;
            shot.Doing = doing;
        }
        if (!shot.Touched && ball is { HasOwner: false, WasParried: true })
        {
            // The ball was deflected in between.
            Meet(shot, _ball + _velocity * Time.Delta);
            shot.Touched = true;
        }
        float ahead = shot.Keeper.ParentTeam!.Branka!.Forward.X;
        // Negative once the ball is nearer to the goal than he is: with Forward +X, he at -50 and
        // the ball at -51 give -1.
        if (shot.Past.Length == 0 && (ball.Position.X - shot.Keeper.Position.X) * ahead < 0) shot.Past = Pass(shot, ball.Position);
        if (Time.Now - shot.Start > Patience) End("away");
    }

    /// <summary>Records where he is when the ball passes him.</summary>
    private string Pass(Shot shot, Vector3 ball)
    {
        Span<Vector3> joints = stackalloc Vector3[Rig.Bones];
        shot.Keeper.Object.Need<Figure>().ReadJoints(joints);
        var hands = (joints[(int)Bone.LeftFingers] + joints[(int)Bone.RightFingers]) / 2;
        float side = ball.Z - shot.Place.Z, went = hands.Z - shot.Place.Z;
        if (shot.Reaction == null) return "no move";
        // Both are measured from where he stood at the kick, and small offsets don't count. Ball
        // at 3 and hands at -2 is the wrong side, hands at -1 is not.
        if (MathF.Abs(side) > Beside && MathF.Abs(went) > Beside && side * went < 0) return "wrong side";
        // An "easycatch" has the hands at 3.5, so a ball at 0.5 is 3 off and counts as the wrong
        // height.
        if (s_heights.TryGetValue(shot.Doing, out float height) && MathF.Abs(height - ball.Y) > WrongHeight) return "wrong height";
        return FormattableString.Invariant($"hands {Vector3.Distance(hands with { X = 0 }, ball with { X = 0 }):0.0} away");
    }

    private void End(string how)
    {
        if (_shot is not { } shot) return;
        _shot = null;
        Count(how is "goal" or "caught" or "parried" or "blocked" or "away" ? $"end: {how}" : "end: wide");
        if (shot.Reaction is { } reaction)
        {
            _reactions.Add(reaction);
            if (reaction < Early) Count("moves sooner than after 0.15 s");
        }
        if (how == "goal")
        {
            Count("beaten");
            // These texts must match what Pass returns. Anything else in Past, such as a distance
            // or a gap, means that he chose well enough but didn't get there.
            Count(shot.Past is "no move" or "wrong side" or "wrong height" ? $"beaten: {shot.Past}" : "beaten: late or short");
        }
        // A reaction of -1 stands for none, and left or right is the half in which he stood at the
        // kick.
        _moments.Add(FormattableString.Invariant(
            $"{shot.Frame} {(shot.Place.X < 0 ? "left" : "right")} {how}: {shot.Doing} after {shot.Reaction ?? -1:0.00}, {Vector3.Distance(shot.From, shot.Place):0} away, {shot.Beside:0} beside, speed {shot.Speed:0}, {shot.Past}, {shot.Keeper.Object.Name}"));
    }

    /// <summary>A slow ball is next to him and he does nothing.</summary>
    private void LookForSleepers(Ball ball)
    {
        foreach (var team in (Team[])[Match.TeamA!, Match.TeamB!])
        {
            if (team.Brankar is not { } keeper || ball.Speed > Slow || ball.Position.Y > 4 || Vector3.Distance(ball.Position, keeper.Position) > NearBy)
            {
                continue;
            }
            // A ball he has just released himself isn't one he should be going for.
            if (ball.PreviousOwner == keeper) continue;
            // Adding Time.Delta for each frame turns the count into seconds.
            Count("seconds with a slow ball beside him", Time.Delta);
            if (keeper.Controller!.RealAvgSpeed < Idle && NameOf(keeper.Object.Need<Animator>()) == "None") Count("seconds he only stands there", Time.Delta);
        }
    }

    private static string NameOf(Animator animator)
    {
        // During a transition the state he is going to wins, so a save counts from the start of
        // the blend.
        int hash = animator.NextState(Layer) is { Hash: not 0 } next ? next.Hash : animator.State(Layer).Hash;
        return animator.Machine.Layers[Layer].States.FirstOrDefault(state => state.Hash == hash)?.Name ?? "None";
    }

    public void Describe(IDictionary<string, object?> state)
    {
        foreach (var (name, value) in _counts) state[name] = Math.Round(value, 2);
        state["reactions"] = _reactions.Select(r => Math.Round(r, 2));
        state["gaps"] = _gaps.Select(g => Math.Round(g, 2));
        state["distances"] = _distances.Select(d => Math.Round(d));
        state["moments"] = _moments;
    }
}
