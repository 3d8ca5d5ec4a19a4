/*
 * Drives a GameTime clock frame by frame and checks its minutes, period and end-of-half signal.
 * The first two tests run the clock alone on a bare Host, through Clock; the last puts it beside a
 * Kickabout game, because there the ball's holder decides whether time passes.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class GameTimeTests
{
    /// <summary>
    /// Places the clock in the tree before Setup; the caller must dispose the returned host.
    /// </summary>
    private static (Host, GameTime) Clock(int step)
    {
        var host = new Host();
        var clock = new GameTime();
        Tree.Place(new GameObject("clock") { Components = [clock] });
        clock.Setup(step);
        return (host, clock);
    }

    [Theory]
    [InlineData(0, 46 / 45f * 60)]
    [InlineData(4, 46 / 45f * 300)]
    public void A_half_lasts_as_long_as_the_match_is_set_and_then_the_clock_stands(int step, float seconds)
    {
        var (host, clock) = Clock(step);
        using var _ = host;
        host.Frame();
        Assert.Equal(0, clock.GameSeconds);
        clock.StartPlaying();
        int frames = 0;
        // The cap of 400 seconds at 60 frames each lies beyond the longest case, about 307, so a
        // clock that never finishes fails the test instead of hanging it.
        for (; !clock.ShouldFinish && frames < 60 * 400; frames++) host.Frame();
        Assert.Equal(seconds, frames / 60f, 0.1f);
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.Equal((46, true, false), (clock.GameMinutes, clock.IsHalfTime, clock.IsFullTime));
        clock.SetHalfTime();
        Assert.Equal((45, MatchPeriod.SecondHalf, false), (clock.GameMinutes, clock.Period, clock.ShouldFinish));
    }

    [Theory]
    [InlineData(0, MatchPeriod.FirstHalf)]
    [InlineData(44, MatchPeriod.FirstHalf)]
    [InlineData(60, MatchPeriod.SecondHalf)]
    [InlineData(90, MatchPeriod.FirstOverTime)]
    [InlineData(105, MatchPeriod.SecondOverTime)]
    [InlineData(120, MatchPeriod.Over)]
    public void A_match_that_begins_in_the_middle_is_in_its_own_period(int minute, MatchPeriod period)
    {
        var (host, clock) = Clock(0);
        using var _ = host;
        clock.SetGameTime(minute, 0);
        clock.StartPlaying();
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.Equal(period, clock.Period);
        // One real second at step 0 is 0.75 game minutes, so 44 becomes 44:45, while a match
        // already over stays at 120.
        Assert.Equal(period == MatchPeriod.Over ? minute : minute + 0.75f, clock.GameMinutes + clock.GameSeconds / 60f, 0.05f);
    }

    [Fact]
    public void A_goalkeeper_with_the_ball_stops_the_clock_but_not_added_time()
    {
        using var game = new Kickabout(swipe: false, new Vector2(40, 0));
        var keeper = game.Keep();
        game.Begin(GameState.Match);
        var clock = new GameTime();
        Tree.Place(new GameObject("clock") { Components = [clock] });
        clock.Setup(0);
        // A running clock would pass minute 45 within the next 60 frames, so an unchanged 44:50
        // shows that it was held.
        clock.SetGameTime(44, 50);
        clock.StartPlaying();
        keeper.GiveBall(game.Ball, toHands: true);
        game.Run(60);
        Assert.Equal((44, 50), (clock.GameMinutes, clock.GameSeconds));
        keeper.GiveBall(null);
        game.RunUntil(() => clock.GameMinutes == 45);
        keeper.GiveBall(game.Ball, toHands: true);
        game.RunUntil(() => clock.ShouldFinish, 180);
    }
}
