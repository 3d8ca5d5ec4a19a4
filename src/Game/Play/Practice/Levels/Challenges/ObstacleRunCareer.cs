/*
 * Sends the runner through gates and past a moving row of opponents, with a chaser behind him.
 * Restart shifts the gates, scatters the row and places the chaser; then the runner's zone events
 * and the checks in Judge decide the attempt. Enemies holds the row first and the chaser last, an
 * order that Chaser and _row depend on.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Two gates, a row of opponents who run back and forth, and another one who comes from behind. Nothing red may be touched.</summary>
public sealed class ObstacleRunCareer : CourseRun
{
    private const int Passed = -2;
    private const float Side = 20, Opening = 6, End = 24.5f, Nearest = 4, Farthest = 8, Behind = 30;

    private GateWall[] _gates = [];
    private Shuttle[] _row = [];

    private SoccerPlayer Chaser => Enemies[^1];

    protected override int CameraMode => Core.CameraModeDefaultNoTilt;
    /// <summary>Another attempt follows.</summary>
    protected override bool EndsRun => false;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _gates = GateWall.All(Ground, Opening, End);
        // The last checkpoint gets no opponent. Five checkpoints leave four zones, for which five
        // enemies are brought; Zip stops after four pairs, so the fifth is free to be the chaser.
        var zones = Ground.Zones("checkpoints")[..^1];
        Enemies = Bring(TeamB, zones.Length + 1);
        _row = [.. Enemies.Zip(zones, Shuttle.Of)];
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        for (int i = 0; i < _gates.Length; i++)
        {
            // Neighbouring gates open on opposite sides, and the sides swap with each success:
            // after three, gate 0 gets a negative offset and gate 1 a positive one.
            bool up = (Pratcise.ActualObjectives + i) % 2 == 0;
            _gates[i].Open(Chance.Range(Nearest, Farthest) * (up ? 1 : -1));
        }
        Shuttle.Scatter(_row, Side, inTurn: false);
        var start = Ground.One("startPosition");
        Put(Chaser, start.WorldPosition - Behind * Vector3.UnitX, Geometry.ToAngles(start.WorldRotation).Y);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, Runner)) return;
        // Whatever is neither a passed mark nor the finish loses, so a new kind of harmless zone
        // needs its own case here.
        if (checkpoint.IntData == Passed) checkpoint.GreenColors(false);
        else if (checkpoint.Look == ZoneLook.Finish) Success();
        else Lose(Failure.Red);
    }

    protected override void Judge()
    {
        base.Judge();
        if (IsDecided) return;
        // He only catches a player who waits too long.
        Chaser.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
        Hunt(Chaser);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        foreach (var enemy in Enemies) enemy.StopAll(force: true);
    }
}
