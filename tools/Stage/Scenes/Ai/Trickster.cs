/*
 * Plays a match through key presses, stick positions and, if asked for, mouse swipes. OnFrame
 * first releases a button whose charge time is over, then, once per Reaction, hands over to
 * Restart or, through Play, to Attack or Defend. Those set the stick with Steer and the buttons
 * with Hold, Sprint and Kick. While a button charges no decision is made, so stick and buttons
 * stay as last reported. Plan and Guard pick a fixed behaviour; a name that no case matches, such
 * as "average", gets the general one below the switch.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Has the gamepad in place of somebody who is neither good nor bad: four times a second he looks up and does what he thinks of.
/// He runs at the goal, passes when he is closed down, shoots when he is near, and chases whoever has the ball.
/// </summary>
internal sealed class Trickster : Component
{
    /// <summary>
    /// Seconds between decisions, and power gained per second: a kick of power 0.6 holds its button
    /// for 0.6 / 1.5 = 0.4 seconds.
    /// </summary>
    private const float Reaction = 0.25f, ChargeASecond = 1.5f;
    /// <summary>
    /// Distances, apart from Sight, which is the share of a pass that may point backwards: at 0.3 a
    /// mate up to about 107 degrees off the attacking direction still counts.
    /// </summary>
    private const float ClosedDown = 9, Sight = 0.3f, NearestMate = 10, FarthestMate = 55, Lane = 4;
    private float WeakestShot => Low; private float HardestShot => High;
    public string Plan { get; init; } = "average";
    public string Guard { get; init; } = "average";
    public float Low { get; init; } = 0.35f;
    public float High { get; init; } = 0.8f;
    private const float Beside = 6, InsidePost = 7, ShortestSprint = 0.75f, WorthASprint = 10, SwitchWorth = 8;

    private const float SwipeLength = 25;
    private const int FastestSwipe = 6, SlowestSwipe = 20;

    /// <summary>
    /// Keys reported as down and not yet as up. Hold keeps the set in step with the reports, so a
    /// key has to go through Hold and not straight to Report.
    /// </summary>
    private readonly HashSet<Key> _held = [];
    private float _wait;
    /// <summary>
    /// Only one key can charge at a time, and null means none. _charge is the time it has left, in
    /// seconds.
    /// </summary>
    private Key? _charging;
    private float _charge, _sprinted;

    public required Kickvale.Game Match { get; init; }

    /// <summary>So far from the goal he shoots.</summary>
    public float Range { get; init; } = 38;
    /// <summary>Shoots with the mouse, the rest with the gamepad.</summary>
    public bool Swipes { get; init; }

    private Team Mine => Match.HumanTeam!;
    private Team Others => Match.OtherTeam(Mine)!;
    /// <summary>
    /// Multiplying X by this makes larger values lie nearer the opponents' goal, whichever side the
    /// team plays from.
    /// </summary>
    private float Ahead => Mine.FieldSide == FieldSide.Left ? 1 : -1;

    protected override void OnFrame()
    {
        // Counts down in every frame, not just at decisions, so that a tap can end after 0.05
        // seconds although decisions are 0.25 apart.
        if (_charging is { } key && (_charge -= Time.UnscaledDelta) <= 0)
        {
            Hold(key, false);
            _charging = null;
        }
        if ((_wait -= Time.UnscaledDelta) > 0) return;
        _wait = Reaction;
        // A press longer than Reaction outlasts the next decision. Deciding now could start a
        // second charge, which would overwrite _charging and leave the first key down.
        if (_charging != null) return;
        if (Match.WaitForTap || !Match.IsInPlay) Restart();
        else if (Match.ControlledPlayer is SoccerPlayer me && Ball.Instance is { } ball) Play(me, ball);
    }

    private static void Report(Key key, bool down) => Host.Current.Input.ReportKey(key, down);

    private void Hold(Key key, bool down)
    {
        // Add and Remove return false if nothing changes, so repeated calls report a key only when
        // it really goes down or up.
        if (down ? _held.Add(key) : _held.Remove(key)) Report(key, down);
    }

    /// <summary>Presses a key for so long that it charges a kick.</summary>
    private void Kick(Key key, float power)
    {
        // A key that is already held gives no new press here, which is why Attack and Restart let
        // go of PadWest before they kick.
        Hold(key, true);
        (_charging, _charge) = (key, power / ChargeASecond);
    }

    /// <summary>Throws, corners and kick-offs: he presses the button and sees what happens.</summary>
    private void Restart()
    {
        if (Match.Stopped == Stoppage.Whistle) Host.Current.System<Fingers>().Press(Key.Enter);
        Steer(default);
        Hold(Key.PadWest, false);
        Kick(Key.PadWest, Chance.Range(0.3f, 0.7f));
    }

    /// <summary>Pushes the stick there, a little beside as thumbs do.</summary>
    private static void Steer(Vector3 way)
    {
        // Stays zero, which centres the stick, if the way is zero or there is no main camera.
        var stick = Vector2.Zero;
        if (way.LengthSquared() > 0 && Camera.Main is { } camera)
        {
            // Drops the height, then turns the direction by up to 6 degrees to either side, anew
            // at each decision.
            way = Vector3.Transform(Vector3.Normalize(way with { Y = 0 }), Geometry.Yaw(Chance.Range(-Beside, Beside)));
            // Up and forward are added before flattening: looking straight down, the camera's
            // forward axis has no level part, and looking level, its up axis has none.
            var ahead = Vector3.Normalize(Vector3.Transform(new(0, 1, 1), camera.Object.WorldRotation) with { Y = 0 });
            stick = new(Vector3.Dot(way, Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation)), Vector3.Dot(way, ahead));
        }
        Host.Current.Input.ReportStick(PadAxis.LeftX, stick.X);
        Host.Current.Input.ReportStick(PadAxis.LeftY, stick.Y);
    }

    /// <summary>A short press would be a slide.</summary>
    private void Sprint(bool wanted)
    {
        // _sprinted grows by 0.25 per decision, so a sprint no longer wanted after the first one
        // is still held at 0.25 and 0.5, and let go at 0.75.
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
        var closest = Others.GetClosestPlayer(me.Position, null, includeGoalkeeper: false);
        // Cases that return replace the general play. Those that break do so near the goal and go
        // on to the shot below.
        switch (Plan)
        {
            case "none":
                Steer(default);
                Sprint(false);
                return;
            case "walkin":
                Sprint(true);
                // Aims 3 beyond the goal line, so that he runs across it. From Z 20 he heads for Z
                // 8, from Z 5 straight on.
                Steer(goal with { X = goal.X + Ahead * 3, Z = Math.Clamp(me.Position.Z, -8, 8) } - me.Position);
                return;
            // Like "walkin", but he runs round whoever stands in his way, and round the goalkeeper.
            case "weave":
                Sprint(true);
                Steer(Weave(me, goal with { X = goal.X + Ahead * 3, Z = Math.Clamp(me.Position.Z, -8, 8) }));
                return;
            // The same, and near the goal he shoots.
            case "weaveshot":
                if (away >= 30)
                {
                    Sprint(true);
                    Steer(Weave(me, goal));
                    return;
                }
                break;
            // Dribbles round one after the other without sprinting.
            case "jog":
                Sprint(false);
                Steer(Weave(me, goal with { X = goal.X + Ahead * 3, Z = Math.Clamp(me.Position.Z, -8, 8) }));
                return;
            case "wing":
                if (away > 24)
                {
                    Sprint(true);
                    float side = me.Position.Z >= 0 ? 1 : -1;
                    // First he runs to X 88, Z 48 on the side where he is, then, past X 84, he
                    // turns in towards the middle, until he is within 24 of the goal.
                    bool atLine = me.Position.X * Ahead > 84;
                    Steer(atLine ? goal with { X = Ahead * 90 } - me.Position : new Vector3(Ahead * 88, 0, side * 48) - me.Position);
                    return;
                }
                break;
            case "tricks":
                if (away >= Range)
                {
                    Sprint(false);
                    Steer(goal with { X = goal.X - Ahead * 14, Z = me.Position.Z * 0.6f } - me.Position);
                    if (closest != null && Vector3.Distance(closest.Position, me.Position) < 9)
                    {
                        // Goes round Sprint, which would hold the key for at least 0.75 seconds.
                        // OnFrame ends this tap after 0.05.
                        Hold(Key.PadRightShoulder, true);
                        (_charging, _charge) = (Key.PadRightShoulder, 0.05f);
                    }
                    return;
                }
                break;
            case "forward":
                if (away >= Range)
                {
                    // Drifts gently to the middle: at Z 40 the way is 1 forward and 0.2 inwards.
                    Steer(new Vector3(Ahead, 0, -me.Position.Z / 200));
                    Kick(Key.PadSouth, 0.3f);
                    return;
                }
                break;
            case "run":
            case "far":
                if (away >= Range)
                {
                    Sprint(true);
                    Steer(goal with { X = goal.X - Ahead * 14, Z = me.Position.Z * 0.6f } - me.Position);
                    return;
                }
                break;
        }
        if (away < Range)
        {
            // Past the keeper, on either side.
            var way = goal with { Z = Chance.Range(0, 2) == 0 ? -InsidePost : InsidePost } - me.Position;
            if (Swipes)
            {
                Swipe(way);
                return;
            }
            Steer(way);
            Kick(Key.PadWest, Chance.Range(WeakestShot, HardestShot));
            return;
        }
        // Searches around a point 3 in front of him, which favours opponents ahead over those
        // behind, but measures the distance from himself.
        bool isClosedDown = Others.GetClosestPlayer(me.Position + me.Object.Forward * 3, null, includeGoalkeeper: false) is { } enemy && Vector3.Distance(enemy.Position, me.Position) < ClosedDown;
        if (isClosedDown && FindMate(me) is { } mate)
        {
            var way = mate.Position - me.Position;
            Steer(way);
            // A mate 32 away gets (32 - 4) / 56 = 0.5, a press of a third of a second. The limits
            // in FindMate keep the power between about 0.11 and 0.91.
            Kick(Key.PadSouth, Math.Clamp((way.Length() - 4) / 56, 0.05f, 1));
            return;
        }
        Sprint(!isClosedDown);
        Steer(goal with { X = goal.X - Ahead * 14, Z = me.Position.Z * 0.6f } - me.Position);
    }

    /// <summary>
    /// Rates eleven directions up to 75 degrees off the target. Turning costs 1 per 30 degrees, and
    /// an opponent costs more the closer he is to the line and to the player. One standing 10
    /// straight ahead costs 7 * (1 - 10 / 30), about 4.7; at 45 degrees he is 7.07 beside the line
    /// and costs nothing, so that turn wins with -1.5. On a tie the first one tried stays.
    /// </summary>
    private Vector3 Weave(SoccerPlayer me, Vector3 to)
    {
        var way = Vector3.Normalize((to - me.Position) with { Y = 0 });
        float best = float.MinValue;
        var chosen = way;
        for (int degrees = -75; degrees <= 75; degrees += 15)
        {
            var tried = Vector3.Transform(way, Geometry.Yaw(degrees));
            float worth = -MathF.Abs(degrees) / 30f;
            foreach (var enemy in Others.Players)
            {
                if (enemy is null) continue;
                var there = (enemy.Position - me.Position) with { Y = 0 };
                float along = Vector3.Dot(there, tried);
                if (along is <= 0 or > 22) continue;
                float beside = (there - tried * along).Length();
                worth -= Math.Max(0, 7 - beside) * (1 - along / 30);
            }
            if (worth > best) (best, chosen) = (worth, tried);
        }
        return chosen;
    }

    /// <summary>Draws a line from the ball, which need not reach the goal.</summary>
    private static void Swipe(Vector3 way)
    {
        var hands = Host.Current.System<Fingers>();
        // A swipe sets no _charging, so the next decision can come while the line is still being
        // drawn.
        if (hands.IsBusy) return;
        (hands.Way, hands.Skill) = (Way.Mouse, Skill.Average);
        var ball = Ball.Instance!.Position;
        hands.Swipe(ball, ball + Vector3.Normalize(way with { Y = 0 }) * SwipeLength, Chance.Range(FastestSwipe, SlowestSwipe));
    }

    /// <summary>Anybody whom he sees, the free ones rather.</summary>
    private SoccerPlayer? FindMate(SoccerPlayer me)
    {
        SoccerPlayer? best = null;
        // A mate has to be worth more than 0. If none is, the result is null and Attack keeps the
        // ball and runs on.
        float most = 0;
        foreach (var mate in Mine.Players)
        {
            if (mate is null || mate == me || mate.Type == FieldObjectType.Goalkeeper) continue;
            var way = mate.Position - me.Position;
            float distance = way.Length();
            // The distance is tested first, which also rules out a division by zero.
            if (distance is < NearestMate or > FarthestMate || way.X * Ahead / distance < -Sight) continue;
            float room = Others.GetClosestPlayer(mate.Position, null, includeGoalkeeper: false) is { } guard ? Vector3.Distance(guard.Position, mate.Position) : 30;
            // With 10 of room and 20 gained forward a mate is worth 10 + 4 = 14 before chance, or
            // 2 if the pass is blocked.
            float worth = Math.Min(room, 15) + Chance.Range(0f, 8) + way.X * Ahead * 0.2f - (IsBlocked(me.Position, way, distance) ? 12 : 0);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    /// <summary>
    /// Projects each opponent onto the pass and measures how far he is from that point. On a pass
    /// of 20 along X, somebody at X 8, Z 3 is 3 off the line and blocks it; those behind the passer
    /// or beyond the mate don't count. The length must be that of the way, and not zero.
    /// </summary>
    private bool IsBlocked(Vector3 from, Vector3 way, float length)
    {
        foreach (var enemy in Others.Players)
        {
            float along = Vector3.Dot(enemy!.Position - from, way) / length;
            if (along > 0 && along < length && Vector3.Distance(enemy.Position, from + way * (along / length)) < Lane) return true;
        }
        return false;
    }

    // ---- Without it ------------------------------------------------------------------------------------------------

    private void Defend(SoccerPlayer me, Ball ball)
    {
        switch (Guard)
        {
            case "none":
                Steer(default);
                Sprint(false);
                return;
            case "hold":
                Steer(default);
                // A loose ball counts as its last owner's. If there is no such owner either, the
                // button is held.
                Hold(Key.PadWest, (ball.Owner ?? ball.PreviousOwner)?.ParentTeam != Mine);
                return;
            case "slide":
                Steer(ball.Position - me.Position);
                if (ball.Owner is { } enemy && enemy.ParentTeam != Mine && Vector3.Distance(enemy.Position, me.Position) < 9)
                {
                    Hold(Key.PadRightShoulder, true);
                    (_charging, _charge) = (Key.PadRightShoulder, 0.05f);
                }
                return;
            case "back":
                Hold(Key.PadWest, false);
                Steer(new Vector3(-Ahead * 80, 0, ball.Position.Z * 0.3f) - me.Position);
                return;
        }
        var to = ball.IsBallMovingToTarget() ? ball.Target : ball.Position;
        bool isMine = (ball.Owner ?? ball.PreviousOwner)?.ParentTeam == Mine;
        // The margin keeps control from flipping between two players about equally near: 5 against
        // 14 away switches, 5 against 13 does not.
        if (!isMine && !me.IsPasee && Mine.GetClosestPlayer(to, null, includeGoalkeeper: false) is { } nearest && nearest != me
            && Vector3.Distance(nearest.Position, to) + SwitchWorth < Vector3.Distance(me.Position, to))
        {
            Hold(Key.PadWest, false);
            Kick(Key.PadSouth, 0.05f);
            return;
        }
        Steer(to - me.Position);
        Sprint(!isMine && Vector3.Distance(to, me.Position) > WorthASprint);
        Hold(Key.PadWest, !isMine);
    }
}
