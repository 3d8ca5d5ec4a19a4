/*
 * Adds a sliding gate in a dividing line to the two-player passing drill, whose base class sets up
 * the players and judges the pass. Restart picks the gate's speed and opens the wall at its
 * position, and Judge calls Close on the wall before the base rules run. UpdateProgress sorts
 * contacts by IntData: the gate stops, the line fails the attempt, and the receiver's spot sets
 * _isOnSpot, which Judge uses to hand over a stopped ball.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The ball has to go through a gate in the line between two team-mates. From the second pass on, the gate moves.</summary>
internal sealed class PassCareer1 : PassingPair
{
    private const int GateCode = -2, LineCode = -1;
    private const float Half = 7, Reach = 7.5f, LineEnd = 40;

    private PratciseCheckpoint _gate = null!;
    private GateWall _wall = null!;
    private BouncingMover _mover = null!;
    private bool _isOnSpot;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _gate = Ground.Zone("gateCp");
        _wall = new(_gate, Ground.Zone("middleLineTop"), Ground.Zone("middleLineBottom"), Half, LineEnd);
        _mover = _gate.Object.Add(new BouncingMover { Middle = _gate.Object.Position, Reach = new(0, 0, Reach) });
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _isOnSpot = false;
        foreach (var spot in Spots) spot.GreenColors(false);
        _mover.Speed = Pratcise.ActualObjectives switch { 0 => 0, 1 => 5, _ => 10 };
        // An earlier pass may have stopped the gate off centre, since reaching it also sets the
        // speed to 0; without this step, the standing gate would stay there.
        if (_mover.Speed == 0) _gate.Object.Position = _mover.Middle;
        _wall.Open(_gate.Object.WorldPosition.Z);
    }

    /// <summary>At first, the gate stands open.</summary>
    public override bool AsksFor(SoccerPlayer? mate, Vector3 point) => mate == Receiver && _mover.Speed == 0;

    protected override void Judge()
    {
        _wall.Close();
        // A ball that stops at the receiver's feet is his.
        if (_isOnSpot && Ball is { HasOwner: false, IsMoving: false }) Receiver.GiveBall(Ball);
        base.Judge();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided) return;
        switch (checkpoint.IntData)
        {
            case GateCode:
                _gate.GreenColors(false);
                _mover.Speed = 0;
                break;
            case LineCode:
                _gate.RedColors();
                Fail(Failure.Gate);
                break;
            default:
                _isOnSpot |= IsBall(soccerPlayer) && checkpoint == Spots[1 - PasserIndex];
                break;
        }
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Only the receiver's spot clears the flag: with passer 0 that is Spots[1], so a ball
        // leaving Spots[0] changes nothing.
        if (IsBall(soccerPlayer)) _isOnSpot &= checkpoint != Spots[1 - PasserIndex];
        base.UpdateProgressExit(checkpoint, soccerPlayer);
    }
}
