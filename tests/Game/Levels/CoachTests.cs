/*
 * Steps a practice level frame by frame and checks what the coach tells the player: where the
 * task's bubble lies, whether its words fit, and which reason is given for a failed attempt. Most
 * tests open the level through LevelRun and reach the running game through its static Level and
 * Data, so the run must exist before those are read. They set up a situation by placing runner or
 * ball, or by reporting a touched zone or a ball flag directly, and then read the verdict or
 * message that follows.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class CoachTests
{
    private const int WeightOfPass = 5, Gates = 1, FirstShot = 12, FreeKick = 24;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void The_task_covers_neither_player_nor_ball(int width, int height)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        host.Screen.Resize(new(width, height), 1);
        // The level is chosen before the scene opens, because the scene is built for the chosen
        // one.
        GameInfo.Instance.SetPratciseGame(WeightOfPass);
        host.Scenes.Open("level", PracticeScene.Create);
        // The pattern also fails to match while Instance is null, so this waits for the level to
        // exist as well as for its curtain to rise, for at most 1200 frames.
        for (int frames = 0; PratciseGame.Instance is not { WaitForTap: true, Screen.Curtain.IsDown: false } && frames < 1200; frames++) host.Frame();

        var words = (RectTransform)PratciseGame.Instance!.Bubble.MainCanvas!.Children[0];
        Vector2 low = words.Canvas!.ToScreen(Vector2.Zero, words), high = words.Canvas.ToScreen(words.Size, words);
        // A collapsed rectangle would contain no point at all, and the checks below would then
        // prove nothing.
        Assert.True(high.X > low.X + 100 && high.Y > low.Y + 30);
        foreach (var place in (Vector3[])
        [
            PratciseGame.Instance.ControlledPlayer!.Position, PratciseGame.Instance.ControlledPlayer.Position + new Vector3(0, 5, 0),
            Ball.Instance!.Position, PratciseGame.Instance.Data!.Ground.One("checkpoints").WorldPosition,
        ])
        {
            var seen = Camera.Main!.WorldToScreen(place);
            Assert.False(seen.X > low.X && seen.X < high.X && seen.Y > low.Y && seen.Y < high.Y);
        }
    }

    [Fact]
    public void The_first_press_after_the_prompt_appears_continues()
    {
        using var level = new LevelRun(Gates, swipe: false);
        level.Pass(60);
        LevelRun.Data.Fail();
        var prompt = LevelRun.Level.Screen!.Tap.Canvas;
        // Stops at the first frame in which the prompt is at all visible, so the press below comes
        // as early as a user could react to it.
        level.Pass(() => prompt.Enabled && ((Canvas)prompt.Children[0]).Alpha > 0);
        level.Host.Input.ReportKey(Key.Enter, true);
        level.Pass(2);
        Assert.False(LevelRun.Level.WaitForTap);
    }

    /// <summary>In every language, however the user plays.</summary>
    [Fact]
    public void Every_task_fits_on_two_lines()
    {
        using var host = new Host(new() { Scenes = SceneTable.Create() });
        var style = Lettering.Lead.At(30);
        var tooLong = new List<string>();
        foreach (var language in (SystemLanguage[])
        [
            SystemLanguage.English, SystemLanguage.German, SystemLanguage.Spanish, SystemLanguage.French,
            SystemLanguage.Italian, SystemLanguage.Portuguese, SystemLanguage.Russian,
        ])
        {
            Loc.ChangeLanguage(language, save: false);
            foreach (var device in (Key[])[Key.J, Key.PadSouth])
            {
                // Pressing and releasing a key of the device, with a frame for each, makes it the
                // one in use before the texts are asked for.
                host.Input.ReportKey(device, true);
                host.Frame();
                host.Input.ReportKey(device, false);
                host.Frame();
                foreach (var practice in Database.Pratcises.Pratcises)
                {
                    string text = PlayKeys.Explain(practice.DescriptionLong, practice.DescriptionLongSwipe).Read();
                    // A brace or bar left in the text means that a placeholder or choice was not
                    // resolved, so it is listed like a text of three lines.
                    if (TextBlock.Wrapped(RichText.Parse(text), style, PratciseBubble.WidestLine).LineCount > 2 || text.IndexOfAny(['{', '|']) >= 0)
                    {
                        tooLong.Add($"{language} {text}");
                    }
                }
            }
        }
        Assert.Empty(tooLong);
    }

    [Fact]
    public void A_missed_gate_is_named()
    {
        using var run = new LevelRun(Gates, swipe: false);
        var runner = LevelRun.Level.ControlledPlayer!.Object;
        // Touching index 0 and then index 2 leaves out index 1, the second gate, hence the 2 in
        // the expected reason.
        LevelRun.Data.UpdateProgress(LevelRun.Data.Ground.Zones("checkpoints")[0], runner);
        LevelRun.Data.UpdateProgress(LevelRun.Data.Ground.Zones("checkpoints")[2], runner);
        Assert.Equal(Failure.Zone(2), LevelRun.Data.Why);
        Assert.Equal(Failure.Zone(2), LevelRun.Level.Screen!.FailBlock.Words.Text);
    }

    [Theory]
    [InlineData(1, 20, "miss_target")]
    [InlineData(8, 0, "miss_high")]
    public void A_shot_that_strikes_nothing_is_named_while_the_run_goes_on(float height, float aside, string why)
    {
        const int bowling = 2;
        using var run = new LevelRun(bowling);
        LevelRun.Data.Next();
        var ball = Ball.Instance!;
        ball.Parent = null;
        // The pass puts the ball in play as a shot. Position and velocity are set only afterwards,
        // so that they replace those of the pass.
        ball.PassTo(new(PitchSize.GoalLine, 0, aside), 1, isThrow: false, updateMarker: false, updateStats: false);
        ball.SetPosition(LevelRun.Data.Ground.All("pattern")[0].WorldPosition + new Vector3(-5, height, aside), useDefaultY: false);
        ball.Object.Need<Body>().Velocity = new(40, 0, 0);
        run.Pass(() => LevelRun.Level.Screen!.FailBlock.Words.Text.Length > 0);
        Assert.Equal((Loc.Get(why), false, false), (LevelRun.Level.Screen!.FailBlock.Words.Text, LevelRun.Data.IsDecided, LevelRun.Level.WaitForTap));
    }

    /// <summary>He may touch the gate with the ring at his feet. Otherwise he is called back before he reaches the next one.</summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(9, true)]
    public void A_gate_that_he_has_run_past_calls_him_back(float aside, bool isMissed)
    {
        using var run = new LevelRun(Gates, swipe: false);
        var gate = LevelRun.Data.Ground.Zones("checkpoints")[0].Object.WorldPosition;
        var runner = LevelRun.Level.ControlledPlayer!;
        runner.SetPosition(gate + new Vector3(-8, 0, aside));
        run.Host.Input.ReportKey(Key.D, true);
        // A decision also ends the wait, so a wrong verdict shows up in the comparison below
        // instead of keeping the loop going.
        run.Pass(() => LevelRun.Data.IsDecided || runner.Position.X > gate.X + 13);
        Assert.Equal((isMissed, false), (LevelRun.Level.Bubble.IsOpen, LevelRun.Data.IsDecided));
    }

    [Theory]
    [InlineData(10, 0, "miss_over")]
    [InlineData(3, 20, "miss_wide")]
    public void A_shot_that_misses_says_where_it_went(float height, float aside, string why)
    {
        using var run = new LevelRun(FreeKick, swipe: false);
        // The ball is put one unit behind the goal line and the flag is raised by hand, so only
        // its place decides between the reasons: 10 high is over, 20 aside is wide.
        Ball.Instance!.SetPosition(new(PitchSize.GoalLine + 1, height, aside), useDefaultY: false);
        LevelRun.Level.UpdateBallFlags(goal: false, behindGoal: true, aut: false);
        Assert.Equal(Loc.Get(why), LevelRun.Data.Why);
    }

    /// <summary>
    /// Half the goal's width plus the radius of a post aims at the middle of the post, and the
    /// goal's height plus that radius at the middle of the bar.
    /// </summary>
    [Theory]
    [InlineData(1, PitchSize.GoalWidth / 2 + PitchSize.PostRadius, "miss_post")]
    [InlineData(PitchSize.GoalHeight + PitchSize.PostRadius, 3, "miss_bar")]
    public void A_shot_that_comes_back_from_the_frame_was_not_too_short(float height, float aside, string why)
    {
        using var run = new LevelRun(FirstShot, swipe: false);
        var ball = Ball.Instance!;
        PratciseData.LayBall(new(PitchSize.GoalLine - 4, 0, aside));
        ball.Parent = null;
        ball.PassTo(new(PitchSize.GoalLine, 0, aside), 1, isThrow: false, updateMarker: false, updateStats: false);
        ball.SetPosition(ball.Position with { Y = height }, useDefaultY: false);
        // At 40 units a second, the four units to the goal line take a tenth of a second, so the
        // ball has hardly dropped when it strikes.
        ball.Object.Need<Body>().Velocity = new(40, 0, 0);
        run.Pass(() => LevelRun.Data.IsDecided);
        Assert.Equal(Loc.Get(why), LevelRun.Data.Why);
    }
}
