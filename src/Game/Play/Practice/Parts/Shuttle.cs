using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>An opponent who runs back and forth between two points for the duration of an attempt.</summary>
internal sealed class Shuttle : Component
{
    private const float Arrival = 2, Pace = 0.75f, Lane = 2.5f;
    private const int Lanes = 5, Apart = 3;

    private Vector3 _next, _after;
    private float _row;

    private SoccerPlayer Runner => field ??= Object.Need<SoccerPlayer>();

    /// <summary>Gives an opponent his zone and his route.</summary>
    public static Shuttle Of(SoccerPlayer runner, PratciseCheckpoint zone)
    {
        var shuttle = runner.Object.Add(new Shuttle { _row = zone.Object.WorldPosition.X });
        ZoneCarrier.Give(runner, zone);
        return shuttle;
    }

    /// <summary>Starts each one at a random position across the pitch, never close to the lane of the previous one.</summary>
    /// <param name="side">How far they run to either side.</param>
    /// <param name="inTurn">Whether they set off alternately to the far and the near side. Otherwise their direction is random.</param>
    public static void Scatter(Shuttle[] row, float side, bool inTurn)
    {
        int lane = Lanes + Apart;
        for (int i = 0; i < row.Length; i++)
        {
            lane = SpotPlacer.Lane(-Lanes, Lanes, lane, Apart);
            float first = (inTurn ? i % 2 : Chance.Range(0, 2)) == 0 ? side : -side;
            row[i].Begin(row[i].At(Lane * lane), row[i].At(first), row[i].At(-first));
        }
    }

    private Vector3 At(float z) => new(_row, 0, z);

    /// <summary>Puts him at a point, from where he sets off to the first end.</summary>
    public void Begin(Vector3 place, Vector3 first, Vector3 second)
    {
        (_next, _after) = (first, second);
        PratciseData.Put(Runner, place, Geometry.YawOf(first - place));
    }

    protected override void OnFrame()
    {
        if (PratciseGame.Instance?.Data is not { IsDecided: false }) return;
        if (Vector2.DistanceSquared(new(Runner.Position.X, Runner.Position.Z), new(_next.X, _next.Z)) < Arrival * Arrival) (_next, _after) = (_after, _next);
        Runner.MoveAndChangeState(_next with { Y = Runner.Position.Y }, false);
        Runner.Controller?.SetMaxSpeed(Pace);
    }
}
