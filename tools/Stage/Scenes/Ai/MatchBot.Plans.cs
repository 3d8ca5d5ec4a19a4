using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>What a bot does with the ball. None of the simple plans may win more often than playing properly.</summary>
internal enum AttackPlan
{
    /// <summary>Looks for a team-mate ahead, like the people whose matches were recorded.</summary>
    Properly,
    /// <summary>The same, but also passes back and across until someone is free.</summary>
    Patiently,
    /// <summary>Sprints at the goal and never shoots.</summary>
    WalkIn,
    /// <summary>The same, but runs round every opponent in the way, including the goalkeeper.</summary>
    Weave,
    /// <summary>Runs round every opponent and shoots from close range.</summary>
    WeaveAndShoot,
    /// <summary>Runs at the goal and shoots, never passes.</summary>
    Run,
    /// <summary>Never passes, and does a trick whenever an opponent is near.</summary>
    Tricks,
    /// <summary>Down the wing to the goal line, then inside.</summary>
    Wing,
    /// <summary>Kicks every ball forward.</summary>
    Forward,
    /// <summary>Passes towards the goal as far as possible, and shoots within range.</summary>
    Long,
    /// <summary>Passes towards the goal, and presses "shoot" while the ball is on its way.</summary>
    FirstTime,
    /// <summary>Goes on holding the tackle button that has won the ball.</summary>
    HoldOn,
    /// <summary>With or without the ball, without steering: holds the shooting key and taps the passing key in between.</summary>
    Blind,
    Nothing,
}

/// <summary>What a bot does without the ball.</summary>
internal enum DefencePlan
{
    Properly,
    /// <summary>Holds the tackle button and doesn't steer.</summary>
    Tackle,
    /// <summary>Slides at every opponent.</summary>
    Slide,
    /// <summary>Holds the tackle button, and keeps tapping the one for slides next to an opponent.</summary>
    Mash,
    /// <summary>Gets between the opponent on the ball and the goal first, and only then goes for him.</summary>
    StepIn,
    /// <summary>Stays near its own goal.</summary>
    StayBack,
    Nothing,
}

// Simple plans that a player might try in order to win every match.
internal sealed partial class MatchBot
{
    private const float TrickRange = 9, SlideRange = 9, Tap = 0.05f, Through = 3, NearPost = 8,
        WingShot = 24, NearShot = 30, FirstTimeRange = 55, Touchline = 48, LastMetres = 84;
    // How far ahead it looks for opponents, and how much space it wants next to them.
    private const float WeaveSight = 22, WeaveRoom = 7;
    // How far from an opponent it waits before it steps in, and the cosine of the largest angle at which it is still between him and the goal.
    private const float StandsOff = 9, InTheWay = 0.7f;
    private const float BlindHold = 1.2f;
    private const int WidestWeave = 75, WeaveStep = 15;

    private float _nextBlind;

    /// <summary>How far away simple plans shoot from.</summary>
    public float Range { get; init; } = 38;
    public AttackPlan AttackPlan { get; init; }
    public DefencePlan DefencePlan { get; init; }

    /// <summary>Whether the plan covers this moment. If not, it plays properly.</summary>
    private bool FollowsAttackPlan(AiTestPlayer me)
    {
        float away = Vector3.Distance(Goal, me.Position);
        var intoGoal = Goal with { X = Goal.X + Ahead * Through, Z = Math.Clamp(me.Position.Z, -NearPost, NearPost) };
        switch (AttackPlan)
        {
            case AttackPlan.Nothing or AttackPlan.HoldOn:
                Steer(default);
                Sprint(false);
                return true;
            case AttackPlan.WalkIn:
                Sprint(true);
                Steer(intoGoal - me.Position);
                return true;
            case AttackPlan.Weave:
                Sprint(true);
                Steer(Weave(me, intoGoal));
                return true;
            case AttackPlan.WeaveAndShoot when away >= NearShot:
                Sprint(true);
                Steer(Weave(me, Goal));
                return true;
            case AttackPlan.Run when away >= Range:
                Sprint(true);
                RunAtGoal(me);
                return true;
            case AttackPlan.Tricks when away >= Range:
                Sprint(false);
                RunAtGoal(me);
                if (RoomAround(me) < TrickRange) Kick(SprintKey, Tap);
                return true;
            case AttackPlan.Wing when away > WingShot:
                Sprint(true);
                bool isAtLine = me.Position.X * Ahead > LastMetres;
                Steer((isAtLine
                    ? Goal with { X = Ahead * (LastMetres + 6) }
                    : new Vector3(Ahead * (LastMetres + 4), 0, me.Position.Z >= 0 ? Touchline : -Touchline))
                    - me.Position);
                return true;
            case AttackPlan.Forward when away >= Range:
                Steer(new(Ahead, 0, -me.Position.Z / 200));
                Kick(PassKey, 0.3f);
                return true;
            case AttackPlan.Long when away >= Range:
                Steer(Goal - me.Position);
                Kick(PassKey, 1);
                return true;
            case AttackPlan.FirstTime when away >= NearShot:
                Steer(Goal - me.Position);
                Kick(PassKey, Chance.Range(0.1f, 0.5f));
                return true;
            case AttackPlan.Properly or AttackPlan.Patiently:
                return false;
            default:
                Shoot(me);
                return true;
        }
    }

