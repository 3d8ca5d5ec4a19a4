/*
 * Checks animators that drive properties of named child objects instead of a plain pose.
 * AnimatedProperties.Add returns the slot under which a clip stores the curve for that property,
 * and the animator finds the named part when it is placed in the tree.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Tests.Engine.Animation;

public class PropertyTests
{
    private static readonly TriggerParameter s_show = new("show");

    [Fact]
    public void A_popup_moves_its_parts_and_leaves_them_to_the_game_when_it_rests()
    {
        using var host = new Host();
        var parts = new AnimatedProperties();
        // No clip has a curve for size, and only "Closed" has one for seen. This shows that a
        // property without a curve in the current state goes back to its own value: scale 1,
        // active true.
        int height = parts.Add(ObjectProperties.Y, "panel"), size = parts.Add(ObjectProperties.Scale, "panel"),
            seen = parts.Add(ObjectProperties.Active, "panel");
        var panel = new GameObject("panel") { Position = new(3, 7, 0) };
        var animator = new Animator
        {
            Machine = new()
            {
                Properties = parts,
                Layers =
                [
                    new("Popup")
                    {
                        States =
                        [
                            new("Closed", new Clip("closed", 0) { [seen] = Curve.Constant(0) }),
                            new("Open", new Clip("show", 0.5f) { [height] = Curve.Ease(-400, 50, 0.5f) }),
                        ],
                        Transitions = [new("Closed -> Open", s_show)],
                    },
                ],
            },
        };
        Tree.Place(new GameObject("popup") { Components = [animator], Children = [panel] });
        // The first state already applies on placement, before any frame has run.
        Assert.False(panel.Active);

        animator.Parameters.Fire(s_show);
        for (int i = 0; i < 15; i++) host.Frame();
        Assert.True(panel.Active);
        // After 15 frames the clip is at 0.25 of 0.5 seconds, and the ease is halfway: (-400 + 50)
        // / 2 = -175.
        Assert.Equal((3, -175, 1), (panel.Position.X, MathF.Round(panel.Position.Y), panel.Scale.Y));
        for (int i = 0; i < 20; i++) host.Frame();
        Assert.Equal(50, panel.Position.Y);

        // The clip has ended by now, so the animator no longer writes the height and the game's
        // own value survives.
        panel.Position = new(0, 60, 0);
        for (int i = 0; i < 20; i++) host.Frame();
        Assert.Equal(60, panel.Position.Y);

        panel.Active = false;
        (animator.Enabled, animator.Enabled) = (false, true);
        // The start is a fraction of the clip, not seconds: half of 0.5 seconds gives -175 again,
        // whereas 0.5 seconds would give 50. With speed 0 the frame shows exactly this moment.
        animator.Play("Open", at: 0.5f);
        animator.Speed = 0;
        host.Frame();
        Assert.Equal((true, -175), (panel.Active, MathF.Round(panel.Position.Y)));
        Assert.Empty(host.Faults);
    }

    [Fact]
    public void A_missing_part_is_a_fault_when_the_popup_is_placed()
    {
        using var host = new Host();
        var parts = new AnimatedProperties();
        parts.Add(ObjectProperties.Y, "title");
        var machine = new StateMachine { Properties = parts, Layers = [new("Popup") { States = [new("Open")] }] };
        // The popup has no child called "title". The fault is recorded by the placement itself,
        // without a frame.
        Tree.Place(new GameObject("popup") { Components = [new Animator { Machine = machine }] });
        Assert.Contains("title", Assert.Single(host.Faults).Fault!.Message);
    }
}
