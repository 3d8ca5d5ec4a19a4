using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Decides which opponent to mark first: the one on the ball, then the most threatening, goalkeepers last.</summary>
/// <param name="EnemyGoalPos">The goal that the opponents defend.</param>
internal readonly record struct ThreatPlayersComparer(Vector3 EnemyGoalPos) : IComparer<AiTestPlayer>
{
    public int Compare(AiTestPlayer? p1, AiTestPlayer? p2)
    {
        int first = Rank(p1!).CompareTo(Rank(p2!));
        if (first != 0) return first;
        int threat = p2!.Threat.CompareTo(p1!.Threat);
        return threat != 0 ? threat : DistanceFromGoal(p1.Position).CompareTo(DistanceFromGoal(p2.Position));
    }

    public float DistanceFromGoal(Vector3 playerPos) => MathF.Abs(EnemyGoalPos.X - playerPos.X);

    private static int Rank(AiTestPlayer player) => player.HasBall ? 0 : player.Type == FieldObjectType.Goalkeeper ? 2 : 1;
}
