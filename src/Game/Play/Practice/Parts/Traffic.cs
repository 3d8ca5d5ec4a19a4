using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Opponents who appear, run across with a red zone at their feet, and disappear. A few players take turns.</summary>
internal sealed class Traffic
{
    private const float Arrival = 4;

    private readonly (SoccerPlayer Who, PratciseCheckpoint Zone)[] _people;
    private readonly Vector3[] _ends;

    /// <param name="people">All players who may be running at the same time.</param>
    /// <param name="reaches">Whether a zone counts as soon as it touches the ring of the user's player. Between many runners, that would be too hard.</param>
    public Traffic(SoccerPlayer[] people, LevelGround ground, bool reaches)
    {
        _people = [.. people.Select(who => (who, ground.Copy("checkpointPrefab").Need<PratciseCheckpoint>()))];
        _ends = new Vector3[people.Length];
        foreach (var (who, his) in _people)
        {
            ZoneCarrier.Give(who, his);
            if (reaches) his.ReachToPlayer();
        }
        Clear();
    }

    public int Count { get; private set; }

    /// <summary>Removes all runners.</summary>
    public void Clear()
    {
        for (int i = 0; i < _people.Length; i++) Show(i, false);
        Count = 0;
    }

    private void Show(int i, bool shown) => _people[i].Who.Object.Active = _people[i].Zone.Object.Active = shown;

    /// <summary>Sends the next one, unless all are running.</summary>
    /// <param name="pace">Fraction of his full speed.</param>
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

    /// <summary>Called every frame during an attempt. Runners who have arrived disappear.</summary>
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
