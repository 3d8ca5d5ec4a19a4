/*
 * Runs a shot from a zone past a row of dummies, with the difficulty taken from
 * Pratcise.ActualObjectives. Init brings in the player and sets up the shot; Restart arranges
 * dummies, wall, player and colours for the stage. The outcome then comes from the ball touching a
 * dummy, the player leaving the zone, the goal flags, or a spent shot noticed by Judge. Decided
 * stops the player and colours the goal zone.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// A shot past a row of dummies, which covers the middle of the goal, grows and changes sides. None of them may be touched, and the shooter
/// has to stay in his zone.
/// </summary>
internal sealed class ShootingCareer4 : PratciseWithEmotions
{
    private const float Back = 5, OpenSide = -6, StopsAfter = 0.3f;
    private const int FirstDummies = 2, Dummy = 2;

    private readonly ShotWatcher _shot = new();
    private PratciseCheckpoint _zone = null!, _goal = null!;
    private GameObject _wall = null!;
    private GameObject[] _dummies = [];

    public override PlayRules Rules => PlayRules.LevelOnTheRun;
    private static int Stage => Pratcise.ActualObjectives;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_zone, _goal, _wall, _dummies) = (Ground.Zone("failCheckpoint"), Ground.Zone("pc"), Ground.One("panaciTr"), Ground.All("panaci"));
        Players = Bring(TeamA, 1);
        GiveBall(Players[0]);
        HandOver(Players[0]);
        Watch(Core.CameraModeDefault, Players[0].Object);
        Hands.SetSwipeClampType(SwipeClampType.LeftRight);
        Ball.Movement.SetShotHeightLerpValues(4, 6.5f);
        Ball.Movement.SetShotAnglePowerMod(0.8f);
    }

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        _shot.Reset();
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: !PratciseGame.ByGestures || Stage > 0);
        // Stage 0 shows two dummies and stage 3 shows five; once the array is used up, later
        // stages add none.
        for (int i = 0; i < _dummies.Length; i++) _dummies[i].Active = i < FirstDummies + Stage;
        // Even stages leave the wall at 0 degrees and odd ones turn it by 180, which swaps the
        // side it covers.
        _wall.Rotation = Geometry.Yaw(Stage % 2 == 0 ? 0 : 180);
        // Subtracting from X puts him behind the zone's centre as seen from the goal, and the yaw
        // below faces him towards the goal's middle.
        var place = _zone.Object.WorldPosition - new Vector3(Back, 0, 0);
        // This is the exact opposite of the move flag above, so the two conditions must change
        // together.
        Players[0].Controller?.LockMovement(PratciseGame.ByGestures && Stage == 0);
        Put(Players[0], place, Geometry.YawOf(new Vector3(PitchSize.GoalLine, 0, 0) - place));
        GiveBall(Players[0]);
        _zone.GreenColors(false);
        _goal.GreenColors(false);
    }

    public override void ShowGesture()
    {
        if (PratciseGame.ByGestures && Stage == 0)
        {
            Pratcise.Hand.Setup(HandState.Swipe, Players[0].Position, new Vector3(PitchSize.GoalLine, 0, OpenSide), isWorldPos: true);
        }
    }

    public override void Next()
    {
        Pratcise.MayShoot = false;
        Pratcise.Hand.DisableHand();
    }

    /// <summary>Fails if the ball has touched a dummy.</summary>
    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsBall(soccerPlayer) && checkpoint.IntData == Dummy) Fail(Failure.Blocked);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Once the shot is decided he may leave the zone without changing the outcome.
        if (IsDecided || checkpoint != _zone || !Is(soccerPlayer, Players[0])) return;
        _zone.RedColors();
        Fail(Failure.Border);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }

    protected override void Judge()
    {
        if (_shot.IsSpent()) Fail();
    }

    protected override void Decided(bool won)
    {
        Players[0].Controller?.StopCharacterAfter(StopsAfter, force: false);
        if (won) _goal.PlayParticles();
        else _goal.RedColors();
    }
}
