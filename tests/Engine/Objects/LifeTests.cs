/*
 * Checks when components are created, enabled, started, called, disabled and destroyed, and how
 * objects are placed in the world. A test creates a Host, places a tree and advances it with
 * Frame. Recorder writes its calls into a list that the test reads, with a name in front when
 * several take part, and Actor runs a given action in its frame. Further tests cover faults,
 * signals and the conversion of angles.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Objects;

public class LifeTests
{
    [Fact]
    public void A_tree_is_created_parents_first_and_enabled_when_finished()
    {
        using var host = new Host();
        var calls = new List<string>();
        Tree.Place(new GameObject
        {
            Components = [new Recorder(calls, "parent ")],
            Children = [new GameObject { Components = [new Recorder(calls, "child ")] }],
        });
        // The whole tree is created before the first component is enabled, so OnEnabled can rely
        // on children that exist. This happens in Place, without a frame.
        Assert.Equal(["parent created", "child created", "parent enabled", "child enabled"], calls);
        calls.Clear();
        host.Frame();
        // The second frame shows that the start isn't repeated.
        host.Frame();
        Assert.Equal("parent start", calls[0]);
        Assert.Equal(1, calls.Count(c => c == "child start"));
        // The two frames may pass without a physics step, so a missing one is accepted.
        Assert.True(calls.IndexOf("child start") < calls.IndexOf("parent physics") || calls.IndexOf("parent physics") < 0);
        Assert.True(calls.IndexOf("child frame") < calls.IndexOf("parent late"));
    }

    [Fact]
    public void Lower_order_runs_first_then_the_older_one()
    {
        using var host = new Host();
        var calls = new List<string>();
        foreach (var (name, order) in new[] { ("a", 5), ("b", 0), ("c", -1), ("d", 0) })
        {
            Tree.Place(new GameObject { Components = [new Recorder(calls, name, order)] });
        }
        host.Frame();
        // b and d share the order 0, and b comes first because it was placed first.
        Assert.Equal(["cframe", "bframe", "dframe", "aframe"], calls.Where(c => c.EndsWith("frame", StringComparison.Ordinal)));
    }

    [Fact]
    public void An_object_that_starts_inactive_is_created_when_it_is_first_activated()
    {
        using var host = new Host();
        var calls = new List<string>();
        var sleeper = Tree.Place(new GameObject { Active = false, Components = [new Recorder(calls)] });
        host.Frame();
        // Neither placing it nor a frame wakes an inactive object.
        Assert.Empty(calls);
        sleeper.Active = true;
        Assert.Equal(["created", "enabled"], calls);
        sleeper.Active = false;
        sleeper.Active = true;
        // Creation happens once. Later switches only disable and enable.
        Assert.Equal(["created", "enabled", "disabled", "enabled"], calls);
    }

    [Fact]
    public void Switching_in_the_middle_of_a_frame_takes_effect_at_once_and_keeps_one_call_a_frame()
    {
        using var host = new Host();
        var calls = new List<string>();
        // The higher order puts it behind the actor, so the switching happens before its own turn
        // in the same frame.
        var other = new Recorder(calls, "other ", order: 1);
        Tree.Place(new GameObject
        {
            Components = [new Actor(a => { if (Time.Frame == 2) { other.Enabled = false; other.Enabled = true; } if (Time.Frame == 3)
            {
                other.Enabled = false;
            } })],
        });
        Tree.Place(new GameObject { Components = [other] });
        for (int i = 0; i < 3; i++) host.Frame();
        // It runs in frame 1, once in frame 2 in spite of being switched off and on, and not in
        // frame 3.
        Assert.Equal(2, calls.Count(c => c == "other frame"));
    }

    [Fact]
    public void A_destroyed_object_reads_as_null_from_the_next_frame()
    {
        using var host = new Host();
        var calls = new List<string>();
        var target = new Recorder(calls);
        var tree = Tree.Place(new GameObject { Components = [target] });
        Ref<Recorder> kept = target;
        tree.Destroy();
        // Destroy leaves the reference readable until the next frame has run.
        Assert.Same(target, kept.Value);
        host.Frame();
        Assert.Null(kept.Value);
        Assert.Equal(["disabled", "destroyed"], calls[^2..]);
        Assert.Null(Find.Any<Recorder>(inactive: true));
    }

    [Fact]
    public void A_component_that_fails_is_reported_once_and_the_others_go_on()
    {
        using var host = new Host();
        int frames = 0;
        Tree.Place(new GameObject("culprit") { Components = [new Actor(_ => throw new InvalidOperationException("no"))] });
        Tree.Place(new GameObject { Components = [new Actor(_ => frames++)] });
        for (int i = 0; i < 5; i++) host.Frame();
        Assert.Equal(5, frames);
        // The actor fails in the first frame, and five frames still leave a single report. It
        // contains the name of the object, by which the culprit can be found.
        Assert.Contains("culprit", Assert.Single(host.Faults).Text);
    }

    [Fact]
    public void Listening_ends_when_the_component_is_disabled()
    {
        using var host = new Host();
        var signal = new Signal<int>();
        var listener = new Listener(signal);
        var tree = Tree.Place(new GameObject { Components = [listener] });
        signal.Raise(1);
        tree.Active = false;
        signal.Raise(2);
        tree.Active = true;
        signal.Raise(4);
        // 1 and 4 were heard, and the 2 fell into the time when the tree was inactive. Each sum of
        // these numbers stands for one combination, so the result tells which were heard.
        Assert.Equal(5, listener.Heard);
    }

    [Fact]
    public void The_place_in_the_world_follows_the_parents_and_survives_a_new_one()
    {
        using var host = new Host();
        var child = new GameObject { Position = new(0, 0, 2) };
        var parent = Tree.Place(new GameObject { Position = new(10, 0, 0), Angles = new(0, 90, 0), Children = [child] });
        // A turn of 90 degrees about Y points the child's Z along the world's X: 10 + 2 = 12.
        AssertNear(new(12, 0, 0), child.WorldPosition);
        parent.Position = new(20, 0, 0);
        AssertNear(new(22, 0, 0), child.WorldPosition);
        var other = Tree.Place(new GameObject { Position = new(0, 5, 0), Scale = new(2, 2, 2) });
        child.SetParent(other);
        // The new parent is higher and twice as large, so the child's own position has to change
        // for its place in the world to stay.
        AssertNear(new(22, 0, 0), child.WorldPosition);
        // The new parent isn't turned, so the child takes over the whole 90 degrees that came from
        // the old one.
        Assert.Equal(90, child.Angles.Y, 2);
    }

    /// <summary>
    /// The angles are compared as plain numbers, so 350 must not come back as -10. The pitches keep
    /// away from 90 degrees, where yaw and roll can't be told apart.
    /// </summary>
    [Theory]
    [InlineData(10, 200, 300)]
    [InlineData(350, 5, 20)]
    [InlineData(0, 0, 90)]
    [InlineData(60, 359, 180)]
    public void Angles_can_be_read_back_as_they_were_set(float pitch, float yaw, float roll) =>
        AssertNear(new(pitch, yaw, roll), Geometry.ToAngles(Geometry.FromAngles(new(pitch, yaw, roll))));

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{expected} against {actual}");

    /// <summary>Otherwise it would receive the signal until it is first hidden, and never again.</summary>
    [Fact]
    public void A_component_that_subscribes_too_late_is_reported()
    {
        using var host = new Host();
        Tree.Place(new GameObject("late") { Components = [new LateListener()] });
        host.Frame();
        Assert.Contains("OnEnabled", Assert.Single(host.Faults).ToString());
    }

    private sealed class LateListener : Component
    {
        /// <summary>
        /// OnStart comes after OnEnabled, which is why the report names the method where Listen
        /// belongs.
        /// </summary>
        protected override void OnStart() => Listen(Host.Current.FocusChanged, static _ => { });
    }

    private sealed class Listener(Signal<int> signal) : Component
    {
        public int Heard;
        /// <summary>
        /// Subscribes anew whenever it is enabled. It doesn't unsubscribe itself, since what Listen
        /// began ends when the component is disabled.
        /// </summary>
        protected override void OnEnabled() => Listen(signal, value => Heard += value);
    }
}
