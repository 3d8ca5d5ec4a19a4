/*
 * Checks when clips call methods on a component beside the animator. Actress writes the calls it
 * receives to _log, and the Diary behaviours add "+name" and "-name" as states are entered and
 * left, so comparing the whole list covers order, repetition and missing calls at once. The host
 * is created before objects are placed, and its frames advance the animation.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Tests.Engine.Animation;

public class ClipEventTests
{
    private static readonly TriggerParameter s_shoot = new("shoot"), s_fall = new("fall");

    private readonly List<string> _log = [];

    private Animator Shooter(Action<string>? then = null, float speed = 1)
    {
        // The calls are not listed by time, yet are expected by time. Windup at 0 and Done at 0.5
        // lie exactly on the clip's two ends.
        var shot = new Clip("shot", 0.5f) { Calls = [new("Done", 0.5f), new("Windup", 0), new("Strike", 0.3f)] };
        var animator = new Animator
        {
            Speed = speed,
            Machine = new()
            {
                Layers =
                [
                    new("Actions")
                    {
                        States =
                        [
                            new("None"),
                            new("Shot", shot) { Behaviours = [Actress.Diary(_log, "shot")] },
                            new("Fall", new Clip("fall", 1)) { Behaviours = [Actress.Diary(_log, "fall")] },
                        ],
                        Transitions = [new("AnyState -> Fall", s_fall), new("None -> Shot", s_shoot), new("Shot -> None"), new("Fall -> None")],
                    },
                ],
            },
        };
        Tree.Place(new GameObject("player") { Components = [animator, new Actress(_log) { Then = then }] });
        return animator;
    }

    [Theory]
    [InlineData(0.3f, 1)]
    [InlineData(1, 1)]
    [InlineData(7, 1)]
    [InlineData(1, 40)]
    [InlineData(1000, 1)]
    public void Every_event_fires_once_and_in_order_at_any_speed_and_frame_length(float speed, float timeScale)
    {
        using var host = new Host();
        var animator = Shooter(speed: speed);
        Time.Scale = timeScale;
        animator.Parameters.Fire(s_shoot);
        for (int i = 0; i < 120; i++) host.Frame();
        // The slowest case needs 0.5 / 0.3 = 1.67 seconds for the clip, which 120 frames of 1/60
        // second cover.
        Assert.Equal(["+shot", "windup", "strike", "done", "-shot"], _log);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void A_player_felled_during_his_swing_does_not_shoot(float timeScale)
    {
        using var host = new Host();
        // The callback captures this variable before it has a value, but first runs during a
        // frame, when Shooter has returned.
        Animator animator = null!;
        // The fall is triggered during the swing, so that one long frame contains both the fall and the strike.
        animator = Shooter(call => { if (call == "windup") animator.Parameters.Fire(s_fall); });
        Time.Scale = timeScale;
        animator.Parameters.Fire(s_shoot);
        for (int i = 0; i < 90; i++) host.Frame();
        // Neither "strike" nor "done" may appear: once the fall is triggered, the rest of a long
        // frame no longer belongs to the shot.
        Assert.Equal(["+shot", "windup", "-shot", "+fall", "-fall"], _log);
    }

    [Fact]
    public void A_loop_fires_its_event_in_each_round_with_its_argument()
    {
        using var host = new Host();
        var clip = new Clip("steps", 0.1f, loops: true) { Calls = [new("Count", 0.05f, 7), new("Privately", 0.1f)] };
        var animator = new Animator { Machine = new() { Layers = [new("Base") { States = [new("Run", clip)] }] } };
        Tree.Place(new GameObject { Components = [new Actress(_log), animator] });
        // The five calls fall at 0.05, 0.1, 0.15, 0.2 and 0.25 seconds, so this one frame must
        // reach 0.25 but not 0.3. A frame of 1/60 second gives 15.3 / 60 = 0.255.
        Time.Scale = 15.3f;
        host.Frame();
        Assert.Equal(["count 7", "privately", "count 7", "privately", "count 7"], _log);
    }

    [Fact]
    public void A_state_played_from_its_middle_skips_the_events_before()
    {
        using var host = new Host();
        // The position is a fraction of the clip: 0.4 * 0.5 = 0.2 seconds, after Windup at 0 and
        // before Strike at 0.3.
        Shooter().Play("Shot", at: 0.4f);
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.Equal(["+shot", "strike", "done", "-shot"], _log);
    }

    [Fact]
    public void An_event_without_receiver_is_a_fault_when_the_object_is_placed()
    {
        using var host = new Host();
        var clip = new Clip("pass", 1) { Calls = [new("Strike", 0.2f), new("Nobody", 0.5f)] };
        Tree.Place(new GameObject("player")
        {
            Components = [new Animator { Machine = new() { Layers = [new("Base") { States = [new("Pass", clip)] }] } }, new Actress(_log)],
        });
        // No frame has run, so the fault stems from placing. Strike has a receiver, which leaves a
        // single fault.
        Assert.Contains("Nobody", Assert.Single(host.Faults).Fault!.Message);
    }

    [Fact]
    public void A_machine_that_would_leave_before_an_event_can_t_be_built()
    {
        // The clip lasts one second, so leaving after 0.8 of it would miss the call at 0.9.
        var clip = new Clip("pass", 1) { Calls = [new("Strike", 0.9f)] };
        var fault = Assert.Throws<ArgumentException>(() => new StateMachine
        {
            Layers = [new("Base") { States = [new("Pass", clip), new("Idle")], Transitions = [new("Pass -> Idle") { After = 0.8f }] }],
        });
        Assert.Contains("Strike", fault.Message);
    }
}
