using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Penalties: the user takes them, or is in goal while the AI does.</summary>
internal sealed class PenaltyPratcise : PratciseWithEmotions
{
    private const FieldSide Side = FieldSide.Right;
    private const float Elevation = 25, ArrowScale = 2;
    /// <summary>Where the penalties that the user has to save are aimed, in degrees.</summary>
    private const float LeastAside = 10, MostAside = 24, Lowest = 5, Highest = 18;

    private readonly ShotWatcher _shot = new();
    private SoccerPlayer _taker = null!, _keeper = null!;
    private float _waited;
    private bool _shoots, _wasShot;

    /// <summary>In gesture mode, the user is shown how to save until he has done it once.</summary>
    private bool IsShown => !_shoots && PratciseGame.ByGestures && Pratcise.ActualObjectives == 0 && Ground.Value("teaches") > 0;

    public override PlayRules Rules { get; } = PlayRules.Level with { TeachesAiming = true };

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _shoots = Ground.Value("isPlayerControlled", 1) > 0;
        (TeamA.IsPlayerControlled, TeamB.IsPlayerControlled) = (_shoots, !_shoots);
        (_taker, _keeper) = (Bring(TeamA, 1)[0], BringKeeper(TeamB));
        if (_shoots) Players = [_taker];
        else Enemies = [_taker];
        TeamB.Branka!.SetPenaltyNotify(false);
        Pratcise.Mode = _shoots ? PratciseGameMode.PenaltyAttacking : PratciseGameMode.PenaltyDefending;
        Hands.PowerBooster?.SetMode(Pratcise.Mode, GameState.Unknown);
        Watch(Core.CameraModePenaltyAway);
    }

    public override void Restart(bool first)
    {
        _shot.Reset();
        (_wasShot, _waited) = (false, 0);
        var spots = Stadium.Instance!.Side(Side);
        LayBall(spots.BallPenaltyPoint.WorldPosition);
        Put(_taker, spots.PlayerPenaltyPoint);
        PutBack(_keeper);
        Ball.UpdateOwnership(_taker, force: true);
        HandOver(_shoots ? _taker : _keeper);
        Hands.SwitchByState(_shoots ? GameState.PenaltyAttacking : GameState.PenaltyDefending);
        if (!_shoots) return;
        // In gesture mode, there is no stick to aim with.
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        Pratcise.PenaltyArrow?.SetScale(ArrowScale);
        Pratcise.PenaltyArrow?.Setup(Ball.Position, 0);
        Pratcise.SetShootingArrow(0, Elevation);
        Pratcise.ShootingArrowShow();
    }

    /// <summary>Called when the run-up starts, and again when the ball is on its way.</summary>
    public override void Next()
    {
        _wasShot = !Pratcise.MayShoot;
        Pratcise.MayShoot = false;
        if (!_wasShot || !IsShown) return;
        // The ball waits until the user has chosen where to dive. If the goalkeeper has already dived, he can't dive again, and the game
        // would wait forever.
        var gloves = (NewBrankarController)_keeper.Controller!;
        Lesson.Begin(HandState.Tap, gloves.FocusPointRaw, gloves.FocusPointRaw, isWorldPos: true, () => gloves.HasFocusPoint || !gloves.CanDive);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Decide(goal == _shoots, why: goal ? Failure.Scored : default);

    protected override void Judge()
    {
        if (!_shoots && Pratcise.MayShoot)
        {
            _waited += Time.Delta;
            if (_waited < Core.AIPenaltyTimeout) return;
            // Neither a goalkeeper who stands still nor a shot wide of the goal should win the level.
            _taker.PenaltyAim = new(Chance.Range(LeastAside, MostAside) * (Chance.Range(0, 2) == 0 ? -1 : 1), Chance.Range(Lowest, Highest));
            _taker.ShootBall();
        }
        else if (_wasShot && _shot.IsSpent())
        {
            Decide(!_shoots, why: Failure.Saved);
        }
    }
}
