/*
 * Checks when colliders report that they touch or part, and in which order. Zone and Runner place
 * objects whose Hearer writes what it is told into _heard; a test then moves, reshapes or disables
 * them, lets Frames run the host and compares the list. The host has to be created before anything
 * is placed, because Tree.Place is not told which host to use. Tests about later events clear the
 * list once the starting contacts have been heard.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Tests.Engine.PhysicalWorld;

/// <summary>Levels rely on these rules: breaking any of them fails an attempt that succeeded.</summary>
public class TriggerTests
{
    private readonly List<string> _heard = [];

    private sealed class Hearer(List<string> into, string name) : Component, ITriggerListener
    {
        /// <summary>
        /// The other object's name is read at the time of the call, while the hearer's own was
        /// fixed when it was built. Renaming a zone therefore changes how the runner logs it, but
        /// not how the zone logs itself.
        /// </summary>
        public void OnTriggerEnter(Collider own, Collider other) => into.Add($"{name}+{other.Object.Name}");
        public void OnTriggerExit(Collider own, Collider other) => into.Add($"{name}-{other.Object.Name}");
    }

    private GameObject Zone(Vector3 at, Vector3 size) => Tree.Place(new GameObject("zone")
    {
        Position = at,
        Components = [new BoxCollider { Size = size, IsTrigger = true }, new Hearer(_heard, "zone")],
    });

    private GameObject Runner(Vector3 at, bool trigger = false) => Tree.Place(new GameObject("runner")
    {
        Position = at,
        Components = [new Body { IsKinematic = true }, new SphereCollider { IsTrigger = trigger }, new Hearer(_heard, "runner")],
    });

    /// <summary>
    /// A frame lasts 1/60 s and a physics step 0.0133 s, so two frames take in at least two steps.
    /// </summary>
    private static void Frames(Host host, int count = 2)
    {
        for (int i = 0; i < count; i++) host.Frame();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_colliders_are_notified_of_enter_and_exit_even_if_both_are_triggers(bool trigger)
    {
        using var host = new Host();
        Zone(new(5, 0, 0), new(2));
        var runner = Runner(Vector3.Zero, trigger);
        Frames(host);
        runner.Position = new(5, 0, 0);
        Frames(host);
        runner.Position = new(9, 0, 0);
        Frames(host);
        // The order counts too: for entering and for leaving, the zone hears of it before the
        // runner.
        Assert.Equal(["zone+runner", "runner+zone", "zone-runner", "runner-zone"], _heard);
    }

    /// <summary>
    /// The box spans 4 to 6 on the x axis and the runner goes from 0 to 10 between two frames.
    /// Contact depends on where a collider stands at a step, not on the path it took there.
    /// </summary>
    [Fact]
    public void A_leap_over_a_zone_does_not_touch_it()
    {
        using var host = new Host();
        Zone(new(5, 0, 0), new(2));
        var runner = Runner(Vector3.Zero);
        Frames(host);
        runner.Position = new(10, 0, 0);
        Frames(host);
        Assert.Empty(_heard);
    }

    [Theory]
    [InlineData("disable")]
    [InlineData("hide")]
    [InlineData("destroy")]
    public void A_collider_disabled_inside_a_zone_reports_no_exit(string how)
    {
        using var host = new Host();
        var zone = Zone(Vector3.Zero, new(2));
        Runner(Vector3.Zero);
        Frames(host);
        _heard.Clear();
        if (how == "disable") zone.Get<BoxCollider>()!.Enabled = false;
        else if (how == "hide") zone.Active = false;
        else zone.Destroy();
        Frames(host, 4);
        Assert.Empty(_heard);
        if (how == "destroy") return;
        // Only one of the two was switched off; setting the other repeats the value it has. The
        // contact then counts as new, so both sides hear an entry again.
        zone.Get<BoxCollider>()!.Enabled = true;
        zone.Active = true;
        Frames(host);
        Assert.Equal(["runner+zone", "zone+runner"], _heard.Order());
    }

    /// <summary>A level resets its zones from within the callback that decided it.</summary>
    [Fact]
    public void A_collider_disabled_and_enabled_during_a_notification_reports_no_late_exit()
    {
        using var host = new Host();
        var first = Zone(Vector3.Zero, new(2));
        var second = Zone(new(0.5f, 0, 0), new(2));
        var runner = Runner(Vector3.Zero);
        Frames(host);
        _heard.Clear();
        // The runner leaves both zones at once. While the exit from the first is being delivered,
        // the second is switched off and on, which forgets its contact, so one pair of exits is
        // heard instead of two.
        first.Add(new Resetter(second.Get<BoxCollider>()!));
        runner.Position = new(9, 0, 0);
        Frames(host, 4);
        Assert.Equal(["zone-runner", "runner-zone"], _heard);
    }

    private sealed class Resetter(Collider other) : Component, ITriggerListener
    {
        public void OnTriggerEnter(Collider own, Collider entering) { }
        public void OnTriggerExit(Collider own, Collider leaving)
        {
            other.Enabled = false;
            other.Enabled = true;
        }
    }

    [Fact]
    public void Leaving_a_zone_is_reported_before_entering_the_next()
    {
        using var host = new Host();
        // The next zone is placed before the last one, so an order that merely followed placement
        // would report the entry first and fail.
        Zone(new(10, 0, 0), new(2)).Name = "next";
        Zone(Vector3.Zero, new(2)).Name = "last";
        var runner = Runner(Vector3.Zero);
        Frames(host);
        _heard.Clear();
        runner.Position = new(10, 0, 0);
        Frames(host);
        Assert.Equal(["runner-last", "runner+next"], _heard.Where(h => h.StartsWith("runner", StringComparison.Ordinal)));
    }

    [Fact]
    public void Zones_notice_when_they_move_turn_and_grow_and_may_be_mirrored()
    {
        using var host = new Host();
        var zone = Zone(new(20, 0, 0), new(6, 1, 1));
        Runner(new(0, 0, 2));
        Frames(host);
        zone.Position = Vector3.Zero;
        Frames(host);
        Assert.Empty(_heard);
        // The box is 6 long on x and misses the runner at z = 2. A quarter turn about y lays that
        // length along z, where it reaches from -3 to 3.
        zone.Angles = new(0, 90, 0);
        Frames(host);
        Assert.Contains("zone+runner", _heard);
        // Still turned, the box now reaches only from -1 to 1 on z.
        zone.Get<BoxCollider>()!.Size = new(2, 1, 1);
        Frames(host);
        Assert.Contains("zone-runner", _heard);
        _heard.Clear();
        zone.Angles = Vector3.Zero;
        // The negative scale flips the centre from z = -2 to z = 2, right onto the runner. Without
        // the mirroring the box would lie on the far side.
        zone.Get<BoxCollider>()!.Center = new(0, 0, -2);
        zone.Scale = new(1, 1, -1);
        Frames(host);
        Assert.Contains("zone+runner", _heard);
    }

    [Fact]
    public void Colliders_of_one_body_never_touch_each_other()
    {
        using var host = new Host();
        // The child has no Body of its own and counts towards its parent's. Its sphere of radius 3
        // surrounds the parent's collider, so only the shared body keeps them from being reported.
        Tree.Place(new GameObject("runner")
        {
            Components = [new Body { IsKinematic = true }, new SphereCollider(), new Hearer(_heard, "runner")],
            Children = [new GameObject("reach") { Components = [new SphereCollider { Radius = 3, IsTrigger = true }] }],
        });
        Frames(host);
        Assert.Empty(_heard);
    }
}
