using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Streams of opponents cross the pitch, one runner after another in each. The way leads through the gaps.</summary>
public sealed class Invaders : RunToFinish
{
    private const int ForEachStream = 5;
    private const float Scatter = 5, Pace = 1, Soonest = 2, Latest = 3;

    private Traffic _traffic = null!;
    private Vector3[] _from = [], _to = [];
    private float[] _next = [];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        // The streams may be mirrored each time the level is loaded.
        var side = Chance.Range(0, 2) == 0 ? Vector3.One : new Vector3(1, 1, -1);
        _from = [.. Ground.All("spawnPointPos").Select(spot => spot.WorldPosition * side)];
        _to = [.. Ground.All("directionPos").Select(spot => spot.WorldPosition * side)];
        _next = [.. _from.Select(_ => Chance.Range(0f, 1))];
        Enemies = Bring(TeamB, ForEachStream * _from.Length);
        _traffic = new(Enemies, Ground, reaches: false);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _traffic.Clear();
        // In each stream, one runner is already on his way, so that the user can see what to expect.
        for (int i = 0; i < _from.Length; i++) _traffic.Send(Vector3.Lerp(Astray(_from[i]), Astray(_to[i]), Chance.Range(0.35f, 0.6f)), Astray(_to[i]), Pace);
    }

    protected override void Judge()
    {
        for (int i = 0; i < _next.Length; i++)
        {
            _next[i] -= Time.Delta;
            if (_next[i] > 0) continue;
            _next[i] = Chance.Range(Soonest, Latest);
            _traffic.Send(Astray(_from[i]), Astray(_to[i]), Pace);
        }
        _traffic.Run();
    }

    private static Vector3 Astray(Vector3 place) => place + new Vector3(Chance.Range(-Scatter, Scatter), 0, 0);
}
