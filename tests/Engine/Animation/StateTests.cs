/*
 * Checks how the layers of an animator move between states: which transition is taken, when states
 * are entered and left, and what pausing, disabling and showing a recorded moment do. Place builds
 * an animator from layers, Run advances the host and fails on any fault, and Noted makes states
 * that write "+name" on entry and "-name" on exit to the shared log. The order of the log's
 * entries is a large part of what is tested. Where a layer sets no Blend, its transitions are over
 * within the frame that takes them.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Tests.Engine.Animation;

public class StateTests
{
    private static readonly TriggerParameter s_go = new("go"), s_stop = new("stop");
    private static readonly IntParameter s_kind = new("kind");
    private static readonly FloatParameter s_pace = new("pace");
    private static readonly BoolParameter s_held = new("held");

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so the log starts empty every time.
    /// </summary>
    private readonly List<string> _log = [];

    private AnimatorState Noted(string name, float seconds = 1) => new(name, new Clip(name, seconds)) { Behaviours = [Actress.Diary(_log, name)] };

    private static Animator Place(params AnimatorLayer[] layers)
    {
        var animator = new Animator { Machine = new() { Layers = layers } };
        Tree.Place(new GameObject("figure") { Components = [animator] });
        return animator;
    }

    private static void Run(Host host, float seconds)
    {
        // Seconds become whole frames of 1/60; rounding keeps a product such as 0.2f * 60 from
        // losing a frame.
        for (int i = 0; i < MathF.Round(seconds * 60); i++) host.Frame();
        Assert.Empty(host.Faults);
    }

    [Fact]
    public void A_running_transition_knows_its_name_and_both_states()
    {
        using var host = new Host();
        var animator = Place(new AnimatorLayer("Base")
        {
            Blend = 0.5f,
            States = [Noted("Idle"), Noted("Run")],
            Transitions = [new("Idle -> Run", s_pace > 0.1f, !s_held)],
        });
        animator.Parameters[s_pace] = 1;
        animator.Parameters[s_held] = true;
        // Both conditions of a transition must hold. The pace is high enough, but held blocks it,
        // and a hash of 0 means that no transition is running.
        Run(host, 0.2f);
        Assert.Equal(0, animator.Transition().Hash);

        animator.Parameters[s_held] = false;
        Run(host, 0.25f);
        Assert.Equal(NameHash.Of("Idle -> Run"), animator.Transition().Hash);
        // Fifteen frames are 0.25 seconds, half of the blend of 0.5.
        Assert.Equal(0.5f, animator.Transition().Progress, 3);
        Assert.Equal((NameHash.Of("Idle"), NameHash.Of("Run")), (animator.State().Hash, animator.NextState().Hash));
        Assert.Equal(0.25f, animator.NextState().Time, 3);
        // The next state is entered when the blend starts; the old one is left only when it ends,
        // as the second log check shows.
        Assert.Equal(["+Idle", "+Run"], _log);

        Run(host, 0.3f);
        Assert.Equal((NameHash.Of("Run"), 0, 0), (animator.State().Hash, animator.NextState().Hash, animator.Transition().Hash));
        Assert.Equal(["+Idle", "+Run", "-Idle"], _log);
    }

    [Fact]
    public void The_first_transition_whose_conditions_are_met_is_taken()
    {
        using var host = new Host();
        var animator = Place(new AnimatorLayer("Base")
        {
            States = [new("None"), new("Low"), new("Right"), new("High")],
            Transitions = [new("None -> Low", s_go, s_kind < 2), new("None -> Right", s_go, s_kind.Is(2)), new("None -> High", s_go)],
        });
        foreach (var (kind, state) in new[] { (1, "Low"), (2, "Right"), (3, "High") })
        {
            animator.Play("None");
            animator.Parameters[s_kind] = kind;
            animator.Parameters.Fire(s_go);
            host.Frame();
            Assert.Equal(NameHash.Of(state), animator.State().Hash);
            // Taking a transition uses up the trigger, so the next round starts without one.
            Assert.False(animator.Parameters.IsFired(s_go));
        }
    }

    [Fact]
    public void One_trigger_moves_all_layers_once()
    {
        using var host = new Host();
        AnimatorLayer Chain(string name) => new(name)
        {
            States = [new("One"), new("Two"), new("Three")],
            Transitions = [new("One -> Two", s_go), new("Two -> Three", s_go)],
        };
        var animator = Place(Chain("Base"), Chain("Upper"));
        animator.Parameters.Fire(s_go);
        // Six frames would be enough to reach "Three" if the trigger outlived the first one. Both
        // layers still have to see it in that frame, so it can't be cleared as soon as one layer
        // has used it.
        Run(host, 0.1f);
        Assert.Equal((NameHash.Of("Two"), NameHash.Of("Two")), (animator.State(0).Hash, animator.State(1).Hash));
    }

    [Fact]
    public void An_interrupted_transition_exits_both_of_its_states()
    {
        using var host = new Host();
        var animator = Place(new AnimatorLayer("Base")
        {
            Blend = 0.5f,
            States = [Noted("Idle"), Noted("Run"), Noted("Fall")],
            Transitions = [new("AnyState -> Fall", s_stop) { Restarts = true }, new("Idle -> Run", s_go)],
        });
        animator.Parameters.Fire(s_go);
        Run(host, 0.2f);
        // The blend from Idle to Run is only at 0.2 of 0.5 seconds here. The interruption makes
        // Idle leave at once, before Fall enters, and Run stays as the state to blend from until
        // the new blend ends.
        animator.Parameters.Fire(s_stop);
        Run(host, 0.2f);
        Assert.Equal(NameHash.Of("AnyState -> Fall"), animator.Transition().Hash);
        Run(host, 0.5f);
        Assert.Equal(["+Idle", "+Run", "-Idle", "+Fall", "-Run"], _log);

        // Fall is the current state by now, and with Restarts set, AnyState may lead from Fall to
        // Fall. The old run of the state is left before the new one is entered, so its behaviours
        // never see two entries in a row.
        animator.Parameters.Fire(s_stop);
        Run(host, 0.1f);
        Assert.Equal(["-Fall", "+Fall"], _log[5..]);
        Assert.True(animator.NextState().Time < 0.2f);
    }

    [Fact]
    public void Disabling_exits_the_state_and_enabling_restarts()
    {
        using var host = new Host();
        var animator = Place(new AnimatorLayer("Base") { States = [Noted("Idle"), Noted("Run")], Transitions = [new("Idle -> Run", s_go)] });
        animator.Parameters.Fire(s_go);
        Run(host, 0.1f);
        // This trigger is still waiting when the object is switched off. It must not survive that,
        // or Idle would go straight on to Run after the restart.
        animator.Parameters.Fire(s_go);
        animator.Object.Active = false;
        // The exit is logged during the assignment to Active, without another frame.
        Assert.Equal(["+Idle", "-Idle", "+Run", "-Run"], _log);
        Assert.Equal(0, animator.State().Hash);

        animator.Object.Active = true;
        Run(host, 0.1f);
        Assert.Equal(["+Idle"], _log[4..]);

        animator.Object.Destroy();
        Run(host, 0.1f);
        // Four entries from before and "+Idle" make five: a destroyed animator runs no further and
        // logs no exit.
        Assert.Equal(5, _log.Count);
    }

    [Fact]
    public void An_event_may_switch_its_own_animator_off()
    {
        using var host = new Host();
        var clip = new Clip("unlock", 0.2f) { Calls = [new("Strike", 0.1f), new("Done", 0.2f)] };
        var animator = new Animator
        {
            Machine = new() { Layers = [new("Base") { States = [new("Unlock", clip) { Behaviours = [Actress.Diary(_log, "unlock")] }] }] },
        };
        // The actress switches the animator off from inside the call at 0.1 seconds. The state is
        // left right after it, the call at 0.2 never comes, and Run makes sure that changing the
        // animator during its own update causes no fault.
        Tree.Place(new GameObject { Components = [animator, new Actress(_log) { Then = _ => animator.Enabled = false }] });
        Run(host, 1);
        Assert.Equal(["+unlock", "strike", "-unlock"], _log);
    }

    [Fact]
    public void Only_an_unscaled_animator_runs_while_the_game_is_paused()
    {
        using var host = new Host();
        var players = Place(new AnimatorLayer("Base") { States = [Noted("Run", 1)] });
        var menu = Place(new AnimatorLayer("Base") { States = [Noted("Open", 1)] });
        menu.Unscaled = true;
        // The hold pauses scaled time until it is disposed at the end of the test.
        using var hold = Time.Hold(menu);
        Run(host, 0.5f);
        // The paused animator must be at exactly 0, while the other one sums up thirty frames and
        // needs a tolerance.
        Assert.Equal((0, 0.5f), (players.State().Time, menu.State().Time), (a, b) => a.Item1 == b.Item1 && MathF.Abs(a.Item2 - b.Item2) < 0.001f);
        // While paused, the scaled animator doesn't even enter its first state.
        Assert.Equal(["+Open"], _log);
    }

    /// <summary>As when a player is tackled, falls and play is stopped, all in the same frame.</summary>
    [Fact]
    public void Several_transitions_in_one_frame_still_end_in_the_right_pose()
    {
        using var host = new Host();
        var animator = Place(new AnimatorLayer("Base")
        {
            States = [.. Enumerable.Range(0, 6).Select(i => new AnimatorState($"{i}", new Clip($"{i}", 1) { [0] = Curve.Constant(i) }))],
        });
        host.Frame();
        // Each call starts a new blend of 0.5 seconds before the previous one has moved on at all.
        for (int i = 1; i < 6; i++) animator.Show(new(0, 0, Seconds: 0.5f), new StateInfo(NameHash.Of($"{i}"), 0));
        Span<float> pose = stackalloc float[1];
        animator.SamplePose(pose);
        // No time has passed, so the pose must still be that of state 0. A jump here would mean
        // that a new blend starts from its predecessor's target instead of from the pose that was
        // visible.
        Assert.Equal(0, pose[0], 3);
        Run(host, 1);
        animator.SamplePose(pose);
        Assert.Equal(5, pose[0], 3);
    }

    [Fact]
    public void A_recorded_moment_can_be_shown_again_without_firing_events()
    {
        using var host = new Host();
        var first = new Clip("first", 1) { [0] = Curve.Line(0, 10, 1) };
        var second = new Clip("second", 2) { [0] = Curve.Line(100, 300, 2) };
        // Both animators get the same layer, but from separate calls, so they don't share state
        // objects.
        AnimatorLayer Layer() => new("Base")
        {
            Blend = 0.4f,
            States =
            [
                new("A", first) { StartAt = s_pace, MirroredBy = s_held, Behaviours = [Actress.Diary(_log, "A")] },
                new("B", second) { StartAt = s_pace, Behaviours = [Actress.Diary(_log, "B")] },
            ],
            Transitions = [new("A -> B", s_go)],
        };
        var played = Place(Layer());
        // The recorded states began with other values than the parameters have when they are shown.
        (played.Parameters[s_pace], played.Parameters[s_held]) = (0.1f, true);
        played.Play("A");
        Run(host, 0.5f);
        played.Parameters.Fire(s_go);
        // The blend takes 0.4 seconds, so the moment recorded is in the middle of it, with both
        // states contributing to the pose.
        Run(host, 0.3f);

        var shown = Place(Layer());
        (shown.Speed, shown.Parameters[s_pace]) = (0, 0.3f);
        _log.Clear();
        var (state, next, change) = (played.State(), played.NextState(), played.Transition());
        // The current state has to be shown first, as the transition then blends from it to the
        // next one.
        shown.Show(state);
        shown.Show(change, next);
        // The infos must come back unchanged: start and mirroring are taken from the record, not
        // worked out again from the parameters.
        Assert.Equal((state, next), (shown.State(), shown.NextState()));
        Assert.True(state.Mirrored);
        Span<float> expected = stackalloc float[1], pose = stackalloc float[1];
        // The expected pose is sampled before the frame, because that frame also advances the
        // animator that was played.
        played.SamplePose(expected);
        host.Frame();
        shown.SamplePose(pose);
        // Two poses that were never written would be equal as well, so a zero is ruled out.
        Assert.NotEqual(0, expected[0]);
        Assert.Equal(expected[0], pose[0], 3);
        Assert.Equal(change.Hash, shown.Transition().Hash);
        // Showing enters and leaves no state. The played animator adds nothing either, since after
        // one more frame its blend is still running.
        Assert.Empty(_log);
    }
}
