/*
 * Checks that the stepper reports -1 for its left arrow and 1 for its right one, whether it is
 * touched or controlled by keys.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.Tests;

public class StepperTests
{
    [Fact]
    public void Each_arrow_steps_its_own_way_by_mouse_and_by_keys()
    {
        using var host = new Host(new());
        // At the reference size, screen and canvas coordinates are the same.
        host.Screen.Resize(Canvas.Reference);
        var (stepper, steps) = (new Stepper { Frame = Frame.Center(400, 80) }, new List<int>());
        stepper.Stepped.Add(steps.Add);
        Tree.Place(new Canvas { Children = [stepper] });
        host.Frame();
        // The stepper reaches 200 to either side of the centre, so 160 lies near its ends.
        foreach (float aside in (float[])[-160, 160])
        {
            var at = Canvas.Reference / 2 + new Vector2(aside, 0);
            foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
            {
                host.Input.ReportFinger(0, phase, at);
                // Press and release each get a frame of their own, so that neither is missed.
                host.Frame();
            }
        }
        // The first key only gives it the focus.
        foreach (var key in (Key[])[Key.Left, Key.Left, Key.Right])
        {
            host.Input.ReportKey(key, true);
            host.Frame();
            host.Input.ReportKey(key, false);
            host.Frame();
        }
        Assert.Equal([-1, 1, -1, 1], steps);
    }
}