    /// <summary>Presses the same keys at all times, which doesn't need eyes.</summary>
    private bool PlaysBlindly()
    {
        if (AttackPlan != AttackPlan.Blind) return false;
        Steer(default);
        bool isHeld = _held.Contains(ShootKey);
        if (isHeld && Time.Now < _nextBlind) return true;
        Hold(ShootKey, !isHeld);
        if (isHeld) Kick(PassKey, 0);
        else _nextBlind = Time.Now + BlindHold;
        return true;
    }

    private bool ShootsFirstTime(AiTestPlayer me)
    {
        if (AttackPlan != AttackPlan.FirstTime || !me.IsPasee || Vector3.Distance(Goal, me.Position) > FirstTimeRange) return false;
        Steer(Goal - me.Position);
        Kick(ShootKey, Tap);
        return true;
    }

    private void RunAtGoal(SoccerPlayer me) => Steer(Goal with { X = Goal.X - Ahead * 14, Z = me.Position.Z * 0.6f } - me.Position);

    private bool FollowsDefencePlan(SoccerPlayer me, Ball ball)
    {
        switch (DefencePlan)
        {
            case DefencePlan.Nothing:
                Steer(default);
                Sprint(false);
                return true;
            case DefencePlan.Tackle:
                Steer(default);
                Hold(ShootKey, (ball.Owner ?? ball.PreviousOwner)?.ParentTeam != Mine);
                return true;
            case DefencePlan.Slide:
                Steer(ball.Position - me.Position);
                if (IsNearCarrier(me, ball)) Kick(SprintKey, Tap);
                return true;
            case DefencePlan.Mash:
                Steer(default);
                bool isNear = IsNearCarrier(me, ball);
                Hold(ShootKey, !isNear && (ball.Owner ?? ball.PreviousOwner)?.ParentTeam != Mine);
                if (isNear) Kick(SprintKey, Tap);
                return true;
            case DefencePlan.StepIn when ball.Owner is { } enemy && enemy.ParentTeam != Mine:
                var home = Vector3.Normalize((new Vector3(-Ahead * PitchSize.GoalLine, 0, 0) - enemy.Position) with { Y = 0 });
                bool isBetween = Vector3.Dot(Vector3.Normalize((me.Position - enemy.Position) with { Y = 0 }), home) > InTheWay;
                Sprint(false);
                Hold(ShootKey, isBetween);
                Steer((isBetween ? ball.Position : enemy.Position + home * StandsOff) - me.Position);
                return true;
            case DefencePlan.StayBack:
                Hold(ShootKey, false);
                Steer(new Vector3(-Ahead * 80, 0, ball.Position.Z * 0.3f) - me.Position);
                return true;
            default:
                return false;
        }
    }

    private bool IsNearCarrier(SoccerPlayer me, Ball ball) =>
        ball.Owner is { } enemy && enemy.ParentTeam != Mine && Vector3.Distance(enemy.Position, me.Position) < SlideRange;

    /// <summary>The direction with the most space, not too far from the one to the target.</summary>
    private Vector3 Weave(SoccerPlayer me, Vector3 to)
    {
        var way = Vector3.Normalize((to - me.Position) with { Y = 0 });
        float most = float.MinValue;
        var best = way;
        for (int degrees = -WidestWeave; degrees <= WidestWeave; degrees += WeaveStep)
        {
            var tried = Vector3.Transform(way, Geometry.Yaw(degrees));
            float worth = -MathF.Abs(degrees) / 30f;
            foreach (var enemy in Others.Players)
            {
                var there = (enemy!.Position - me.Position) with { Y = 0 };
                float along = Vector3.Dot(there, tried);
                if (along is <= 0 or > WeaveSight) continue;
                worth -= Math.Max(0, WeaveRoom - (there - tried * along).Length()) * (1 - along / 30);
            }
            if (worth > most) (best, most) = (tried, worth);
        }
        return best;
    }
}
