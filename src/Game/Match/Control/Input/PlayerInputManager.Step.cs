/*
 * Runs the player's hands once a frame and keeps orders that come too early. A queued pass or shot
 * waits for the footballer with the ball, and OnFrame tries it each frame until his controller is
 * able or the ball is lost. A one-touch wish waits for the ball instead, and OnBallOwnerChanged
 * plays or drops it at the next change of owner. Keys go through the delegates of the buttons, so
 * both take the same path. SwitchTo forgets the queued orders before it hands over to another
 * footballer.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// Each frame: what waits is done as soon as it can be, then the keys are read.
public sealed partial class PlayerInputManager
{
    /// <summary>
    /// The time limit holds for one-touch shots only. With _oneTouchTimer at 10, a ball that
    /// arrives at 11 is struck, and one at 11.25 is not.
    /// </summary>
    private const float OneTouchTimeout = 1.25f, OneTouchShotPower = 0.75f;

    private bool _passQueued, _queuedPassIsSwipe, _shotQueued, _queuedShotIsSwipe;
    private bool _oneTouchPassQueued, _oneTouchShotQueued, _oneTouchShotIsSwipe;
    /// <summary>
    /// Power and point of the pass serve both the queued swipe pass and the one-touch pass, as
    /// PlaySwipePass reads them for either.
    /// </summary>
    private float _queuedPassPower, _queuedShotPower, _queuedRefDistanceMag, _oneTouchTimer;
    private Vector3 _queuedPassPoint, _queuedSwipeDir;

    protected override void OnFrame()
    {
        ReleaseBlock();
        SwipeTrail?.Fade();
        if (_isSwipe) TapInput();
        // Runs even with input off, so that letting go of the keys still reaches ControllerUp; the
        // inner Steer checks InputEnabled itself.
        if (!IsPaused) Steer();
        bool isStopped = !GameIsPlaying || LockedByKickoff;
        // Input switched off does not end the frame, only a stopped game does.
        if (isStopped || !InputEnabled) LetGo();
        if (isStopped) return;
        // At most one waiting order is played in a frame, the pass first, and the keys are then
        // not read. A pass that must go on waiting does not hold up the shot.
        if (PlayQueuedPass() || PlayQueuedShot()) return;
        if (IsKeeperDuel)
        {
            if (Input.IsPressed(PlayKeys.Pass)) JumpLeftButtonClick();
            if (Input.IsPressed(PlayKeys.Shoot)) JumpRightButtonClick();
            // Leaves before ReadKey, or the same press would also work the pass or shoot button.
            return;
        }
        ReadKey(PlayKeys.Shoot, ShootButton);
        ReadKey(PlayKeys.Pass, PassButton);
        ReadKey(PlayKeys.Special, SpecialButton);
    }

    /// <summary>A key does what its button does, shown or not.</summary>
    private static void ReadKey(string key, ControlButton button)
    {
        // The branches exclude each other: a key held over three frames gives Down, Hold, Hold,
        // and its release gives Up, then Click.
        if (Input.IsPressed(key))
        {
            button.DownDelegate?.Invoke();
        }
        else if (Input.IsReleased(key))
        {
            button.UpDelegate?.Invoke();
            button.ClickDelegate?.Invoke();
        }
        else if (Input.IsDown(key))
        {
            button.HoldDelegate?.Invoke();
        }
    }

    // ---- What waits ------------------------------------------------------------------------------------------------

    private void ForgetQueued() => _passQueued = _shotQueued = false;

    private bool PlayQueuedPass()
    {
        if (!_passQueued) return false;
        if (Player is not { HasBall: true })
        {
            _passQueued = false;
            return false;
        }
        // Not dropped: the flag stays set and the next frame tries again.
        if (!CurrentController!.CanPass) return false;
        _passQueued = false;
        if (_queuedPassIsSwipe) PlaySwipePass();
        else PassToBest(_queuedPassPower);
        _queuedPassIsSwipe = false;
        return true;
    }

    private void PlaySwipePass()
    {
        // PassWrapper takes no power, so the footballer must be given it first.
        Footballer?.SetShotPower(_queuedPassPower);
        PassWrapper(_queuedPassPoint, isSwipe: true);
    }

    private bool PlayQueuedShot()
    {
        if (!_shotQueued) return false;
        // Asks the wider HasBall, so the taker of a set piece keeps his queued shot where a pass
        // would be dropped.
        if (!HasBall)
        {
            _shotQueued = false;
            return false;
        }
        if (!CurrentController!.CanShoot) return false;
        _shotQueued = false;
        if (_queuedShotIsSwipe) ShootBall(false, _queuedShotPower, true, _queuedSwipeDir, _queuedRefDistanceMag);
        else ShootBall(false, _queuedShotPower, false, Vector3.Zero, 0);
        _queuedShotIsSwipe = false;
        return true;
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        if (PowerBooster is { IsHidden: false }) PowerBooster.Hide();
        // Must come before the flags are cleared, since PlayFirstTime reads them. They are cleared
        // even if nothing was played, so a wish never outlives one change of owner.
        if (_oneTouchPassQueued || _oneTouchShotQueued) PlayFirstTime(owner);
        _oneTouchShotQueued = _oneTouchPassQueued = false;
        if (IsFieldPlayer) CurrentController!.LockOnBall(false);
    }

    /// <summary>The ball reaches a team-mate, and goes on at once as it was wished before.</summary>
    private void PlayFirstTime(BallOwner? owner)
    {
        if (Match is not (null or { State: GameState.Match, IsPlaying: true } or { State: GameState.BrankarKickIn }) || _ball!.CanBeFocused) return;
        // A pass is exempt from the timeout and also wins if both are wished.
        if (!_oneTouchPassQueued && Time.Now - _oneTouchTimer >= OneTouchTimeout) return;
        if (owner is not SoccerPlayer { ParentTeam.IsPlayerControlled: true }) return;
        if (_oneTouchPassQueued)
        {
            // The point was chosen before the ball arrived, so the ball is asked whether it still
            // holds; if not, nothing is played.
            if (_ball.OneTouchPassIsValid) PlaySwipePass();
        }
        else if (owner.Type == FieldObjectType.FieldPlayer)
        {
            if (_oneTouchShotIsSwipe) SwipeShootImpl();
            else ShootBall(true, OneTouchShotPower, false, Vector3.Zero, 0);
            _oneTouchShotIsSwipe = false;
        }
    }

    // ---- Whom he plays ---------------------------------------------------------------------------------------------

    private void OnPlayerSwitched(BallOwner player)
    {
        if (Match is { State: GameState.Match }) ShowSpecial(player.Type != FieldObjectType.Goalkeeper);
    }

    /// <summary>Goes over to the team-mate who is nearest to the ball.</summary>
    private void ChangePlayer()
    {
        if (Player is not { ParentTeam: { } team } player || _ball == null) return;
        // Should the fallback be the man already played, Game ignores the switch, because force is
        // false.
        var next = team.GetClosestPlayer(_ball.Position, player as SoccerPlayer, includeGoalkeeper: false) ?? team.GetPlayer(0);
        if (next is not null) SwitchTo(next);
    }

    private void SwitchTo(SoccerPlayer player)
    {
        // Otherwise the next footballer could carry out an order meant for the last one. One-touch
        // wishes are kept.
        ForgetQueued();
        if (Match is { } match) match.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
        else Practice?.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
    }
}
