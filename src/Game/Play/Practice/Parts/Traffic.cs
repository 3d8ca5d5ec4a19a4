using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Opponents who appear, run across with a red zone at their feet, and are gone. A few footballers take turns.</summary>
/// <param name="people">All who may be on their way at once.</param>
/// <param name="zones">The zone of each.</param>
public sealed class Traffic
{
    private const float Arrival = 4;

    private readonly (SoccerPlayer Who, PratciseCheckpoint Zone)[] _people;
    private readonly Vector3[] _ends;

    public Traffic(SoccerPlayer[] people, LevelGround ground, string zone)
    {
        _people = [.. people.Select(who => (who, ground.Copy(zone).Need<PratciseCheckpoint>()))];
        _ends = new Vector3[people.Length];
        foreach (var (who, his) in _people) ZoneCarrier.Give(who, his);
        Clear();
    }

    public int Count { get; private set; }

    /// <summary>Nobody is on his way any more.</summary>
    public void Clear()
    {
        for (int i = 0; i < _people.Length; i++) Show(i, false);
        Count = 0;
    }

    private void Show(int i, bool shown) => _people[i].Who.Object.Active = _people[i].Zone.Object.Active = shown;

    /// <summary>Sends the next one, unless all are on their way.</summary>
    /// <param name="pace">His share of full speed.</param>
    public void Send(Vector3 from, Vector3 to, float pace)
    {
        int i = Array.FindIndex(_people, one => !one.Who.Object.Active);
        if (i < 0) return;
        _ends[i] = to;
        Show(i, true);
        var (who, zone) = _people[i];
        PratciseData.Put(who, from, Vantrel.Engine.Geometry.YawOf(to - from));
        zone.Object.WorldPosition = who.Position with { Y = zone.Object.WorldPosition.Y };
        who.Controller?.SetMaxSpeed(pace);
        Count++;
    }

    /// <summary>In each frame of an attempt: whoever has arrived is gone.</summary>
    public void Run()
    {
        for (int i = 0; i < _people.Length; i++)
        {
            var who = _people[i].Who;
            if (!who.Object.Active) continue;
            who.MoveAndChangeState(_ends[i] with { Y = who.Position.Y }, false);
            if (Vector3.Distance(who.Position, _ends[i] with { Y = who.Position.Y }) > Arrival) continue;
            Show(i, false);
            Count--;
        }
    }
}
