/*
 * Takes each set piece twice, first by keys and then by gestures, and samples the ball, the taker
 * and the kicks afterwards. The only assertion is that a kick happened, so a change in behaviour
 * shows up only when two traces are compared.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

/// <summary>
/// Every set piece of a match, taken by key and by gesture. Two builds that behave alike write the same lines to the file named by
/// SET_PIECE_TRACE.
/// </summary>
public sealed class SetPieceTrace
{
    private const int GoalKickCamera = 24;

    /// <summary>
    /// The last value matters only to gestures: true taps, false swipes. By key, both goal-kick
    /// rows play alike. A tap scales the spot towards the middle, so the throw-in at z -65 is aimed
    /// at z -39.
    /// </summary>
    [Theory]
    [InlineData(GameState.ThrowIn, 0, -65, -90, true)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, false)]
    [InlineData(GameState.Corner, 98, -63, -112.5f, true)]
    [InlineData(GameState.FreeKick, 50, 10, 0, false)]
    [InlineData(GameState.BrankarKickIn, -88, 8, 0, true)]
    [InlineData(GameState.BrankarKickIn, -88, 8, 0, false)]
    public void It_can_be_taken_by_key_and_by_gesture(GameState state, float x, float z, float yaw, bool isTapped)
    {
        foreach (bool gestures in (bool[])[false, true])
        {
            using var game = new Kickabout(gestures, new(0, 0), new(20, 10), new(60, -20));
            if (state == GameState.BrankarKickIn) game.Keep();
            var taker = game.SetUp(state, new(x, 0, z), yaw);
            if (state == GameState.BrankarKickIn) Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(GoalKickCamera);
            Hold(game, Key.D, 20);
            if (!gestures) Hold(game, Key.K, 25);
            else if (isTapped) game.Tap(new(x * 0.8f, 0, z * 0.6f));
            else game.Swipe(new(640, 460), new(700, 200), 8);
            // Six samples, 40 frames apart, give the kick 240 frames after the input to happen.
            for (int i = 0; i < 6; i++)
            {
                game.Run(40);
                Write($"{state} {gestures} {isTapped} {i} {TeamGame.Instance!.State} {game.Ball.Position:F3} {game.Played?.Position:F2} {taker.State} {taker.HasBall} {string.Join(' ', game.Kicks.Select(k => k.Velocity))}");
            }
            Assert.NotEmpty(game.Kicks);
        }
    }

    private static void Hold(Kickabout game, Key key, int frames)
    {
        game.Press(key);
        game.Run(frames);
        game.Release(key);
    }

    private static void Write(string line)
    {
        // Unset or empty, the variable turns tracing off. Lines are appended, so each build needs
        // a fresh file.
        if (Environment.GetEnvironmentVariable("SET_PIECE_TRACE") is { Length: > 0 } file) File.AppendAllLines(file, [line]);
    }
}
