using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Makes room for the scorer and the cameras after a goal.
public partial class Team
{
    private const float Crowded = 15, Parts = 12, BeforeCamera = 5, BeforeGoal = 7, KeeperAside = 7.5f, KeeperOut = 5, HalfPicture = 35;
    /// <summary>How far behind the lines players may stand without being in the advertising boards.</summary>
    private const float BeforeBoards = 4;
    /// <summary>Closer to the camera that runs in front of the scorer, a player would be cut off at the neck.</summary>
    private const float BesideRun = 13;
    /// <summary>How far behind the scorer a player no longer hides him, and how far the scorer runs in the first shot.</summary>
    private const float Follows = 6, FirstRun = 36;

    public void SetGoalPlayerPositions(Team secondTeam, SoccerPlayer goalScorer, GoalFilm film)
    {
        if (goalScorer.ParentTeam is not { } scorers || Stadium is not { } stadium) return;
        bool isRight = scorers.FieldSide == FieldSide.Right;
        Vector3 right = stadium.Branka(FieldSide.Right).Object.WorldPosition, left = stadium.Branka(FieldSide.Left).Object.WorldPosition;
        SoccerPlayer[] all = [.. _players.OfType<SoccerPlayer>(), .. secondTeam._players.OfType<SoccerPlayer>()];
        var end = film.IsOwnGoal ? goalScorer.Position : stadium.Side(isRight ? FieldSide.Left : FieldSide.Right).CelebrationSpot.WorldPosition;
        Spread(all, goalScorer);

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
        if (film.BeforeScorer is { } offset) ClearRun(all, goalScorer, end, offset with { Y = 0 });
        if (!film.IsOwnGoal) ClearSight(all, goalScorer, end, film.Cameras[0].WorldPosition);
        // After everything that may move a player in front of a camera.
        ClearCameras(all, goalScorer, end, film, Vector3.Normalize(isRight ? left - right : right - left));
        foreach (var player in all) player.Position = PitchSize.Inside(player.Position, -BeforeBoards);
    }

    /// <summary>Moves crowded players outwards.</summary>
    private static void Spread(IReadOnlyList<SoccerPlayer> all, SoccerPlayer scorer)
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
        }
    }

    /// <summary>Moves players in front of a camera along the pitch. The beaten goalkeeper has his place.</summary>
    /// <param name="end">Where the scorer will be in the last shot.</param>
    private static void ClearCameras(IReadOnlyList<SoccerPlayer> all, SoccerPlayer scorer, Vector3 end, GoalFilm film, Vector3 along)
    {
        foreach (var player in all)
        {
            if (ReferenceEquals(player, scorer) || player is { IsDummy: true } or { Type: FieldObjectType.Goalkeeper }) continue;
            foreach (var camera in film.Cameras)
            {
                var place = camera.WorldPosition;
                float distance = Vector3.Distance(player.Position, place);
                if (distance > Crowded && !(camera == film.Cameras[^1] && StandsBefore(player, end, place))) continue;
                // Behind the camera, not further into its view.
                var away = Vector3.Dot(end - place, along) > 0 ? -along : along;
                player.Position = player.Position with { X = place.X + Math.Max(distance, Crowded) * away.X };
            }
        }
    }

    /// <summary>Moves players away from the way of the camera that runs in front of the scorer, to the side that it doesn't show.</summary>
    private static void ClearRun(IReadOnlyList<SoccerPlayer> all, SoccerPlayer scorer, Vector3 end, Vector3 offset)
    {
        var way = (end - scorer.Position) with { Y = 0 };
        var ahead = Vector3.Normalize(way);
        var aside = Vector3.Normalize(offset - Vector3.Dot(offset, ahead) * ahead);
        foreach (var player in all)
        {
            if (ReferenceEquals(player, scorer) || player.IsDummy) continue;
            var from = (player.Position - scorer.Position - offset) with { Y = 0 };
            var nearest = Math.Clamp(Vector3.Dot(from, ahead), 0, way.Length()) * ahead;
            if (Vector3.Distance(from, nearest) < BesideRun) player.Position += nearest + BesideRun * aside - from;
        }
    }

    /// <summary>In the first shot, the scorer sets off from the middle of the view. Players who would hide him follow him instead.</summary>
    private static void ClearSight(IReadOnlyList<SoccerPlayer> all, SoccerPlayer scorer, Vector3 end, Vector3 camera)
    {
        var view = (scorer.Position - camera) with { Y = 0 };
        var ahead = Vector3.Normalize(view);
        var way = (end - scorer.Position) with { Y = 0 };
        var run = Vector3.Normalize(way - Vector3.Dot(way, ahead) * ahead);
        foreach (var player in all)
        {
            if (ReferenceEquals(player, scorer) || player.IsDummy) continue;
            float near = Vector3.Dot(player.Position - camera, ahead), passed = Vector3.Dot(player.Position - scorer.Position, run) + Follows;
            // Those farthest ahead are then farthest behind, so that they don't end up in the same place.
            if (near > 0 && near < view.Length() && passed is > 0 and < FirstRun) player.Position -= 1.5f * passed * run;
        }
    }

    /// <summary>A player closer to the camera would hide the scorer, or be cut off at the edge of the view.</summary>
    private static bool StandsBefore(SoccerPlayer player, Vector3 scorer, Vector3 camera)
    {
        Vector3 way = player.Position - camera, seen = scorer - camera;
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
