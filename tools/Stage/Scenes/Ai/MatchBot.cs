using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Plays a match with a gamepad or the keyboard like a person: a few times a second it looks up and decides. It runs at the goal, passes
/// when it is closed down, shoots when it is near, and chases the opponent with the ball, unless it has another plan.
/// </summary>
internal sealed partial class MatchBot : Component
{
    private const float ChargeASecond = 1.5f;
    private const float ClosedDown = 6, Sight = 0.3f, NearestMate = 10, FarthestMate = 55, Lane = 4;
    private const float WeakestShot = 0.35f, HardestShot = 0.8f, InsidePost = 7, ShortestSprint = 0.75f, WorthASprint = 10, SwitchWorth = 8;
    // A free team-mate ahead: how far away, how far up the pitch, and how much space around him.
    private const float NearestFree = 15, FarthestFree = 45, FreeAhead = 12, FreeRoom = 11;

    private const float SwipeLength = 25;
    private const int FastestSwipe = 6, SlowestSwipe = 20;

    private readonly HashSet<Key> _held = [];
    private float _wait;
    private Key? _charging;
    private float _charge, _sprinted;

    public required Kickvale.Game Match { get; init; }

    /// <summary>The distance from which it shoots.</summary>
    public float Range { get; init; } = 38;
    /// <summary>Shoots with the mouse and does everything else with the gamepad.</summary>
    public bool Swipes { get; init; }
    /// <summary>Plays on the keyboard, which steers in eight directions only.</summary>
    public bool UsesKeys { get; init; }

    /// <summary>Average time between two decisions, in seconds.</summary>
    public float Reaction { get; init; } = 0.25f;
    /// <summary>Maximum steering error, in degrees.</summary>
    public float Beside { get; init; } = 6;
    /// <summary>Maximum error in judging how much space a team-mate has.</summary>
    public float Misjudges { get; init; } = 8;
    /// <summary>Whether it passes before it is closed down, shoots past the goalkeeper's open side and cuts off the player on the ball.</summary>
    public bool IsWise { get; init; }

    private Key PassKey => UsesKeys ? Key.J : Key.PadSouth;
    private Key ShootKey => UsesKeys ? Key.K : Key.PadWest;
    private Key SprintKey => UsesKeys ? Key.L : Key.PadRightShoulder;

    private Team Mine => Match.HumanTeam!;
    private Team Others => Match.OtherTeam(Mine)!;
    private float Ahead => Mine.FieldSide == FieldSide.Left ? 1 : -1;

    protected override void OnFrame()
    {
        if (_charging is { } key && (_charge -= Time.UnscaledDelta) <= 0)
        {
            Hold(key, false);
            _charging = null;
        }
        if ((_wait -= Time.UnscaledDelta) > 0) return;
        // With a steady rhythm, every kick-off would go the same way.
        _wait = Reaction * Chance.Range(0.7f, 1.3f);
        if (_charging != null) return;
        if (Match.WaitForTap || !Match.IsInPlay) Restart();
        else if (Match.ControlledPlayer is SoccerPlayer me && Ball.Instance is { } ball) Play(me, ball);
    }

    private static void Report(Key key, bool down) => Host.Current.Input.ReportKey(key, down);

    private void Hold(Key key, bool down)
    {
        if (down ? _held.Add(key) : _held.Remove(key)) Report(key, down);
    }

    /// <summary>Holds a key long enough to charge a kick.</summary>
    private void Kick(Key key, float power)
    {
        Hold(key, true);
        (_charging, _charge) = (key, power / ChargeASecond);
    }

    /// <summary>Throw-ins, corners and kick-offs: it presses the button and sees what happens. After the first half it continues.</summary>
    private void Restart()
    {
        if (Match.Stopped == Stoppage.Whistle) Host.Current.System<Fingers>().Press(Key.Enter);
        Steer(default);
        Hold(ShootKey, false);
        Kick(ShootKey, Chance.Range(0.3f, 0.7f));
    }

