using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Knows which keys do something at this moment, for the hints on the screen.</summary>
internal sealed class HintHand(PlayerInputManager hands) : Hand(hands)
{
    private static readonly KeyAction
        s_pass = new(PlayKeys.Pass, Loc.Get("control_pass")),
        s_passFarther = new(PlayKeys.Pass, Loc.Get("control_pass_farther")),
        s_switch = new(PlayKeys.Pass, Loc.Get("control_switch")),
        s_shoot = new(PlayKeys.Shoot, Loc.Get("control_shoot"), IsHeld: true),
        s_header = new(PlayKeys.Shoot, Loc.Get("control_header"), IsHeld: true),
        s_punt = new(PlayKeys.Shoot, Loc.Get("control_punt"), IsHeld: true),
        s_throw = new(PlayKeys.Shoot, Loc.Get("control_throw"), IsHeld: true),
        s_cross = new(PlayKeys.Shoot, Loc.Get("control_cross"), IsHeld: true),
        s_goalKick = new(PlayKeys.Shoot, Loc.Get("control_goal_kick"), IsHeld: true),
        s_tackle = new(PlayKeys.Shoot, Loc.Get("control_tackle")),
        s_tackleInTime = new(PlayKeys.Shoot, Loc.Get("control_tackle_ring")),
        // From far away, he only gets there if the key is held.
        s_reach = s_tackle with { IsHeld = true },
        s_chase = new(PlayKeys.Shoot, Loc.Get("control_chase"), IsHeld: true),
        s_trick = new(PlayKeys.Special, Loc.Get("control_trick")),
        s_slide = new(PlayKeys.Special, Loc.Get("control_slide")),
        s_sprint = new(PlayKeys.Special, Loc.Get("control_sprint"), IsHeld: true),
        s_left = new(PlayKeys.DiveLeft, Loc.Get("control_dive"), Sign: Icon.Back),
        s_right = new(PlayKeys.DiveRight, Loc.Get("control_dive"), Sign: Icon.Next),
        s_run = new(PlayKeys.Run, Loc.Get("control_run")),
        s_aim = new(PlayKeys.Run, Loc.Get("control_aim")),
        s_sideways = new(PlayKeys.Horizontal, Loc.Get("control_sideways")),
        s_height = new(PlayKeys.Vertical, Loc.Get("control_height"));

    private readonly List<KeyAction> _found = [], _ways = [];

    /// <summary>Adds what can be done now, the most important button last.</summary>
    public void Collect(List<KeyAction> directions, List<KeyAction> actions)
    {
        if (!InputEnabled || Hands.IsHidden || !GameIsPlaying || Scene.LockedByKickoff || Player is not { IsDestroyed: false } || GameBall == null) return;
        if (Scene.Moment == Moment.Save) AddDives(actions);
        else if (Scene.PenaltyArrow is { IsShown: true } || Scene.Moment != Moment.Open) AddSetPiece(directions, actions);
        else if (Player.HasBall || (Kicks.AwaitsShot && !GameBall.HasOwner)) AddWithBall(actions);
        else AddWithoutBall(actions);
        // With more to do, running needs no explanation.
        if (actions.Count > 1 || Scene.Moment != Moment.Open || !Scene.CanShoot || !Scene.PlayRuns || !MaySteer) return;
        if (!CurrentController!.LockedMovement) directions.Add(s_run);
        // On the spot, he can still turn.
        else if (HasBall) directions.Add(s_aim);
    }

    /// <summary>
    /// Whether a hint must disappear at once because its key now does something else, or nothing: another player has taken the ball, the user's is on the ground or has
    /// already gone in for it, or he would now shoot, cross or switch players.
    /// </summary>
    public bool IsWrong(KeyAction? hint, KeyAction? useful) => hint != null && ((hint == s_slide && useful == null && Kicks.IsLunging)
        || (GameBall is { HasOwner: true } ? hint == s_chase || useful != null || BallIsSafe
            : useful != null && (CurrentController is { IsDown: true } || IsCleared || useful == s_shoot || useful == s_header || useful == s_cross
                || (useful == s_switch && !Hands.Buttons.MeansPass))));

