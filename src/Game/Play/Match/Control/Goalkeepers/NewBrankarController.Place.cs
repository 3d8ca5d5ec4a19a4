using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Positioning between the ball and the centre of his goal, in small steps, facing the ball.
public sealed partial class NewBrankarController
{
    // His distance from the centre of the goal, and how far he stays away from line and posts.
    private const float Out = 6.4f, LeastOut = 3, InsidePost = 1.5f;
    // He watches what happens in his half; short distances aren't worth a step.
    private const float Watches = 95, Stirs = 1.3f, IsThere = 0.4f, StepAhead = 6, Brakes = 3.5f, SlowestStep = 0.18f, FastestStep = 0.55f, HurriedStep = 0.9f;

    // Against an opponent on the ball he comes out, by a fraction of the opponent's distance.
    private const float ComesOutFrom = 45, OutShare = 0.33f, FarthestOut = 7;
    /// <summary>
    /// If nobody else can stop that opponent, he comes out much farther, so that less of the goal is open: from what distance, how far at most, and how far away from the
    /// opponent he stays. Then how close to the way to the goal a defender has to be, and the cosine of the largest angle: from the wing, the ball could be lifted over him.
    /// </summary>
    private const float AloneFrom = 60, FarthestAlone = 16, StaysOff = 18, Covers = 12, FromFront = 0.75f;
    /// <summary>The user's goalkeeper doesn't if one of his team-mates is this close to the opponent: a lob over him would be too easy.</summary>
    private const float Hurries = 8;
    /// <summary>If he is this much too far from his goal line, as after a save outside his goal area, he runs back instead of taking small steps.</summary>
    private const float TooFarOut = 5;
    private const float HeadHeight = 4;
    /// <summary>
    /// From an acute angle, a shot at the near post leaves him the least time, so he covers it more than the far one: how far he moves towards it at most, and the
    /// sines of the angles at which he begins to and is there.
    /// </summary>
    private const float NearPost = 0.8f, FromAside = 0.75f, FromBesideGoal = 0.9f;
    /// <summary>The same for an opponent whom nobody else can stop, from any angle: how many units he moves at most. Farther out, he has even less time.</summary>
    private const float NearPostIfAlone = 1.3f;

    private bool _shuffles;

    private bool KeepsAngle =>
        Scene is { Moment: Moment.Open, IsPlaying: true } && !IsSteered
            && !Player.HasBall && IsInIdleGk && _shotSave == null && !_isKickinFromGround;

    private Vector3 PlaceFor(Vector3 ball)
    {
        if (Player.ParentTeam?.Branka is not { } goal) return _basePosition;
        var middle = new Vector3(-goal.Forward.X * PitchSize.GoalLine, DefaultY, 0);
        // Halfway between the posts as seen from the ball, so that he covers the near one no less than the far one.
        float half = goal.Width / 2, toLow = Vector3.Distance(ball, middle with { Z = -half }), toHigh = Vector3.Distance(ball, middle with { Z = half });
        middle.Z = half * (toLow - toHigh) / (toLow + toHigh);
        float acute = NearPost * Geometry.InverseLerp(FromAside, FromBesideGoal, MathF.Abs(ball.Z) / Math.Max(1, Vector3.Distance(ball with { Y = 0 }, middle with { Y = 0, Z = 0 })));
        middle.Z = Geometry.Lerp(middle.Z, MathF.CopySign(half, ball.Z), acute);
        var way = (ball - middle) with { Y = 0 };
        float away = way.Length();
        if (away < 1) return _basePosition;
        bool isAttacked = GameBall?.Owner is { } carrier && carrier.ParentTeam != Player.ParentTeam;
        float comesOut = isAttacked && away < ComesOutFrom ? Math.Clamp(away * OutShare, LeastOut, FarthestOut) : Out;
        bool isAlone = isAttacked && away < AloneFrom && IsAlone(middle, way);
        if (isAlone && !IsHurried(ball) && way.X * goal.Forward.X > FromFront * away) comesOut = Math.Max(comesOut, Math.Min(away - StaysOff, FarthestAlone));
        float nearer = isAlone ? NearPostIfAlone * (1 - acute) * Geometry.InverseLerp(StaysOff, StaysOff + FarthestOut, away) * way.Z / away : 0;
        way *= comesOut / away;
        way.Z += nearer + TowardsHabit;
        float side = half - InsidePost * (1 - acute);
        return middle + new Vector3(goal.Forward.X * Math.Max(LeastOut, way.X * goal.Forward.X), 0, Math.Clamp(way.Z, -side, side));
    }

    // ---- The user's favourite shot ---------------------------------------------------------------------------------

    /// <summary>How much the user's latest shot counts compared with all those before.</summary>
    private const float Learns = 0.4f;
    /// <summary>Up to where a habit may be chance, from where he is sure of it, and how far he then steps to that side: far enough for the user to see it.</summary>
    private const float MayBeChance = 0.4f, IsSure = 0.6f, StepsAside = 1.6f;
    /// <summary>How far to one side of him a shot has to pass, or of the middle to come from, to count fully.</summary>
    private const float ClearlyAside = 4;

    /// <summary>Where the user's shots pass him, from -1 to 1: on his right or left, and at the far or near post.</summary>
    private Vector2 _habits;

    private void LearnFrom(Vector3 point)
    {
        if (!Scene.KeepersErr || GameBall is not { IsPassed: false, WasReflected: false, WasParried: false, PreviousOwner.ParentTeam.IsPlayerControlled: true } shot) return;
        float side = SideOf(point.Z - Position.Z);
        _habits = Vector2.Lerp(_habits, new(side, side * SideOf(shot.Position.Z)), Learns);
    }

