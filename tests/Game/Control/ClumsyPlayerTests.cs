/*
 * Plays a match frame by frame under seeded random keys and touches, and fails if anything throws
 * or the ball rests too long.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class ClumsyPlayerTests
{
    private const int Frames = 4000, LongestRest = 900;
    private static readonly Key[] s_keys = [Key.W, Key.A, Key.S, Key.D, Key.J, Key.K, Key.L, Key.Space];

    /// <summary>With random keys and touches nothing fails, and the ball never stays in one place for long.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Whatever_is_pressed_the_game_goes_on(int seed, bool swipe)
    {
        using var match = new WholeMatch(seed, played: true, gestures: swipe);
        match.UntilPlay();
        var (hands, input) = (new Random(seed), match.Host.Input);
        int rested = 0;
        var before = Vector3.Zero;
        for (int i = 0; i < Frames; i++)
        {
            if (hands.Next(12) == 0) input.ReportKey(s_keys[hands.Next(s_keys.Length)], hands.Next(2) == 0);
            // Phases 0 to 4 come in no order, so a finger may end a touch it never began.
            if (hands.Next(6) == 0) input.ReportFinger(hands.Next(2), (TouchPhase)hands.Next(5), new(hands.Next(1150), hands.Next(600)));
            match.Run(1);
            // Only neighbouring frames are compared, so a steady creep below 0.02 a frame also
            // counts as rest.
            rested = Vector3.Distance(WholeMatch.Ball.Position, before) < 0.02f ? rested + 1 : 0;
            before = WholeMatch.Ball.Position;
            // With rested at 900 and i at 1000 this names frame 100, the last that moved the ball.
            Assert.True(rested < LongestRest, $"At {before} since frame {i - rested}: {match.Game.Stopped}, {match.Game.SetPiece}");
        }
    }
}
