/*
 * Checks when a switch moves to its new position and that controls may start each other's motion
 * while they are being moved.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class ControlMotionTests
{
    private sealed class Switch : Toggle
    {
        public Action? EachFrame { get; set; }

        protected override bool MoveOn(float delta)
        {
            EachFrame?.Invoke();
            // The base call comes first so that the switch's own motion always advances. The
            // result stays true as long as the hook is set, which keeps the hook running after
            // that motion has ended.
            return base.MoveOn(delta) || EachFrame != null;
        }
    }

    /// <summary>Pages are built on other threads, which must not touch anything that is moving on the screen.</summary>
    [Fact]
    public void A_switch_created_in_its_on_position_does_not_move()
    {
        using var host = new Host();
        Assert.Equal(1, new Switch { IsOn = true }.Turned);
    }

    [Fact]
    public void One_control_can_start_the_animation_of_another_at_any_time()
    {
        // The moments cover the first switch at different stages of its motion. It must end fully
        // off whichever call of the hook turned it back.
        for (int moment = 1; moment < 15; moment++)
        {
            Switch first = new(), second = new();
            using var hands = new Hands(first, second);
            int frame = 0;
            first.IsOn = true;
            second.EachFrame = () => { if (++frame == moment) first.IsOn = false; };
            second.IsOn = true;
            hands.Frames(60);
            Assert.Equal(0, first.Turned);
        }
    }
}
