using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Which way it attacks this time.
public sealed partial class AiTestTeam
{
    private const int Alone = -90, OneTwo = 30;

    private int[]? _likes;
    private float _calmUntil;
    private AiTestPlayer? _carrier;

    /// <summary>The ball goes round from one free man to the next, and nobody hurries.</summary>
    public bool IsCalm => HasBall && Time.Now < _calmUntil;

    /// <summary>Whoever wins the ball, or has it back at the defence, attacks in another way.</summary>
    private void BeginAttack(float z)
    {
        _likes ??= AttackWay.LikedBy(_team.ID);
        int drawn = Chance.Range(0, _likes.Sum()), way = 0;
        while ((drawn -= _likes[way]) >= 0) way++;
        TakeUp(AttackWay.All[way], z < 0 == Chance.Value < BallSide ? -1 : 1);
    }

    private void TakeUp(AttackWay way, int side)
    {
        foreach (var mind in _players)
        {
            var player = mind.ParentPlayerAi;
            bool isCenter = player.SideType == TeamPositionSide.Center;
            player.AttackSpot = player.OffenseFormationPosition;
            if (player.Type == FieldObjectType.Goalkeeper || (isCenter && player.PositionType == TeamPositionType.Defender)) continue;
            var spot = way.SpotOf(player.PositionType, player.OffenseFormationPosition.Z * side > 0, isCenter);
            player.AttackSpot = new(IsLeft ? spot.X : -spot.X, player.OffenseFormationPosition.Y, spot.Y * side);
        }
    }

    /// <summary>
    /// Nobody always sees the same team-mate first. Now and then he goes on by himself, or whoever has played to him runs on for the ball.
    /// </summary>
    internal void LookAround(AiTestPlayer carrier)
    {
        int alone = !IsCalm && Chance.Value < SoloShare ? Alone : 0;
        foreach (var mind in _players) mind.ParentPlayerAi.Appeal = Chance.Range(0, Whim + 1) + alone;
        if (_carrier is { } passer && passer != carrier && Chance.Value < OneTwoShare)
        {
            passer.Appeal += OneTwo;
            passer.RunOn();
        }
        _carrier = carrier;
    }
}
