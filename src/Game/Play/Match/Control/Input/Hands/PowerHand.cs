using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>
/// Finds the powers with which the kick that is being charged would succeed, by letting the ball fly in advance: the green field of the power
/// bar. Passes have none, nor do kicks that are aimed at the wrong place.
/// </summary>
internal sealed class PowerHand(PlayerInputManager hands) : Hand(hands)
{
    private const int Tries = 20, TriesEachFrame = 5, LongestFlight = 240, StepsEachRay = 4;
    /// <summary>In a match, the goalkeeper holds nearly every shot that is slower. In units a second.</summary>
    private const float Hard = 64;

    private readonly bool[] _succeeds = new bool[Tries + 1];
    private int _next;
    private bool _isFirstTime;

    /// <summary>The powers that succeed; both are 0 if none of them does.</summary>
    public (float From, float To) Good { get; private set; }

    /// <summary>Called when a kick begins to be charged.</summary>
    /// <param name="isFirstTime">Whether the ball is still on its way to him.</param>
    public void Begin(bool isFirstTime = false)
    {
        _isFirstTime = isFirstTime;
        for (int i = 0; i <= Tries; i++) _succeeds[i] = Succeeds(PowerOf(i));
        Good = Longest();
    }

    /// <summary>Called in each frame while it is charged, since he may still turn.</summary>
    public void Follow()
    {
        for (int i = 0; i < TriesEachFrame; i++)
        {
            _succeeds[_next] = Succeeds(PowerOf(_next));
            _next = (_next + 1) % (Tries + 1);
        }
        Good = Longest();
    }

    /// <summary>The powers with which a swipe in the same direction would have succeeded.</summary>
    public (float From, float To) GoodFor(in Kick swipe)
    {
        var ball = GameBall!;
        for (int i = 0; i <= Tries; i++)
        {
            _succeeds[i] = Arrives(ball.Position, ball.Movement.SwipeVelocity(swipe.Aim!.Value, PowerOf(i), swipe.Distance, gkMode: false));
        }
        return Longest();
    }

    private static float PowerOf(int index) => (float)index / Tries;

    private (float, float) Longest()
    {
        int from = 0, best = 0, length = 0;
        for (int i = 0; i <= Tries + 1; i++)
        {
            if (i <= Tries && _succeeds[i]) continue;
            if (i - from > length) (best, length) = (from, i - from);
            from = i + 1;
        }
        return length == 0 ? default : (PowerOf(best), PowerOf(best + length - 1));
    }

    private bool Succeeds(float charged)
    {
        if (GameBall is not { } ball || Footballer is not { } kicker) return false;
        if (_isFirstTime)
        {
            // The same kick from where the ball is now flies just as far.
            Vector3 meeting = ball.Meeting(kicker.Position).Place with { Y = ball.Movement.DefaultY }, way = Kicks.FirstTimeAimOf(kicker, meeting) - meeting;
            return Arrives(meeting, ball.Movement.VelocityTo(ball.Position + way, KickHand.FirstTimePowerOf(charged), isShot: true));
        }
        float power = Math.Min(charged, Hands.ShootMaxPower);
        if (Scene.Moment == Moment.Open) return Arrives(ball.Position, ball.Movement.VelocityTo(Kicks.AimOf(kicker), KickHand.PowerOf(power), isShot: true));
        if (Scene.Moment is not (Moment.FreeKick or Moment.Penalty) || Scene.PenaltyArrow is not { } arrow) return false;
        return Arrives(ball.Position, Vector3.Transform(ball.Movement.VelocityByAngle(Scene.ShootingAngle, power), arrow.Object.WorldRotation));
    }

    /// <summary>Whether the ball gets into a goal, or meets what the level wants it to meet, before anything else stops it.</summary>
    private static bool Arrives(Vector3 at, Vector3 velocity)
    {
        if (Scene.Rules.ControlFollowsBall && Scene.Moment == Moment.Open && velocity.Length() < Hard) return false;
        var path = new BallPath(GameBall!.Movement, at, velocity);
        var seen = at;
        for (int i = 1; i <= LongestFlight; i++)
        {
            path.Advance();
            at = path.Place;
            bool isPastLine = MathF.Abs(at.X) > PitchSize.GoalLine;
            if (i % StepsEachRay == 0 || isPastLine)
            {
                if (Scene.JudgePath(seen, at) is { } meets) return meets;
                seen = at;
            }
            if (isPastLine) return Scene.IsGoalWanted && at.Y < PitchSize.GoalHeight && MathF.Abs(at.Z) < PitchSize.GoalWidth / 2;
            if (path.Velocity == default) return false;
        }
        return false;
    }
}
