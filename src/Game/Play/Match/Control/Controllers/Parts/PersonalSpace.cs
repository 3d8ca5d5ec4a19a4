using System.Collections.Immutable;
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The bodies of players block each other, but are disabled during a kick and after a tackle. This keeps players from walking through each
/// other even then.
/// </summary>
internal sealed class PersonalSpace(SoccerPlayer player)
{
    // Minimum distance between the centres of two players; smaller while one reaches for the ball at the other's feet.
    private const float Room = 2.1f, Lunge = 1;
    /// <summary>How close opponents may walk up to a goalkeeper who is holding the ball.</summary>
    private const float KeepersRoom = 6;
    // How much farther away they react to each other: late to an opponent, early enough to a team-mate to walk around him.
    private const float SeesOpponent = 0.9f, SeesMate = 2.6f, SeesBall = 0.3f;
    /// <summary>From farther away, nobody has to be avoided, even if both of them lie on the ground.</summary>
    private const float Farthest = KeepersRoom + SeesOpponent + 2 * ActingController.Lies;
    private const float GoesRound = 0.7f, ReachesRound = 1.3f, GivesWay = 7, CarrierGives = 0.4f;

    /// <summary>What is left of a step once all other players have been avoided.</summary>
    public Vector3 Keep(Vector3 move, bool isMoving, bool isTackling, bool holdsPlace)
    {
        if (GameBase.Current is not { TeamA: { } a, TeamB: { } b }) return move;
        bool isMine = player.ParentTeam == a;
        return Keep(Keep(move, (isMine ? a : b).Players, isMoving, isTackling, holdsPlace), (isMine ? b : a).Players, isMoving, isTackling, holdsPlace);
    }

    private Vector3 Keep(Vector3 move, ImmutableArray<SoccerPlayer?> players, bool isMoving, bool isTackling, bool holdsPlace)
    {
        bool canStepOver = (player.ChasesBall || player.IsPlayerControlled) && player.Controller is { CanUpdateMovement: true } && Ball.Instance is { HasOwner: false };
        foreach (var neighbour in players)
        {
            if (neighbour is not { IsDummy: false } other || ReferenceEquals(other, player)) continue;
            var way = (player.Position - other.Position) with { Y = 0 };
            if (way.LengthSquared() > Farthest * Farthest) continue;
            // He steps over a player on the ground. Otherwise, he would get stuck behind two of them, and nobody could get to a ball next to the head of one.
            if (canStepOver && other.Controller is { IsDown: true }) continue;
            var away = From(other, way);
            float distance = away.Length();
            // A tackle has to reach the ball in front of his feet. From the front, it need not go past his body.
            bool tackles = other.HasBall && isTackling;
            bool stops = tackles && Vector3.Dot(away, other.Object.Forward) > 0 && Vector3.Dot(player.Object.Forward, other.Object.Forward) < 0;
            bool isSafe = other is { Type: FieldObjectType.Goalkeeper, BallInHands: true } && other.ParentTeam != player.ParentTeam;
            float room = stops ? Room : tackles ? Lunge : isSafe ? KeepersRoom : Room;
            float sees = tackles ? SeesBall : other.ParentTeam == player.ParentTeam ? SeesMate : SeesOpponent;
            if (distance >= room + sees) continue;
            away = distance > 0 ? away / distance : player.Object.Right;
            float near = Math.Clamp((room + sees - distance) / sees, 0, 1), into = -Vector3.Dot(move, away) * near;
            if (stops && into > 0)
            {
                move *= 1 - near;
            }
            else if (into > 0)
            {
                var aside = Vector3.Cross(Vector3.UnitY, away);
                // Without a trick, a player can't slip round the opponent who is tackling him.
                float round = tackles ? ReachesRound : player is { HasBall: true, Controller.IsSpecialMove: false } && other.State == PlayerState.Tackling ? 0 : GoesRound;
                move += into * (away + aside * (Vector3.Dot(move, aside) < 0 ? -round : round));
            }
            // The player on the ball gives way less than others, and not at all if he is standing still or being tackled.
            float gives = holdsPlace ? 0 : !player.HasBall ? 1 : !isMoving || other.State == PlayerState.Tackling ? 0 : CarrierGives;
            // Opponents who were closer when he caught it are not pushed away.
            if (isSafe) room = Room;
            if (distance < room) move += away * Math.Min(room - distance, gives * GivesWay * Time.Delta);
        }
        return move;
    }

    /// <summary>
    /// The shortest way from another player's body to his. While a player stumbles, his body is ahead of his feet, but others only have to avoid it once he
    /// falls.
    /// </summary>
    /// <param name="way">The way from his feet.</param>
    private Vector3 From(SoccerPlayer other, Vector3 way)
    {
        Vector3 mine = BodyOf(player), theirs = other.Controller is { IsDown: true } ? BodyOf(other) : default;
        if (mine != default) way += mine * Geometry.ShareAlong(-way, mine);
        if (theirs != default) way -= theirs * Geometry.ShareAlong(way, theirs);
        return way;
    }

    private static Vector3 BodyOf(SoccerPlayer player) => player.Controller is { Leans: > 0 and var length } ? player.Object.Forward * length : default;
}
