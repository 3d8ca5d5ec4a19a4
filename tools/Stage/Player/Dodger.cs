using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>
/// Finds a way past everything red, as a player does: he sees where things stand and how they move, and thinks two turns ahead. He looks again
/// only now and then.
/// </summary>
public sealed class Dodger(Fingers hands)
{
    private const float Run = 11, Sprint = 14.5f, Ahead = 1.4f, Step = 0.12f, Horizon = 2.4f, Body = 1.1f, Hit = 1000;
    private static readonly float[] s_turnsAt = [0.36f, 0.96f];

    private readonly List<PratciseCheckpoint> _zones = [];
    private readonly Dictionary<PratciseCheckpoint, Vector3> _seen = [];
    private readonly List<(PratciseCheckpoint Zone, Vector3 Speed)> _red = [];
    private int _lastLook;
    private Vector3 _way;
    private bool _isFree;

    /// <summary>Frames from one look to the next: the more, the clumsier.</summary>
    public int Looks { get; init; } = 6;
    /// <summary>How far he keeps away from red.</summary>
    public float Care { get; init; } = 0.8f;
    /// <summary>From here on he sprints where nothing is in the way for a while.</summary>
    public float SprintsFrom { get; init; } = float.PositiveInfinity;

    private static SoccerPlayer Me => (SoccerPlayer)GameBase.Current.ControlledPlayer!;

    public void RunTo(Vector3 goal)
    {
        if (Time.Frame - _lastLook >= Looks) Look(goal);
        if (SprintsFrom < PitchSize.GoalLine) hands.Sprint(_isFree && Me.Position.X > SprintsFrom);
        if (_way == Vector3.Zero) hands.LetGo();
        else hands.RunTo(Me.Position + 20 * _way);
    }

    private void Look(Vector3 goal)
    {
        float passed = (Time.Frame - _lastLook) / 60f;
        _lastLook = Time.Frame;
        _zones.Clear();
        Find.All(_zones);
        _red.Clear();
        foreach (var zone in _zones)
        {
            if (!IsRed(zone)) continue;
            var place = zone.Object.WorldPosition;
            _red.Add((zone, passed < 0.5f && _seen.TryGetValue(zone, out var before) && Vector3.Distance(before, place) < 5 ? (place - before) / passed : default));
            _seen[zone] = place;
        }
        float best = float.MinValue;
        for (int first = -1; first < 8; first++)
        {
            for (int then = -1; then < 8; then++)
            {
                foreach (float turn in s_turnsAt)
                {
                    float worth = Worth(Way(first), Way(then), turn, goal, Run, Horizon);
                    if (worth <= best) continue;
                    (best, _way) = (worth, Way(first));
                }
            }
        }
        _isFree = _way != Vector3.Zero && Worth(_way, _way, 0, goal, Sprint, Ahead) > Ahead - Hit;
    }

    /// <summary>What a player takes for red: striped, burning, or a thing that hurts.</summary>
    private static bool IsRed(PratciseCheckpoint zone) => zone is { Object.ActiveInTree: true, Trigger.Enabled: true } && (zone.Panel is { } panel ? panel.Look is ZoneLook.Forbidden or ZoneLook.Lava : zone.IntData == -1);

    /// <summary>Keys know eight ways.</summary>
    private static Vector3 Way(int eighth) => eighth < 0 ? Vector3.Zero : new(MathF.Cos(eighth * MathF.PI / 4), 0, MathF.Sin(eighth * MathF.PI / 4));

    private float Worth(Vector3 first, Vector3 then, float turn, Vector3 goal, float pace, float horizon)
    {
        var at = Me.Position with { Y = 0 };
        float late = 0;
        for (float time = Step; time < horizon; time += Step)
        {
            at += (time < turn ? first : then) * pace * Step;
            foreach (var (zone, speed) in _red)
            {
                if (IsInside(zone, at - speed * time)) return time - Hit;
            }
            late += Step * Vector3.Distance(at, goal with { Y = 0 });
        }
        return -late;
    }

    private bool IsInside(PratciseCheckpoint zone, Vector3 place)
    {
        var inside = Vector3.Transform(place - zone.Object.WorldPosition, Quaternion.Conjugate(zone.Object.WorldRotation)) - zone.Trigger!.Center;
        var half = zone.Trigger.Size / 2;
        return MathF.Abs(inside.X) < half.X + Body + Care && MathF.Abs(inside.Z) < half.Z + Body + Care;
    }
}
