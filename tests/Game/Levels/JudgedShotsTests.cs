/*
 * Checks when a shot at targets is judged, what it is worth and when the next ball comes, in
 * challenges that Begin builds around a given practice. Shoot and the calls to CheckFlags report
 * hits and misses directly, while the tests with crates and dummies push real bodies and wait for
 * the physics. Data.Next has to start an attempt before anything is reported for it. The last test
 * needs no level and times a ShotWatcher on its own.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.Tests.LevelRun;

namespace Vantrel.Kickvale.Tests;

public class JudgedShotsTests
{
    private const int Bowling = 29, DummyHunt = 30, MiniGoals = 33, Range = 44;

    [Theory]
    [InlineData(DummyHunt, "panaci", LevelChallengeType.Score, 250)]
    [InlineData(DummyHunt, "panaci", LevelChallengeType.Attempts, 1)]
    [InlineData(MiniGoals, "checkpoints", LevelChallengeType.Score, 250)]
    [InlineData(MiniGoals, "checkpoints", LevelChallengeType.Attempts, 1)]
    public void Each_ball_has_its_own_verdict(int practice, string targets, LevelChallengeType type, int worth)
    {
        using var run = Begin(practice, type);
        Shoot(targets);
        Assert.True(Data.IsDecided && Level.WaitForTap);
        Assert.Equal(worth, Data.GetReward());
        run.GoOn();
        Data.Next();
        // The second ball misses, and it must get a verdict of its own although the first one has
        // already scored.
        Data.CheckFlags(goal: false, behindGoal: true, aut: false);
        Assert.True(Data.IsDecided && Level.WaitForTap);
    }

    [Theory]
    [InlineData(DummyHunt, "panaci")]
    [InlineData(MiniGoals, "checkpoints")]
    public void Against_time_a_miss_brings_the_next_ball_at_once_and_one_hit_counts_for_each(int practice, string targets)
    {
        using var run = Begin(practice, LevelChallengeType.Time);
        Data.Next();
        Data.CheckFlags(goal: false, behindGoal: true, aut: false);
        Assert.True(!Data.IsDecided && Level.MayShoot);

        Shoot(targets);
        // The same ball touches a second target. The count must stay at one, because no new ball
        // has been started in between.
        Data.UpdateProgress(Data.Ground.Zones(targets)[1], Ball.Instance!.Object);
        Assert.False(Data.IsDecided);
        Assert.Equal(1, Level.ActualObjectives);
    }

    /// <summary>The ball may long be out of play when a crate that it has struck falls against a target.</summary>
    [Fact]
    public void A_target_that_a_crate_knocks_over_counts()
    {
        using var run = Begin(Range, LevelChallengeType.Score);
        run.Pass(10);
        Data.Next();
        var target = Data.Ground.Zones("panaci")[0].Object;
        var crate = Data.Ground.All("staticTargets").MinBy(crate => Vector3.Distance(crate.WorldPosition, target.WorldPosition))!;
        // The height is dropped before normalising, so the crate slides level and at the full
        // speed of 20 towards the target nearest to it.
        crate.Need<Body>().Velocity = Vector3.Normalize((target.WorldPosition - crate.WorldPosition) with { Y = 0 }) * 20;
        run.Pass(2);
        // The ball is out while the crate is still on its way, so the verdict has to wait for the
        // crate.
        Data.CheckFlags(goal: false, behindGoal: true, aut: false);
        Assert.False(Data.IsDecided);
        run.Pass(() => Data.IsDecided);
        Assert.Equal(250, Data.GetReward());
    }

    /// <summary>The next ball usually comes after 1.5 seconds.</summary>
    [Fact]
    public void A_press_brings_the_next_ball_once_no_more_dummies_can_fall()
    {
        using var run = Begin(Bowling, LevelChallengeType.Score);
        run.Pass(10);
        Data.Next();
        var last = Data.Ground.All("pattern")[^1];
        last.Need<Body>().Velocity = Vector3.UnitX * 10;
        // The key goes down while a dummy is still moving and isn't released, so the wish for the
        // next ball has to outlast the fall.
        run.Host.Input.ReportKey(Key.Enter, true);
        run.Pass(5);
        Assert.False(Level.MayShoot);
        run.Pass(() => last.Need<Target>().IsMarked);
        // Stops the last moving dummy. The 30 frames that follow are half a second, well short of
        // the usual wait, so only the press can have brought the ball.
        last.Need<Body>().Velocity = default;
        run.Pass(30);
        Assert.True(Level.MayShoot);
    }

    private static LevelRun Begin(int practice, LevelChallengeType type)
    {
        // Against time, the goal is three objectives. The other types count attempts and goals and
        // leave the number of objectives at 0.
        var flag = type == LevelChallengeType.Time ? LevelChallengeTypeFlag.Objectives : LevelChallengeTypeFlag.Attempts | LevelChallengeTypeFlag.Goals;
        return new(1, new DailyChallengeDefinition
        {
            Id = 1,
            PratciseId = practice,
            StadiumId = 1,
            Type = type,
            TypeFlag = flag,
            NumAttempts = 5,
            NumObjectives = type == LevelChallengeType.Time ? 3 : 0,
            Ranks = [new() { ButtonThreshold = 60 }],
        });
    }

    /// <summary>
    /// Starts an attempt and reports the ball at the first target of that name, without any flight.
    /// </summary>
    private static void Shoot(string targets)
    {
        Data.Next();
        Data.UpdateProgress(Data.Ground.Zones(targets)[0], Ball.Instance!.Object);
    }

    [Fact]
    public void Each_attempt_is_waited_for_as_long_as_the_first()
    {
        using var squads = new Squads();
        var watcher = new ShotWatcher(patience: 1);
        for (int attempt = 0; attempt < 2; attempt++)
        {
            // Without starting afresh, time left over from the first attempt would cut the second
            // one short.
            watcher.Reset();
            Ball.Instance!.SetPosition(new(0, 0, 45), useDefaultY: true);
            Ball.Instance.PenaltyShoot(new(20, 1, 0), 0, left: false);
            int frames = 0;
            for (; !watcher.IsOver() && frames < 300; frames++) squads.Host.Frame();
            // A patience of one second is about 60 frames. A watcher that never finished would
            // stop at 300 and fail here too.
            Assert.InRange(frames, 55, 65);
        }
    }
}
