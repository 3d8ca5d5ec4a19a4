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
    /// <summary>In a match, a good shot is this hard, in units a second, and the goalkeeper has to stretch this far for it, as a fraction of his reach.</summary>
    private const float Hard = 64, Stretches = 0.7f;
    /// <summary>How close to the ball's way, and how tall, a player is who blocks a shot.</summary>
    private const float Body = 1.2f, Height = 5;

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
    private bool Arrives(Vector3 at, Vector3 velocity)
    {
        var rivals = Scene.Rules.ControlFollowsBall && Scene.Moment == Moment.Open ? Hands.OtherTeam(Player!.ParentTeam) : null;
        if (rivals is not null && velocity.Length() < Hard) return false;
        var keeper = rivals?.Brankar;
        var path = new BallPath(GameBall!.Movement, at, velocity);
        var (start, seen, passing) = (at, at, at);
        float passesIn = 0;
        for (int i = 1; i <= LongestFlight; i++)
        {
            path.Advance();
            at = path.Place;
            if (rivals is not null && IsBlocked(rivals, at)) return false;
            if (keeper is not null && Away(keeper, at) < Away(keeper, passing)) (passing, passesIn) = (at, i * Time.PhysicsStep);
            bool isPastLine = MathF.Abs(at.X) > PitchSize.GoalLine;
            if (i % StepsEachRay == 0 || isPastLine)
            {
                if (Scene.JudgePath(seen, at) is { } meets) return meets;
                seen = at;
            }
            if (isPastLine)
            {
                return Scene.IsGoalWanted && at.Y < PitchSize.GoalHeight && MathF.Abs(at.Z) < PitchSize.GoalWidth / 2
                    && (keeper?.Controller is not NewBrankarController hands || hands.StretchFor(start, passing, passesIn) > Stretches);
            }
            if (path.Velocity == default) return false;
        }
        return false;
    }

    private static float Away(SoccerPlayer player, Vector3 place) => ((player.Position - place) with { Y = 0 }).LengthSquared();

    /// <summary>Whether a defender stands there.</summary>
    private static bool IsBlocked(Team rivals, Vector3 at)
    {
        if (at.Y > Height) return false;
        foreach (var player in rivals.Players)
        {
            if (player is { Type: FieldObjectType.FieldPlayer } && Away(player, at) < Body * Body) return true;
        }
        return false;
    }
}
