/*
 * Plays practice levels without a window and checks how attempts are judged, what the level shows
 * and how it reacts to a change of device. Most tests open a level through LevelRun, report keys
 * or move the ball directly, let frames pass until the attempt is decided, and then read the
 * objectives reached or the reason for failure. The level, its data and the ball are reached
 * through static members, so one run has to be closed before another opens. The tests about
 * changing devices build a Host themselves with Entered and drive it with Tap and Pass. Many
 * numbers are frame counts or places on the pitch, so they depend on the speed of the players and
 * the layout of the levels.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.View;
using Vantrel.Stage.Player;

namespace Vantrel.Kickvale.Tests;

public class CareerLevelTests
{
    /// <summary>
    /// These numbers are passed to the LevelRun constructor or to SetPratciseGame.
    /// </summary>
    private const int FirstShot = 12, Gate = 4, Weighted = 5, Wall = 17, Chain = 35, MovingTarget = 14,
        Keeper = 21, Lava = 23, Penalty = 25, Saves = 26, OverTheWall = 24, LongKick = 27, Walls = 6, GreenGoal = 13, Traffic = 9;
    /// <summary>
    /// These go to LevelRun.Training, which counts separately: 6 is the free kick there, but the
    /// level with the walls above.
    /// </summary>
    private const int OnTarget = 3, FreeKick = 6;

    /// <summary>
    /// The ball is handed back by the test instead of relying on a rebound, so the result doesn't
    /// depend on where the shot goes.
    /// </summary>
    [Fact]
    public void A_penalty_that_comes_back_to_the_taker_has_failed()
    {
        using var run = new LevelRun(Penalty, swipe: true);
        var taker = (SoccerPlayer)LevelRun.Level.ControlledPlayer!;
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(20);
        run.Host.Input.ReportKey(Key.K, false);
        // The shot must really have left him first; otherwise, giving him the ball would change
        // nothing and the test would prove nothing.
        run.Pass(() => Ball.Instance is { HasOwner: false, IsMoving: true });
        run.Pass(2);
        taker.GiveBall(Ball.Instance!);
        run.Pass(() => LevelRun.Level.WaitForTap);
        Assert.Equal(0, LevelRun.Level.ActualObjectives);
    }

    /// <summary>
    /// No input is reported at all, so an objective could only come from a shot that misses or hits
    /// him by chance.
    /// </summary>
    [Fact]
    public void A_goalkeeper_who_stands_still_saves_no_penalty()
    {
        using var run = new LevelRun(Saves, swipe: false);
        for (int penalties = 0; penalties < 6; penalties++)
        {
            run.Pass(() => LevelRun.Data.IsDecided);
            run.GoOn();
        }
        Assert.Equal(0, LevelRun.Level.ActualObjectives);
    }

    [Fact]
    public void Oncoming_runners_catch_a_player_who_only_runs_straight_ahead()
    {
        using var run = new LevelRun(Traffic, swipe: false);
        // The key is never released, so he runs straight ahead in both attempts.
        run.Host.Input.ReportKey(Key.D, true);
        for (int tries = 0; tries < 2; tries++)
        {
            run.Pass(() => LevelRun.Data.IsDecided);
            run.GoOn();
        }
        Assert.Equal(0, LevelRun.Level.ActualObjectives);
    }

    /// <summary>
    /// The first pass goes too far, the second far to the side; both have the same power, so only
    /// the direction and distance of the target differ.
    /// </summary>
    [Theory]
    [InlineData(60, 8, "miss_far")]
    [InlineData(-10, 40, "miss_aside")]
    public void A_pass_that_misses_the_receiver_fails_at_once_and_says_why(float x, float z, string why)
    {
        using var run = new LevelRun(Gate, swipe: true);
        ((SoccerPlayer)LevelRun.Level.ControlledPlayer!).PassBall(new Vector3(x, 0, z), 1);
        run.Pass(() => LevelRun.Data.IsDecided);
        // If the ball is still moving, the decision was made during the pass and not when the ball
        // came to rest.
        Assert.True(Ball.Instance!.IsMoving);
        Assert.Equal(Loc.Get(why).Read(), LevelRun.Data.Why.Read());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_weighted_pass_stops_in_the_zone_if_the_key_is_let_go_in_the_green_part(bool isGreen)
    {
        using var run = new LevelRun(Weighted, swipe: false);
        var booster = PlayerInputManager.Instance!.PowerBooster!;
        run.Pass(2);
        run.Host.Input.ReportKey(Key.J, true);
        // The bar has no green part until its upper end is above 0, so the wait checks that first.
        // With a green part from 0.4 to 0.6, the key would be let go just above 0.5 for a good
        // pass and just above 0.7 for a bad one.
        run.Pass(() => booster.Bar.Good is (var from, var to and > 0) && booster.ShotPower > (isGreen ? (from + to) / 2 : to + 0.1f));
        run.Host.Input.ReportKey(Key.J, false);
        run.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal(isGreen ? 1 : 0, LevelRun.Level.ActualObjectives);
    }

    /// <summary>Nobody reacts to the bar in less than a quarter of a second.</summary>
    [Fact]
    public void Each_weighted_pass_can_be_timed_by_watching_the_bar()
    {
        // Counted in frames: at 60 frames a second, 15 are a quarter of a second.
        const int reacts = 15;
        using var run = new LevelRun(Weighted, swipe: false);
        var booster = PlayerInputManager.Instance!.PowerBooster!;
        for (int passes = 1; passes <= 3; passes++)
        {
            // The next pass begins without a call to GoOn, so the test waits until the old
            // decision is gone and the ball is back at a player's feet.
            run.Pass(() => !LevelRun.Data.IsDecided && Ball.Instance!.HasOwner);
            run.Pass(30);
            run.Host.Input.ReportKey(Key.J, true);
            run.Pass(2);
            Assert.False(booster.IsHidden);
            run.Pass(reacts);
            // If the bar filled too quickly, its power would already be past the green part after
            // the reaction time. This wait would then end at once, and the pass would fail the
            // count below.
            run.Pass(() => booster.ShotPower >= (booster.Bar.Good.From + booster.Bar.Good.To) / 2);
            run.Host.Input.ReportKey(Key.J, false);
            run.Pass(() => LevelRun.Data.IsDecided);
            // The count has to rise with every pass, so a single miss among the three fails the
            // test.
            Assert.Equal(passes, LevelRun.Level.ActualObjectives);
        }
    }

    /// <summary>As soon as it is certain where the ball will stop, nobody has to wait for it.</summary>
    [Theory]
    [InlineData(-6, "")]
    [InlineData(-17, "miss_short")]
    [InlineData(16, "miss_far")]
    public void A_weighted_pass_is_judged_by_where_the_ball_stops(float z, string why)
    {
        using var run = new LevelRun(Weighted, swipe: true);
        var ball = Ball.Instance!;
        ((SoccerPlayer)LevelRun.Level.ControlledPlayer!).PassBall(new Vector3(0, 0, z), 0);
        run.Pass(() => LevelRun.Data.IsDecided);
        // Both values are compared together: the ball must still be rolling, and the reason must
        // be the expected one, which is empty for a success.
        Assert.Equal((true, why.Length > 0 ? Loc.Get(why).Read() : ""), (ball.IsMoving, LevelRun.Data.Why.Read()));
        run.Pass(() => !ball.IsMoving);
        // The early verdict is checked against what really happens: once at rest, the ball lies in
        // the zone exactly if no reason for failure was given.
        Assert.Equal(why.Length == 0, LevelRun.Data.Ground.Zones("checkpoints")[0].Covers(ball.Position));
    }

    /// <summary>The ball is kicked straight ahead, from the usual spot or from a point next to the zone.</summary>
    [Theory]
    [InlineData(OverTheWall, 0, "miss_blocked")]
    [InlineData(LongKick, 30, "miss_wide")]
    public void A_lost_kick_is_judged_while_the_ball_still_rolls(int node, float beside, string why)
    {
        using var run = new LevelRun(node, swipe: false);
        var ball = Ball.Instance!;
        LevelRun.Data.Next();
        // Only the long kick is moved, 90 short of the zone and 30 to its side, so a kick straight
        // ahead passes beside it. With 0, the ball stays on the spot the level gave it.
        if (beside > 0) ball.SetPosition(LevelRun.Data.Ground.Zones("checkpoints")[0].Object.WorldPosition + new Vector3(-90, 0, beside), useDefaultY: true);
        ball.Parent = null;
        ball.FreeKickShoot(new(0, 5, 0), 0);
        run.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal((true, Loc.Get(why).Read()), (ball.IsMoving, LevelRun.Data.Why.Read()));
    }

    /// <summary>The arrow may go out while the key is being pressed, but the pass must still find the gap.</summary>
    [Fact]
    public void A_pass_played_in_the_last_moment_of_the_arrow_gets_through()
    {
        // Anything less than full opacity counts as out, so an arrow that is fading no longer
        // counts as lit.
        static bool IsLit() => LevelRun.Data.Ground.Zone("arrow").Panel!.Fill.Alpha == byte.MaxValue;
        // Each time a condition below is checked, this goes up by one, which measures the frames
        // until the arrow goes out. The wait for a dark arrow isn't counted, so the arrow has to
        // be dark when the level begins.
        int lit = 0;
        // The first run only measures the time. It is closed before the second begins, and the
        // second has to unfold in the same way for the measured number to fit.
        using (var run = new LevelRun(Walls, swipe: false))
        {
            run.Pass(() => !IsLit());
            run.Pass(() => lit++ > 0 && IsLit());
            run.Pass(() => lit++ > 0 && !IsLit());
        }
        using var second = new LevelRun(Walls, swipe: false);
        // The key goes down about three frames before the arrow goes out and is held for 15, so
        // the ball is played when the arrow is already dark.
        second.Pass(lit - 3);
        second.Host.Input.ReportKey(Key.J, true);
        second.Pass(15);
        second.Host.Input.ReportKey(Key.J, false);
        second.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal(1, LevelRun.Level.ActualObjectives);
    }

    /// <summary>
    /// Without any input, the only way to reach a decision is to be caught, and the reason is
    /// checked to make sure that it was not something else.
    /// </summary>
    [Theory]
    [InlineData(Wall)]
    [InlineData(Chain)]
    public void A_player_who_stands_still_is_caught_by_the_wall(int node)
    {
        using var run = new LevelRun(node, swipe: false);
        run.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal(Failure.Caught.Read(), LevelRun.Data.Why.Read());
    }

    /// <summary>
    /// With keys, the player starts with the ball at his feet; with swipes, it lies free for a free
    /// kick.
    /// </summary>
    [Theory]
    [InlineData(false, PratciseGameMode.Normal)]
    [InlineData(true, PratciseGameMode.FreeKick)]
    public void The_moving_target_is_shot_at_in_play_or_by_a_free_kick(bool swipe, PratciseGameMode mode)
    {
        using var run = new LevelRun(MovingTarget, swipe);
        Assert.Equal(mode, LevelRun.Level.Mode);
        Assert.Equal(!swipe, Ball.Instance!.HasOwner);

        var target = LevelRun.Data.Ground.One("targetCheckpoint");
        var places = new List<Vector3>();
        // Ten seconds at 60 frames a second are long enough to see the target move both sideways
        // and up and down.
        for (int i = 0; i < 600; i++)
        {
            run.Pass(1);
            places.Add(target.Position);
        }
        // The first two checks prove that it moves at all; the two below keep it inside its
        // bounds, which a target standing still would also pass.
        Assert.True(places.Max(place => place.Z) - places.Min(place => place.Z) > 3);
        Assert.True(places.Max(place => place.Y) - places.Min(place => place.Y) > 0.2f);
        Assert.All(places, place => Assert.InRange(place.Y, 2.9f, 4.1f));
        Assert.All(places, place => Assert.InRange(place.Z, -7.6f, 7.6f));
    }

    [Fact]
    public void A_goalkeeper_beaten_by_a_trick_does_not_stop_the_shot()
    {
        using var run = new LevelRun(Keeper, swipe: false);
        var runner = (SoccerPlayer)LevelRun.Level.ControlledPlayer!;
        run.Host.Input.ReportKey(Key.D, true);
        // The trick has to come when the goalkeeper is close enough to be beaten, so it depends on
        // this place rather than on a number of frames.
        run.Pass(() => runner.Position.X > 73.5f);
        run.Host.Input.ReportKey(Key.L, true);
        run.Pass(4);
        run.Host.Input.ReportKey(Key.L, false);
        // Waiting for the start of the trick comes first. Otherwise, the next wait could end
        // before the trick had begun, and he would shoot at a goalkeeper who is not beaten.
        run.Pass(() => runner.Controller!.IsSpecialMove);
        run.Pass(() => !runner.Controller!.IsSpecialMove && runner.Controller.CanShoot);
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(20);
        run.Host.Input.ReportKey(Key.K, false);
        run.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal(1, LevelRun.Level.ActualObjectives);
    }

    /// <summary>Tiles on the path that still look like lava are safe.</summary>
    [Fact]
    public void Only_the_next_two_tiles_over_the_lava_are_seen()
    {
        using var run = new LevelRun(Lava, swipe: false);
        // Tiles of the path are numbered from 0 in the order in which they are to be crossed; a
        // negative number marks a tile that is not part of it.
        var way = LevelRun.Data.Ground.Zones("allCheckpoints").Where(tile => tile.IntData >= 0).OrderBy(tile => tile.IntData).ToArray();
        // At the start, the first tile and the two after it look like the field, and the fourth
        // and fifth still look like lava.
        Assert.Equal([true, true, true, false, false], way.Take(5).Select(tile => tile.Panel!.Look == ZoneLook.Field));

        var runner = (SoccerPlayer)LevelRun.Level.ControlledPlayer!;
        // Reaching the second tile reveals the fourth, so the view stays two tiles ahead.
        LevelRun.Data.UpdateProgress(way[1], runner.Object);
        Assert.Equal([true, true, true, true, false], way.Take(5).Select(tile => tile.Panel!.Look == ZoneLook.Field));
        // Leaping over tiles of the path is allowed; only a tile with a negative number ends the
        // attempt, as the last step shows.
        LevelRun.Data.UpdateProgress(way[6], runner.Object);
        Assert.False(LevelRun.Data.IsDecided);
        LevelRun.Data.UpdateProgress(LevelRun.Data.Ground.Zones("allCheckpoints").First(tile => tile.IntData < 0), runner.Object);
        Assert.True(LevelRun.Data.IsDecided);
    }

    /// <summary>From the side, a ball a little behind the target and far next to it can look as if it had gone through.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(9, 0)]
    public void A_ball_seen_on_the_moving_target_has_hit_it(float along, int hits)
    {
        using var run = new LevelRun(MovingTarget, swipe: false);
        Vector3 eye = Camera.Main!.Eye, target = LevelRun.Data.Ground.One("targetCheckpoint").WorldPosition + new Vector3(0, 0, along);
        // This point lies on the line of sight, 3% farther from the eye than the target: at a
        // distance of 30, that is 0.9 behind it. Seen from the camera, the ball covers the target,
        // or the spot 9 beside it.
        var behind = target + (target - eye) * 0.03f;
        // The owner has to let go of the ball first, so that it is nobody's when it is put in its
        // place.
        Ball.Instance!.Owner!.GiveBall(null);
        Ball.Instance.SetPosition(behind, useDefaultY: false);
        // The ball is reported at the zone for misses in both cases, so a hit can only come from
        // comparing its place with the target as the camera sees them.
        LevelRun.Data.UpdateProgress(LevelRun.Data.Ground.Zone("failCheckpoint"), Ball.Instance.Object);
        Assert.Equal((true, hits), (LevelRun.Data.IsDecided, LevelRun.Level.ActualObjectives));
    }

    /// <param name="turns">How many frames he turns away from the goal.</param>
    /// <param name="holds">How many frames he charges the shot.</param>
    [Theory]
    [InlineData(0, 20, 1)]
    [InlineData(0, 60, 0)]
    [InlineData(15, 20, 1)]
    [InlineData(30, 20, 1)]
    [InlineData(50, 20, 0)]
    public void The_first_shot_may_go_just_past_the_post_but_not_over_the_goal(int turns, int holds, int goals)
    {
        using var run = new LevelRun(FirstShot, swipe: false);
        // With no turn at all, the key is reported as up, so the same lines serve for a straight
        // shot.
        run.Host.Input.ReportKey(Key.W, turns > 0);
        run.Pass(turns);
        run.Host.Input.ReportKey(Key.W, false);
        // Turning is over before charging begins, so the two numbers don't affect each other: up
        // to 30 frames of turning still count, 50 don't, and a shot held for 60 is lost even
        // straight ahead.
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(holds);
        run.Host.Input.ReportKey(Key.K, false);
        run.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal(goals, LevelRun.Level.ActualObjectives);
    }

    /// <summary>Above the red part, any strong shot will do; next to it, he has to aim.</summary>
    [Fact]
    public void The_same_press_does_not_hit_every_green_part_of_the_goal()
    {
        using var run = new LevelRun(GreenGoal, swipe: false);
        for (int shots = 0; shots < 4; shots++)
        {
            // The wait and the press are the same for all four shots, so a difference in the
            // result can only come from the part of the goal that is lit.
            run.Pass(60);
            run.Host.Input.ReportKey(Key.K, true);
            run.Pass(60);
            run.Host.Input.ReportKey(Key.K, false);
            run.Pass(() => LevelRun.Data.IsDecided);
            run.GoOn();
        }
        Assert.Equal(1, LevelRun.Level.ActualObjectives);
    }

    [Fact]
    public void Players_are_on_their_feet_when_an_attempt_begins()
    {
        using var run = new LevelRun(FirstShot, swipe: false);
        var body = LevelRun.Level.ControlledPlayer!.Object.Need<Animator>();
        for (int failures = 0; failures < 2; failures++)
        {
            LevelRun.Data.Fail();
            run.Pass(60);
            // After a second, he is still in the animation that follows a failure. Without this
            // check, the one at the end could pass although he had never left his feet.
            Assert.StartsWith("other", body.Doing());
            run.GoOn();
        }
        // The hint appears after the second failure, so the check at the end also covers an
        // attempt that begins with it.
        Assert.True(LevelRun.Level.IsHintShown);
        run.Pass(1);
        // He must stand at once: an empty transition means that no blend from the last animation
        // is still running.
        Assert.Equal(("Idle", default), (body.Doing(), body.Transition()));
    }

    /// <summary>With keys, he can't aim between straight on and diagonally.</summary>
    [Fact]
    public void A_diagonal_shot_on_the_run_goes_into_the_corner_and_counts_only_in_the_lit_half()
    {
        using var run = LevelRun.Training(OnTarget);
        var runner = (SoccerPlayer)LevelRun.Level.ControlledPlayer!;
        // Which half is lit is not set by the test, so it has to be read before the shot to know
        // which result is right.
        var lit = LevelRun.Data.Ground.Zone("leftSide").Object;
        runner.SetPosition(new(64, 0, -6), useDefaultY: true);
        runner.GiveBall(Ball.Instance!);
        run.Host.Input.ReportKey(Key.D, true);
        run.Host.Input.ReportKey(Key.W, true);
        run.Pass(15);
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(20);
        run.Host.Input.ReportKey(Key.K, false);
        run.Pass(() => LevelRun.Data.IsDecided);
        // The shot goes into the same corner in either case. It counts if that half is lit, and
        // otherwise fails for having missed the target, not for missing the goal.
        Assert.Equal(lit.Active ? (1, default) : (0, Failure.Target), (LevelRun.Level.ActualObjectives, LevelRun.Data.Why));
    }

    /// <summary>Where the bar is green, the ball has to clear the wall with its whole body.</summary>
    [Theory]
    [InlineData(17, false)]
    [InlineData(20, true)]
    public void A_tapped_free_kick_clears_the_wall_if_the_bar_is_green(float away, bool clears)
    {
        using var run = LevelRun.Training(FreeKick);
        var wall = LevelRun.Data.Ground.One("panaciPosition");
        wall.Position = wall.Position with { Z = away };
        // The wall has just been moved, and the green part depends on it; the level gets two
        // frames to take this in.
        run.Pass(2);
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(5);
        // Both are read while the key is still down, as the shot is about to use them.
        float from = PlayerInputManager.Instance!.Powers.Good.From, power = PlayerInputManager.Instance.PowerBooster!.ShotPower;
        run.Host.Input.ReportKey(Key.K, false);
        run.Pass(() => LevelRun.Data.IsDecided);
        // The same tap is below the green part at 17 and inside or above it at 20. Comparing power
        // and result together ties the colour of the bar to what the ball does.
        Assert.Equal((clears, clears ? 1 : 0), (power >= from, LevelRun.Level.ActualObjectives));
    }

    /// <summary>The level was set up for the device used before, and is different for the other one.</summary>
    [Theory]
    [InlineData(FirstShot)]
    [InlineData(OverTheWall)]
    public void A_player_who_picks_up_the_mouse_sees_the_new_situation_before_his_first_swipe_counts(int node)
    {
        using var host = Entered(node, Key.J);
        Assert.False(PratciseGame.ByGestures);
        // The first touch only changes the device: the level is set up again for swipes, shows the
        // hand and goes on waiting. Only the second touch starts the attempt.
        Tap(host);
        Assert.True(PratciseGame.ByGestures);
        Assert.True(PratciseGame.Instance!.WaitForTap);
        Assert.True(PratciseGame.Instance.Hand.IsActive);
        Tap(host);
        Assert.False(PratciseGame.Instance.WaitForTap);
    }

    /// <summary>From the spot for swipes, a shot of any power would go in.</summary>
    [Fact]
    public void A_player_who_picks_up_the_keys_takes_the_first_shot_from_the_spot_for_keys()
    {
        using var host = Entered(FirstShot, by: null);
        float near = Ball.Instance!.Position.X;
        host.Input.ReportKey(Key.J, true);
        // Unlike a first swipe, the key both changes the device and starts the attempt, so two
        // frames are enough.
        Pass(host, 2);
        Assert.False(PratciseGame.Instance!.WaitForTap);
        // The spot for keys is more than 10 farther back along the pitch; the message gives both
        // places if it is not.
        Assert.True(Ball.Instance.Position.X < near - 10, $"{near} {Ball.Instance.Position.X}");
    }

    /// <summary>If he did the trick any later, the goalkeeper would already have the ball.</summary>
    [Theory]
    [InlineData(Way.Keys)]
    [InlineData(Way.Mouse)]
    public void A_player_who_waits_for_the_lesson_beats_the_goalkeeper_with_a_trick(Way way)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        host.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        GameInfo.Instance.SetPratciseGame(Keeper);
        // The level is opened with a trainee in its scene, who plays by himself with keys or
        // mouse, so the test reports no input.
        host.Scenes.Open("level", () =>
        {
            var scene = PracticeScene.Create();
            scene.Add(new Trainee { Way = way, Skill = Skill.Named("reader"), Runs = ["win"] });
            return scene;
        });
        // These are 900 frames, or 15 seconds, in which he must succeed at least once.
        Pass(host, 60 * 15);
        Assert.InRange(LevelRun.Level.ActualObjectives, 1, 3);
    }

    /// <summary>Whatever the shape of the window is, even after it has changed.</summary>
    [Fact]
    public void The_lower_edge_of_the_view_is_on_the_grass()
    {
        using var level = new LevelRun(Weighted, swipe: true);
        foreach (var size in (Vector2[])[new(1280, 720), new(720, 1280), new(800, 600), new(2560, 1080)])
        {
            level.Host.Screen.Resize(size, 1);
            // The camera gets two seconds to settle after the change before it is measured.
            level.Pass(120);
            var (eye, way) = Camera.Main!.ScreenToRay(new(size.X / 2, 0));
            // The ray from the middle of the lower edge is followed down to height 0. From a
            // height of 10 at z = -50, a ray that falls as fast as it goes forward meets the grass
            // at z = -40. That point may be at most 6 outside the near touchline and not beyond
            // the middle of the pitch.
            Assert.InRange(eye.Z - way.Z * eye.Y / way.Y, -PitchSize.TouchLine - 6, 0);
        }
    }

    /// <param name="by">The key with which the level was chosen; null for the mouse.</param>
    private static Host Entered(int node, Key? by)
    {
        var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        host.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        // With swipes switched on, the device used last decides between keys and gestures, which
        // is what the callers test.
        Settings.ToggleSwipe(true);
        GameInfo.Instance.SetPratciseGame(node);
        if (by is { } key) host.Input.ReportKey(key, true);
        else host.Input.ReportFinger(0, TouchPhase.Began, new(9, 9));
        // The press is held for two frames and let go before the level opens, so it is noticed as
        // the last device but can't start the attempt.
        Pass(host, 2);
        if (by is { } held) host.Input.ReportKey(held, false);
        else host.Input.ReportFinger(0, TouchPhase.Ended, new(9, 9));
        host.Scenes.Open("level", PracticeScene.Create);
        // Frames pass until the level exists, its curtain is up and it waits for a tap. The limit
        // of 1200 frames, or 20 seconds, makes a level that never gets there fail instead of
        // hanging.
        for (int frames = 0; PratciseGame.Instance is not { WaitForTap: true, Screen.Curtain.IsDown: false }; frames++, host.Frame()) Assert.True(frames < 1200);
        Pass(host, 60);
        return host;
    }

    /// <summary>
    /// Touches the middle of the screen for three frames and then leaves a second for the level to
    /// react, so callers can check the result at once.
    /// </summary>
    private static void Tap(Host host)
    {
        host.Input.ReportFinger(0, TouchPhase.Began, host.Screen.Size / 2);
        Pass(host, 3);
        host.Input.ReportFinger(0, TouchPhase.Ended, host.Screen.Size / 2);
        Pass(host, 60);
    }

    /// <summary>
    /// Runs exactly this many frames, whatever happens in them; waiting for a condition is left to
    /// the callers.
    /// </summary>
    private static void Pass(Host host, int frames)
    {
        for (int i = 0; i < frames; i++) host.Frame();
    }
}
