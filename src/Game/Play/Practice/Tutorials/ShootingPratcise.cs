/*
 * Runs a level in which one player picks up the ball, carries it into a zone and shoots at the
 * active half of the goal. Init fetches the zones and the player; Restart puts ball, player and
 * colours back and draws a half. The zones' callbacks then keep _inCheckpoint up to date and
 * report hits and misses, while Judge fails a loose ball that can no longer count.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Fetch the ball, take it into the area in front of the goal, and hit the half of the goal that is lit.</summary>
internal sealed class ShootingPratcise : PratciseData
{
    /// <summary>
    /// UpdateProgress compares these with a zone's IntData, so they must match the numbers that the
    /// zones carry.
    /// </summary>
    private const int Area = 1, Hit = 2, Miss = 3;

    private SoccerPlayer _player = null!;
    private PratciseCheckpoint _area = null!;
    private PratciseCheckpoint[] _halves = [];
    private bool _inCheckpoint, _wasPicked;

    public override PlayRules Rules => PlayRules.LevelOnTheRun;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_area, _halves) = (Ground.Zone("shootCheckpoint"), [Ground.Zone("leftSide"), Ground.Zone("rightSide")]);
        _player = Bring(TeamA, 1)[0];
        HandOver(_player);
        Watch(Core.CameraModeDefault, _player.Object);
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        _inCheckpoint = _wasPicked = false;
        LayBall(Ground.One("ballPos").WorldPosition);
        Put(_player, Ground.One("playerPos"));
        _area.WhiteColors();
        int lit = Chance.Range(0, 2);
        for (int i = 0; i < _halves.Length; i++)
        {
            _halves[i].Object.Active = i == lit;
            _halves[i].WhiteColors();
        }
    }

    public override bool IsGoalWanted => false;
    public override bool? Wants(GameObject thing, bool isSolid) =>
        thing.Get<PratciseCheckpoint>() is { } zone && _halves.Contains(zone) ? true : base.Wants(thing, isSolid);

    /// <summary>A ball in the lit half has already been counted when it crosses the line.</summary>
    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Fail(goal ? Failure.Target : default);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (Is(soccerPlayer, _player) && _player.HasBall && checkpoint.IntData == Area)
        {
            _inCheckpoint = true;
            checkpoint.GreenColors(false);
        }
        else if (IsBall(soccerPlayer) && checkpoint.IntData == Hit)
        {
            Success();
        }
        else if (IsBall(soccerPlayer) && checkpoint.IntData == Miss)
        {
            Fail(Failure.Target);
        }
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Leaving counts only with the ball. After a shot from inside, he may run out of the zone
        // without turning it into a shot from outside.
        if (!Is(soccerPlayer, _player) || !_player.HasBall) return;
        _inCheckpoint = false;
        checkpoint.WhiteColors();
    }

    protected override void Judge()
    {
        // The ball lies loose at the start, so nothing is judged until someone has owned it. After
        // that, a ball loose while _inCheckpoint is false fails at once; one shot from inside may
        // roll on and fails only when it stops.
        if (Ball.HasOwner) _wasPicked = true;
        else if (_wasPicked && (!Ball.IsMoving || !_inCheckpoint)) Fail(_inCheckpoint ? default : Failure.Outside);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        foreach (var half in _halves)
        {
            if (won) half.GreenColors(false);
            else half.RedColors();
        }
        if (!won) _area.RedColors();
    }
}
