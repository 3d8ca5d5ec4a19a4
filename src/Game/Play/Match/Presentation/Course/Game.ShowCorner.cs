using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Players pushing for position before a corner.
public partial class Game
{
    // In units. Players run into the box from the direction of the halfway line, and then keep pushing their opponents.
    private const float ComesFrom = 9, ComesAside = 4, Pushes = 1.8f, PushesASecond = 1.3f;

    /// <summary>No player moves far from his mark, so that he is there when the kick comes.</summary>
    private IEnumerator<Wait> Jostle(SetPiece corner)
    {
        var marks = AllPlayers.Where(player => player is { Type: FieldObjectType.FieldPlayer, IsPlayerControlled: false, IsDummy: false }
            && player != corner.Taker)
            .Select(static player => (Player: player, Place: player.Position)).ToArray();
        float away = corner.Side == FieldSide.Left ? 1 : -1;
        foreach (var (player, place) in marks)
        {
            player.Position = place + new Vector3(away * ShowChance.Range(0, ComesFrom), 0, ShowChance.Range(-ComesAside, ComesAside));
            player.MovePlayerTo(place, allowSprint: false);
        }
        while (Stopped == Stoppage.Corner)
        {
            yield return Wait.Frame;
            foreach (var (player, place) in marks)
            {
                if (player.Controller is not { IsMoving: false } controller || player.IsPlayerControlled) continue;
                controller.TurnTo(Ball.Position);
                if (ShowChance.Value < PushesASecond * Time.Delta)
                {
                    player.MovePlayerTo(place + new Vector3(ShowChance.Range(-Pushes, Pushes), 0, ShowChance.Range(-Pushes, Pushes)), allowSprint: false);
                }
            }
        }
    }
}