    private float SideOf(float z) => Math.Clamp(ToHisLeft(z) / ClearlyAside, -1, 1);

    /// <summary>
    /// How far he steps aside while the user charges a shot. He then saves more of those he expects, but the other corner is open.
    /// </summary>
    private float TowardsHabit
    {
        get
        {
            if (GameBall?.Owner is not SoccerPlayer { IsPlayerControlled: true } shooter) return 0;
            if (shooter.State != PlayerState.Shooting && PlayerInputManager.Instance is not { Buttons.ChargesShot: true }) return 0;
            float atPost = _habits.Y * SideOf(shooter.Position.Z);
            float side = MathF.Abs(atPost) > MathF.Abs(_habits.X) ? atPost : _habits.X;
            return ToHisLeft(MathF.CopySign(StepsAside * Geometry.InverseLerp(MayBeChance, IsSure, MathF.Abs(side)), side));
        }
    }

    /// <summary>Whether one of the user's players is right next to the opponent on the ball.</summary>
    private bool IsHurried(Vector3 ball) => Player.ParentTeam is { IsPlayerControlled: true } team
        && team.GetClosestPlayer(ball, null, includeGoalkeeper: false) is { } mate && ((mate.Position - ball) with { Y = 0 }).Length() < Hurries;

    private bool IsAlone(Vector3 ball)
    {
        var goal = new Vector3(MathF.CopySign(PitchSize.GoalLine, Position.X), DefaultY, 0);
        return IsAlone(goal, (ball - goal) with { Y = 0 });
    }

    /// <summary>Whether none of his team-mates stands between the ball and the goal.</summary>
    private bool IsAlone(Vector3 goal, Vector3 toBall)
    {
        foreach (var mate in Player.ParentTeam!.Players)
        {
            if (mate is not { Type: FieldObjectType.FieldPlayer }) continue;
            var there = (mate.Position - goal) with { Y = 0 };
            float share = Geometry.ShareAlong(there, toBall);
            if (share is > 0 and < 1 && (there - toBall * share).Length() < Covers) return false;
        }
        return true;
    }

    /// <summary>
    /// Closer to the goal than the first distance, he only reacts to a run across it: if he foresaw it, he would leave the near corner open or already be in the far
    /// one. From the second on, he foresees all of it.
    /// </summary>
    private const float OnlyReacts = 14, SeesAhead = 34;

    /// <summary>
    /// Where the next shot comes from: where a cross will drop, or the ball of a dribbler. He carries it at one foot but may shoot with the other, so a
    /// goalkeeper who followed the ball exactly would leave one corner more open. He also foresees a run or a pass across his goal, or he would always be late.
    /// </summary>
    private Vector3 Awaited(Ball ball)
    {
        if (ball.Owner is not { } carrier) return ball.DropsTo(HeadHeight) is { } drop ? drop.Place : Receiver?.Position ?? ball.Position;
        if (Receiver is { } receiver) return receiver.Position;
        var right = carrier.Object.Right;
        float foresight = Foresight * Geometry.InverseLerp(OnlyReacts, SeesAhead, ((carrier.ParentTeam!.Goal - carrier.Position) with { Y = 0 }).Length());
        var across = new Vector3(0, 0, carrier.Object.Forward.Z * (carrier.Controller?.RealAvgSpeed ?? 0) * foresight);
        return ball.Position - right * (Vector3.Dot(ball.Position - carrier.Position, right) / 2) + across;
    }

    /// <summary>
    /// The opponent who is about to receive a pass in front of his goal. He sees whom it is for as soon as the passer draws back: if he waited until it had arrived, a first-time shot would
    /// always find the other corner open.
    /// </summary>
    private SoccerPlayer? Receiver
    {
        get
        {
            if (GameBall is not { WasReflected: false, WasParried: false } ball || Scene.OtherTeam(Player.ParentTeam!) is not { } others) return null;
            bool isPass = ball.Owner is { } owner ? owner is SoccerPlayer { State: PlayerState.Passing } : ball.IsPassed;
            return isPass && (ball.Owner ?? ball.PreviousOwner)?.ParentTeam == others && others.Receiver is { IsInRange: true } receiver ? receiver : null;
        }
    }

    /// <summary>Returns whether he looks after his position in this frame.</summary>
    private bool KeepAngle(Ball ball)
    {
        if (!KeepsAngle)
        {
            _shuffles = false;
            return false;
        }
        bool isNear = Vector3.Distance(ball.Position, _basePosition) < Watches;
        var way = ((_stepTo ?? PlaceFor(Awaited(ball))) - Position) with { Y = 0 };
        float length = way.Length();
        _shuffles = length > (_shuffles ? IsThere : isNear ? Stirs : 2 * Stirs);
        if (_hasFocusPoint && _stepTo == null) _shuffles = false;
        if (isNear || _shuffles)
        {
            Watched.IsFocused = true;
            Watched.Target = ball.Owner ?? (FieldObject)ball;
        }
        if (_shuffles)
        {
            bool isTooFarOut = way.X * MathF.Sign(Position.X) > TooFarOut;
            StepTo(way, _stepTo != null ? HurriedStep : isTooFarOut || Receiver is not null || TowardsHabit != 0 ? 1 : FastestStep);
        }
        else if (HasTarget)
        {
            (HasTarget, HadTarget) = (false, true);
        }
        Strafe();
        return true;
    }

    /// <summary>Moves in small steps, slowing down before he gets there.</summary>
    private void StepTo(Vector3 way, float pace)
    {
        float length = way.Length();
        SetMaxSpeed(Math.Clamp(length / Brakes, SlowestStep, 1) * pace);
        MovePlayerTo(Position + way / length * StepAhead, allowSprint: false, isDirection: false);
    }
}
