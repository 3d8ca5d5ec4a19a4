/*
 * Starts career node 5 with gestures on, then uses only keys to open the pause, choose to leave
 * and, if asked, step back and confirm.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class LeavingTests
{
    private const int WeightOfPass = 5;

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Only_a_run_with_something_to_lose_asks_before_it_is_left(int energy, bool asks)
    {
        using var run = new LevelRun(WeightOfPass, swipe: true);
        GameInfo.Instance.EnergyPaid = energy;
        Press(Key.Escape);
        Press(Key.Left);
        Press(Key.Enter);
        // The pattern is also false when Instance is null, so the row with 0 paid passes even if
        // the level has already closed.
        Assert.Equal(asks, PratciseGame.Instance is { Screen.Result.IsAsking: true });
        if (!asks) return;

        // Back to the pause, which doesn't end as well.
        Press(Key.Escape);
        Assert.True(Time.IsHeld && !LevelRun.Level.Screen!.Result.IsAsking && !LevelRun.Level.IsResultUIHidden());
        // Enter asks again without another Left, as the pause has kept its selection.
        Press(Key.Enter);
        Press(Key.Right);
        Press(Key.Enter);
        Assert.Null(PratciseGame.Instance);

        void Press(Key key)
        {
            run.Host.Input.ReportKey(key, true);
            run.Pass(2);
            run.Host.Input.ReportKey(key, false);
            run.Pass(40);
        }
    }
}
