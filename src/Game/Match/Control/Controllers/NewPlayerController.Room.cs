using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Players stop each other by their bodies, which are off for a kick and after a tackle. Even then nobody walks through anybody.
public partial class NewPlayerController
{
    private const float Room = 1.8f, Lunge = 0.8f, GoesRound = 0.7f, GivesWay = 3;

    private Vector3 KeepClear(Vector3 move) =>
        Match is { TeamA: { } a, TeamB: { } b } ? KeepClear(KeepClear(move, a.Players), b.Players) : move;

    private Vector3 KeepClear(Vector3 move, IReadOnlyList<SoccerPlayer?> players)
    {
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i] is not { IsDummy: false } other || ReferenceEquals(other, _player)) continue;
            var away = (Position - other.Position) with { Y = 0 };
            float distance = away.Length();
            // A tackle must reach the ball before his feet.
            float room = other.HasBall && PlayerStates.Tackles.Has(_noBallAction) ? Lunge : Room;
            if (distance >= room) continue;
            away = distance > 0 ? away / distance : Object.Right;
            float into = -Vector3.Dot(move, away);
            if (into > 0)
            {
                var aside = Vector3.Cross(Vector3.UnitY, away);
                move += into * (away + aside * (Vector3.Dot(move, aside) < 0 ? -GoesRound : GoesRound));
            }
            move += away * Math.Min(room - distance, GivesWay * Time.Delta);
        }
        return move;
    }
}
