using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Decides which opponent to mark first: the one on the ball, then the one closest to the goal, goalkeepers last.</summary>
/// <param name="Goal">The goal that is defended.</param>
internal readonly record struct ThreatPlayersComparer(Vector3 Goal) : IComparer<AiTestPlayer>
{
    public int Compare(AiTestPlayer? p1, AiTestPlayer? p2)
    {
        int first = Rank(p1!).CompareTo(Rank(p2!));
        return first != 0 ? first : DistanceFromGoal(p1!).CompareTo(DistanceFromGoal(p2!));
    }

    private float DistanceFromGoal(AiTestPlayer player) => ((player.Position - Goal) with { Y = 0 }).LengthSquared();

    private static int Rank(AiTestPlayer player) => player.HasBall ? 0 : player.Type == FieldObjectType.Goalkeeper ? 2 : 1;
}
