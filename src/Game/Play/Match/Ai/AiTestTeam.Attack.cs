using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How the team attacks this time.
public sealed partial class AiTestTeam
{
    // How many seconds a computer team passes the ball around after its kick-off. All opponents are in position then, so an attack would fail.
    private const float LeastKickOffCalm = 2.5f, MostKickOffCalm = 5;

    private float _calmUntil;

    /// <summary>Whether the team passes the ball from one free player to the next without hurry.</summary>
    public bool IsCalm => HasBall && Time.Now < _calmUntil;

    private void BeginAfterKickOff()
    {
        // Otherwise, the first pass would count as winning the ball.
        HasBall = _team.HasBall;
        if (HasBall && !_team.IsPlayerControlled) _calmUntil = Time.Now + Math.Min(Skill.MostCalm, Chance.Range(LeastKickOffCalm, MostKickOffCalm));
    }

    /// <summary>Chooses a new way to attack, whenever the team wins the ball or has it back in defence.</summary>
    /// <param name="z">Where the attack begins.</param>
    private void BeginAttack(float z)
    {
        var way = AttackWay.All[Chance.Range(0, AttackWay.All.Length)];
        int side = z < 0 == Chance.Value < BallSide ? -1 : 1;
        foreach (var mind in _players)
        {
            var player = mind.ParentPlayerAi;
            bool isCenter = player.SideType == TeamPositionSide.Center;
            if (player.Type == FieldObjectType.Goalkeeper || (isCenter && player.PositionType == TeamPositionType.Defender)) continue;
            var spot = way.SpotOf(player.PositionType, player.OffenseFormationPosition.Z * side > 0, isCenter);
            player.AttackSpot = new(IsLeft ? spot.X : -spot.X, player.OffenseFormationPosition.Y, spot.Y * side);
        }
    }

    /// <summary>Makes some team-mates slightly more attractive, so that a player doesn't always choose the same one.</summary>
    internal void LookAround()
    {
        foreach (var mind in _players) mind.ParentPlayerAi.Appeal = Chance.Range(0, MostAppeal + 1);
    }
}
