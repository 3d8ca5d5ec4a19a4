/*
 * Fills a scene with players, 24 unless the count option says otherwise, whose animators share one
 * state machine. Build makes the machine once from Layer, which takes its clips from Action and
 * Run. Each Player then changes the parameters of its own animator every frame to keep states
 * switching, and samples the pose in the late frame if the poses option is above 0.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Stage.Scenes.Animation;

/// <summary>Animators for two full teams, each with four layers of 40 constantly changing states: their cost in a match.</summary>
public sealed class BusyAnimators : IStageScene
{
    /// <summary>
    /// States includes "None", so the actions run from 1 to 39. Channels is both the track count of
    /// a clip and the size of the pose buffer.
    /// </summary>
    private const int Layers = 4, States = 40, Channels = 43;

    private static readonly FloatParameter s_speed = new("speed"), s_forward = new("xDot");
    private static readonly TriggerParameter s_act = new("act"), s_fall = new("fall");
    private static readonly IntParameter s_kind = new("kind");

    public string Name => "busy-animators";

    public GameObject Build(StageOptions options)
    {
        var machine = new StateMachine { Layers = [.. Enumerable.Range(0, Layers).Select(Layer)] };
        bool poses = options.Get("poses", 0) > 0;
        return new("match")
        {
            Children = [.. Enumerable.Range(0, (int)options.Get("count", 24)).Select(i => new GameObject($"player {i}")
            {
                Components = [new Animator { Machine = machine }, new Player { Number = i, LooksAtPose = poses }],
            })],
        };
    }

    /// <summary>
    /// Actions 2 to 39 are entered from None by s_act with the matching s_kind, Action 1 from
    /// AnyState by s_fall. Only layer 0 has motion in None.
    /// </summary>
    private static AnimatorLayer Layer(int layer) => new($"Layer {layer}")
    {
        Blend = 0.15f,
        States = [new("None", layer == 0 ? Run() : null), .. Enumerable.Range(1, States - 1).Select(i => new AnimatorState($"Action {i}", Action(i)))],
        Transitions =
        [
            new("AnyState -> Action 1", s_fall),
            .. Enumerable.Range(2, States - 2).Select(i => new AnimatorTransition($"None -> Action {i}", s_act, s_kind.Is(i))),
            .. Enumerable.Range(1, States - 1).Select(i => new AnimatorTransition($"Action {i} -> None")),
        ],
    };

    private static BlendLine Run() => new("run", s_speed,
        (0, Action(0, loops: true)),
        (1, new BlendLine("strafe", s_forward, (-1, Action(2, loops: true)), (0, Action(0, loops: true)), (1, Action(1, loops: true)))),
        (2, Action(5, loops: true)));

    private static Clip Action(int number, bool loops = false)
    {
        // Gives seven lengths from 0.5 to 1.1: number 9 leaves a remainder of 2, hence 0.7.
        float length = 0.5f + number % 7 * 0.1f;
        return new($"action {number}", length, loops)
        {
            Way = new() { Z = Curve.Line(0, number, length), Turn = Curve.Ease(0, number, length) },
            Calls = [new(nameof(Player.Strike), length / 2)],
            Tracks = [.. Enumerable.Range(0, Channels).Select(c => (c, new Curve((0, c), (length / 3, number), (length / 2, 0), (length, c))))],
        };
    }

    private sealed class Player : Component, IDescribesState
    {
        private int _strikes;
        private Animator _animator = null!;

        public required int Number { get; init; }
        public required bool LooksAtPose { get; init; }

        protected override void OnCreated() => _animator = Object.Need<Animator>();

        public void Strike() => _strikes++;

        protected override void OnFrame()
        {
            var parameters = _animator.Parameters;
            // The shift of 7 frames per player staggers the triggers: player 1 fires s_act 7
            // frames before player 0.
            int frame = Time.Frame + Number * 7;
            // Climbs from 0 to just under 2, the span of the run blend line, then starts over;
            // frame 135 gives 1.5.
            parameters.Damp(s_speed, frame % 180 / 90f, 0.1f);
            parameters[s_forward] = MathF.Sin(frame * 0.03f);
            // Stays within 2 to 39, the kinds Layer has transitions for, and is set before s_act
            // fires; frame 50 picks 14.
            parameters[s_kind] = 2 + frame % (States - 2);
            if (frame % 50 == 0) parameters.Fire(s_act);
            if (frame % 210 == 0) parameters.Fire(s_fall);
        }

        protected override void OnLateFrame()
        {
            if (!LooksAtPose) return;
            Span<float> pose = stackalloc float[Channels];
            _animator.SamplePose(pose);
        }

        public void Describe(IDictionary<string, object?> state) => state["strikes"] = _strikes;
    }
}
