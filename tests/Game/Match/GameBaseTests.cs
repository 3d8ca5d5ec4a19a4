/*
 * Checks what a match does around play: pausing, finding the current match and its controlled
 * player, and leaving for the menu. Each test places a bare TeamGame in a host of its own and
 * calls it directly, running frames where the effect needs them. A small video service stands in
 * for the break shown after a finished match and lets the test decide when it ends.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class GameBaseTests
{
    [Fact]
    public void A_pause_stops_time_and_gives_slow_motion_back()
    {
        using var host = new Host();
        var match = new TeamGame();
        Tree.Place(new GameObject("match") { Components = [match] });
        Time.Scale = 0.5f;
        match.DeviceBackClicked();
        // The match is paused already. Pausing again must not store the stopped time scale as the
        // one to return to, or slow motion would be lost.
        match.IsPaused = true;
        host.Frame();
        Assert.Equal(0, Time.Delta);
        match.DeviceBackClicked();
        host.Frame();
        Assert.Equal(Time.UnscaledDelta / 2, Time.Delta, 1e-5f);
    }

    /// <summary>Scenes can be assembled in any order, and a second match running alongside changes nothing.</summary>
    [Fact]
    public void The_first_match_is_the_current_one_and_follows_a_ball_added_later()
    {
        using var host = new Host();
        Team mine = new() { IsPlayerControlled = true };
        TeamGame first = new() { TeamA = mine };
        Tree.Place(new GameObject("match") { Components = [first], Children = [new("mine") { Components = [mine] }] });
        // Placed after the first match, this one must not take over GameBase.Current.
        Tree.Place(new GameObject("second") { Components = [new TeamGame()] });
        Assert.Same(first, GameBase.Current);
        Tree.Place(BallTemplate.Create());
        var player = Tree.Place(PlayerObject.FieldPlayer.Create(new()
        {
            Kit = new(KitPattern.Plain, SkiaSharp.SKColors.White, SkiaSharp.SKColors.White, SkiaSharp.SKColors.Black),
        }))
            .Need<SoccerPlayer>();
        player.SetupDataPratcise(mine, 9);
        // The match was placed before the ball existed, so this only reaches ControlledPlayer if
        // it has noticed the ball since.
        player.GiveBall(Ball.Instance);
        Assert.Same(player, first.ControlledPlayer);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Leaving_for_the_menu_happens_once_and_after_a_match_behind_a_break(bool finished, int breaks)
    {
        var scenes = new SceneCatalogue { Missing = static i => new($"scene {i}") }.Add(Core.SceneMainMenu, "menu", static () => new("menu"));
        using var host = new Host(new() { Scenes = scenes });
        Advertising videos = new();
        host.Services.Videos = videos;
        var match = new TeamGame();
        host.Scenes.Open("match", () => new("match") { Components = [match] });
        // Lets the match scene finish opening, so that its own loading is not counted below.
        for (int i = 0; i < 5; i++) host.Frame();
        int loads = 0;
        host.Scenes.SceneLoaded.Add(_ => loads++);
        match.QuitClicked(finished);
        // A second click must start neither another break nor another load.
        match.QuitClicked(finished);
        for (int i = 0; i < 20; i++) host.Frame();
        Assert.Equal(breaks, videos.Shown);
        // With a break, nothing may load until it ends: 1 - 1 = 0. Without one, the menu has
        // loaded already: 1 - 0 = 1.
        Assert.Equal(1 - breaks, loads);
        // End is null when no break was shown, and nothing happens then. Closing the video early
        // must still lead to the menu.
        videos.End?.Invoke(VideoEnd.ClosedEarly);
        for (int i = 0; i < 20; i++) host.Frame();
        Assert.Equal((1, "menu"), (loads, host.Scenes.Active.Name));
        Assert.Empty(host.Faults);
    }
    /// <summary>
    /// Always ready, and keeps the callback instead of calling it, so the break lasts until the
    /// test ends it.
    /// </summary>
    private sealed class Advertising : IVideoService
    {
        public int Shown { get; private set; }
        public Action<VideoEnd>? End { get; private set; }

        public void SetUp(string application, bool consent) { }
        public bool IsReady(VideoKind kind) => true;

        public bool Show(VideoKind kind, Action<VideoEnd> ended)
        {
            (Shown, End) = (Shown + 1, ended);
            return true;
        }
    }
}
