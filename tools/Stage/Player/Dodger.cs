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
    private const float Run = 11, Sprint = 14.5f, Ahead = 1.4f, Step = 0.12f, Horizon = 2.4f, Body = 1.1f, Turns = 4, Hit = 1000;
    private const int Edge = -2;
    private const float Keeps = 2, Idles = 6, Straight = 0.9f;
    /// <summary>How much farther he keeps away from what ends the run.</summary>
    private const float Respect = 2;
    private static readonly float[] s_turnsAt = [0.36f, 0.96f];

    private readonly List<PratciseCheckpoint> _zones = [];
    private readonly Dictionary<PratciseCheckpoint, Vector3> _seen = [];
    private readonly List<(PratciseCheckpoint Zone, Vector3 Speed, float Room)> _red = [];
    private int _lastLook;
    private Vector3 _way, _from;
    private float _faces;
    private bool _isFree, _stands;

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
        if (_way == Vector3.Zero) hands.Stop();
        else hands.RunTo(Me.Position + 20 * _way);
    }

    private void Look(Vector3 goal)
    {
        float passed = (Time.Frame - _lastLook) / 60f;
        _lastLook = Time.Frame;
        _zones.Clear();
        Find.All(_zones);
        _red.Clear();
        // Until his hands have followed he runs on as before.
        _faces = Geometry.YawOf(Me.Object.Forward);
        _stands = Me.Controller is not { IsMoving: true };
        _from = (Me.Position + (!_stands ? Me.Object.Forward * Run * hands.Skill.Late / 60 : default)) with { Y = 0 };
        foreach (var zone in _zones)
        {
            if (!IsRed(zone)) continue;
            var place = zone.Object.WorldPosition;
            var speed = passed < 0.5f && _seen.TryGetValue(zone, out var before) && Vector3.Distance(before, place) < 5 ? (place - before) / passed : default;
            _seen[zone] = place;
            // Where he is too close already he squeezes past, and what he stands in has done its worst.
            bool ends = zone.IntData == Edge;
            float room = Body + Care + (ends ? Respect : 0);
            if (IsInside(zone, _from, room)) room = Body;
            if (ends || !IsInside(zone, _from, room)) _red.Add((zone, speed, room));
        }
        float best = float.MinValue;
        var kept = _way;
        for (int first = -1; first < 8; first++)
        {
            for (int then = -1; then < 8; then++)
            {
                foreach (float turn in s_turnsAt)
                {
                    float worth = Worth(Way(first), Way(then), turn, goal, Run, Horizon, best - Keeps);
                    // Whoever wavers between two ways back never gets turned round.
                    if (Way(first) == kept && first >= 0) worth += Keeps;
                    // And whoever always wants to go in a moment never goes.
                    if (first < 0 && _stands) worth -= Idles;
                    if (worth <= best) continue;
                    (best, _way) = (worth, Way(first));
                }
            }
        }
        _isFree = _way != Vector3.Zero && Vector3.Dot(_way, Me.Object.Forward) > Straight && Worth(_way, _way, 0, goal, Sprint, Ahead) > Ahead - Hit;
    }

    /// <summary>What a player takes for red: striped, burning, or a thing that hurts.</summary>
    private static bool IsRed(PratciseCheckpoint zone) => zone is { Object.ActiveInTree: true, Trigger.Enabled: true, CheckpointType: not CheckpointType.Minigoal } && (zone.Panel is { } panel ? panel.Look is ZoneLook.Forbidden or ZoneLook.Lava : zone.IntData == -1);

    /// <summary>Keys know eight ways.</summary>
    private static Vector3 Way(int eighth) => eighth < 0 ? Vector3.Zero : new(MathF.Cos(eighth * MathF.PI / 4), 0, MathF.Sin(eighth * MathF.PI / 4));

    /// <summary>He knows that he runs in curves.</summary>
    /// <param name="least">What is worth less than this is not thought through.</param>
    private float Worth(Vector3 first, Vector3 then, float turn, Vector3 goal, float pace, float horizon, float least = float.MinValue)
    {
        var at = _from;
        float late = 0, faces = _faces;
        // From a stand he sets out in any direction at once.
        if (_stands && (first != Vector3.Zero ? first : then) is var start && start != Vector3.Zero) faces = Geometry.YawOf(start);
        for (float time = Step; time < horizon; time += Step)
        {
            var way = time < turn ? first : then;
            if (way != Vector3.Zero)
            {
                faces += Geometry.AngleBetween(faces, Geometry.YawOf(way)) * Math.Min(1, Turns * Step);
                var (sin, cos) = MathF.SinCos(faces * Geometry.Radians);
                at += new Vector3(sin, 0, cos) * pace * Step;
            }
            foreach (var (zone, speed, room) in _red)
            {
                if (IsInside(zone, at - speed * time, room)) return time - Hit;
            }
            late += Step * Vector3.Distance(at, goal with { Y = 0 });
            if (-late < least) return -late;
        }
        return -late;
    }

    private static bool IsInside(PratciseCheckpoint zone, Vector3 place, float room)
    {
        var inside = Vector3.Transform(place - zone.Object.WorldPosition, Quaternion.Conjugate(zone.Object.WorldRotation)) - zone.Trigger!.Center;
        var half = zone.Trigger.Size / 2;
        return MathF.Abs(inside.X) < half.X + room && MathF.Abs(inside.Z) < half.Z + room;
    }
}