    /// <summary>Steers in a direction, with a small error.</summary>
    private void Steer(Vector3 way)
    {
        var stick = Vector2.Zero;
        if (way.LengthSquared() > 0 && Camera.Main is { } camera)
        {
            way = Vector3.Transform(Vector3.Normalize(way with { Y = 0 }), Geometry.Yaw(Chance.Range(-Beside, Beside)));
            var ahead = Vector3.Normalize(Vector3.Transform(new(0, 1, 1), camera.Object.WorldRotation) with { Y = 0 });
            stick = new(Vector3.Dot(way, Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation)), Vector3.Dot(way, ahead));
        }
        if (UsesKeys)
        {
            // The sine of half an eighth of a turn.
            const float diagonal = 0.3827f;
            Hold(Key.D, stick.X > diagonal);
            Hold(Key.A, stick.X < -diagonal);
            Hold(Key.W, stick.Y > diagonal);
            Hold(Key.S, stick.Y < -diagonal);
            return;
        }
        Host.Current.Input.ReportStick(PadAxis.LeftX, stick.X);
        Host.Current.Input.ReportStick(PadAxis.LeftY, stick.Y);
    }

    /// <summary>Tapping the key would be a slide or a trick.</summary>
    private void Sprint(bool wanted)
    {
        if (!wanted && _held.Contains(SprintKey) && _sprinted < ShortestSprint) wanted = true;
        _sprinted = wanted ? _sprinted + Reaction : 0;
        Hold(SprintKey, wanted);
    }

    private void Play(SoccerPlayer me, Ball ball)
    {
        if (!me.HasBall)
        {
            if (!FollowsDefencePlan(me, ball)) Defend(me, ball);
            return;
        }
        Hold(ShootKey, false);
        if (me.Type == FieldObjectType.Goalkeeper)
        {
            Steer(new(Ahead, 0, 0));
            Kick(PassKey, Chance.Range(0.3f, 1));
        }
        else if (!FollowsAttackPlan(me))
        {
            Attack(me);
        }
    }

    // ---- With the ball ---------------------------------------------------------------------------------------------

    private Vector3 Goal => new(Ahead * PitchSize.GoalLine, 0, 0);

    private void Attack(SoccerPlayer me)
    {
        if (Vector3.Distance(Goal, me.Position) < Range)
        {
            Shoot(me);
            return;
        }
        bool isClosedDown = Others.GetClosestPlayer(me.Position + me.Object.Forward * 3, null, includeGoalkeeper: false) is { } enemy && Vector3.Distance(enemy.Position, me.Position) < ClosedDown;
        if ((isClosedDown || (IsWise && Mine.Players.Any(m => IsFreeAhead(m, me)))) && FindMate(me) is { } mate)
        {
            var way = mate.Position - me.Position;
            Steer(way);
            Kick(PassKey, Math.Clamp((way.Length() - 4) / 56, 0.05f, 1));
            return;
        }
        Sprint(!isClosedDown);
        RunAtGoal(me);
    }

    private void RunAtGoal(SoccerPlayer me) => Steer(Goal with { X = Goal.X - Ahead * 14, Z = me.Position.Z * 0.6f } - me.Position);

    /// <summary>Past the goalkeeper, on either side.</summary>
    private void Shoot(SoccerPlayer me)
    {
        bool isLow = IsWise && Others.Brankar is { } keeper ? Covers(keeper, me) > 0 : Chance.Range(0, 2) == 0;
        var way = Goal with { Z = isLow ? -InsidePost : InsidePost } - me.Position;
        if (Swipes)
        {
            Swipe(way);
            return;
        }
        Steer(way);
        Kick(ShootKey, Chance.Range(WeakestShot, HardestShot));
    }

    /// <summary>Swipes from the ball in a direction; the swipe need not reach the goal.</summary>
    private static void Swipe(Vector3 way)
    {
        var hands = Host.Current.System<Fingers>();
        if (hands.IsBusy) return;
        (hands.Way, hands.Skill) = (Way.Mouse, Skill.Average);
        var ball = Ball.Instance!.Position;
        hands.Swipe(ball, ball + Vector3.Normalize(way with { Y = 0 }) * SwipeLength, Chance.Range(FastestSwipe, SlowestSwipe));
    }

    /// <summary>Where on the goal line the goalkeeper stands, as seen by the shooter.</summary>
    private float Covers(SoccerPlayer keeper, SoccerPlayer me)
    {
        var way = keeper.Position - me.Position;
        return me.Position.Z + way.Z * Math.Clamp((Goal.X - me.Position.X) / way.X, 1, 3);
    }

    private float RoomOf(SoccerPlayer mate) => Others.GetClosestPlayer(mate.Position, null, includeGoalkeeper: false) is { } guard ? Vector3.Distance(guard.Position, mate.Position) : 30;

    private bool IsFreeAhead(SoccerPlayer? mate, SoccerPlayer me)
    {
        if (mate is null || mate == me || mate.Type == FieldObjectType.Goalkeeper) return false;
        var way = mate.Position - me.Position;
        float distance = way.Length();
        return distance is > NearestFree and < FarthestFree && way.X * Ahead > FreeAhead && RoomOf(mate) > FreeRoom && !IsBlocked(me.Position, way, distance);
    }

    /// <summary>Any team-mate in view, preferably an unmarked one.</summary>
    private SoccerPlayer? FindMate(SoccerPlayer me)
    {
        SoccerPlayer? best = null;
        float most = 0;
        foreach (var mate in Mine.Players)
        {
            if (mate is null || mate == me || mate.Type == FieldObjectType.Goalkeeper) continue;
            var way = mate.Position - me.Position;
            float distance = way.Length();
            if (distance is < NearestMate or > FarthestMate || way.X * Ahead / distance < -Sight) continue;
            float worth = Math.Min(RoomOf(mate), 15) + Chance.Range(0f, Misjudges) + way.X * Ahead * 0.2f - (IsBlocked(me.Position, way, distance) ? 12 : 0);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    private bool IsBlocked(Vector3 from, Vector3 way, float length)
    {
        foreach (var enemy in Others.Players)
        {
            float along = Vector3.Dot(enemy!.Position - from, way) / length;
            if (along > 0 && along < length && Vector3.Distance(enemy.Position, from + way * (along / length)) < Lane) return true;
        }
        return false;
    }

    // ---- Without the ball ------------------------------------------------------------------------------------------

    private void Defend(SoccerPlayer me, Ball ball)
    {
        var to = ball.IsBallMovingToTarget() ? ball.Target : ball.Position;
        bool isMine = (ball.Owner ?? ball.PreviousOwner)?.ParentTeam == Mine;
        if (!isMine && !me.IsPasee && Mine.GetClosestPlayer(to, null, includeGoalkeeper: false) is { } nearest && nearest != me
            && Vector3.Distance(nearest.Position, to) + SwitchWorth < Vector3.Distance(me.Position, to))
        {
            Hold(ShootKey, false);
            Kick(PassKey, 0.05f);
            return;
        }
        if (IsWise && !isMine && ball.Owner is SoccerPlayer { Type: FieldObjectType.FieldPlayer } carrier)
        {
            to = ball.Position + carrier.RunsOn(Math.Min(1, Vector3.Distance(carrier.Position, me.Position) / 15));
        }
        Steer(to - me.Position);
        Sprint(!isMine && (IsWise || Vector3.Distance(to, me.Position) > WorthASprint));
        Hold(ShootKey, !isMine);
    }
}
