using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// What a developer can ask for.
public sealed partial class AiTest
{
    private const float MinPassDistance = 4, MaxPassDistance = 60, Ahead = 30;
    private const float ShortWay = 4, LongWay = 50, Shortened = 0.75f;

    /// <summary>Ends a look back, since orders are for the newest frame, and returns the player on the ball.</summary>
    private SoccerPlayer? ReturnToHolder()
    {
        ReplayManager.ReplayMode(false);
        return Ball.Owner as SoccerPlayer;
    }

    /// <summary>Gives the ball to a player, or sets it loose.</summary>
    public void ChangeBallOwner(SoccerPlayer? player)
    {
        if (ReturnToHolder() is not { } holder || player is null || player != holder) Free(Ball);
        if (player is { HasBall: false }) player.GiveBall(Ball);
        if (player?.ParentTeam?.TeamAI is AiTestTeam mind) mind.ActionCooldown(0.25f);
        Think();
    }

    /// <summary>Passes to the best-placed team-mate ahead.</summary>
    public void PassToBest()
    {
        if (ReturnToHolder() is { } holder) PassToPos(BestSpot(holder));
    }

    public void PassToPos(Vector3 passPos)
    {
        if (ReturnToHolder() is not { } holder) return;
        if (holder.ParentTeam!.GetClosestPlayer(passPos, holder, includeGoalkeeper: false) is { } mate
            && Vector3.Distance(mate.Position, passPos) < MinPassDistance)
            holder.PassBall(mate, overridePassPosition: false, default);
        else holder.PassBall(passPos);
    }

    public void ShootBall(Vector3 shootPos) => ReturnToHolder()?.ShootBall(shootPos, fromGround: false);

    /// <summary>Moves a player or the ball by hand. The teams rate the new situation at once, even while time is stopped.</summary>
    public void Move(FieldObject what, Vector3 place)
    {
        if (ReplayManager.IsReplaying) return;
        if (what is Ball ball) ball.Movement.Stop();
        what.SetPosition(place, useDefaultY: true);
        Think();
    }

    private void Think()
    {
        if (!GameIsRunning || Time.Delta > 0) return;
        foreach (var team in (ReadOnlySpan<Team?>)[TeamA, TeamB]) (team?.TeamAI as AiTestTeam)?.DoWeights();
        ReplayManager.Note();
    }

    // ---- The player moved by hand ----------------------------------------------------------------------------------

    /// <summary>Takes a player away from his team's AI; null gives back the last one.</summary>
    public void SetControlledPlayer(SoccerPlayer? newPlayer)
    {
        ControlledPlayer?.SetIsPlayerControlled(false);
        ControlledPlayer = newPlayer;
        newPlayer?.SetIsPlayerControlled(true);
    }

    // ---- The best pass ---------------------------------------------------------------------------------------------

    /// <summary>
    /// Where his line of sight crosses a team-mate's way to the goal. The nearest such point within reach counts; without one, the ball is
    /// played straight ahead.
    /// </summary>
    private Vector3 BestSpot(SoccerPlayer holder)
    {
        Vector3 from = holder.Position, ahead = holder.Object.Forward, best = from + ahead * Ahead;
        if (holder.Type == FieldObjectType.Goalkeeper) return best;
        var goal = holder.ParentTeam!.Goal with { Y = from.Y };
        float least = MaxPassDistance;
        foreach (var mate in holder.ParentTeam.Players)
        {
            if (mate is null || mate == holder || Vector3.Dot(mate.Position - from, ahead) <= 0) continue;
            if (!FootballMath.LineLineIntersection(out var crossing, from, ahead, mate.Position, Vector3.Normalize(goal - mate.Position))) continue;
            float way = Vector3.Distance(crossing, from), share = Geometry.Lerp(1, Shortened, Geometry.InverseLerp(ShortWay, LongWay, way));
            if (way * share <= MinPassDistance || way * share >= least) continue;
            (best, least) = (from + (crossing - from) * share, way * share);
        }
        return best;
    }
}
