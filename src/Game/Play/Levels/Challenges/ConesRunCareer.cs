/*
 * Leads the player through a chain of gates, of which two exist: the current one and a ghost that
 * marks the next. MoveOn puts the gate where the ghost is and draws a new place for the ghost, so
 * the ghost must be placed before the first MoveOn. Judge narrows the gate and UpdateProgress
 * rates the ball's passage; both call MoveOn only if Got or Wasted says that the attempt goes on.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The ball is dribbled from gate to gate. Each gate narrows the longer one needs, and the next one shows in time.</summary>
public sealed class ConesRunCareer : CountedRun
{
    private const int Edge = -2;
    private const float Half = 7, Fresh = 1.25f, Narrows = 0.1f, Reach = 15, Near = 12, ConeWide = 0.9f, Shows = 20, ThickAndHigh = 0.5f, High = 10;

    private GameObject _gate = null!, _ghost = null!;
    private PratciseCheckpoint _line = null!;
    private float _width = Fresh;

    private SoccerPlayer Player => Players[0];
    /// <summary>
    /// The width starts at 1.25 and shrinks by 0.1 a second, so a gate stays fully open for 2.5
    /// seconds and is shut after 12.5.
    /// </summary>
    private float Open => Math.Clamp(_width, 0, 1);

    protected override int StrictGoal => 7;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_gate, _ghost) = (Ground.One("gateTr"), Ground.One("gateGhostTr"));
        _line = _gate.Need<PratciseCheckpoint>();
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
        // MoveOn takes the gate's place from the ghost, so this draws the first gate.
        _ghost.Position = Spot(Player.Position);
        MoveOn();
        Player.SetAngle(Geometry.YawOf(_gate.WorldPosition - Player.Position));
    }

    private static Vector3 Spot(Vector3 other) => SpotPlacer.Draw(static () => new(Chance.Range(-Reach, Reach), 0, Chance.Range(-Reach, Reach)), Near, other with { Y = 0 });

    /// <summary>The gate goes where it had been announced, and the one after it is announced.</summary>
    private void MoveOn()
    {
        // The gate has to move first: the ghost's new place and both rotations are reckoned from
        // it.
        _gate.Position = _ghost.Position with { Y = _gate.Position.Y };
        _gate.Rotation = Geometry.Yaw(Geometry.YawOf(Player.Position - _gate.WorldPosition));
        _width = Fresh;
        _line.WhiteColors();
        Resize();
        _ghost.Position = Spot(_gate.WorldPosition);
        _ghost.Rotation = Geometry.Yaw(Geometry.YawOf(_gate.WorldPosition - _ghost.WorldPosition));
    }

    private void Resize()
    {
        // The scale stops at 0.05, so the gate never collapses to nothing, even when Open is 0.
        _gate.Scale = new(Math.Max(Open, 0.05f), 1, 1);
        _line.SetSize(2 * Half, High, ThickAndHigh);
    }

    protected override void Judge()
    {
        // A ball that lies still with nobody owning it is lost, and that ends the run.
        if (Ball is { HasOwner: false, IsMoving: false })
        {
            End();
            return;
        }
        // The next gate shows within 20 units of the current one. In a run for points the last
        // gate announces none: with ten, the ghost stays hidden once nine are used.
        _ghost.Active = Vector3.Distance(Player.Position, _gate.WorldPosition) < Shows && !(IsScore && Used >= All - 1);
        // Clock and cones wait for the first gate.
        if (Used == 0) return;
        _width -= Narrows * Time.Delta;
        Resize();
        if (RunClock()) End();
        else if (_width <= 0 && Wasted(_gate.WorldPosition)) MoveOn();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || checkpoint != _line || !IsBall(soccerPlayer)) return;
        var place = _gate.WorldPosition;
        // How far the ball is from the middle of the gate, measured along its width.
        float beside = MathF.Abs(Vector3.Dot(Ball.Position - place, _gate.Right));
        Sparkle.Burst(place, PracticeProps.Green);
        // Half open, the gate lets the ball through up to 3.5 - 0.9 = 2.6 from the middle, for 50
        // points. Below about 0.13 the limit is negative, so any passage is wasted.
        bool goesOn = beside > Half * Open - ConeWide ? Wasted(place) : Got(place, (int)MathF.Round(FullPoints * Open));
        if (goesOn) MoveOn();
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsDecided && checkpoint.IntData == Edge && Is(soccerPlayer, Player)) End();
    }
}
