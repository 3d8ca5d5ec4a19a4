using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Ai;

// Playing properly.
internal sealed partial class MatchBot
{
    private const float InsidePost = 7;
    private const float SwipeLength = 25, ChestHeight = 2.7f;
    private const int FastestSwipe = 6, SlowestSwipe = 20;
    private const float NearestMate = 10, FarthestMate = 70, Body = 1.5f;
    /// <summary>The cosine of the largest angle between two team-mates who are in the same direction.</summary>
    private const float SameWay = 0.94f;
    private const float RoomToSprint = 9, SureShot = 30, LongShot = 45, Settled = 60, ClosedDown = 12,
        SettlesFrom = 42, AtTheGoal = 75, SwitchWorth = 2, SwitchEvery = 1;
    private float _switched = -SwitchEvery;
    // How much closer to the goal a team-mate has to be for a pass without need, how much time he can use, and the value in seconds of each unit closer.
    private const float WorthAPass = 12, EnoughTime = 0.8f, CloserWorth = 0.03f, CloserToPatient = 0.015f;
    // How much closer a team-mate has to be at all, and how many seconds after an opponent he may be at the ball. More than nine of ten passes that people play go forward.
    private const float LeastGain = 5, TakesRisk = 0.5f;
    /// <summary>How often it slides instead of staying on its feet when it sees a chance.</summary>
    private const float Slides = 0.4f;
    // From how far away it stops holding the key, where it waits, and how close the opponent has to be for the tackle.
    private const float RunsUpTo = 13, WaitsAt = 4, PressesFrom = 6;

    private BallOwner? _met;
    private bool _times;

    private Vector3 Goal => new(Ahead * PitchSize.GoalLine, 0, 0);
    private bool IsPatient => AttackPlan == AttackPlan.Patiently;

    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <summary>
    /// Looks for a shot first, then for a free team-mate closer to the goal, and otherwise runs at the goal until an opponent comes close.
    /// </summary>
    private void Attack(AiTestPlayer me)
    {
        float away = Vector3.Distance(Goal, me.Position);
        bool isPressed = RoomAhead(me) < ClosedDown;
        if ((me.BallHandling < Settled && !isPressed) || Chance.Value < Skill.Misjudges)
        {
            Carry(me, away);
            return;
        }
        bool canScore = away < LongShot && !(IsBlocked(me, true) && IsBlocked(me, false));
        var mate = FindFree(me);
        if (canScore && (isPressed || away < SureShot)) Shoot(me);
        else if (mate is AiTestPlayer { Freedom: var free } && (isPressed ? free > (IsPatient ? 0 : -TakesRisk) : free > Skill.Waits && away - Vector3.Distance(Goal, mate.Position) > WorthAPass)) PassTo(me, mate);
        else if (canScore && !me.HasClearWay) Shoot(me);
        else Carry(me, away);
    }

    /// <summary>Runs at the goal, around opponents.</summary>
    private void Carry(AiTestPlayer me, float away)
    {
        // Shots on the run go anywhere.
        Sprint(away >= SettlesFrom && RoomAhead(me) > RoomToSprint);
        Steer(Weave(me, away < AtTheGoal || me.HasClearWay ? Goal : me.AttackSpot));
    }

    private float RoomAhead(AiTestPlayer me) =>
        Others.GetClosestPlayer(me.Position + me.Object.Forward * 3, null, includeGoalkeeper: false) is { } enemy
            ? Vector3.Distance(enemy.Position, me.Position)
            : 99;

    private void PassTo(AiTestPlayer me, SoccerPlayer? mate)
    {
        if (mate is null) return;
        if (Taps)
        {
            Click(mate.Position + ChestHeight * Vector3.UnitY);
            return;
        }
        var way = mate.Position - me.Position;
        PointAt(me.Position, way);
        int nearer = Mine.Players.Count(other => other is not null && other != me && IsBefore(other.Position - me.Position, way));
        Kick(PassKey, nearer switch { 0 => 0.08f, 1 => 0.4f, _ => 0.8f });
    }

    /// <summary>Whether a team-mate is nearer in the same direction, so that the key has to be held for the one behind him.</summary>
    private static bool IsBefore(Vector3 nearer, Vector3 way) =>
        nearer.Length() < way.Length() - 1 && Vector3.Dot(Vector3.Normalize(nearer), Vector3.Normalize(way)) > SameWay;

