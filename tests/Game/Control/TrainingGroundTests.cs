/*
 * Drives a seeded Host frame by frame through the training ground, and checks the controlled
 * player, the marker and the Escape key. Each test runs some frames before it reads
 * TeamGame.Instance or sends keys, and the host advances only through its Frame calls.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Control;

public class TrainingGroundTests
{
    [Fact]
    public void The_second_visit_is_played_like_the_first()
    {
        using var host = new Host(new() { Seed = 1, Scenes = SceneTable.Create(), FixedLoadTimes = true });
        // Both visits share one host, so state left behind by the first would show as a player who
        // does not get past X 3, or as a fault.
        for (int visit = 0; visit < 2; visit++)
        {
            host.Scenes.Load(Vantrel.Kickvale.Core.SceneMainTest);
            Run(host, 60);
            var player = TeamGame.Instance!.ControlledPlayer!;
            host.Input.ReportKey(Key.D, true);
            Run(host, 60);
            host.Input.ReportKey(Key.D, false);
            Assert.True(player.Position.X > 3, $"{player.Position} at visit {visit}");
        }
        Assert.Empty(host.Faults);
    }

    [Fact]
    public void The_marker_stays_over_whom_one_plays()
    {
        using var host = new Host(new() { Seed = 1 });
        Tree.Place(TrainingGround.Create());
        Run(host, 40);
        var game = TeamGame.Instance!;
        for (int i = 0; i < 1500; i++)
        {
            host.Frame();
            // The pattern is also false when ControlledPlayer is null, so the marker must be off
            // then too.
            bool isPlayed = game is { State: GameState.Match, ControlledPlayer.IsPlayerControlled: true };
            Assert.Equal(isPlayed, game.PlayerSelector!.Marker.Enabled);
        }
    }

    [Fact]
    public void Escape_holds_the_game_and_gives_it_back()
    {
        using var host = new Host(new() { Seed = 1 });
        Tree.Place(TrainingGround.Create());
        Run(host, 40);
        Press(host, Key.Escape);
        float stopped = Time.Now;
        Run(host, 30);
        Press(host, Key.K);
        // Exact equality is meant: neither 30 frames nor another key may move the clock while the
        // game is held.
        Assert.Equal(stopped, Time.Now);
        Press(host, Key.Escape);
        Run(host, 30);
        Assert.True(Time.Now > stopped);
        Assert.True(Ball.Instance!.HasOwner);
    }

    private static void Press(Host host, Key key)
    {
        // Frames run after the release as well, so the next Press of the same key is a new press
        // and not one long hold.
        host.Input.ReportKey(key, true);
        Run(host, 2);
        host.Input.ReportKey(key, false);
        Run(host, 2);
    }

    private static void Run(Host host, int frames)
    {
        for (int i = 0; i < frames; i++) host.Frame();
    }
}