    private static bool IsCleared => GameBall is { HasOwner: false, CanBeFocused: false, IsHigh: true, PreviousOwner.ParentTeam.IsPlayerControlled: false };

    /// <summary>Whether the key can do nothing for a moment: he is kicking, or needs a rest between two tricks.</summary>
    public bool IsResting(KeyAction? hint) => hint == s_trick && CurrentController is { CanSpecialMove: false };

    /// <summary>The key that does the same as a gesture would now.</summary>
    /// <param name="isLeft">Whether the gesture is made to the left of the player.</param>
    public KeyAction? KeyFor(HandState gesture, bool isLeft)
    {
        _found.Clear();
        _ways.Clear();
        Collect(_ways, _found);
        if (Scene.Moment == Moment.Save) return _found.Find(action => action == (isLeft ? s_left : s_right));
        if (gesture == HandState.TapAndHold || (gesture == HandState.Swipe && HasBall)) return _found.Contains(s_tackle) ? s_reach : _found.FindLast(static action => action.IsHeld);
        return _found.Find(static action => !action.IsHeld);
    }

    private void AddDives(List<KeyAction> actions)
    {
        if (!IsKeeper) return;
        if (Allowed.JumpLeft) actions.Add(s_left);
        if (Allowed.JumpRight) actions.Add(s_right);
    }

    private void AddSetPiece(List<KeyAction> directions, List<KeyAction> actions)
    {
        if (!HasBall || !CanPressShootButton) return;
        directions.Add(s_sideways);
        // How high a throw flies depends on its power alone.
        if (Scene.Moment != Moment.ThrowIn) directions.Add(s_height);
        if (FindsMate) actions.Add(s_pass);
        actions.Add(Scene.Moment switch
        {
            Moment.ThrowIn => s_throw,
            Moment.Corner => s_cross,
            Moment.GoalKick => s_goalKick,
            _ => s_shoot,
        });
    }

    private void AddWithBall(List<KeyAction> actions)
    {
        if (IsFieldPlayer && Allowed.Special)
        {
            if (Allowed.Trick && Player!.HasBall) actions.Add(s_trick);
            if (AllowSprint) actions.Add(s_sprint);
        }
        if (CanPressPassButton) actions.Add(Player!.HasBall || Kicks.AwaitsPass || Kicks.IsLunging || !HasMate ? Pass : s_switch);
        if (CanPressShootButton) actions.Add(IsKeeper ? s_punt : Kicks.IsCross ? s_cross : GameBall!.IsHigh ? s_header : s_shoot);
    }

    private void AddWithoutBall(List<KeyAction> actions)
    {
        bool isTheirs = GameBall!.Owner is { ParentTeam.IsPlayerControlled: false } && !BallIsSafe;
        // After his own kick, the user can't win the ball before it has landed, and in a level there is no second kick.
        bool isFree = GameBall.Object.Active && !GameBall.HasOwner && Scene.CanShoot
            && (!IsOwnKick || (GameBall.CanBeFocused && Scene.Rules.ControlFollowsBall));
        if (IsFieldPlayer && Allowed.Special)
        {
            if (CanSlide) actions.Add(s_slide);
            if (AllowSprint) actions.Add(s_sprint);
        }
        if (CanPressPassButton && HasMate) actions.Add(Kicks.AwaitsPass ? Pass : s_switch);
        if (CanChase && !CurrentController!.LockedMovement && (isTheirs || isFree)) actions.Add(isTheirs ? Tackle : s_chase);
    }

    /// <summary>In a match, it says when to press the key: next to a dribbler, “Tackle” alone would be taken for “now”.</summary>
    private static KeyAction Tackle => Scene.Rules.ControlFollowsBall ? s_tackleInTime : s_tackle;

    private static KeyAction Pass => Scene.Rules.ControlFollowsBall ? s_passFarther : s_pass;

    private bool HasMate => Player!.ParentTeam?.GetClosestPlayer(GameBall!.Position, Footballer, includeGoalkeeper: false) is not null;
}
