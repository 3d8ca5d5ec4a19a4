using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Before a corner everybody pushes for his place.
public partial class Game
{
    // Units. Who runs into the box comes from half-way; then he gives his opponent no rest.
    private const float ComesFrom = 9, ComesAside = 4, Pushes = 1.8f, PushesASecond = 1.3f;

    /// <summary>Nobody has to go far from his mark, so that the kick finds him there.</summary>
    private IEnumerator<Wait> Jostle(SetPiece corner)
    {
        var marks = AllPlayers.Where(player => player is { Type: FieldObjectType.FieldPlayer, IsPlayerControlled: false, IsDummy: false } && player != corner.Taker)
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
                if (ShowChance.Value < PushesASecond * Time.Delta) player.MovePlayerTo(place + new Vector3(ShowChance.Range(-Pushes, Pushes), 0, ShowChance.Range(-Pushes, Pushes)), allowSprint: false);
            }
        }
    }
}