    /// <summary>The team-mate who would have the most time on the ball, preferably one closer to the goal.</summary>
    private SoccerPlayer? FindFree(SoccerPlayer me)
    {
        SoccerPlayer? best = null;
        float most = float.NegativeInfinity;
        foreach (var player in Mine.Players)
        {
            if (player is not AiTestPlayer { Type: FieldObjectType.FieldPlayer } mate || mate == me) continue;
            if (Vector3.Distance(mate.Position, me.Position) is < NearestMate or > FarthestMate) continue;
            float left = Vector3.Distance(Goal, mate.Position);
            if (!IsPatient && me.Type == FieldObjectType.FieldPlayer && Vector3.Distance(Goal, me.Position) - left < LeastGain) continue;
            float worth = Math.Min(mate.Freedom, EnoughTime) - left * (IsPatient ? CloserToPatient : CloserWorth) + Chance.Value * Skill.Misjudges;
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    /// <summary>Past the goalkeeper, on either side.</summary>
    private void Shoot(SoccerPlayer me)
    {
        bool isLow = Others.Brankar is { } keeper && Chance.Value < Skill.Places ? Covers(keeper, me) > 0 : Chance.Range(0, 2) == 0;
        if (Chance.Value < Skill.Places && IsBlocked(me, isLow) && !IsBlocked(me, !isLow)) isLow = !isLow;
        var way = Goal with { Z = isLow ? -InsidePost : InsidePost } - me.Position;
        if (Swipes)
        {
            Swipe(way);
            return;
        }
        // With keys, a diagonal chooses the corner, wherever he stands.
        if (UsesKeys) Push(new(Ahead, isLow ? -1 : 1));
        else PointAt(me.Position, way);
        Kick(ShootKey, PowerBooster.BestShot);
    }

    /// <summary>Whether an opponent stands between him and that corner of the goal.</summary>
    private bool IsBlocked(SoccerPlayer me, bool isLow)
    {
        var way = (Goal with { Z = isLow ? -InsidePost : InsidePost } - me.Position) with { Y = 0 };
        float length = way.Length();
        foreach (var enemy in Others.Players)
        {
            if (enemy is not { Type: FieldObjectType.FieldPlayer }) continue;
            var there = (enemy.Position - me.Position) with { Y = 0 };
            float along = Vector3.Dot(there, way) / length;
            if (along > 0 && along < length && (there - way * (along / length)).Length() < Body) return true;
        }
        return false;
    }

    private static void Click(Vector3 place)
    {
        var hands = Host.Current.System<Fingers>();
        if (hands.IsBusy) return;
        hands.Way = Way.Mouse;
        hands.Tap(place);
    }

    /// <summary>Swipes from the ball in a direction; the swipe need not reach the goal.</summary>
    private static void Swipe(Vector3 way)
    {
        var hands = Host.Current.System<Fingers>();
        if (hands.IsBusy) return;
        (hands.Way, hands.Skill) = (Way.Mouse, Player.Skill.Average);
        var ball = Ball.Instance!.Position;
        hands.Swipe(ball, ball + Vector3.Normalize(way with { Y = 0 }) * SwipeLength, Chance.Range(FastestSwipe, SlowestSwipe));
    }

    /// <summary>Where on the goal line the goalkeeper stands, as seen by the shooter.</summary>
    private float Covers(SoccerPlayer keeper, SoccerPlayer me)
    {
        var way = keeper.Position - me.Position;
        return me.Position.Z + way.Z * Math.Clamp((Goal.X - me.Position.X) / way.X, 1, 3);
    }

    // ---- Without the ball ------------------------------------------------------------------------------------------

    /// <summary>Whether it thinks that a slide would win the ball. If it misjudges that, it slides at anyone near.</summary>
    private bool SeesSlide(SoccerPlayer me, Ball ball) =>
        Chance.Value < Slides && (Chance.Value < Skill.Misjudges ? IsNearCarrier(me, ball) : me.CanSlideAtBall);

    /// <summary>Waits in his way, and only presses the key once the ring lights up or he is close.</summary>
    private void TimeTackle(SoccerPlayer me, BallOwner enemy, Ball ball)
    {
        float away = Vector3.Distance(me.Position, enemy.Position);
        var home = Vector3.Normalize((new Vector3(-Ahead * PitchSize.GoalLine, 0, 0) - enemy.Position) with { Y = 0 });
        bool waits = away is > PressesFrom and < RunsUpTo && !me.CanWinBall;
        Sprint(false);
        Hold(ShootKey, !waits);
        Steer((waits ? enemy.Position + home * WaitsAt : ball.Position) - me.Position);
    }

    /// <summary>Steers at the ball and holds the tackle button. Switches if another player gets there much sooner.</summary>
    private void Defend(AiTestPlayer me, Ball ball)
    {
        bool isMine = (ball.Owner ?? (ball.IsPassed || !ball.CanBeFocused ? ball.PreviousOwner : null))?.ParentTeam == Mine;
        // Pressed again at once, the key would go on to the next best player.
        if (!isMine && !me.IsPasee && Time.Now - _switched > SwitchEvery && Mine.FirstAt(ball, null) is { } first && first != me
            && ball.SecondsTo(first.Position) + SwitchWorth < ball.SecondsTo(me.Position))
        {
            Steer(default);
            Hold(ShootKey, false);
            Kick(PassKey, 0);
            _switched = Time.Now;
            return;
        }
        if (ball.Owner is { } carrier && carrier.ParentTeam != Mine && SeesSlide(me, ball))
        {
            Hold(ShootKey, false);
            Kick(SprintKey, Tap);
            return;
        }
        if (ball.Owner is { Type: FieldObjectType.FieldPlayer } enemy && !isMine)
        {
            if (enemy != _met) (_met, _times) = (enemy, Chance.Value < Skill.Times);
            if (_times)
            {
                TimeTackle(me, enemy, ball);
                return;
            }
        }
        Sprint(false);
        Steer(isMine ? default : (ball.HasOwner || ball.CanBeFocused ? ball.Position : ball.Target) - me.Position);
        Hold(ShootKey, !isMine);
    }
}
