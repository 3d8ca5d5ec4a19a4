using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Control;

public class ClumsyPlayerTests
{
    private const int Frames = 4000, LongestRest = 600;
    private static readonly Key[] s_keys = [Key.W, Key.A, Key.S, Key.D, Key.J, Key.K, Key.L, Key.Space];

    /// <summary>With random keys and touches nothing fails, and the ball never stays in one place for long.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Whatever_is_pressed_the_game_goes_on(int seed, bool swipe)
    {
        using var host = new Host(new() { Seed = seed });
        Vantrel.Kickvale.Game.ToggleSwipe(swipe);
        Tree.Place(TrainingGround.Create());
        var hands = new Random(seed);
        int rested = 0;
        var before = Vector3.Zero;
        for (int i = 0; i < Frames; i++)
        {
            if (hands.Next(12) == 0) host.Input.ReportKey(s_keys[hands.Next(s_keys.Length)], hands.Next(2) == 0);
            if (hands.Next(6) == 0) host.Input.ReportFinger(hands.Next(2), (TouchPhase)hands.Next(5), new(hands.Next(1150), hands.Next(600)));
            host.Frame();
            rested = Vector3.Distance(Ball.Instance!.Position, before) < 0.02f ? rested + 1 : 0;
            before = Ball.Instance.Position;
            Assert.True(rested < LongestRest, $"At {before} since frame {i - rested}");
        }
        Assert.Empty(host.Faults);
    }
}
