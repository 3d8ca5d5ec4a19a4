/*
 * Kicks and drops the ball around the right goal of a practice level and checks which outcomes
 * reach UpdateBallFlags. Begin builds the level inside the current Host, Put frees and places the
 * ball, and the tests step 150 frames per ball before they read Level.Heard.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class LevelReportTests
{
    private sealed class Level : PratciseGame
    {
        public List<string> Heard { get; } = [];
        /// <summary>
        /// A goal takes precedence over the other flags, and a call with neither goal nor
        /// behindGoal is written as "out".
        /// </summary>
        public override void UpdateBallFlags(bool goal, bool behindGoal, bool aut) => Heard.Add(goal ? "goal" : behindGoal ? "behind" : "out");
    }

    private static Level Begin()
    {
        var level = new Level();
        Tree.Place(new GameObject("level") { Components = [level], Children = [PitchTemplate.Create(0), BallTemplate.Create()] });
        Host.Current.Frame();
        Ball.Instance!.Init();
        return level;
    }

    private static void Put(Vector3 place)
    {
        var ball = Ball.Instance!;
        ball.GiveTo(null);
        ball.SetPosition(place);
        ball.Parent = null;
    }

    /// <summary>However a ball bounces in the net, over it or behind the line, a level is told the outcome exactly once.</summary>
    [Fact]
    public void A_level_is_notified_of_each_kick_once()
    {
        // The fixed seed repeats the same 400 kicks in each run, so a failure can be reproduced.
        using var host = new Host(new() { Seed = 3 });
        var level = Begin();
        var ball = Ball.Instance!;
        List<string> wrong = [];
        int goals = 0, misses = 0;
        for (int i = 0; i < 400; i++)
        {
            level.Heard.Clear();
            float yaw = Chance.Range(-40f, 40), elevation = Chance.Range(2f, 32), power = Chance.Range(0.4f, 1);
            Put(new(79, Core.BallZeroY, 0));
            ball.PenaltyShoot(new(yaw, elevation, 0), power, left: false);
            for (int frame = 0; frame < 150; frame++) host.Frame();
            // Off the woodwork and back into play: nothing to report.
            if (level.Heard.Count > 1 || (level.Heard.Count == 0 && ball.Position.X > PitchSize.GoalLine))
            {
                wrong.Add($"{yaw:F0} {elevation:F0} {power:F2}: {string.Join(' ', level.Heard)} {ball.Position:F1}");
            }
            else if (level.Heard.Contains("goal"))
            {
                goals++;
            }
            else
            {
                misses++;
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
        // Guards against a run in which nearly all kicks end alike and the check above proves
        // little.
        Assert.True(goals > 40 && misses > 40, $"{goals} goals, {misses} misses");
    }

    [Fact]
    public void What_comes_down_behind_the_bar_does_not_fall_into_the_goal()
    {
        using var host = new Host();
        var level = Begin();
        // Drops 21 balls, from 0.5 to 10.5 units behind the line. Heard is not cleared, so a
        // single goal among them fails the test.
        for (float beyond = 0.5f; beyond < 11; beyond += 0.5f)
        {
            Put(new(PitchSize.GoalLine + beyond, 12, 3));
            // The target is only 0.1 further out, so the ball comes down almost vertically.
            Ball.Instance!.PassTo(new(PitchSize.GoalLine + beyond + 0.1f, 0, 3), 0, isThrow: false, updateMarker: false, updateStats: false);
            for (int frame = 0; frame < 150; frame++) host.Frame();
        }
        Assert.DoesNotContain("goal", level.Heard);
    }
}
