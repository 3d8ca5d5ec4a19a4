using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Has the gamepad in place of somebody who is neither good nor bad, or is one of both: a few times a second he looks up and does what he thinks of.
/// He runs at the goal, passes when he is closed down, shoots when he is near, and chases whoever has the ball.
/// </summary>
internal sealed class AveragePlayer : Component
{
    private const float ChargeASecond = 1.5f;
    private const float ClosedDown = 9, Sight = 0.3f, NearestMate = 10, FarthestMate = 55, Lane = 4;
    private const float WeakestShot = 0.35f, HardestShot = 0.8f, InsidePost = 7, ShortestSprint = 0.75f, WorthASprint = 10, SwitchWorth = 8;

    private const float SwipeLength = 25;
    private const int FastestSwipe = 6, SlowestSwipe = 20;

    private readonly HashSet<Key> _held = [];
    private float _wait;
    private Key? _charging;
    private float _charge, _sprinted;

    public required Kickvale.Game Match { get; init; }

    /// <summary>The distance from which he shoots.</summary>
    public float Range { get; init; } = 38;
    /// <summary>Shoots with the mouse and does everything else with the gamepad.</summary>
    public bool Swipes { get; init; }

    /// <summary>Seconds from one look up to the next.</summary>
    public float Reaction { get; init; } = 0.25f;
    /// <summary>So many degrees his thumb is beside at most.</summary>
    public float Beside { get; init; } = 6;
    /// <summary>By so much room at most he misjudges who is free.</summary>
    public float Misjudges { get; init; } = 8;
    /// <summary>He knows what pays: to pass before he is closed down, to shoot where the goalkeeper is not, and to run where the carrier is going.</summary>
    public bool IsWise { get; init; }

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
        // Nobody looks up in a steady beat. Who did would play every kick-off in the same way.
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

    /// <summary>Throws, corners and kick-offs: he presses the button and sees what happens. After a half he goes on.</summary>
    private void Restart()
    {
        if (Match.Stopped == Stoppage.Whistle) Host.Current.System<Fingers>().Press(Key.Enter);
        Steer(default);
        Hold(Key.PadWest, false);
        Kick(Key.PadWest, Chance.Range(0.3f, 0.7f));
    }

    /// <summary>Pushes the stick there, a little beside as thumbs do.</summary>
    private void Steer(Vector3 way)
    {
        var stick = Vector2.Zero;
        if (way.LengthSquared() > 0 && Camera.Main is { } camera)
        {
            way = Vector3.Transform(Vector3.Normalize(way with { Y = 0 }), Geometry.Yaw(Chance.Range(-Beside, Beside)));
            var ahead = Vector3.Normalize(Vector3.Transform(new(0, 1, 1), camera.Object.WorldRotation) with { Y = 0 });
            stick = new(Vector3.Dot(way, Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation)), Vector3.Dot(way, ahead));
        }
        Host.Current.Input.ReportStick(PadAxis.LeftX, stick.X);
        Host.Current.Input.ReportStick(PadAxis.LeftY, stick.Y);
    }

    /// <summary>A short press would be a slide.</summary>
    private void Sprint(bool wanted)
    {
        if (!wanted && _held.Contains(Key.PadRightShoulder) && _sprinted < ShortestSprint) wanted = true;
        _sprinted = wanted ? _sprinted + Reaction : 0;
        Hold(Key.PadRightShoulder, wanted);
    }

    private void Play(SoccerPlayer me, Ball ball)
    {
        if (me.HasBall) Attack(me);
        else Defend(me, ball);
    }

    // ---- With the ball ---------------------------------------------------------------------------------------------

    private void Attack(SoccerPlayer me)
    {
        Hold(Key.PadWest, false);
        var goal = new Vector3(Ahead * PitchSize.GoalLine, 0, 0);
        if (me.Type == FieldObjectType.Goalkeeper)
        {
            Steer(new(Ahead, 0, 0));
            Kick(Key.PadSouth, Chance.Range(0.3f, 1));
            return;
        }
        float away = Vector3.Distance(goal, me.Position);
        if (away < Range)
        {
            // Past the keeper, on either side.
            bool isLow = IsWise && Others.Brankar is { } keeper ? Covers(keeper, me, goal) > 0 : Chance.Range(0, 2) == 0;
            var way = goal with { Z = isLow ? -InsidePost : InsidePost } - me.Position;
            if (Swipes)
            {
                Swipe(way);
                return;
            }
            Steer(way);
            Kick(Key.PadWest, Chance.Range(WeakestShot, HardestShot));
            return;
        }
        bool isClosedDown = Others.GetClosestPlayer(me.Position + me.Object.Forward * 3, null, includeGoalkeeper: false) is { } enemy && Vector3.Distance(enemy.Position, me.Position) < ClosedDown;
        if ((isClosedDown || (IsWise && Mine.Players.Any(m => IsFreeAhead(m, me)))) && FindMate(me) is { } mate)
        {
            var way = mate.Position - me.Position;
            Steer(way);
            Kick(Key.PadSouth, Math.Clamp((way.Length() - 4) / 56, 0.05f, 1));
            return;
        }
        Sprint(!isClosedDown);
        Steer(goal with { X = goal.X - Ahead * 14, Z = me.Position.Z * 0.6f } - me.Position);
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

    /// <summary>The spot on the goal line behind the goalkeeper, as the shooter sees it.</summary>
    private static float Covers(SoccerPlayer keeper, SoccerPlayer me, Vector3 goal)
    {
        var way = keeper.Position - me.Position;
        return me.Position.Z + way.Z * Math.Clamp((goal.X - me.Position.X) / way.X, 1, 3);
    }

    private float RoomOf(SoccerPlayer mate) => Others.GetClosestPlayer(mate.Position, null, includeGoalkeeper: false) is { } guard ? Vector3.Distance(guard.Position, mate.Position) : 30;

    private bool IsFreeAhead(SoccerPlayer? mate, SoccerPlayer me)
    {
        if (mate is null || mate == me || mate.Type == FieldObjectType.Goalkeeper) return false;
        var way = mate.Position - me.Position;
        float distance = way.Length();
        return distance is > 15 and < 45 && way.X * Ahead > 12 && RoomOf(mate) > 11 && !IsBlocked(me.Position, way, distance);
    }

    /// <summary>Anybody whom he sees, the free ones rather.</summary>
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
            Hold(Key.PadWest, false);
            Kick(Key.PadSouth, 0.05f);
            return;
        }
        bool headsOff = IsWise && !isMine && ball.Owner is { Type: FieldObjectType.FieldPlayer };
        if (headsOff) to = ball.Position + ((SoccerPlayer)ball.Owner!).RunsOn(Math.Min(1, Vector3.Distance(ball.Owner.Position, me.Position) / 15));
        Steer(to - me.Position);
        Sprint(!isMine && (IsWise || Vector3.Distance(to, me.Position) > WorthASprint));
        Hold(Key.PadWest, !isMine);
    }
}
