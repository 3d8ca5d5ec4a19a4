/*
 * Makes one pass at the first moment when neither a wall nor a beam is predicted in its way.
 * IsOpen moves both forward by a fixed time and compares them with the line to the team-mate. A
 * pass that returns false leaves _hasPassed unset and is tried again.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>A pass between rows of sliding dummies and rotating beams.</summary>
public abstract class SlidingRowsPlan : LevelPlan
{
    private const float PassTime = 0.75f, Room = 1.2f, BeamTime = 0.25f, BeamReach = 9, BeamRoom = 38;

    private bool _hasPassed;

    public override void Begin() => _hasPassed = false;

    public override void Win()
    {
        if (!_hasPassed && Age > 20 && IsOpen(Me.Position, Mate)) _hasPassed = Hands.PassTo(Mate);
    }

    public override void Lose()
    {
        if (!_hasPassed && Age > 20) _hasPassed = Hands.PassTo(Me.Position with { X = 35 });
    }

    private static Vector3 Mate => GameBase.Current.TeamA!.Players.OfType<SoccerPlayer>().First(player => player != Me).Position;

    private static bool IsOpen(Vector3 from, Vector3 to)
    {
        foreach (var thing in PratciseGame.Instance!.Data!.Ground.All("walls"))
        {
            // Walls are tested against the midpoint only. With players at X 0 and 10, a wall at 2
            // with speed 4 is at 5 after 0.75 seconds, right on the midpoint, so the way is
            // closed.
            if (thing.Active && thing.Get<SlidingWall>() is { } wall
                && MathF.Abs(thing.WorldPosition.X + wall.Speed * PassTime - (from.X + to.X) / 2) < wall.Half + Room)
            {
                return false;
            }
        }
        // Without beams the walls alone decide.
        if (PratciseGame.Instance.Data.Ground.Find("rotatingColliders") is not { } beams) return true;
        float way = Geometry.YawOf(to - from);
        foreach (var beam in beams.Children)
        {
            var place = beam.WorldPosition - beams.WorldPosition;
            // The beam turns on by 40 * 0.25 = 10, so a piece at yaw 20 is judged at 30 and closes
            // passes heading between -8 and 68.
            float at = Geometry.YawOf(place) + 40 * BeamTime;
            // Pieces more than 10 units from the pivot are ignored.
            if (place.Length() <= BeamReach + 1 && MathF.Abs(Geometry.AngleBetween(at, way)) < BeamRoom) return false;
        }
        return true;
    }
}
