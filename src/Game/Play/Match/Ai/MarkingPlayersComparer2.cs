using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Decides who marks an opponent: the nearest player who isn't marking anyone yet. Attackers only if no one else is left.</summary>
internal readonly record struct MarkingPlayersComparer2(AiTestPlayer Enemy) : IComparer<AiTestPlayer>
{
    private const float FromBehind = 2.5f;

    public int Compare(AiTestPlayer? p1, AiTestPlayer? p2)
    {
        int first = Rank(p1!).CompareTo(Rank(p2!));
        return first != 0 || Rank(p1!) != 0 ? first : MarkingDistance(p1!, Enemy).CompareTo(MarkingDistance(p2!, Enemy));
    }

    private static int Rank(AiTestPlayer player) => !player.MarkingReset ? 2 : player.PositionType == TeamPositionType.Attacker ? 1 : 0;

    /// <summary>Squared distance, up to two and a half times as much for a player who comes from behind instead of being on the goal side.</summary>
    public static float MarkingDistance(AiTestPlayer player, AiTestPlayer enemy)
    {
        var toMe = (player.Position - enemy.Position) with { Y = 0 };
        var fromGoal = (enemy.Position - player.AiParentTeam.BrankaPosition) with { Y = 0 };
        float lengths = toMe.Length() * fromGoal.Length();
        float behind = lengths == 0 ? 0 : Vector3.Dot(fromGoal, toMe) / lengths;
        return toMe.LengthSquared() * Geometry.Lerp(1, FromBehind, Geometry.InverseLerp(-1, 1, behind));
    }
}
