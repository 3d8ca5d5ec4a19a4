using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>
/// Finds a way around everything red, as a player does: it sees where things are and how they move, and thinks two turns ahead. It only
/// looks up from time to time.
/// </summary>
public sealed class Dodger(Fingers hands)
{
    private const float Run = 11, Sprint = 14.5f, Ahead = 1.4f, Step = 0.12f, Horizon = 2.4f, Body = 1.1f, Turns = 4, Hit = 1000;
    private const int Edge = -2;
    private const float Keeps = 2, Idles = 6, Straight = 0.9f, SlowsDown = 26;
    /// <summary>Minimum distance anyone keeps from things that end the run.</summary>
    private const float Respect = 3;
    private static readonly float[] s_turnsAt = [0.36f, 0.66f, 0.96f];

    private readonly List<PratciseCheckpoint> _zones = [];
    private readonly Dictionary<PratciseCheckpoint, Seen> _seen = [];
    private readonly List<(Seen Thing, float Room)> _red = [];
    private int _lastLook;
    private Vector3 _way, _from;
    private float _faces;
    private bool _isFree, _stands;

    /// <summary>Frames between looks: the more, the clumsier.</summary>
    public int Looks { get; init; } = 6;
    /// <summary>The distance kept from red things.</summary>
    public float Care { get; init; } = 0.8f;
    /// <summary>From here on he sprints if the way is clear for a while.</summary>
    public float SprintsFrom { get; init; } = float.PositiveInfinity;

    private static SoccerPlayer Me => (SoccerPlayer)GameBase.Current.ControlledPlayer!;

    public void RunTo(Vector3 goal)
    {
        if (Time.Frame - _lastLook >= Looks) Look(goal);
        // A sprinter overshoots his target.
        if (SprintsFrom < PitchSize.GoalLine) hands.Sprint(_isFree && Me.Position.X > SprintsFrom && Vector3.Distance(Me.Position, goal) > SlowsDown);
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
        // Until his hands have reacted he keeps running as before.
        _faces = Geometry.YawOf(Me.Object.Forward);
        _stands = Me.Controller is not { IsMoving: true };
        float pace = Me.Controller is { IsSprinting: true } ? Sprint : Run;
        _from = (Me.Position + (!_stands ? Me.Object.Forward * pace * hands.Skill.Late / 60 : default)) with { Y = 0 };
        foreach (var zone in _zones)
        {
            if (!IsRed(zone)) continue;
            if (!_seen.TryGetValue(zone, out var thing)) _seen[zone] = thing = new(zone);
            thing.Look(passed);
            // If he is already too close he squeezes past; what he is standing in can do no more harm.
            bool ends = zone.IntData == Edge;
            float room = Body + (ends ? Respect : Care);
            if (IsInside(zone, _from, room)) room = Body;
            if (ends || !IsInside(zone, _from, room)) _red.Add((thing, room));
        }
        float best = float.MinValue;
        var kept = _way;
        for (int first = -1; first < 8; first++)
        {
            for (int then = -1; then < 8; then++)
            {
                foreach (float turn in s_turnsAt)
                {
                    float worth = Worth(Way(first), Way(then), turn, goal, pace, Horizon, best - Keeps);
                    // Prefer the previous choice, or he would hesitate between two ways back.
                    if (Way(first) == kept && first >= 0) worth += Keeps;
                    // Prefer to set off now, or he would wait forever.
                    if (first < 0 && _stands) worth -= Idles;
                    if (worth <= best) continue;
                    (best, _way) = (worth, Way(first));
                }
            }
        }
        _isFree = _way != Vector3.Zero && Vector3.Dot(_way, Me.Object.Forward) > Straight && Worth(_way, _way, 0, goal, Sprint, Ahead) > Ahead - Hit;
    }

    /// <summary>Anything a player would see as a danger: striped, burning, or harmful.</summary>
    private static bool IsRed(PratciseCheckpoint zone) =>
        zone is { Object.ActiveInTree: true, Trigger.Enabled: true, CheckpointType: not CheckpointType.Minigoal }
            && (zone.Panel is { } panel ? panel.Look is ZoneLook.Forbidden or ZoneLook.Lava : zone.IntData == -1);

    /// <summary>Keys have eight directions.</summary>
    private static Vector3 Way(int eighth) => eighth < 0 ? Vector3.Zero : new(MathF.Cos(eighth * MathF.PI / 4), 0, MathF.Sin(eighth * MathF.PI / 4));

    /// <summary>Takes into account that he runs in curves.</summary>
    /// <param name="least">Options worth less than this are not explored.</param>
    private float Worth(Vector3 first, Vector3 then, float turn, Vector3 goal, float pace, float horizon, float least = float.MinValue)
    {
        var at = _from;
        float lost = 0, faces = _faces;
        // From standing he can set off in any direction.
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
            foreach (var (thing, room) in _red)
            {
                if (IsInside(thing.Zone, at - thing.Way(time), room, thing.Turns * time)) return time - Hit;
            }
            lost += Step * Vector3.Distance(at, goal with { Y = 0 });
            if (-lost < least) return -lost;
        }
        return -lost;
    }

    /// <param name="turned">The zone's rotation by then, in degrees.</param>
    private static bool IsInside(PratciseCheckpoint zone, Vector3 place, float room, float turned = 0)
    {
        var turn = turned == 0 ? zone.Object.WorldRotation : Geometry.Yaw(turned) * zone.Object.WorldRotation;
        var inside = Vector3.Transform(place - zone.Object.WorldPosition, Quaternion.Conjugate(turn)) - zone.Trigger!.Center;
        var half = zone.Trigger.Size / 2;
        return MathF.Abs(inside.X) < half.X + room && MathF.Abs(inside.Z) < half.Z + room;
    }

    /// <summary>Something red and its movement. Once it has reversed, he knows where it will do so again.</summary>
    private sealed class Seen(PratciseCheckpoint zone)
    {
        private Vector3 _place = zone.Object.WorldPosition, _speed;
        private float _yaw = Geometry.YawOf(zone.Object.Forward), _low = float.NegativeInfinity, _high = float.PositiveInfinity;

        public PratciseCheckpoint Zone => zone;
        /// <summary>Degrees per second.</summary>
        public float Turns { get; private set; }

        /// <param name="passed">Seconds since the last look.</param>
        public void Look(float passed)
        {
            var place = zone.Object.WorldPosition;
            float yaw = Geometry.YawOf(zone.Object.Forward);
            var speed = (place - _place) / passed;
            if (passed > 0.5f || Vector3.Distance(_place, place) > 5) (speed, Turns) = (default, 0);
            else Turns = Geometry.AngleBetween(_yaw, yaw) / passed;
            if (speed.Z < 0 && _speed.Z > 0) _high = MathF.Max(_place.Z, place.Z);
            if (speed.Z > 0 && _speed.Z < 0) _low = MathF.Min(_place.Z, place.Z);
            (_place, _yaw, _speed) = (place, yaw, speed);
        }

        /// <summary>Its predicted displacement by then.</summary>
        public Vector3 Way(float time)
        {
            var way = _speed * time;
            float z = _place.Z + way.Z;
            if (z > _high) z = 2 * _high - z;
            if (z < _low) z = 2 * _low - z;
            return way with { Z = z - _place.Z };
        }
    }
}
