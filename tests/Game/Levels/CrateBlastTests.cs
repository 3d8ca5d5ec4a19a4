/*
 * Checks the delayed blast of the glowing crate, which is set off by raising its Struck event,
 * followed over a number of frames and judged by the score.
 */
using Vantrel.Engine;
using static Vantrel.Kickvale.Tests.LevelRun;

namespace Vantrel.Kickvale.Tests;

public class CrateBlastTests
{
    /// <summary>
    /// Comes to 790.
    /// </summary>
    private const int CrateBlast = 7, AllCrates = 10 + 20 + 40 + 9 * 80;

    /// <summary>
    /// Looked up on each access, so it also finds the crate of a restarted run.
    /// </summary>
    private static GlowingCrate Glow => Find.Any<GlowingCrate>()!;

    [Fact]
    public void The_glowing_crate_gathers_strength_for_a_second_and_then_takes_all_others()
    {
        using var run = new LevelRun(CrateBlast);
        StrikeGlowing();
        run.Pass(30);
        Assert.True(Glow.IsCharging);
        run.Pass(90);
        Assert.False(Glow.IsCharging);
        Assert.Equal(AllCrates, Level.ActualScore);
    }

    [Fact]
    public void A_new_run_knows_nothing_of_a_crate_that_was_about_to_burst()
    {
        using var run = new LevelRun(CrateBlast);
        StrikeGlowing();
        run.Pass(30);
        // Restarts halfway through the charge. The 90 frames below outlast what was left of it.
        Level.RestartClicked();
        run.GoOn();
        run.Pass(90);
        Assert.Equal((0, false), (Level.ActualScore, Glow.IsCharging));

        // A shot that hits nothing still ends, and the next ball is ready.
        Data.Next();
        run.Pass(() => Level.MayShoot);
    }

    private static void StrikeGlowing()
    {
        // The attempt has to be running before the crate is struck.
        Data.Next();
        Glow.Crate.Struck.Raise(default);
    }
}
