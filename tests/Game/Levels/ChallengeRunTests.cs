/*
 * Plays challenge and cup levels and checks what ends a run, what it costs and how many stars it
 * earns. Most tests don't play for real: they find a zone on the ground and report a player or the
 * ball to UpdateProgress or UpdateProgressExit, then read the decision, stars, score or time. Real
 * frames and keys are used where timing matters, as for shots, the clock and the result window. As
 * in the other level tests, the run is set up first and then read through static members of
 * LevelRun.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class ChallengeRunTests
{
    /// <summary>
    /// Bowling, CoinRush and ShrinkingGates go straight to LevelRun, while the other levels are
    /// named as PratciseId in a definition. Coins is not a level but the number of coins that wins
    /// the coin rush.
    /// </summary>
    private const int Bowling = 2, CoinRush = 3, ShrinkingGates = 8, Coins = 10, OneCoin = 66, NeckAndNeck = 67,
        ObstacleField = 48, Duel = 61, CrossCountry = 47;

    /// <summary>A run, usually against the clock.</summary>
    private static DailyChallengeDefinition Against(int practice, LevelChallengeType type = LevelChallengeType.Time) => new()
    {
        Id = 1,
        PratciseId = practice,
        StadiumId = 1,
        Type = type,
        TypeFlag = type == LevelChallengeType.Time ? LevelChallengeTypeFlag.Time : LevelChallengeTypeFlag.Attempts,
        Ranks = [new() { ButtonThreshold = 60 }, new() { ButtonThreshold = 50 }, new() { ButtonThreshold = 40 }],
    };

    [Fact]
    public void The_clock_stands_when_the_last_coin_has_won_the_run()
    {
        using var run = new LevelRun(CoinRush);
        var coin = LevelRun.Data.Ground.Zone("coinTr");
        // No coin before the tenth may decide the run, so this is checked before each one is
        // taken.
        for (int taken = 0; taken < Coins; taken++)
        {
            Assert.False(LevelRun.Data.IsDecided);
            LevelRun.Data.UpdateProgress(coin, LevelRun.Level.ControlledPlayer!.Object);
            run.Pass(1);
        }
        float left = LevelRun.Level.ActualTime;
        run.Pass(30);

        Assert.Equal(3, LevelRun.Level.Stars);
        Assert.True(LevelRun.Data.IsDecided);
        // Half a second has passed since the last coin, and the time must not have changed at all.
        Assert.Equal(left, LevelRun.Level.ActualTime);
    }

    [Fact]
    public void All_the_stars_of_a_cup_level_count_towards_a_quest()
    {
        // This is the PratciseId of a coin rush in a definition, unlike the constant CoinRush,
        // which is passed to LevelRun directly.
        const int coinRush = 31;
        using var run = new LevelRun(new CopaDefinition
        {
            Id = 1,
            PratciseId = coinRush,
            StadiumId = 1,
            Type = LevelChallengeType.Time,
            TypeFlag = LevelChallengeTypeFlag.Time,
            NumObjectives = Coins,
            Ranks = [new() { ButtonThreshold = 60 }, new() { ButtonThreshold = 50 }, new() { ButtonThreshold = 40 }],
        });
        var quests = ProgressManager.Instance.Get<DailyQuestsProgress>();
        quests.Create();
        // The quest has to be in place before the run is won, as it is the win that completes it.
        // It is tied to cup levels and needs a progress of 1.
        var quest = quests.Save!.Progress[0] = new() { Id = Core.QuestMaxNode, MaxProgress = 1, VariableOne = quests.GetNodePoolIndex(GameType.Copa) };
        // The opponent leaves the zone, which wins the run at once with all three stars.
        LevelRun.Data.UpdateProgressExit(LevelRun.Data.Ground.Zone("zoneCheckpoint"), LevelRun.Level.TeamB!.Players[0]!.Object);
        run.Pass(() => quest.Completed);
        Assert.True(ProgressManager.Instance.Get<CopaProgress>().GetProgressById(1, out var level) && level is { Completed: true, Stars: 3 });
    }

    /// <summary>Users press the key as soon as they see that the last ball has done its work.</summary>
    [Fact]
    public void A_key_held_since_just_before_the_next_ball_is_ready_shoots_it()
    {
        using var run = new LevelRun(Bowling);
        Press(20);
        run.Pass(() => !LevelRun.Level.MayShoot);
        // The first ball is still rolling.
        run.Pass(45);
        // The next ball must not be ready yet, or the press below would begin too late to test
        // anything.
        Assert.False(LevelRun.Level.MayShoot);
        // The ball becomes ready while the key is held. It may still be shot just after the
        // release, so the shot has not gone off by itself, and the wait below ends when it is
        // taken.
        Press(50);
        Assert.True(LevelRun.Level.MayShoot);
        run.Pass(() => !LevelRun.Level.MayShoot);

        void Press(int frames)
        {
            run.Host.Input.ReportKey(Key.K, true);
            run.Pass(frames);
            run.Host.Input.ReportKey(Key.K, false);
        }
    }

    /// <summary>
    /// The opponent is the one reported as leaving the zone, so the player wins with full stars
    /// without having taken a coin.
    /// </summary>
    [Fact]
    public void The_last_one_left_with_the_coins_wins()
    {
        using var run = new LevelRun(CoinRush);
        LevelRun.Data.UpdateProgressExit(LevelRun.Data.Ground.Zone("zoneCheckpoint"), LevelRun.Level.TeamB!.Players[0]!.Object);
        Assert.Equal(3, LevelRun.Level.Stars);
    }

    [Theory]
    [InlineData(LevelChallengeType.Score, false)]
    [InlineData(LevelChallengeType.Attempts, true)]
    public void A_red_coin_is_wasted_or_ends_the_attempt(LevelChallengeType type, bool ends)
    {
        using var run = new LevelRun(1,
            new DailyChallengeDefinition
            {
                Id = 1,
                PratciseId = OneCoin,
                StadiumId = 1,
                Type = type,
                NumObjectives = 5,
                NumAttempts = 5,
                Ranks = [new() { ButtonThreshold = 1 }],
            });
        var red = LevelRun.Data.Ground.Zone("falseCoins");
        var place = red.Object.WorldPosition;
        // A red coin touched by the opponent has no effect, which is checked before the player
        // touches the same one.
        LevelRun.Data.UpdateProgress(red, LevelRun.Level.TeamB!.Players[0]!.Object);
        Assert.Equal(place, red.Object.WorldPosition);

        LevelRun.Data.UpdateProgress(red, LevelRun.Level.ControlledPlayer!.Object);
        // When playing for points, the coin moves on to another place and the attempt continues;
        // when counting attempts, it stays and the attempt is over. Neither gives points.
        Assert.Equal(ends, red.Object.WorldPosition == place);
        Assert.Equal(0, LevelRun.Level.ActualScore);
        Assert.Equal(ends, LevelRun.Data.IsDecided);
        // Five successes in five attempts are out of reach now.
        if (ends) run.Pass(() => LevelRun.Level.Screen!.Result is { IsHidden: false, IsRetryOffered: true });
    }

    [Theory]
    [InlineData(LevelChallengeType.Attempts, 0)]
    [InlineData(LevelChallengeType.Time, 5)]
    public void A_ball_dribbled_into_the_mini_goal_opens_the_way_but_costs_time(LevelChallengeType type, int seconds)
    {
        using var run = new LevelRun(1, Against(CrossCountry, type));
        LevelRun.Level.ControlledPlayer!.GiveBall(Ball.Instance);
        float left = LevelRun.Level.ActualTime;
        var zones = LevelRun.Data.Ground.Zones("badCheckpoints");
        // The ball is reported, not the player, as it is the ball that has to go into the mini
        // goal.
        LevelRun.Data.UpdateProgress(zones.First(zone => zone.CheckpointType == CheckpointType.Minigoal), Ball.Instance!.Object);
        Assert.False(LevelRun.Data.IsDecided);
        // Only a run against the clock pays the 5 seconds; the tolerance allows for rounding.
        Assert.Equal(seconds, left - LevelRun.Level.ActualTime, 0.1f);
        // A closed gate has -1 here, so 0 shows that the way is open.
        Assert.Equal(0, zones.Last(zone => zone.CheckpointType == CheckpointType.Gate).IntData);
    }

    [Fact]
    public void A_gate_stands_where_it_was_announced_and_a_lost_ball_loses_the_run()
    {
        using var run = new LevelRun(ShrinkingGates);
        var gate = LevelRun.Data.Ground.Zone("gateTr");
        // The announced place has to be read before the gate is passed, because passing it moves
        // the gate there.
        var announced = LevelRun.Data.Ground.One("gateGhostTr").WorldPosition;
        LevelRun.Data.UpdateProgress(gate, Ball.Instance!.Object);
        Assert.Equal(announced, gate.Object.WorldPosition);
        Assert.Equal(100, LevelRun.Level.ActualScore);

        // The ball is taken from the player, stopped and put far away from him, so the run is lost
        // without waiting for a mistake.
        LevelRun.Level.ControlledPlayer!.GiveBall(null);
        Ball.Instance.Stop();
        Ball.Instance.SetPosition(new(20, 0, 20), useDefaultY: true);
        run.Pass(() => LevelRun.Level.Screen!.Result is { IsHidden: false, IsRetryOffered: true });
        Assert.Equal(0, LevelRun.Level.Stars);
    }

    /// <summary>The energy meter in the corner leads to the shop; it must not take the focus while the window opens.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(6)]
    public void Enter_tries_a_lost_challenge_again(int later)
    {
        using var run = new LevelRun(ShrinkingGates);
        // The loss comes a few frames earlier or later, so the window opens at slightly different
        // moments and the focus is tested at each.
        run.Pass(later);
        LevelRun.Level.ControlledPlayer!.GiveBall(null);
        Ball.Instance!.Stop();
        Ball.Instance.SetPosition(new(20, 0, 20), useDefaultY: true);
        run.Pass(() => LevelRun.Level.Screen!.Result is { IsHidden: false, IsRetryOffered: true });
        run.Pass(60);
        run.Host.Input.ReportKey(Key.Enter, true);
        run.Pass(2);
        run.Host.Input.ReportKey(Key.Enter, false);
        run.Pass(60);
        // Enter must have closed the result by trying again, and must not have led to the shop.
        Assert.Equal((true, false), (LevelRun.Level.Screen!.Result.IsHidden, GameInfo.Instance.GoToShop));
    }

    /// <summary>Each runner opens his own gates; running into a closed one loses the race.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 3)]
    public void A_wandering_coin_opens_the_gate_at_its_last_spot(bool rival, int starsAtClosedGate)
    {
        using var run = new LevelRun(1, Against(NeckAndNeck));
        var data = LevelRun.Data;
        var runner = rival ? LevelRun.Level.TeamB!.Players[0]!.Object : LevelRun.Level.ControlledPlayer!.Object;
        // The stretches stay in the order of the ground, and sections without a wandering coin are
        // left out. There must be at least two, as the first gate gets opened and the last has to
        // stay closed.
        var stretches = data.Ground.All(rival ? "enemyObstacles" : "obstacles").Select(static section => section.Get<CoinObstacle>())
            .OfType<CoinObstacle>().ToArray();
        var (first, last) = (stretches[0], stretches[^1]);

        // A coin is worth 100 at each spot, so a stretch with a maximum of 300 needs three
        // touches. The gate has to be closed before every one of them, the last included.
        for (int spots = first.MaxScore / 100; spots > 0; spots--)
        {
            Assert.Equal(-1, first.BadCheckpoints[0].IntData);
            data.UpdateProgress(first.GoodCheckpoints[0], runner);
        }
        // The gate is open now, so running through it must not decide anything.
        data.UpdateProgress(first.BadCheckpoints[0], runner);
        Assert.False(data.IsDecided);

        data.UpdateProgress(last.BadCheckpoints[0], runner);
        Assert.True(data.IsDecided);
        // The player loses at his own closed gate, while the opponent's mistake gives the player
        // all three stars.
        Assert.Equal(starsAtClosedGate, LevelRun.Level.Stars);
    }

    /// <summary>
    /// The finish and the runner have to belong together: each side has a finish of its own.
    /// </summary>
    [Theory]
    [InlineData("enemyEndCheckpoint", true, 0)]
    [InlineData("endCheckpoint", false, 3)]
    public void The_first_to_finish_wins_the_race(string finish, bool rival, int stars)
    {
        using var run = new LevelRun(1, Against(Duel));
        LevelRun.Data.UpdateProgress(LevelRun.Data.Ground.Zone(finish),
            rival ? LevelRun.Level.TeamB!.Players[0]!.Object : LevelRun.Level.ControlledPlayer!.Object);
        Assert.Equal((true, stars), (LevelRun.Data.IsDecided, LevelRun.Level.Stars));
    }

    [Fact]
    public void Touching_an_obstacle_costs_five_seconds_once()
    {
        using var run = new LevelRun(1, Against(ObstacleField));
        var obstacle = LevelRun.Data.Ground.Zones().First(zone => zone.IntData == -1);
        float left = LevelRun.Level.ActualTime;
        // No frame passes between the touches, so the time can only change through the penalty: 5
        // seconds for both together, not 10.
        for (int touches = 0; touches < 2; touches++) LevelRun.Data.UpdateProgress(obstacle, LevelRun.Level.ControlledPlayer!.Object);
        Assert.Equal(left - 5, LevelRun.Level.ActualTime, 0.1f);
    }

    [Fact]
    public void A_new_run_begins_without_the_points_of_the_last_one()
    {
        using var run = new LevelRun(1,
            new DailyChallengeDefinition
            {
                Id = 1,
                PratciseId = OneCoin,
                StadiumId = 1,
                Type = LevelChallengeType.Score,
                NumObjectives = 5,
                NumAttempts = 5,
                Ranks = [new() { ButtonThreshold = 1 }],
            });
        LevelRun.Data.UpdateProgress(LevelRun.Data.Ground.Zone("coinTr"), LevelRun.Level.ControlledPlayer!.Object);
        // Without points to lose, the check after the restart would pass even if nothing were
        // reset.
        Assert.NotEqual(0, LevelRun.Data.GetReward());
        LevelRun.Data.Restart(first: true);
        Assert.Equal(0, LevelRun.Data.GetReward());
    }
}
