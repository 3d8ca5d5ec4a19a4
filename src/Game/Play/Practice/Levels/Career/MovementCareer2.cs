using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Runners come towards the player, each in his own lane. Without a step aside, he meets all of them.</summary>
public sealed class MovementCareer2 : RunToFinish
{
    private const int Runners = 7, Lanes = 5;
    private const float Lane = 2.5f, Pace = 0.85f, Start = 80, End = -86;
    /// <summary>Two runners are already on their way when play starts; the others come from the end.</summary>
    private static readonly float[] s_first = [20, 70];

    private Traffic _traffic = null!;
    private float _next;

    protected override bool MaySprint => false;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Enemies = Bring(TeamB, Runners);
        _traffic = new(Enemies, Ground, reaches: true);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _traffic.Clear();
        foreach (float place in s_first) Send(place);
    }

    private void Send(float place)
    {
        int lane = (int)MathF.Round(Runner.Position.Z / Lane) + Chance.Range(-1, 2);
        var start = new Vector3(place, 0, Lane * Math.Clamp(lane, -Lanes, Lanes));
        _traffic.Send(start, start with { X = End }, Pace);
        _next = Chance.Range(3f, 4);
    }

    protected override void Judge()
    {
        _next -= Time.Delta;
        if (_next <= 0) Send(Start);
        _traffic.Run();
    }
}
