using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.AI.v2;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Ai;

// Playing properly.
internal sealed partial class MatchBot
{
    private const float WeakestShot = 0.4f, HardestShot = 0.7f, InsidePost = 7;
    private const float SwipeLength = 25;
    private const int FastestSwipe = 6, SlowestSwipe = 20;
    private const float NearestMate = 10, FarthestMate = 55, Lane = 4;
    private const float RoomToSprint = 9, SwitchWorth = 0.3f;

    private Vector3 Goal => new(Ahead * PitchSize.GoalLine, 0, 0);

    // ---- With the ball ---------------------------------------------------------------------------------------------

    private void Attack(AiTestPlayer me)
    {
        var regions = me.AiParentTeam.Regions;
        if (Chance.Value >= Skill.Misjudges && me.ChoosePlay() is { } best)
        {
            if (regions.CheckFlag(best.Index, RegionFlags.GOAL_FLAG)) Shoot(me);
            else PassTo(me, Mine.GetClosestPlayer(regions.RegionToWorldPos(best), me, includeGoalkeeper: false));
            return;
        }
        Carry(me);
    }

    /// <summary>Runs where a computer player would run, around opponents.</summary>
    private void Carry(AiTestPlayer me)
    {
        Sprint(RoomAhead(me) > RoomToSprint);
        Steer(Weave(me, me.HasClearWay ? Goal : me.AttackSpot));
    }

    private float RoomAhead(AiTestPlayer me) =>
        Others.GetClosestPlayer(me.Position + me.Object.Forward * 3, null, includeGoalkeeper: false) is { } enemy
            ? Vector3.Distance(enemy.Position, me.Position)
            : 99;

    private void PassTo(AiTestPlayer me, SoccerPlayer? mate)
    {
        if (mate is null) return;
        var way = mate.Position - me.Position;
        Steer(way);
        Kick(PassKey, Math.Clamp((way.Length() - 4) / 56, 0.05f, 1));
    }

    /// <summary>The team-mate who would have the most time on the ball.</summary>
    private SoccerPlayer? FindFree(SoccerPlayer me)
    {
        SoccerPlayer? best = null;
        float most = float.NegativeInfinity;
        foreach (var player in Mine.Players)
        {
            if (player is not AiTestPlayer { Type: FieldObjectType.FieldPlayer } mate || mate == me) continue;
            if (Vector3.Distance(mate.Position, me.Position) is < NearestMate or > FarthestMate) continue;
            float worth = mate.Freedom + Chance.Value * Skill.Misjudges;
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    /// <summary>Past the goalkeeper, on either side.</summary>
    private void Shoot(SoccerPlayer me)
    {
        bool isLow = Chance.Value < Skill.Places && Others.Brankar is { } keeper ? Covers(keeper, me) > 0 : Chance.Range(0, 2) == 0;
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

    /// <summary>Changes to the player who is there first, and holds the tackle button.</summary>
    private void Defend(AiTestPlayer me, Ball ball)
    {
        Steer(default);
        bool isMine = (ball.Owner ?? ball.PreviousOwner)?.ParentTeam == Mine;
        if (!isMine && !me.IsPasee && Mine.FirstAt(ball, null) is { } first && first != me
            && ball.Meeting(first.Position).Seconds + SwitchWorth < ball.Meeting(me.Position).Seconds)
        {
            Hold(ShootKey, false);
            Kick(PassKey, 0);
            return;
        }
        Sprint(false);
        Hold(ShootKey, !isMine);
    }
}
