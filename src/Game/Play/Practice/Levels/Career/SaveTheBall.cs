/*
 * Runs a relay in which the ball goes from player to player while a wall advances. Init gathers
 * the players, obstacles and camera focus; Restart puts them back and gives the ball to player 0.
 * The shared progress is _holder: UpdateOnOwnerChanged moves it through Hold, Receiver derives the
 * next player from it, and the run succeeds when there is none. Judge moves the wall, fails a
 * loose ball that stops and helps the holder aim, while UpdateProgress fails the run when the ball
 * touches an obstacle.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Pass the ball from one team-mate to the next, past everything that moves between them, before the wall arrives.</summary>
internal sealed class SaveTheBall : PratciseWithEmotions
{
    private const int Obstacle = 1;
    private const float WallSpeed = 5, BeamTurns = 40, TrainEnd = 40, AimLength = 40, TurnSpeed = 5;

    private GameObject[] _spots = [];
    private GameObject _wall = null!, _focus = null!;
    private Vector3 _wallStart;
    private SlidingWall[] _train = [];
    private PratciseCheckpoint _finish = null!;
    private TackleLine _aim = null!;
    private int _holder;

    /// <summary>
    /// Null for the last player: with four, holder 2 gives player 3 and holder 3 gives null, which
    /// means success.
    /// </summary>
    private SoccerPlayer? Receiver => _holder + 1 < Players.Length ? Players[_holder + 1] : null;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_spots, _wall, _focus, _finish) = (Ground.All("positions"), Ground.One("wall"), Ground.One("cameraFocus"), Ground.Zone("finishCheckpoint"));
        _wallStart = _wall.Position;
        // The rows share WallSpeed with the wall, so changing it alters both.
        _train = [.. Ground.Zones("train").Select(row => row.Object.Add(new SlidingWall(row) { Speed = WallSpeed, End = TrainEnd }))];
        Ground.One("rotatingColliders").Add(new BouncingMover { Turns = BeamTurns });
        Players = Bring(TeamA, _spots.Length);
        GiveBall(Players[0]);
        HandOver(Players[0]);
        Watch(Core.CameraModeDefaultNoTiltNoFocus, _focus);
        (var line, _aim) = ControlsTemplate.CreateTackleLine();
        Tree.Place(line, Ground.Root);
    }

    public override void Restart(bool first)
    {
        Hands.SetupControls(pass: true, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        for (int i = 0; i < Players.Length; i++)
        {
            var place = _spots[i].WorldPosition;
            // The first player faces the second; each other one faces the player before him, from
            // whom the pass comes.
            Put(Players[i], place, Geometry.YawOf(_spots[i == 0 ? 1 : i - 1].WorldPosition - place));
            Players[i].Controller?.LockMovement(true);
        }
        GiveBall(Players[0]);
        HandOver(Players[0]);
        // Comes after the players are placed, because the camera focus is computed from their
        // positions.
        Hold(0);
        _wall.Position = _wallStart;
        _finish.WhiteColors();
        foreach (var wall in _train)
        {
            wall.FacesDown = Pratcise.ActualObjectives != 1;
            wall.Refill();
        }
    }

    /// <summary>Called when a player has the ball: the camera looks at the way to the next one.</summary>
    private void Hold(int holder)
    {
        _holder = holder;
        _focus.WorldPosition = Receiver is { } next ? (Players[holder].Position + next.Position) / 2 : Players[holder].Position;
    }

    public override void UpdateOnOwnerChanged(GameObject soccerPlayer)
    {
        int holder = Array.FindIndex(Players, player => Is(soccerPlayer, player));
        // An owner outside the team leaves the progress as it is.
        if (holder < 0) return;
        Hold(holder);
        if (Receiver == null) Success();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsBall(soccerPlayer) && checkpoint.IntData == Obstacle) Fail(checkpoint.Object == _wall ? Failure.Caught : Failure.Blocked);
    }

    protected override void Judge()
    {
        _wall.Position += new Vector3(WallSpeed * Time.Delta, 0, 0);
        // Without an owner, the ball is on its way and there is nobody to aim for; here it fails
        // only once it stops.
        if (Ball.Owner is not { } holder)
        {
            _aim.Show(false);
            if (!Ball.IsMoving) Fail();
            return;
        }
        if (!PratciseGame.ByGestures)
        {
            _aim.Setup(Ball.Object, Ball.Position + AimLength * holder.Object.Forward);
            _aim.Show(true);
        }
        else if (Receiver is { } next && !holder.IsLocked)
        {
            float wanted = Geometry.YawOf(next.Position - holder.Position), now = Geometry.YawOf(holder.Object.Forward);
            // The turn is capped per frame so that he swings round gradually; a remaining angle
            // smaller than the cap is taken whole, so he doesn't overshoot.
            holder.SetAngle(now + Math.Clamp(Geometry.AngleBetween(now, wanted), -TurnSpeed * Time.Delta / Geometry.Radians,
                TurnSpeed * Time.Delta / Geometry.Radians));
        }
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        _aim.Show(false);
        if (won) _finish.GreenColors(false);
        else _finish.RedColors();
    }
}
