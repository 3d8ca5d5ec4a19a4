/*
 * Turns presses of the pass, shoot, special and dive buttons into kicks, sprints, slides, dives
 * and changes of player. WireButtons hangs the handlers on the buttons. A down handler arms its
 * flag only if the press is allowed, the up handler stores the power in _chargedPower, and the
 * click handler kicks with it and clears the flag. Up must therefore run before click, or the kick
 * would carry the power of an earlier charge; the held handlers keep that order when they end a
 * charge themselves. LetGo disarms what is left when play stops.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// What each button does, whether it is pressed on the screen or on the keyboard.
public sealed partial class PlayerInputManager
{
    /// <summary>
    /// The power of a shot in max power mode, which ShootButtonUp does not cap with ShootMaxPower.
    /// </summary>
    private const float ThunderKicksShotPower = 0.8f;

    /// <summary>
    /// Each is set only by its own down handler. A pass or shoot button that was already held when
    /// the ball arrived has no flag, so it doesn't kick by itself.
    /// </summary>
    private bool _passDown, _shootDown, _specialDown;
    /// <summary>What the last kick was charged with. It waits with a kick that can't be played yet.</summary>
    private float _chargedPower = 1;

    /// <summary>
    /// In these two modes nothing is charged: the shot buttons leave the booster's target and power
    /// alone, and a held shot goes as soon as the controller can shoot.
    /// </summary>
    private bool HasFixedPower => _maxPowerMode || _randomPowerMode;

    private void WireButtons()
    {
        Wire(PassButton, PassButtonClick, PassButtonHeld, PassButtonDown, PassButtonUp, HidePowerBooster);
        Wire(ShootButton, ShootButtonClick, ShootButtonHeld, ShootButtonDown, ShootButtonUp, HidePowerBooster);
        // Both special buttons share handlers and _specialDown, so either can end what the other
        // began. Their exit stops a sprint, while that of pass and shoot only hides the booster.
        Wire(SpecialButton, SpecialButtonClick, SpecialButtonHeld, SpecialButtonDown, null, SpecialButtonExit);
        Wire(SwipeSpecialButton, SpecialButtonClick, SpecialButtonHeld, SpecialButtonDown, null, SpecialButtonExit);
        if (JumpLeftButton != null) JumpLeftButton.ClickDelegate = JumpLeftButtonClick;
        if (JumpRightButton != null) JumpRightButton.ClickDelegate = JumpRightButtonClick;
    }

    private static void Wire(ControlButton button, Action click, Action held, Action down, Action? up, Action exit) =>
        (button.ClickDelegate, button.HoldDelegate, button.DownDelegate, button.UpDelegate, button.ExitDelegate) = (click, held, down, up, exit);

    /// <summary>
    /// Several ends of a charge come here, so the booster may be missing or hidden already; then
    /// nothing happens.
    /// </summary>
    private void HidePowerBooster()
    {
        if (PowerBooster is { IsHidden: false }) PowerBooster.Hide();
    }

    /// <summary>Play has stopped: no kick is charged any more, and a sprint ends with its key.</summary>
    private void LetGo()
    {
        if (_passDown || _shootDown)
        {
            // With the flags gone, a click that still comes with the ball at his feet kicks
            // nothing.
            _passDown = _shootDown = false;
            Aim(false);
            HidePowerBooster();
        }
        // The sprint lasts while the key or either button is still down. The flag then stays set,
        // so that a later call can end it.
        if (!_specialDown || Input.IsDown(PlayKeys.Special) || SpecialButton.IsPressed || SwipeSpecialButton.IsPressed) return;
        _specialDown = false;
        SpecialButtonExit();
    }

    /// <summary>
    /// The held handlers pass false first and true only once the ball is there to be kicked, so a
    /// return in between leaves it at false.
    /// </summary>
    private void Aim(bool keepsHeading) => CurrentController?.SuspendTurnTimer(keepsHeading);

    // ---- Pass ------------------------------------------------------------------------------------------------------

    private bool CanUsePassButton => InputEnabled && CanPressPassButton && GameIsPlaying && CurrentController != null;

    private void PassButtonDown()
    {
        if (!CanUsePassButton) return;
        Aim(false);
        // Without the ball nothing is armed, and the click changes the player instead.
        if (!HasBall) return;
        PowerBooster?.SetTarget(Player);
        PowerBooster?.ResetShotPower();
        _passDown = true;
    }

    private void PassButtonHeld()
    {
        if (!GameIsPlaying || CurrentController == null) return;
        Aim(false);
        if (!CanPressPassButton || !HasBall)
        {
            HidePowerBooster();
            return;
        }
        Aim(true);
        // The charge ends itself when UpdateShotPower says true. Up stores the power before click
        // plays it, and click clears _passDown, so further held calls stop here. Without a booster
        // only letting go passes.
        if (!_passDown || PowerBooster?.UpdateShotPower() != true) return;
        PassButtonUp();
        PassButtonClick();
    }

    private void PassButtonUp()
    {
        if (!CanUsePassButton) return;
        Aim(false);
        _chargedPower = PowerBooster?.ShotPower ?? 1;
        HidePowerBooster();
    }

    private void PassButtonClick()
    {
        if (!CanUsePassButton) return;
        // If the ball arrives between down and click, _passDown is still false: he neither passes
        // nor is another player chosen.
        if (Player is not { HasBall: true }) ChangePlayer();
        else if (_passDown) PassToBest(_chargedPower);
        _passDown = false;
    }

    // ---- Shoot -----------------------------------------------------------------------------------------------------

    private void ShootButtonDown()
    {
        if (!GameIsPlaying || CurrentController == null) return;
        Aim(false);
        if (!CanPressShootButton || !HasBall) return;
        if (!HasFixedPower)
        {
            // At a goalkeeper's kick the booster is set on the ball's position, otherwise on the
            // player.
            if (Match is { State: GameState.BrankarKickIn } && _ball != null) PowerBooster?.SetTarget(_ball.Position);
            else PowerBooster?.SetTarget(Player);
            PowerBooster?.ResetShotPower();
        }
        _shootDown = true;
    }

    private void ShootButtonHeld()
    {
        if (CurrentController is not { } controller) return;
        Aim(false);
        if (!CanPressShootButton || !HasBall)
        {
            if (!HasFixedPower) HidePowerBooster();
            // Held without the ball, the button sends him after it, anew on each call.
            if (CanChase) Chase();
            return;
        }
        Aim(true);
        // Fixed power waits only for the controller, a charged shot for the booster to finish. The
        // click clears _shootDown, so one press doesn't shoot twice.
        if (!_shootDown || !(HasFixedPower ? controller.CanShoot : PowerBooster?.UpdateShotPower() == true)) return;
        ShootButtonUp();
        ShootButtonClick();
    }

    private void ShootButtonUp()
    {
        if (CurrentController == null) return;
        Aim(false);
        if (!CanPressShootButton) return;
        float power = _maxPowerMode ? ThunderKicksShotPower : _randomPowerMode ? Chance.Value : PowerBooster?.ShotPower ?? 1;
        // With ShootMaxPower at 0.7, a random 0.9 becomes 0.7, but max power mode still shoots
        // with 0.8.
        _chargedPower = _maxPowerMode ? power : Math.Min(power, ShootMaxPower);
        HidePowerBooster();
    }

    private void ShootButtonClick()
    {
        if (!GameIsPlaying) return;
        if (CanPressShootButton && CurrentController != null)
        {
            if (!HasBall)
            {
                // A shot asked for before the ball comes is queued with the time of the click. It
                // can't depend on _shootDown, which is not set without the ball.
                if (CanShootFirstTime && !_ball!.CanBeFocused) (_oneTouchShotQueued, _oneTouchShotIsSwipe, _oneTouchTimer) = (true, false, Time.Now);
            }
            else if (_shootDown)
            {
                if (Match is { State: GameState.BrankarKickIn } match) KickOut(match.ControlledPlayer as SoccerPlayer, _chargedPower);
                else ShootBall(false, _chargedPower, false, Vector3.Zero, 0);
            }
        }
        // The press is spent even if no shot was allowed, so it can't go off later.
        _shootDown = false;
    }

    // ---- Special: a tap is a trick or a slide, holding it a sprint -------------------------------------------------

    private bool CanUseSpecialButton => InputEnabled && _canPressSpecialButton
        && (Match is null || (GameIsPlaying && Match.State is not (GameState.PenaltyAttacking or GameState.PenaltyDefending)));

    /// <summary>
    /// A press that isn't allowed arms nothing, but neither does it disarm one that was.
    /// </summary>
    private void SpecialButtonDown() => _specialDown |= CanUseSpecialButton;

    private void SpecialButtonHeld()
    {
        if (_specialDown && CanUseSpecialButton && CurrentController is { Type: not FieldObjectType.Goalkeeper } controller) controller.UpdateSprint(true);
    }

    private void SpecialButtonClick()
    {
        if (!InputEnabled || !_canPressSpecialButton || !_specialDown || CurrentController is not { } controller || !GameIsPlaying) return;
        _specialDown = false;
        // This tells a hold from a tap: if he is sprinting by now, letting go only ends the
        // sprint, without a trick or a slide.
        if (controller.IsSprinting)
        {
            SpecialButtonExit();
            return;
        }
        controller.UpdateSprint(false);
        if (HasBall)
        {
            if (_canTrick && controller.CanSpecialMove) Footballer?.SpecialMove();
        }
        // With gestures the button leaves slides to the swipe, which a keyboard does not have.
        else if ((!_isSwipe || Input.IsReleased(PlayKeys.Special)) && CanSlide)
        {
            Footballer?.TacklePlayer(slide: true);
        }
    }

    private void SpecialButtonExit()
    {
        // The click, LetGo and the button's exit may all come here for one press; the check for a
        // running sprint makes the later calls harmless.
        if (IsFieldPlayer && CurrentController!.IsSprinting) CurrentController.UpdateSprint(false);
    }

    // ---- Keeper dives ----------------------------------------------------------------------------------------------

    private void JumpLeftButtonClick()
    {
        if (_canJumpLeft) Diving?.JumpLeft();
    }

    private void JumpRightButtonClick()
    {
        if (_canJumpRight) Diving?.JumpRight();
    }

    /// <summary>
    /// Gives null, and so no dive, unless the keeper is controlled. Match and practice may each be
    /// absent, but one that exists must be at defending a penalty.
    /// </summary>
    private IBrankarController? Diving =>
        InputEnabled && IsKeeper && Match is null or { State: GameState.PenaltyDefending } && Practice is null or { Mode: PratciseGameMode.PenaltyDefending }
            ? CurrentController as IBrankarController
            : null;
}
