using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Dribble the ball from gate to gate. Each gate becomes narrower over time, and the next one is announced early.</summary>
public sealed class ConesRunCareer : CountedRun
{
    private const int Cone = -1, Edge = -2;
    private const float Half = 7, Fresh = 1.25f, Narrows = 0.1f, Reach = 15, Apart = 12, Shows = 20, High = 10, Thick = 0.8f, BesideCone = 0.5f;

    private GameObject _gate = null!, _next = null!;
    private PratciseCheckpoint _line = null!;
    private PratciseCheckpoint[] _cones = [];
    private Fading _announced = null!;
    private float _width = Fresh;
    private int _movedOn;

    private SoccerPlayer Player => Players[0];
    private float Open => Math.Clamp(_width, 0, 1);

    protected override int StrictGoal => 7;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_line, _next, _cones) = (Ground.Zone("gateTr"), Ground.One("gateGhostTr"), [Ground.Zone("kuzelLeft"), Ground.Zone("kuzelRight")]);
        (_gate, _announced) = (_line.Object, new(_next));
        Players = Bring(TeamA, 1);
        GiveBall(Player);
        HandOver(Player);
        Watch(Core.CameraModeDefaultNoTiltNoFocus, Ground.One("cameraTarget"));
        Hands.SetupControls(pass: false, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        Put(Player, Area.Object);
        GiveBall(Player);
        if (first) Announce(Player.Position);
        MoveOn();
        _gate.Active = true;
        Player.SetAngle(Geometry.YawOf(_gate.WorldPosition - Player.Position));
    }

    /// <summary>Chooses where the next gate will be: away from the previous position, and facing it.</summary>
    private void Announce(Vector3 before)
    {
        _next.Position = SpotPlacer.Draw(static () => new(Chance.Range(-Reach, Reach), 0, Chance.Range(-Reach, Reach)), Apart, before with { Y = 0 });
        _next.Rotation = Geometry.Yaw(Geometry.YawOf(before - _next.WorldPosition));
    }

    /// <summary>Moves the gate to where it was announced, and announces the next one.</summary>
    private void MoveOn()
    {
        (_gate.Position, _gate.Rotation, _width, _movedOn) = (_next.Position with { Y = _gate.Position.Y }, _next.Rotation, Fresh, Time.Frame);
        Resize();
        Announce(_gate.WorldPosition);
    }

    private void Resize()
    {
        _line.SetSize(Math.Max(0.1f, 2 * (Half - BesideCone) * Open), High, Thick);
        for (int i = 0; i < _cones.Length; i++) _cones[i].Object.Position = new((2 * i - 1) * Half * Open, 0, 0);
    }

    protected override void Judge()
    {
        if (Ball is { HasOwner: false, IsMoving: false })
        {
            End(Failure.Lost);
            return;
        }
        // The closer he gets to this gate, the more clearly he sees the next one.
        bool isLast = IsScore && Used >= All - 1;
        _announced.Opacity = isLast ? 0 : Math.Max(0, 1 - Vector3.Distance(Player.Position, _gate.WorldPosition) / Shows);
        // The clock and the cones wait for the first gate.
        if (Used == 0) return;
        _width -= Narrows * Time.Delta;
        Resize();
        if (RunClock()) End(Failure.Time);
        else if (_width <= 0 && Wasted(_gate.WorldPosition, Failure.Late)) MoveOn();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // A ball between line and cone touches both at the same time.
        if (IsDecided || !IsBall(soccerPlayer) || _movedOn == Time.Frame) return;
        var place = _gate.WorldPosition;
        if (checkpoint == _line) Sparkle.Burst(place, PracticeProps.Green, 2 * Half * Open, Geometry.ToAngles(_gate.WorldRotation).Y);
        else if (checkpoint.IntData != Cone) return;
        if (checkpoint == _line ? Got(place, (int)MathF.Round(FullPoints * Open)) : Wasted(place, Failure.Target)) MoveOn();
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsDecided && checkpoint.IntData == Edge && Is(soccerPlayer, Player)) End(Failure.Border);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        _gate.Active = !won;
    }
}
