/*
 * Completes what the orders began: it unlocks the player and the ball, gives up ownership, kicks
 * or throws with the stored aim and power, and hands the human's control to whoever should meet
 * the ball. The release comes before the kick, and the choice of receiver after it, because
 * ball.Target is read for that choice. FinishShooting sorts shots by match state or level mode,
 * ShootFinished and FinishGoalKeeperKickin serve the goalkeeper, and FinishThrowing the throw-in.
 * The swipe flag is cleared after a shot so that the next one starts plain.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The second half of every action: called at the frame in which foot or hand meets the ball.
public partial class SoccerPlayer
{
    /// <summary>
    /// A roll has to exceed the figure to miss. A roll of 70 misses in a shootout, where the limit
    /// is 65, but is on target in other penalties, where it is 75.
    /// </summary>
    private const int BaseHitChance = 75, PratciseShootoutHitChance = 65;
    private const float LeastPowerToSwitch = 0.25f, SwipePenaltyShare = 0.8f, WeakestAIKick = 0.4f;

    /// <summary>
    /// Null leaves the outcome to the dice. A set value is used in the PenaltyDefending mode of a
    /// level and stays until it is reset.
    /// </summary>
    private bool? _missOverride;

    /// <summary>The penalties of a level's computer player miss, or never do.</summary>
    public void SetMissOverride(bool misses) => _missOverride = misses;
    public void ResetMissOverride() => _missOverride = null;

    public void FinishMoving() => ChangeState(PlayerState.Idle);

    public void FinishPassing()
    {
        Lock(false);
        // Ball and not GameBall: if he has lost the ball during the animation, nothing is passed
        // and he just returns to Idle.
        if (Ball is { } ball)
        {
            Release(ball);
            // The human's pass has the power he chose, a computer player's has full power. The
            // switch follows the pass because it may send the receiver to ball.Target.
            ball.PassTo(_passPosition, IsPlayerControlled ? _shotPower : 1, isThrow: false, updateMarker: true, updateStats: true);
            HandleSwitchTarget();
        }
        ChangeState(PlayerState.Idle);
    }

    private void Release(Ball ball)
    {
        ball.Unlock(this);
        GiveBall(null);
    }

    /// <summary>The one who gets the ball takes the human's control and runs to meet it.</summary>
    public bool HandleSwitchTarget()
    {
        if (_switchTarget is not { } target) return false;
        // Cleared before the switch is tried, so a failed attempt does not leave an old target for
        // a later kick.
        _switchTarget = null;
        if (!SwitchTo(target)) return false;
        if (GameBall is not { } ball || target.Controller is not { } controller) return true;
        // A ball that can be focused is met where it is now, any other where it is heading.
        controller.MovePlayerTo(ball.CanBeFocused ? ball.Position : ball.Target, AllowSprint, isDirection: false);
        controller.LockOnBall(true);
        return true;
    }

    /// <summary>
    /// A match goes before a practice. True means that the request was passed on, not that the
    /// control has changed hands.
    /// </summary>
    private static bool SwitchTo(BallOwner? player)
    {
        if (player is null) return false;
        if (Match is { } match) match.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
        else if (Practice is { } practice) practice.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
        else return false;
        return true;
    }

    private SoccerPlayer? NearestMate(Vector3 to, SoccerPlayer? except) => ParentTeam?.GetClosestPlayer(to, except, includeGoalkeeper: false);

    // ---- Shots -----------------------------------------------------------------------------------------------------

    public void FinishShooting()
    {
        Lock(false);
        if (GameBall is { } ball)
        {
            // The order matters: set pieces of a match come first, then levels with a mode of
            // their own, and open play last. Only open play asks for HasBall, since the others
            // release a ball that may have no owner.
            if (Match?.State is GameState.PenaltyAttacking or GameState.PenaltyDefending or GameState.BrankarKickIn) ShootPenalty(Match, ball);
            else if (Match?.State == GameState.Corner) ShootCorner(Match, ball);
            else if (Practice is { Mode: not (PratciseGameMode.Unknown or PratciseGameMode.Normal) }) ShootInLevel(Practice, ball);
            else if (HasBall) ShootInPlay(ball);
        }
        _isSwipeShot = false;
        ChangeState(PlayerState.Idle);
    }

    private static Vector3 Widen(Vector2 angle) => new(angle, 0);

    /// <summary>The ball of a set piece lies free.</summary>
    private void ReleaseSetPiece(Ball ball)
    {
        ball.Unlock(this);
        ball.UpdateOwnership(null, force: true);
        ball.Parent = null;
    }

    private void ShootPenalty(Game match, Ball ball)
    {
        match.PenaltyShotStart(match.State == GameState.PenaltyAttacking);
        ReleaseSetPiece(ball);
        bool left = match.StandardSide == FieldSide.Left;
        // The human's team shoots where the arrow points with the stored power. The computer's aim
        // and power come from the dice.
        if (ParentTeam is { IsPlayerControlled: true })
        {
            ball.PenaltyShoot(Widen(match.ShootingAngle), _shotPower, left);
            return;
        }
        // In the defending tutorial the roll is 0, which exceeds neither limit, so that shot is
        // not meant to miss.
        int roll = match.IsPratciseShootoutTutorialDefend ? 0 : Chance.Range(0, 100);
        bool misses = roll > (match.IsPenaltyShootout ? PratciseShootoutHitChance : BaseHitChance);
        ball.PenaltyShoot(Widen(Utils.RandomPenaltyShootingAngle(misses)), Chance.Range(WeakestAIKick, 1), left);
        if (match.IsPratciseShootoutTutorialDefend) match.SetPratciseShootoutTutorialHand(true, false);
    }

    private void ShootCorner(Game match, Ball ball)
    {
        ReleaseSetPiece(ball);
        bool left = match.StandardSide == FieldSide.Left, top = match.CornerSide == StadiumCornerSide.Top;
        if (ParentTeam is { IsPlayerControlled: true } team)
        {
            match.StatUpdated(team.TeamSide, GameStatType.Corner, true);
            ball.CornerShoot(Widen(match.ShootingAngle), _shotPower, left, top);
            // Found after the kick, since the nearest mate is measured from where the corner is
            // heading; the kicker himself is left out.
            _switchTarget = NearestMate(ball.Target, this);
            HandleSwitchTarget();
        }
        else
        {
            ball.CornerShoot(Widen(Utils.RandomCornerShootingAngle()), Chance.Range(WeakestAIKick, 1), left, top);
        }
        match.CornerKickStart();
    }

    private void ShootInLevel(PratciseGame practice, Ball ball)
    {
        ReleaseSetPiece(ball);
        var aim = Widen(practice.ShootingAngle);
        // A mode without a case here, or a corner without its sides, still frees the ball and
        // moves the level on.
        switch (practice.Mode)
        {
            case PratciseGameMode.Corner when practice.CornerSides is { } corner:
                ball.CornerShoot(aim, _shotPower, corner.Side == FieldSide.Left, corner.Corner == StadiumCornerSide.Top);
                break;
            case PratciseGameMode.PenaltyDefending:
                // The comparison binds tighter than ??, so this reads as the override or else the
                // result of the roll; the dice are not thrown when an override is set.
                bool misses = _missOverride ?? Chance.Range(0, 100) > BaseHitChance;
                ball.PenaltyShoot(Widen(Utils.RandomPenaltyShootingAngle(misses)), Chance.Range(WeakestAIKick, 1), left: false);
                break;
            case PratciseGameMode.PenaltyAttacking:
                // A swipe at full power 1 becomes 0.8 here.
                ball.PenaltyShoot(aim, _isSwipeShot ? _shotPower * SwipePenaltyShare : _shotPower, left: false);
                break;
            case PratciseGameMode.FreeKick:
                if (_isSwipeShot) ball.SwipeShoot(_shotDir, _shotPower, _shotRefDistance, gkMode: false);
                else ball.FreeKickShoot(aim, _shotPower);
                practice.ShootingArrow?.Hide();
                break;
        }
        practice.NextStage();
    }

    private void ShootInPlay(Ball ball)
    {
        Release(ball);
        if (_isSwipeShot) ball.SwipeShoot(_shotDir, _shotPower, _shotRefDistance, gkMode: false);
        else ball.ShootTo(_shootPosition, _shotPower, 1);
        // After a tap of 0.2 the control stays with the shooter; from 0.25 on it goes to the mate
        // nearest to the ball's target.
        if (_shotPower >= LeastPowerToSwitch && Match != null && ParentTeam is { IsPlayerControlled: true }) SwitchTo(NearestMate(ball.Target, this));
        Practice?.NextStage();
    }

    // ---- Goalkeepers -----------------------------------------------------------------------------------------------

    /// <summary>A goalkeeper's kick has left his foot.</summary>
    public void ShootFinished(bool fromGround, bool pass)
    {
        Lock(false);
        if (GameBall is not { } ball) return;
        ball.Unlock(this);
        if (fromGround)
        {
            ball.UpdateOwnership(null, force: true);
            ball.Parent = null;
            KickFromGround(ball);
        }
        else
        {
            GiveBall(null);
            // A computer goalkeeper kicks from his hands by the same path as from the ground. When
            // KickByHand returns true the pass has also switched the player, and nothing below may
            // run again.
            if (!IsPlayerControlled) KickFromGround(ball);
            else if (KickByHand(ball, pass)) return;
        }
        _isSwipeShot = false;
        if (pass)
        {
            HandleSwitchTarget();
            return;
        }
        if (Match is not { } match) return;
        bool mine = ParentTeam is { IsPlayerControlled: true };
        var controlled = match.ControlledPlayer as SoccerPlayer;
        // After a kick by the human's team, its player nearest to the target takes over. After one
        // by the opponents, the choice is made in the team of the controlled player, leaving him
        // out.
        SwitchTo((mine ? ParentTeam : controlled?.ParentTeam)?.GetClosestPlayer(ball.Target, mine ? null : controlled, includeGoalkeeper: false));
    }

    /// <summary>Says whether the kick was a pass, with which everything is done.</summary>
    private bool KickByHand(Ball ball, bool pass)
    {
        Match?.ClockStarts();
        if (pass)
        {
            ball.PassTo(_shootPosition, _shotPower, isThrow: false, updateMarker: true, updateStats: true);
            _isSwipeShot = false;
            HandleSwitchTarget();
            return true;
        }
        if (_isSwipeShot) ball.SwipeShoot(_shotDir, _shotPower, _shotRefDistance, gkMode: true);
        else ball.ShootTo(_shootPosition, _shotPower, 1);
        return false;
    }

    private void KickFromGround(Ball ball)
    {
        // Outside a goal kick or a free-kick level this is a full-power pass to _shootPosition,
        // and the match or level is not told that a kick-in has finished.
        bool isGoalKick = Match?.State == GameState.BrankarKickIn || Practice?.Mode == PratciseGameMode.FreeKick;
        if (!isGoalKick)
        {
            Pass(ball, _shootPosition);
            return;
        }
        if (_kickInIsPass)
        {
            Pass(ball, _passPosition);
            // ShootFinished hands over the control through this target when it was called for a
            // pass.
            _switchTarget = NearestMate(_passPosition, null);
        }
        else if (Match is { } match)
        {
            // The aim is turned by half a circle: an angle of 200 becomes 20. A dummy ignores the
            // aim and passes.
            if (IsDummy) Pass(ball, _shootPosition);
            else ball.PenaltyShoot(new(match.ShootingAngle.X - 180, match.ShootingAngle.Y, 0), _shotPower, ParentTeam is { FieldSide: FieldSide.Left });
        }
        else if (_isSwipeShot)
        {
            ball.SwipeShoot(_shotDir, _shotPower, _shotRefDistance, gkMode: false);
        }
        else
        {
            // Practice cannot be null here: without a match, only its FreeKick mode makes this a
            // goal kick.
            ball.PenaltyShoot(new(Practice!.ShootingAngle.X - 180, Practice.ShootingAngle.Y, 0), _shotPower, ParentTeam is { FieldSide: FieldSide.Left });
        }
        if (Match != null) Match.BrankarKickinFinish();
        else Practice?.NextStage();
    }

    private static void Pass(Ball ball, Vector3 to) => ball.PassTo(to, 1, isThrow: false, updateMarker: true, updateStats: true);

    public void FinishGoalKeeperKickin()
    {
        // The lock shows that a kick is still pending, so a second call does not kick again; a
        // waiting switch is carried out either way.
        if (IsLocked && GameBall is { } ball)
        {
            Lock(false);
            ball.Unlock(this);
            ball.BlockAut(false);
            GiveBall(null);
            ball.Parent = null;
            if (IsPlayerControlled && Match is { } match)
            {
                // An aim of 30 becomes 120 when the controlled player's team is on the left, and
                // -60 otherwise.
                float turn = match.ControlledPlayer?.ParentTeam is { FieldSide: FieldSide.Left } ? 90 : -90;
                ball.PenaltyShoot(new(match.ShootingAngle.X + turn, match.ShootingAngle.Y, 0), _shotPower, left: true);
                match.BrankarKickinFinish();
            }
        }
        HandleSwitchTarget();
    }

    // ---- Throw-ins -------------------------------------------------------------------------------------------------

    public void FinishThrowing()
    {
        if (GameBall is not { } ball) return;
        if (IsLocked)
        {
            Lock(false);
            ball.WasAut();
            Release(ball);
            // Without swipes the human throws along the aimed angle; swipes and computer players
            // throw to _passPosition.
            if (IsPlayerControlled && !Game.Swipe && Match is { } aiming)
            {
                // The turn depends on the touchline: an aim of 10 becomes 100 at a negative Z and
                // 280 at zero or above.
                float turn = ball.Position.Z < 0 ? 90 : 270;
                ball.PenaltyShoot(new(aiming.ShootingAngle.X + turn, aiming.ShootingAngle.Y, 0), _shotPower, left: true);
            }
            else
            {
                ball.PassTo(_passPosition, 1, isThrow: true, updateMarker: true, updateStats: true);
            }
            if (Match is { } match)
            {
                if (IsPlayerControlled && ParentTeam is { } team) match.StatUpdated(team.TeamSide, GameStatType.Aut, true);
                if (_switchTarget != null) SwitchTo(_switchTarget);
                _switchTarget = null;
                match.ThrowStart();
            }
        }
        // This stands outside the lock check and after the switch above, so for the human's team
        // the mate nearest to the ball's target is the last one asked to take over and run.
        if (ParentTeam is { IsPlayerControlled: true } && NearestMate(ball.Target, this) is { } mate)
        {
            SwitchTo(mate);
            mate.Controller?.LockOnBall(true);
            mate.Controller?.MovePlayerTo(ball.Target, allowSprint: true, isDirection: false);
        }
        ChangeState(PlayerState.Idle);
    }
}
