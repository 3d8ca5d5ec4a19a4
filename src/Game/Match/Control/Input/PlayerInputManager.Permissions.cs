/*
 * Decides what the human's hands may do, in two layers. The scene's layer is a set of flags:
 * SetupControls stores them, SwitchByState derives them from the state of the game, and
 * ShowControls passes them on to the buttons and the stick. The layer of the moment is the
 * properties further down, which store nothing and ask match, practice, ball and current
 * controller at each read, so they follow a change of player or owner without being told.
 * CanPressShootButton joins both: a button that the scene allows is still refused while the
 * kick-off is locked.
 */
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// What the player may do now, as scene, state of the game and his footballer allow.
public sealed partial class PlayerInputManager
{
    /// <summary>
    /// Permission from the scene, not proof that the act is possible now. CanPressButtons
    /// overwrites the pass, shoot, special and jump flags, but neither redraws the buttons nor
    /// touches steering, tricks, focus or slides.
    /// </summary>
    private bool _canPressPassButton = true, _canPressShootButton = true, _canPressSpecialButton = true, _canTrick = true;
    private bool _canJumpLeft, _canJumpRight, _canFocusBall = true, _canSwipeSlide = true, _canSteer = true;

    /// <summary>What the scene allows. Controls that it does not allow are not shown.</summary>
    public void SetupControls(bool pass, bool shoot, bool special, bool jumpLeft, bool jumpRight, bool move,
        bool swipeSlide = true, bool forceSwipeSlide = false, bool forceSwipeFocus = false, bool trick = true)
    {
        _canTrick = trick;
        // Unless forced, focusing needs both shot and steering: a save in SwitchByState has shoot
        // false and move true, so this is false.
        _canFocusBall = forceSwipeFocus || (shoot && move);
        (_canPressPassButton, _canPressShootButton, _canPressSpecialButton) = (pass, shoot, special);
        (_canJumpLeft, _canJumpRight, _canSteer) = (jumpLeft, jumpRight, move);
        // forceSwipeSlide wins even where special is off. Otherwise a corner, with special false,
        // forbids the slide although swipeSlide defaults to true.
        _canSwipeSlide = forceSwipeSlide || (special && swipeSlide);
        ShowControls();
    }

    private void ShowControls()
    {
        PassButton.Show(_canPressPassButton, !_isSwipe);
        ShootButton.Show(_canPressShootButton, !_isSwipe);
        JumpLeftButton?.Show(_canJumpLeft, !_isSwipe);
        JumpRightButton?.Show(_canJumpRight, !_isSwipe);
        ShowSpecial(_canPressSpecialButton);
        // Without _canSteer the stick goes, but aiming stays: ProcessInputEvent turns the arrow of
        // a set piece before it looks at this flag.
        if (Joystick != null) Joystick.Object.Active = _canSteer;
    }

    /// <summary>
    /// Leaves _canPressSpecialButton as it is, so OnPlayerSwitched can change the display for one
    /// footballer until the next ShowControls goes back to the flag.
    /// </summary>
    private void ShowSpecial(bool isAllowed)
    {
        SpecialButton.Show(isAllowed, !_isSwipe);
        SwipeSpecialButton.Show(isAllowed, _isSwipe);
    }

    public void SwitchByState(GameState state, bool hasBall)
    {
        bool isMatch = state == GameState.Match, isSave = state == GameState.PenaltyDefending;
        bool isShot = state is GameState.PenaltyAttacking or GameState.Corner or GameState.FreeKick;
        // Replaces the whole set of flags. The optional arguments fall back to their defaults, so
        // a slide or focus forced by an earlier SetupControls is lost.
        SetupControls(pass: isMatch, shoot: isMatch || isShot, special: isMatch, jumpLeft: isSave, jumpRight: isSave, move: true);
        // Only true is ever passed here; otherwise the button keeps what it was told before.
        if (hasBall || isShot || (state == GameState.BrankarKickIn && _ball?.Owner is { IsPlayerControlled: true })) ShootButton.SetHasBall(true);
    }

    /// <summary>Allows or forbids all actions at once.</summary>
    public void CanPressButtons(bool active) =>
        _canPressShootButton = _canPressPassButton = _canPressSpecialButton = _canJumpLeft = _canJumpRight = active;

    // ---- Now -------------------------------------------------------------------------------------------------------

    private static bool IsPaused => Match is { IsPaused: true } || Practice is { IsPaused: true };
    private static bool LockedByKickoff => Match is { LockedByKickoff: true };

