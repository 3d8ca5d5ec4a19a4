/*
 * Checks how routines, written as iterators of Wait, are started, resumed and stopped, and how
 * game time relates to real time and physics. Place puts an Actor into the current host's tree,
 * StartRoutine runs a routine up to its first wait, and each Frame may carry it on. The routines
 * write to _log or count their steps, which shows the exact order. Routines that hold something
 * use finally, as that must run however they end.
 */
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Times;

public class RoutineTests
{
    private readonly List<string> _log = [];

    /// <summary>
    /// The object is handed out as well because deactivating or destroying it affects the routines
    /// and holds of its actor.
    /// </summary>
    private Actor Place(out GameObject tree)
    {
        var actor = new Actor();
        tree = Tree.Place(new GameObject { Components = [actor] });
        return actor;
    }

    [Fact]
    public void The_first_step_runs_in_the_call_and_the_outer_one_goes_on_when_the_inner_ends()
    {
        using var host = new Host();
        Place(out _).StartRoutine(Outer());
        Assert.Equal(["outer", "inner"], _log);
        // One frame is enough for both endings: when the inner routine is done, the outer goes on
        // at once and does not wait for another frame.
        host.Frame();
        Assert.Equal(["outer", "inner", "inner ends", "outer ends"], _log);

        IEnumerator<Wait> Outer()
        {
            _log.Add("outer");
            yield return Wait.For(Inner());
            _log.Add("outer ends");
        }
        IEnumerator<Wait> Inner()
        {
            _log.Add("inner");
            yield return Wait.Frame;
            _log.Add("inner ends");
        }
    }

    [Fact]
    public void A_second_lasts_sixty_frames_and_longer_while_time_is_held()
    {
        using var host = new Host();
        var actor = Place(out _);
        int game = 0, real = 0;
        actor.StartRoutine(Count(Wait.Seconds(1), () => game = Time.Frame));
        actor.StartRoutine(Count(Wait.RealSeconds(1), () => real = Time.Frame));
        for (int i = 0; i < 30; i++) host.Frame();
        var hold = Time.Hold(actor);
        for (int i = 0; i < 30; i++) host.Frame();
        hold.Dispose();
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.Equal(60, real);
        // Game time passes for 30 frames, stands still for the 30 of the hold and needs 30 more,
        // which makes 90. The wait in real time is not held and ends at 60.
        Assert.Equal(90, game);

        static IEnumerator<Wait> Count(Wait wait, Action done)
        {
            yield return wait;
            done();
        }
    }

    [Fact]
    public void Deactivating_the_object_ends_it_disabling_the_component_does_not()
    {
        using var host = new Host();
        var actor = Place(out var tree);
        int steps = 0;
        actor.StartRoutine(Steps());
        actor.Enabled = false;
        host.Frame();
        // The first step ran inside StartRoutine and the second in the frame, although the
        // component was disabled by then.
        Assert.Equal(2, steps);
        // The object is active again before a frame runs, so the routine must end at the moment of
        // deactivation. A check made once per frame would miss it.
        tree.Active = false;
        tree.Active = true;
        host.Frame();
        Assert.Equal(2, steps);

        IEnumerator<Wait> Steps()
        {
            while (true)
            {
                steps++;
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void A_routine_that_stops_itself_finishes_its_step_and_releases_what_it_holds()
    {
        using var host = new Host();
        var actor = Place(out _);
        actor.StartRoutine(Steps());
        host.Frame();
        host.Frame();
        Assert.Equal(["stopping", "step finished", "given back"], _log);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                _log.Add("stopping");
                // The iterator is in the middle of a step here and cannot be disposed yet. It runs
                // on to its next yield, and only then does the finally block run; the second frame
                // shows that it is not resumed.
                actor.StopAll();
                _log.Add("step finished");
                yield return Wait.Frame;
                _log.Add("never");
            }
            finally
            {
                _log.Add("given back");
            }
        }
    }

    [Fact]
    public void A_routine_that_ends_in_its_first_step_releases_what_it_holds()
    {
        using var host = new Host();
        var actor = Place(out var tree);
        actor.StartRoutine(Holding(Failing()));
        // The inner routine fails while StartRoutine is still running. The fault goes to
        // host.Faults and not to the caller, and the waiting outer routine is released before any
        // frame has run.
        Assert.Equal(["given back"], _log);
        Assert.Single(host.Faults);

        actor.StartRoutine(Holding(Hiding()));
        host.Frame();
        host.Frame();
        Assert.Equal(["given back", "given back"], _log);

        IEnumerator<Wait> Holding(IEnumerator<Wait> inner)
        {
            try { yield return Wait.For(inner); }
            finally { _log.Add("given back"); }
        }
        static IEnumerator<Wait> Failing()
        {
            // The yield break makes this method an iterator, so the exception comes with the first
            // step and not while the argument is evaluated. The condition holds from frame 0 on
            // and keeps the yield break reachable.
            if (Time.Frame >= 0) throw new InvalidOperationException("no");
            yield break;
        }
        IEnumerator<Wait> Hiding()
        {
            // Switches off its own object while StartRoutine is still in its first step; the outer
            // routine must be released as well, though it has only just begun to wait.
            tree.Active = false;
            yield return Wait.Frame;
            _log.Add("never");
        }
    }

    [Fact]
    public void A_hold_ends_with_its_owner()
    {
        using var host = new Host();
        var actor = Place(out var tree);
        // The returned hold is dropped on purpose: nobody disposes it, so only the end of its
        // owner can let time run again.
        Time.Hold(actor);
        host.Frame();
        Assert.Equal(0, Time.Delta);
        tree.Destroy();
        host.Frame();
        host.Frame();
        Assert.Equal(Time.UnscaledDelta, Time.Delta);
    }

    [Fact]
    public void Physics_keeps_up_with_scaled_time()
    {
        using var host = new Host();
        var calls = new List<string>();
        Tree.Place(new GameObject { Components = [new Recorder(calls)] });
        for (int i = 0; i < 60; i++) host.Frame();
        // Sixty frames are one second, and 1 / 0.0133 is 75.2, so 75 whole steps fit.
        Assert.Equal((int)(1 / 0.0133f), calls.Count(c => c == "physics"));
        Time.Scale = 0.5f;
        calls.Clear();
        for (int i = 0; i < 60; i++) host.Frame();
        // Half a second of game time holds 37.6 steps. What is left over from the first second
        // decides whether 37 or 38 are run.
        Assert.InRange(calls.Count(c => c == "physics"), 37, 38);
    }
}
