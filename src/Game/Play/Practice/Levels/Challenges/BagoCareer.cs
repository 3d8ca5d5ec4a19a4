/*
 * Runs a timed passing game around a gate that turns after each pass that counts or misses. Turn
 * opens the gate in a new direction and clears the state of the pass; UpdateProgress records
 * whether the ball went through or hit a bad zone, and Judge waits until someone has taken it.
 * Receive then scores, turns the gate or lets the same gate stand. Judge also refreshes the
 * blocking zone, the aiming line and the players' places.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Eight team-mates around a rotating gate. A pass through it counts once a player on the other side has received it.</summary>
internal sealed class BagoCareer : CountedRun
{
    /// <summary>
    /// The first four are values of a checkpoint's IntData; OverZones is the layer of the aiming
    /// line's renderer.
    /// </summary>
    private const int Open = 1, Passed = 0, Bad = -1, Edge = -2, OverZones = 2;
    private const float TurnsOnSpot = 3, Collects = 7, Before = 45, BeforeReach = 30,
        Turned = 45, HardestShot = 0.75f, Returns = 6, LongestAim = 49, Aside = 90;

    private readonly ShotWatcher _pass = new();
    private GameObject[] _spots = [];
    private GameObject _gate = null!;
    private TackleLine _aim = null!;
    private PratciseCheckpoint _way = null!;
    private PratciseCheckpoint[] _bad = [];
    private int _direction = -1;
    /// <summary>
    /// Both describe the current pass and hold until Turn clears them.
    /// </summary>
    private bool _isThrough, _isMissed;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_spots, _gate, _bad) = (Ground.All("positions"), Ground.One("gateTr"), Ground.Zones("badCheckpoints"));
        _way = _gate.Need<PratciseCheckpoint>();
        // Restart, Aim and CloseRing pair Players[i] with _spots[i], so both arrays must keep the
        // same length and order.
        Players = Bring(TeamA, _spots.Length);
        GiveBall(Players[0]);
        HandOver(Players[0]);
        Watch(Core.CameraModeDefaultNoTiltNoFocus, Ground.One("cameraTarget"));
        Hands.SetShootMaxPower(HardestShot);
        (var line, _aim) = ControlsTemplate.CreateTackleLine();
        line.GetInChildren<MeshRenderer>(inactive: true)!.Layer = OverZones;
        GroundMark.Tint(_aim!.Trail!, Palette.Coins);
        Tree.Place(line, Ground.Root);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        SetUpControls();
        for (int i = 0; i < Players.Length; i++)
        {
            Put(Players[i], _spots[i]);
            Players[i].Controller?.LockMovement(true);
            Players[i].Controller?.SetLockedTurnSpeed(TurnsOnSpot);
        }
        // A player who already has the ball keeps it; otherwise a random one starts.
        if (Ball.Owner is not SoccerPlayer holder) GiveBall(holder = Chance.Pick(Players));
        HandOver(holder);
        // This has to follow the handover, because ShutBehind does nothing while the ball has no
        // owner.
        Turn();
    }

    public override void Adapt()
    {
        base.Adapt();
        SetUpControls();
    }

    // The stick only turns him. Users who play with keys also need it in gesture mode.
    private static void SetUpControls() =>
        Hands.SetupControls(pass: true, shoot: !PratciseGame.ByGestures, special: false, jumpLeft: false, jumpRight: false, move: true);

    /// <summary>Opens the gate in a different direction than before.</summary>
    private void Turn()
    {
        _pass.Reset();
        (_isThrough, _isMissed) = (false, false);
        int next = Chance.Range(0, _spots.Length - 1);
        // Draws at or above the old direction move up by one, so it can't come again: after 3, a
        // draw of 2 stays 2 and a draw of 3 becomes 4. The initial -1 skips this step.
        _direction = next >= _direction && _direction >= 0 ? next + 1 : next;
        _gate.Active = true;
        // Direction 3 gives 3 * 45 - 180 = -45 degrees.
        _gate.Rotation = Geometry.Yaw(_direction * Turned - 180);
        _way.IntData = Open;
        _way.WhiteColors();
        foreach (var zone in _bad) zone.RedColors();
        ShutBehind();
    }

    /// <summary>The gate is only open for a player who is in front of it.</summary>
    private void ShutBehind()
    {
        // While the ball is loose, the blocking zone keeps the state it had under the last holder,
        // so it doesn't switch during a pass.
        if (_bad.Length < 3 || Ball.Owner is not { } holder) return;
        var way = (holder.Position - _gate.WorldPosition) with { Y = 0 };
        // The holder must be less than 30 from the gate and within 45 degrees of its forward
        // direction: 20 away at 40 degrees is in front, 20 away at 50 degrees is not.
        bool isBefore = way.Length() < BeforeReach && MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(_gate.Forward), Geometry.YawOf(way))) <= Before;
        _bad[2].Object.Active = !isBefore && !_isThrough;
    }

    protected override void Judge()
    {
        if (RunClock())
        {
            End(Failure.Time);
            return;
        }
        ShutBehind();
        CloseRing();
        Aim();
        if (_pass.IsTaken(out _))
        {
            Receive();
        }
        else if (_pass.IsOver())
        {
            // Nobody took the pass, so the closest team-mate gets the ball if it lies less than 7
            // away; otherwise the run ends.
            var nearest = TeamA.GetClosestPlayer(Ball.Position, null, includeGoalkeeper: false);
            if (nearest is null || Vector3.Distance(nearest.Position, Ball.Position) >= Collects) End();
            else nearest.GiveBall(Ball);
        }
    }

    /// <summary>In button mode, a line shows where the ball would go: far if he looks across the ring, and less far the more he turns away.</summary>
    private void Aim()
    {
        _aim.Show(Ball.HasOwner && !PratciseGame.ByGestures);
        if (Ball.Owner is not SoccerPlayer holder) return;
        float across = Geometry.ToAngles(_spots[Array.IndexOf(Players, holder)].WorldRotation).Y;
        float away = MathF.Abs(Geometry.AngleBetween(across, Geometry.YawOf(holder.Object.Forward))) / Aside;
        // Facing straight across gives the full 49, 45 degrees off gives half of it, 24.5, and 90
        // degrees off gives 0.
        _aim.Setup(Ball.Object, Ball.Position + holder.Object.Forward * Geometry.Lerp(LongestAim, 0, Geometry.SmoothStep(0, 1, away)));
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        _aim.Show(false);
        _gate.Active = !won;
    }

    /// <summary>Players who had to reach for the ball return to their places.</summary>
    private void CloseRing()
    {
        for (int i = 0; i < Players.Length; i++)
        {
            var place = _spots[i].WorldPosition with { Y = Players[i].Position.Y };
            // A player marked IsPasee is left alone, or he would be pulled back while going for
            // the ball.
            if (!Players[i].IsPasee) Players[i].Position = Geometry.MoveTowards(Players[i].Position, place, Returns * Time.Delta);
        }
    }

    /// <summary>
    /// A miss outweighs a passage: if the ball went through and then hit a bad zone, the gate turns
    /// without Got being called.
    /// </summary>
    private void Receive()
    {
        // A pass that went past the gate leaves it as it is.
        if (!_isThrough && !_isMissed) _pass.Reset();
        else if (_isMissed || Got(_gate.WorldPosition)) Turn();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Contacts before the ball has left the passer are ignored.
        if (IsDecided || !IsBall(soccerPlayer) || !_pass.HasLeft) return;
        // Setting IntData to Passed closes this branch, so one pass can't be recorded as going
        // through twice.
        if (checkpoint == _way && _way.IntData == Open)
        {
            (_isThrough, _way.IntData) = (true, Passed);
            _way.GreenColors(false);
        }
        else if (checkpoint.IntData == Bad && !_isMissed)
        {
            Miss();
        }
    }

    private void Miss()
    {
        (_isMissed, _way.IntData) = (true, Passed);
        _way.RedColors();
        Wasted(_gate.WorldPosition, Failure.Target);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // The object that left isn't compared with the ball or a player, so whatever leaves an
        // edge zone ends the run.
        if (!IsDecided && checkpoint.IntData == Edge) End(Failure.Border);
    }
}
