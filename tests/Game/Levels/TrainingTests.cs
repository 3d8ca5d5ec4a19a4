/*
 * Plays practices of the training ground with reported keys and clicks, and checks what the ball,
 * the players and the saved progress do. The tests of play start with LevelRun.Training, which
 * returns once the attempt has begun, then report input and wait with run.Pass, which fails the
 * test by itself if its condition isn't met in time. The two tests of progress create their own
 * host instead.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Player;

namespace Vantrel.Kickvale.Tests;

public class TrainingTests
{
    private const int ShortPasses = 2, OnTarget = 3, FreeKick = 6, Corner = 7, TwoOnTwo = 8, Penalty = 10, InGoal = 11, GoalKick = 27, Slides = 39, Duels = 52;

    /// <summary>The first lessons are on the career map; after that each practice opens the next.</summary>
    [Fact]
    public void After_a_practice_is_won_the_next_one_is_selected()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.LoadOrCreate();
        career.CompleteLevel(1);
        // Read after the career level is completed, so that only experience from the practice
        // itself could make a difference below.
        int xp = Leveling.Instance.CurrentXp;
        GameInfo.Instance.SetTrainingGame(ShortPasses);
        host.Scenes.Open("level", static () =>
        {
            var scene = PracticeScene.Create();
            scene.Add(new Trainee { Way = Way.Keys, Runs = ["lose", "win"], Leaves = true });
            return scene;
        });
        // Runs for at most 7200 frames, two minutes at 60 a second. If the menu never appears, the
        // loop just ends and the null-conditional assertion below fails.
        for (int frames = 0; MainMenu.Instance is not { CurrentGameMode: GameModeType.Training, BlockButtons: false } && frames < 60 * 120; frames++)
        {
            host.Frame();
        }

        Assert.Equal(GameModeType.Training, MainMenu.Instance?.CurrentGameMode);
        Assert.Equal([true, true, false], new[] { 1, ShortPasses, 3 }.Select(TrainingProgress.IsDone));
        Assert.False(TrainingProgress.Finish(1));
        Assert.True(TrainingProgress.IsDone(ShortPasses));
        Assert.Equal(xp, Leveling.Instance.CurrentXp);
        MainMenu.Instance!.BackClicked(button: true);
        MainMenu.Instance.BackClicked(button: true);
        for (int frames = 0; frames < 120; frames++) host.Frame();
        Assert.Equal(GameModeType.Career_Basics, MainMenu.Instance.CurrentGameMode);
        Assert.Empty(host.Faults);
    }

    /// <summary>A practice may be added anywhere on the road, and an older version only saved the last one that was won.</summary>
    [Fact]
    public void Each_won_practice_stays_won_and_no_other_counts()
    {
        using var host = new Host();
        GameData.SetInt(Core.MaxFinishedPracticeIDKey, Corner);
        Assert.True(TrainingProgress.Finish(68));
        // The saved maximum of 7 covers 1 and 7. Finishing 68 must add only itself: if it raised
        // the maximum, 8 would count as won too.
        Assert.Equal([true, true, false, true], new[] { 1, Corner, TwoOnTwo, 68 }.Select(TrainingProgress.IsDone));
    }

    /// <summary>The task is to take the ball into an area first, so a key held to get it must not become a shot, however close he already is.</summary>
    [Fact]
    public void A_key_held_to_get_the_ball_does_not_shoot_it()
    {
        using var run = LevelRun.Training(OnTarget);
        var runner = (SoccerPlayer)LevelRun.Level.ControlledPlayer!;
        runner.SetPosition(Ball.Instance!.Position + new Vector3(7, 0, 0), useDefaultY: true);
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(() => runner.HasBall);
        // A shot could begin while the key is down or when it is released, so each gets 60 frames
        // to show.
        run.Pass(60);
        run.Host.Input.ReportKey(Key.K, false);
        run.Pass(60);
        Assert.True(runner.HasBall);
    }

    /// <summary>He must not leave his area to meet the ball.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_click_on_a_team_mate_passes_to_him_where_he_stands(int mate)
    {
        using var run = LevelRun.Training(ShortPasses);
        Click(run, LevelRun.Level.TeamA!.Players[mate]!);
        run.Pass(() => LevelRun.Data.IsDecided);
        // A lost attempt is decided too, so only the count shows that the pass was accepted.
        Assert.Equal(1, LevelRun.Level.ActualObjectives);
    }

    [Fact]
    public void Continuing_with_a_click_on_the_penalty_taker_is_not_a_dive()
    {
        using var run = LevelRun.Training(InGoal);
        LevelRun.Data.Fail();
        run.Pass(60);
        Click(run, LevelRun.Level.TeamA!.Players[0]!);
        run.Pass(10);
        Assert.False(LevelRun.Data.IsDecided);
        // A dive would have used up the click, so he must still be able to dive in the new
        // attempt.
        Assert.True(((NewBrankarController)LevelRun.Level.ControlledPlayer!.Controller!).CanDive);
    }

    [Fact]
    public void The_user_controls_the_player_who_receives_his_corner()
    {
        using var run = LevelRun.Training(Corner);
        Press(run, Key.K, 16);
        run.Pass(() => Ball.Instance is { HasOwner: false, IsMoving: true });
        run.Pass(2);
        // Control has changed to the receiver by now. He is kept in a variable because reading
        // ControlledPlayer inside the condition would accept whoever is controlled when he gets
        // the ball.
        var receiver = LevelRun.Level.ControlledPlayer!;
        run.Pass(() => receiver.HasBall);
    }

    [Theory]
    [InlineData(FreeKick)]
    [InlineData(Corner)]
    [InlineData(Penalty)]
    [InlineData(GoalKick)]
    public void The_ball_of_a_set_piece_leaves_when_the_foot_meets_it(int practice)
    {
        using var run = LevelRun.Training(practice);
        // The spot is read before the kick, as the ball has already left it when the wait below
        // ends.
        var (taker, spot) = (LevelRun.Level.ControlledPlayer!, Ball.Instance!.Position);
        Press(run, Key.K, 16);
        run.Pass(static () => Ball.Instance!.IsMoving);
        // The conjugate undoes the taker's rotation, so Z is the distance ahead of him and X the
        // distance to his side, in metres, whichever way he faces. A ball half a metre straight
        // ahead gives X 0 and Z 0.5, which is within both ranges.
        var ahead = Vector3.Transform(spot - taker.Position, Quaternion.Conjugate(taker.Object.WorldRotation)) / BodyPose.UnitsPerMetre;
        Assert.InRange(ahead.X, -0.2f, 0.2f);
        Assert.InRange(ahead.Z, 0.4f, 0.65f);
    }

    /// <summary>Otherwise it would win the ball without a slide.</summary>
    [Theory]
    [InlineData(Slides, false)]
    [InlineData(Duels, true)]
    public void The_key_for_tackles_only_works_where_the_level_allows_it(int practice, bool works)
    {
        using var run = LevelRun.Training(practice);
        run.Host.Input.ReportKey(Key.K, true);
        run.Pass(10);
        Assert.Equal(works, PlayerInputManager.Instance!.IsChasing);
    }

    [Fact]
    public void A_cleared_corner_is_lost_at_once()
    {
        using var run = LevelRun.Training(Corner);
        Press(run, Key.K, 12);
        run.Pass(() => Ball.Instance is { HasOwner: false, IsMoving: true });
        LevelRun.Level.TeamB!.Players[0]!.GiveBall(Ball.Instance!);
        run.Pass(() => LevelRun.Data.IsDecided);
        // The ball is still rolling, so the level didn't wait for it to stop before it decided.
        Assert.True(Ball.Instance!.IsMoving);
        Assert.Equal(Failure.Lost.Read(), LevelRun.Data.Why.Read());
    }

    [Fact]
    public void A_tapped_pass_reaches_the_team_mate()
    {
        using var run = LevelRun.Training(TwoOnTwo);
        var mate = LevelRun.Level.TeamA!.Players[1]!;
        Press(run, Key.J, 4);
        // This wait is the assertion: it fails if this team-mate doesn't get the ball in time.
        run.Pass(() => mate.HasBall);
    }

    /// <summary>
    /// Presses and releases at the same point of the screen, even if the player moves during the
    /// four frames, so that it isn't a swipe. The release is only reported here; the caller has to
    /// run a frame for the game to see it.
    /// </summary>
    private static void Click(LevelRun run, SoccerPlayer player)
    {
        var seen = Camera.Main!.WorldToScreen(player.Position);
        run.Host.Input.ReportFinger(0, TouchPhase.Began, new(seen.X, seen.Y));
        run.Pass(4);
        run.Host.Input.ReportFinger(0, TouchPhase.Ended, new(seen.X, seen.Y));
    }

    /// <summary>
    /// The number of frames is how long the key is held, from 4 for a tapped pass to 16 for a set
    /// piece. Unlike LevelRun.Press, it runs no frame after the release.
    /// </summary>
    private static void Press(LevelRun run, Key key, int frames)
    {
        run.Host.Input.ReportKey(key, true);
        run.Pass(frames);
        run.Host.Input.ReportKey(key, false);
    }
}
