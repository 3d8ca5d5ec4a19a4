using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Makes room for the scorer and the cameras after a goal.
public partial class Team
{
    private const float Crowded = 15, Parts = 12, BeforeCamera = 5, BeforeGoal = 7, KeeperAside = 7.5f, KeeperOut = 5, HalfPicture = 35;

    public void SetGoalPlayerPositions(Team secondTeam, SoccerPlayer goalScorer, GoalFilm film)
    {
        if (goalScorer.ParentTeam is not { } scorers || Stadium is not { } stadium) return;
        bool isRight = scorers.FieldSide == FieldSide.Right;
        Vector3 right = stadium.Branka(FieldSide.Right).Object.WorldPosition, left = stadium.Branka(FieldSide.Left).Object.WorldPosition;
        ClearCameras([.. _players.OfType<SoccerPlayer>(), .. secondTeam._players.OfType<SoccerPlayer>()],
            goalScorer, film, Vector3.Normalize(isRight ? left - right : right - left));

        var camera = (isRight ? film.Right : film.Left).WorldPosition;
        foreach (var player in secondTeam.Real)
        {
            float x = player.Position.X, line = camera.X - BeforeCamera;
            if (isRight ? x <= line : x >= line) player.Position = player.Position with { X = isRight ? right.X - BeforeGoal : left.X + BeforeGoal };
        }
        scorers.ShareJoy(goalScorer, camera, isRight);
        if (secondTeam.Brankar is { IsDummy: false } keeper)
        {
            var goal = isRight ? left : right;
            if (!film.IsOwnGoal) goal += new Vector3(isRight ? KeeperOut : -KeeperOut, 0, -KeeperAside);
            keeper.Position = goal with { Y = keeper.Position.Y };
        }
    }

    /// <summary>Moves crowded players outwards, and players in front of a camera along the pitch.</summary>
    private static void ClearCameras(IReadOnlyList<SoccerPlayer> all, SoccerPlayer scorer, GoalFilm film, Vector3 along)
    {
        foreach (var player in all)
        {
            foreach (var other in all)
            {
                if (ReferenceEquals(other, player) || ReferenceEquals(other, scorer) || other.IsDummy
                    || Vector3.Distance(player.Position, other.Position) > Crowded)
                {
                    continue;
                }
                other.Position -= player.Position with { Y = 0 } / Parts;
            }
            if (ReferenceEquals(player, scorer) || player.IsDummy) continue;
            foreach (var camera in film.Cameras)
            {
                float distance = Vector3.Distance(player.Position, camera.WorldPosition);
                if (distance <= Crowded || (film.IsOwnGoal && StandsBefore(player, scorer, camera.WorldPosition)))
                {
                    // Behind the camera, not further into its view.
                    var away = Vector3.Dot(camera.Forward, along) > 0 ? -along : along;
                    player.Position = (camera.WorldPosition + Math.Max(distance, Crowded) * away) with { Y = player.Position.Y };
                }
            }
        }
    }

    /// <summary>A player closer to the camera would hide the one who scored the own goal, or be cut off at the edge of the view.</summary>
    private static bool StandsBefore(SoccerPlayer player, SoccerPlayer culprit, Vector3 camera)
    {
        Vector3 way = player.Position - camera, seen = culprit.Position - camera;
        return way.Length() < seen.Length() && Geometry.AngleBetween(Geometry.YawOf(way), Geometry.YawOf(seen)) is > -HalfPicture and < HalfPicture;
    }

    /// <summary>Brings two team-mates into view.</summary>
    private void ShareJoy(SoccerPlayer scorer, Vector3 camera, bool isRight)
    {
        if (_players.Length <= 3) return;
        var mates = _players.Skip(1).OfType<SoccerPlayer>().Where(p => !ReferenceEquals(p, scorer) && p.Type != FieldObjectType.Goalkeeper).ToList();
        foreach (var (x, z) in isRight ? (ReadOnlySpan<(float, float)>)[(-24, 57), (-36, 62)] : [(24, -57), (36, -62)])
        {
            if (mates.Count == 0) return;
            var mate = mates[ShowChance.Range(0, mates.Count)];
            mates.Remove(mate);
            mate.Position = new(camera.X + x, mate.Position.Y, camera.Z + z);
        }
    }
}