    /// <summary>
    /// A practice answers before a match, and with neither nothing is playing. Set pieces are
    /// listed by state, so a corner counts even while IsPlaying is false.
    /// </summary>
    private static bool GameIsPlaying => !IsPaused
        && (Practice is { } practice ? !practice.IsHintShown && practice.IsResultUIHidden()
        : Match is { } match && (match.IsPlaying || match.IsThrowIn
            || match.State is GameState.PenaltyAttacking or GameState.PenaltyDefending or GameState.Corner or GameState.FreeKick or GameState.BrankarKickIn));

    /// <summary>
    /// Without a match the state is null and passes, which leaves the decision to the practice's
    /// CanShoot. States not listed pass only during a throw-in.
    /// </summary>
    private bool CanPressShootButton => InputEnabled && _canPressShootButton && Practice is null or { CanShoot: true } && !LockedByKickoff && Match?.State switch
    {
        null or GameState.Match or GameState.BrankarKickIn => true,
        GameState.PenaltyAttacking => Match.CanShootPenalty,
        GameState.Corner => Match.CanShootCorner,
        GameState.FreeKick => Match.CanShootFreeKick,
        _ => Match.IsThrowIn,
    };

    private bool CanPressPassButton => _canPressPassButton && !LockedByKickoff;

    /// <summary>
    /// Wider than the player's own HasBall: the taker of a set piece counts before he holds the
    /// ball, so his shot can be charged or queued.
    /// </summary>
    private bool HasBall => Player is { } player && (player.HasBall
        || (Match is { State: GameState.PenaltyAttacking or GameState.Corner or GameState.FreeKick or GameState.BrankarKickIn } match && player is SoccerPlayer taker && match.IsStandardTaker(taker))
        || (Practice is { Mode: PratciseGameMode.Corner or PratciseGameMode.PenaltyAttacking or PratciseGameMode.FreeKick } && CurrentController!.CanShoot));

    private bool CanMove => Player is { CanMove: true, IsFocusing: false };
    private bool AllowSprint => Match?.GameSettings?.AllowSprint ?? AllowSprintDefault;
    /// <summary>
    /// Without a controller both this and IsKeeper are false, so neither is simply the opposite of
    /// the other.
    /// </summary>
    private bool IsFieldPlayer => CurrentController is { Type: FieldObjectType.FieldPlayer };
    private bool IsKeeper => CurrentController is { Type: FieldObjectType.Goalkeeper };

    private static bool IsKeeperDuel => Match?.State == GameState.PenaltyDefending || Practice?.Mode == PratciseGameMode.PenaltyDefending;
    private bool IsPenaltyDefend => InputEnabled && IsKeeperDuel;
    private bool MineHasBall => _ball?.Owner is { IsPlayerControlled: true };
    private bool CanThrowIn => InputEnabled && Match is { IsThrowIn: true } && MineHasBall;
    private bool IsCorner => InputEnabled && (Match is { State: GameState.Corner, CanShootCorner: true } || Practice is { Mode: PratciseGameMode.Corner }) && MineHasBall;

    private bool IsKickIn => Match is { State: GameState.PenaltyAttacking or GameState.BrankarKickIn }
        || Practice is { Mode: PratciseGameMode.PenaltyAttacking } || (Practice is { Mode: PratciseGameMode.FreeKick } && IsKeeper);

    private bool CanTackle => IsFieldPlayer && CurrentController!.CanTackle && _ball?.Owner is { } owner && owner.ParentTeam != Player!.ParentTeam;
    /// <summary>
    /// Unlike CanTackle, this needs no owner: with a loose ball the left side is null, which
    /// differs from the player's team, so he may slide but not tackle.
    /// </summary>
    private bool CanSlide => IsFieldPlayer && CurrentController!.CanTackle && _ball?.Owner?.ParentTeam != Player!.ParentTeam;

    /// <summary>A ball in a goalkeeper's hands can't be won.</summary>
    private bool BallIsSafe => _ball?.Owner is { Type: FieldObjectType.Goalkeeper, BallInHands: true };

    /// <summary>Whoever stands without the ball may run after it: not while a kick is being taken.</summary>
    private bool CanChase => InputEnabled && GameIsPlaying && IsFieldPlayer && Match?.State is not (GameState.PenaltyAttacking or GameState.PenaltyDefending)
        && Practice?.Mode is not (PratciseGameMode.PenaltyAttacking or PratciseGameMode.FreeKick);

    /// <summary>A ball on its way may be struck as it comes.</summary>
    private bool CanShootFirstTime => IsFieldPlayer && Match is null or { State: GameState.Match, IsPlaying: true } && _ball is { HasOwner: false, IsMoving: true };
}
