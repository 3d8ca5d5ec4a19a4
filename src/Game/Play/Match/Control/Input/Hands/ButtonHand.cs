using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>What each button does, whether it is pressed on screen or on the keyboard.</summary>
internal sealed class ButtonHand(PlayerInputManager hands) : Hand(hands)
{
    private const float ThunderKicksShotPower = 0.8f;
    /// <summary>Seconds after which a press of the special button was meant as a sprint.</summary>
    private const float LongestTap = 0.22f;
    /// <summary>Seconds after which it was no tap for a slide, which can't be taken back.</summary>
    private const float LongestSlideTap = 0.2f;
    /// <summary>How close to a line a player who sprints by himself turns towards the goal, even if an opponent is in the way.</summary>
    private const float BeforeLine = 12;
    /// <summary>How many degrees beside the way to the goal he then runs at most, and in which steps he looks for space.</summary>
    private const float MostBeside = 60, TurnsBy = 10;
    /// <summary>The same if opponents run towards him, and how fast they do then.</summary>
    private const float MostAside = 75, TurnStep = 15, Comes = 5;
    /// <summary>How many seconds he looks ahead, and in which steps. An opponent needs one of them to react.</summary>
    private const float LooksAhead = 2, SoonestCaught = 0.2f;
    /// <summary>How much it counts that nobody catches him, even if he gets no closer to the goal, and that he needn't turn.</summary>
    private const float StaysFree = 0.3f, KeepsOn = 0.15f;
    /// <summary>By how many degrees he turns at once without ending his sprint, and from how many he turns round instead.</summary>
    private const float Bends = 20, TurnsRound = 100;
    /// <summary>For this many seconds after the ball has changed hands, a press still means what it meant before: people can't react sooner.</summary>
    private const float Reacts = 0.25f;
    /// <summary>
    /// For this many seconds after he has lost the ball, a tap is still meant for a pass or a trick. Another player might be far away, and a slide would take him out of
    /// the game.
    /// </summary>
    private const float MeansBall = 0.35f;
    /// <summary>How many seconds after a tap he still begins the trick, if he is only getting the ball or hasn't recovered from the last one.</summary>
    private const float TrickWaits = 0.4f;

    /// <summary>For how many seconds the power bar stays full before the kick leaves by itself. Those who hold the key a little too long still choose when and where he kicks.</summary>
    private const float StaysFull = 0.3f;
    /// <summary>
    /// People who go in for the ball tap the key again and again. Within this many seconds after they have let go of it, or after he has won the ball, a tap is still
    /// meant for that.
    /// </summary>
    private const float Repeats = 0.4f;
    /// <summary>For how many seconds after a press that has kept his player he may still be beaten by the dribbler, so that the user gets another one.</summary>
    private const float GetsPast = 0.6f;
    /// <summary>How long a tap on the key for passes usually takes at most, in seconds.</summary>
    private const float UsualTap = 0.12f;

    /// <summary>How far the stick has to be pushed to choose the side of a dive.</summary>
    private const float Steers = 0.3f;

    private float _specialPressed, _shootPressed, _shootReleased, _passPressed, _fullFor, _trickWished = -TrickWaits;
    private string? _early;
    private int _pausedIn = -2;
    private readonly HashSet<string> _pressed = [];
    private bool _passDown, _shootDown, _specialDown, _hasSprinted, _sprintsAnyway, _sprintsAfterBall, _hasChased, _meantShot, _meantBall, _repeats, _meantPass, _meantTrick, _offersSlide, _awaitsPass, _passTakesSetPiece, _findsMate, _showsWaiting, _switchesIfBeaten, _isLate;
    /// <summary>Whether a tackle has forced him to pass although the user may only have begun to hold the key.</summary>
    private bool _passesEarly;
    /// <summary>Whether the user pressed the key for passes, or the one for shots, before he could see that an opponent had knocked the ball away.</summary>
    private bool _isUnseen, _isUnseenShot;
    /// <summary>
    /// Whether the user has pressed the key for shots in front of the goal when his player was just about to have the loose ball. If he still holds it once his player has
    /// the ball, he wants to shoot.
    /// </summary>
    private bool _awaitsShot;
    /// <summary>When he last kept his player although he pressed the key, because it may have been meant for a pass.</summary>
    private float _kept = -GetsPast;
    /// <summary>When such a press, or one during a tackle, has given him another player after all.</summary>
    private float _replaced = -Reacts;
    /// <summary>Where he was steering when he pressed the button for passes.</summary>
    private Vector3? _heading;
    /// <summary>When the keys for passes and shots last meant this.</summary>
    private float _passes = -MeansBall, _switches = -Reacts, _chases = -Reacts;
    /// <summary>When the key for shots was last meant for the loose ball. Until an opponent has it, its hint may say so a little longer.</summary>
    private float _offeredShot = float.NegativeInfinity;
    /// <summary>The time from which letting go of the key or button that was pressed last counts. Until then, it may only have let play begin, or won the ball.</summary>
    private float _meantFrom = float.NegativeInfinity;
    /// <summary>Whether the opponents have had the ball, and none of his team has got it since.</summary>
    private bool _isContested;

    /// <summary>The user holds the key or button for sprints.</summary>
    public bool HoldsSprint => _specialDown;
    /// <summary>The button has been held too long to mean a slide.</summary>
    public bool MeansSprint => _specialDown && SpecialHeld > LongestTap;
    /// <summary>Without the ball, the button has only just been pressed, and means a slide if the user lets go of it soon.</summary>
    public bool MayMeanSlide => _specialDown && !MeansSprint && !_meantTrick;

    private static bool IsMaxPower => GameInfo.Instance.SpecialMode == SpecialMode.MaxPower;
    private static bool IsRandomPower => GameInfo.Instance.SpecialMode == SpecialMode.RandomPower;
    private static bool HasFixedPower => IsMaxPower || IsRandomPower;

    /// <summary>Whether the user last acted with a button on the screen. He may still steer with keys.</summary>
    public bool IsOnScreen { get; private set; }

    /// <summary>
    /// Reads the key that has just let play begin as if it had only been pressed now. One that stands for "Continue" meant nothing else.
    /// </summary>
    public void KeepPress()
    {
        if (Input.IsPressed(PlayKeys.GoOn)) _early = null;
        // A dive starts with the press and can't be taken back.
        else if (Scene.Moment != Moment.Save) ReadKeys();
        _meantFrom = Time.UnscaledNow + LongestTap;
    }

    /// <summary>
    /// A key that let play begin or won the ball may have been meant for nothing else, so at first it only counts as a kick that can't go wrong. Whatever is held
    /// longer was meant.
    /// </summary>
    private bool IsMeant(ControlButton button)
    {
        if (Time.UnscaledNow > _meantFrom) return true;
        if (button == Hands.PassButton && !_passTakesSetPiece)
        {
            return HasBall && Hands.Aim == null && Player!.ParentTeam?.GetClosestPlayer(Player.Position, Footballer, includeGoalkeeper: false) is { } mate
                && Scene.AsksFor(mate, mate.Position);
        }
        // A goalkeeper saves soft shots.
        return _shootDown && Footballer is { } shooter && Kicks.KeeperInTheWay(shooter) is null && Hands.Powers.Good is (var from, var to and > 0) && ChargedPower >= from && ChargedPower <= to;
    }

    /// <summary>Keys and gamepad do the same as the buttons, whether those are visible or not.</summary>
    public void ReadKeys()
    {
        if (Input.IsPressed(PlayKeys.Pass) || Input.IsPressed(PlayKeys.Shoot) || Input.IsPressed(PlayKeys.Special)) IsOnScreen = false;
        else if (Hands.PassButton.IsPressed || Hands.ShootButton.IsPressed || Hands.SpecialButton.IsPressed) IsOnScreen = true;
        if (Scene.Moment == Moment.Save)
        {
            if (Input.IsPressed(PlayKeys.DiveLeft)) Dive(isLeft: true);
            else if (Input.IsPressed(PlayKeys.DiveRight)) Dive(isLeft: false);
            return;
        }
        FollowMeaning();
        SwitchIfBeaten();
        ReadKey(PlayKeys.Shoot, Hands.ShootButton);
        ReadKey(PlayKeys.Pass, Hands.PassButton);
        ReadKey(PlayKeys.Special, Hands.SpecialButton);
        BeginTrick();
        Kicks.MarkGoalKick();
        // In a level, the next ball may be about to be ready.
        if (Scene.CanShoot) _early = null;
        else if (Input.IsPressed(PlayKeys.Shoot)) _early = PlayKeys.Shoot;
        ShowWaitingKick();
    }

    /// <summary>Whether a press of the key for passes still meant one a moment ago.</summary>
    public bool MeansPass => Time.Now - _passes < Reacts;

    /// <summary>
    /// Whether his team has just lost the ball, or he seems to have won it, so that an order which would switch players now was meant for a pass.
    /// </summary>
    public bool IsTooLateForPass => (Time.Now - _passes < MeansBall || Kicks.SeemsWon) && Player!.ParentTeam is { HasBall: false };

    /// <summary>In a match, the ball changes hands while the user is reaching for a key.</summary>
    private void FollowMeaning()
    {
        if (!Scene.Rules.ControlFollowsBall) return;
        // A ball that he has knocked away from an opponent takes a moment to be his. One that an opponent has knocked away from him was never the opponent's, but the
        // user soon sees that he has lost it.
        if (GameBall?.Owner is { } owner) _isContested = owner is { ParentTeam.IsPlayerControlled: false };
        else _isContested |= KickHand.IsKnockedAway && Time.Now - Kicks.HadBall is > Reacts and < 2 * Reacts && GameBall is { WasReflected: false, WasParried: false };
        if (HasBall || Kicks.AwaitsPass) _passes = Time.Now;
        else if (!MeansPass) _switches = Time.Now;
        if (_isContested && !Kicks.AwaitsShot) _chases = Time.Now;
        if (IsTheirs) _offeredShot = float.NegativeInfinity;
        else if (!HasBall && Kicks.AwaitsShot) _offeredShot = Time.Now;
    }

    /// <summary>A key that is still held was meant for the ball that he had before the opponents got it, not for the one that his team has won back.</summary>
    public void OnBallOwnerChanged(BallOwner? owner)
    {
        if (_isContested && owner is { ParentTeam.IsPlayerControlled: true }) _passDown = _shootDown = false;
    }

    /// <summary>Called while input is stopped. A key pressed while the user's set piece is being prepared counts once he may take it.</summary>
    public void Await()
    {
        _pressed.RemoveWhere(static key => !Input.IsDown(key));
        _switchesIfBeaten = false;
        if (IsPaused) _pausedIn = Time.Frame;
        if (!IsPreparing) _early = null;
        else if (Input.IsPressed(PlayKeys.Shoot)) _early = PlayKeys.Shoot;
        else if (Input.IsPressed(PlayKeys.Pass)) _early = PlayKeys.Pass;
    }

    private void ReadKey(string key, ControlButton button)
    {
        // The press that ends a pause is not meant for the pitch, nor is its release.
        if ((Input.IsPressed(key) && Time.Frame - _pausedIn > 1) || (key == _early && Scene.CanShoot && Input.IsDown(key)))
        {
            _pressed.Add(key);
            button.DownDelegate?.Invoke();
        }
        // Only a tap that finds a team-mate can't go wrong. A shot would have no power.
        else if (key == _early && key == PlayKeys.Pass && FindsMate)
        {
            button.DownDelegate?.Invoke();
            button.UpDelegate?.Invoke();
            button.ClickDelegate?.Invoke();
        }
        else if (Input.IsReleased(key))
        {
            button.UpDelegate?.Invoke();
            if (_pressed.Remove(key)) button.ClickDelegate?.Invoke();
        }
        else if (Input.IsDown(key))
        {
            if (key == PlayKeys.Special) _pressed.Add(key);
            button.HoldDelegate?.Invoke();
        }
    }

    public void WireButtons()
    {
        Wire(Hands.PassButton, PassOr(PassButtonClick, ShootButtonClick), PassOr(PassButtonHeld, ShootButtonHeld), PassOrShootDown,
            PassOr(PassButtonUp, ShootButtonUp), HidePowerBooster);
        Wire(Hands.ShootButton, ShootButtonClick, ShootButtonHeld, PressShoot, ShootButtonUp, HidePowerBooster);
        Wire(Hands.SpecialButton, SpecialButtonClick, SpecialButtonHeld, SpecialButtonDown, SpecialButtonUp, SpecialButtonExit);
        Wire(Hands.SwipeSpecialButton, SpecialButtonClick, SpecialButtonHeld, SpecialButtonDown, SpecialButtonUp, SpecialButtonExit);
        if (Hands.JumpLeftButton != null) Hands.JumpLeftButton.ClickDelegate = JumpLeftButtonClick;
        if (Hands.JumpRightButton != null) Hands.JumpRightButton.ClickDelegate = JumpRightButtonClick;
    }

    private void Wire(ControlButton button, Action click, Action held, Action down, Action? up, Action exit)
    {
        (button.HoldDelegate, button.UpDelegate, button.ExitDelegate) = (held, up, exit);
        button.DownDelegate = () =>
        {
            _meantFrom = float.NegativeInfinity;
            // What he presses next replaces them.
            ForgetTrick();
            Chases.ForgetSlide();
            // A user who passes or does a trick knows that he has the ball, so he no longer taps to win it.
            _meantBall &= !HasBall || button == Hands.ShootButton;
            down();
        };
        button.ClickDelegate = () =>
        {
            if (IsMeant(button)) click();
            else LetGo();
        };
    }

    public void HidePowerBooster()
    {
        if (Hands.PowerBooster is { IsHidden: false, ShowsLastKick: false }) Hands.PowerBooster.Hide();
    }

    /// <summary>Play has stopped: cancels a kick that is being charged. A sprint ends once its key is released.</summary>
    public void LetGo()
    {
        if (_passDown || _shootDown || _showsWaiting)
        {
            if (_passDown || _shootDown) GameBall?.HideTargetMarker();
            _passDown = _shootDown = _showsWaiting = false;
            Aim(false);
            HidePowerBooster();
        }
        if (!_specialDown || Input.IsDown(PlayKeys.Special) || IsSpecialTouched) return;
        _specialDown = false;
        SpecialButtonExit();
    }

    private void Aim(bool keepsHeading) => CurrentController?.SuspendTurnTimer(keepsHeading);

    // ---- Pass ------------------------------------------------------------------------------------------------------

    private bool CanUsePassButton => InputEnabled && CanPressPassButton && GameIsPlaying && CurrentController != null;

    /// <summary>Players try either button at a set piece, so there this one does the same as the other, or finds a team-mate.</summary>
    private void PassOrShootDown()
    {
        (_passPressed, _passesEarly) = (Time.UnscaledNow, false);
        _passTakesSetPiece = HasBall && (Scene.Moment is Moment.ThrowIn or Moment.GoalKick || FindsMate);
        if (_passTakesSetPiece) ShootButtonDown();
        else if (HasBall && Kicks.IsSurprised) (_meantPass, _passDown) = (true, false);
        else PassButtonDown();
        _findsMate = FindsMate;
    }

    /// <summary>Buffers a first-time pass if the ball is about to reach him. Returns whether it is.</summary>
    private bool RememberPass()
    {
        // The key for shots has been pressed since.
        if (_awaitsPass && Kicks.IsShotDecided) return true;
        if (!Kicks.AwaitsPass && !Kicks.IsLunging && !(MeansPass && Kicks.MayWin) && !(_awaitsPass && Kicks.IsDecided)) return false;
        // If he wins a ball back much later, the user no longer means that pass.
        Kicks.Remember(new(KickKind.Pass, null, Math.Max(ChargedPass, KickHand.OneTouchPassPower)), PlayKeys.Pass,
            Kicks.IsSureOfBall ? KickHand.OneTouchTimeout : KickHand.WonBackTimeout);
        return true;
    }

    /// <summary>How far a pass has been charged since the key was pressed, with or without the ball.</summary>
    public float ChargedPass => PowerBooster.PowerAfter(Time.UnscaledNow - _passPressed);

    /// <summary>Whether the key for passes has been held long enough to mean a farther team-mate.</summary>
    public bool HoldsPass => ChargedPass > Receivers.Tap;

    /// <summary>The ball has reached him while the key is still held, so he goes on charging.</summary>
    public void GoOnPassing()
    {
        PassButtonDown();
        if (_passDown) Hands.PowerBooster?.ResetShotPower(ChargedPass);
    }

    /// <summary>
    /// He has gone in for the ball and missed it, or the dribbler has got past him just after the press, so the pass that was to follow can't be played. Then the key gives
    /// the user another player after all.
    /// </summary>
    private void SwitchIfBeaten()
    {
        if (Time.Now - _kept < GetsPast && IsTheirs && Kicks.IsLeftBehind)
        {
            _kept = -GetsPast;
            if (ChangePlayer(isLate: false)) _replaced = Time.Now;
        }
        if (!_switchesIfBeaten || (Kicks.IsLunging && !Kicks.LungesTooLate)) return;
        _switchesIfBeaten = false;
        if (MineHasBall || Kicks.MayWin) return;
        Kicks.ForgetFirstTime();
        if (ChangePlayer(_isLate)) _replaced = Time.Now;
    }

    /// <summary>Returns whether the user has got another player.</summary>
    private bool ChangePlayer(bool isLate)
    {
        var player = Player;
        Chases.ChangePlayer(_heading, isLate);
        return Player != player;
    }

    private Action PassOr(Action pass, Action shoot) => () => (_passTakesSetPiece ? shoot : pass)();

    public void PassButtonDown()
    {
        if (!CanUsePassButton) return;
        Aim(false);
        (_meantPass, _awaitsPass, _heading, _kept) = (HasBall, false, Hands.Heading, -GetsPast);
        if (!HasBall)
        {
            // The user wanted another player, and has just been given one who is about to win the ball, or the one for whom he had pressed before. Or he has let play begin
            // with another key, and the kick-off has already been taken.
            bool isAnswered = Scene.IsFirstPass || Time.Now - _replaced < Reacts || (Kicks.AwaitsPass && Chases.HasNewPlayer && Time.Now - _switches < Reacts);
            _awaitsPass = !isAnswered && RememberPass();
            (_meantPass, _isLate) = (isAnswered, IsTooLateForPass);
            _isUnseen = Time.Now - Kicks.HadBall < Reacts && KickHand.IsKnockedAway;
            if (!isAnswered) Kicks.RememberInCase(new(KickKind.Pass, null, KickHand.OneTouchPassPower), _isUnseen);
            return;
        }
        Hands.PowerBooster?.ResetShotPower();
        // In a match, any power can be right for a pass.
        if (Hands.PowerBooster is { } booster) booster.Bar.Good = Scene.Rules.ControlFollowsBall ? default : Hands.Powers.GoodForPass();
        // The other key may still be held from winning the ball, or the user would rather pass than shoot.
        (_passDown, _shootDown, _hasChased) = (true, false, false);
    }

    private void PassButtonHeld()
    {
        if (!GameIsPlaying || CurrentController == null) return;
        Aim(false);
        if (!CanPressPassButton || !HasBall)
        {
            if (!_showsWaiting) HidePowerBooster();
            return;
        }
        Aim(true);
        if (_passesEarly && Time.UnscaledNow - _passPressed > UsualTap)
        {
            _passesEarly = false;
            Kicks.PassFarther();
        }
        if (!_passDown) return;
        // Where the power matters, the user needs the bar from the start.
        bool isTimed = Hands.PowerBooster is { Bar.Good.To: > 0 };
        if ((isTimed || HoldsPass) && Hands.PowerBooster is { } booster && (booster.IsHidden || booster.ShowsLastKick)) booster.SetTarget(Player);
        Kicks.MarkReceiver(ChargedPass);
        _fullFor = Hands.PowerBooster?.UpdateShotPower() == true ? _fullFor + Time.UnscaledDelta : 0;
        if (_fullFor <= StaysFull && !Kicks.IsLastChance(shoots: false)) return;
        bool isLate = HoldsPass;
        PassButtonUp();
        PassButtonClick();
        if (isLate) Footballer?.KickLate(true);
        else _passesEarly = true;
    }

    private void PassButtonUp()
    {
        Footballer?.KickLate(false);
        if (!CanUsePassButton) return;
        Aim(false);
        HidePowerBooster();
    }

    private void PassButtonClick()
    {
        if (!CanUsePassButton) return;
        // Even if he keeps his player, he sees that the key was pressed.
        if (!HasBall) Scene.PlayerSelector?.Stress();
        if (Player is { HasBall: true })
        {
            // If he has only got it while the key was held for another player, he keeps it.
            if (_passDown) Kicks.PassToBest(ChargedPass);
        }
        // An opponent has knocked it away while the key was held, or it hasn't arrived yet. If he soon has it, he still passes.
        else if ((_passDown || _awaitsPass || Kicks.IsLunging) && RememberPass())
        {
            _switchesIfBeaten = IsTheirs || KickHand.IsTheirPass;
            _isLate |= _passDown;
        }
        // Otherwise, it left his foot at full power before the key came up, or he is about to get the ball himself.
        else if (_passDown || _awaitsPass || (!_meantPass && !Kicks.IsSureOfBall))
        {
            if (!ChangePlayer(_isLate || _passDown || _awaitsPass) && _isLate && !Kicks.IsLeftBehind) _kept = Time.Now;
            if ((_passDown || _isUnseen) && KickHand.IsKnockedAway)
            {
                Kicks.RememberInCase(new(KickKind.Pass, null, Math.Max(ChargedPass, KickHand.OneTouchPassPower)), isLost: true);
            }
        }
        _passDown = false;
    }

    // ---- Shoot -----------------------------------------------------------------------------------------------------

    private float ChargedPower =>
        IsMaxPower ? ThunderKicksShotPower : Math.Min(IsRandomPower ? Chance.Value : Hands.PowerBooster?.ShotPower ?? 1, Hands.ShootMaxPower);

    private Kick Charged(in Kick shot) => HasFixedPower ? shot with { Power = ChargedPower } : Hands.Powers.Charge(shot, ChargedPower);

    /// <summary>
    /// With a ball that he has only just won, only those who hold the key want to shoot. Before they could see that he had it, even that was meant to win it, unless
    /// they have let go of the key that has won it and press it again near the goal. In the opponents' penalty area, it is a shot unless it only repeats a tap for the ball.
    /// </summary>
    private void PressShoot()
    {
        // Once he has seen in front of the goal that he has it, a user who has held the key until then no longer taps for it.
        bool isNew = HasBall && Kicks.IsInTheirArea && _shootReleased - _shootPressed > LongestTap && Time.Now - _chases > Reacts;
        _repeats = _meantBall && !isNew && (Time.UnscaledNow - _shootReleased < Repeats || (HasBall && Time.Now - _chases < Repeats));
        bool isEarly = HasBall && Scene.Rules.ControlFollowsBall && Time.Now - _chases < Reacts && !(_repeats ? Kicks.IsInRange : Kicks.IsInTheirArea);
        if (isEarly)
        {
            (_shootPressed, _meantBall, _hasChased) = (Time.UnscaledNow, true, true);
            return;
        }
        ShootUnlessTapped();
    }

    private void ShootUnlessTapped()
    {
        ShootButtonDown();
        if (HasBall && _repeats && Scene.Rules.ControlFollowsBall) _meantFrom = Time.UnscaledNow + LongestTap;
    }

    /// <param name="goesOn">Whether the power bar already shows the shot.</param>
    private void ShootButtonDown(bool goesOn = false)
    {
        _hasChased = _findsMate = _meantShot = _isUnseenShot = _awaitsShot = false;
        (_shootPressed, _meantBall) = (Time.UnscaledNow, IsTheirs || _repeats || (_isContested && !HasBall && !Kicks.AwaitsShot));
        if (!GameIsPlaying || CurrentController == null) return;
        Aim(false);
        if (!CanPressShootButton) return;
        if (!HasBall || Kicks.IsPassing)
        {
            if ((Kicks.AwaitsShot && !_repeats) || Kicks.IsPassing) Kicks.Remember(new(KickKind.Shot, null, KickHand.OneTouchShotPower), PlayKeys.Shoot);
            else Kicks.ForgetFirstTimeShot();
            _awaitsShot = !GameBall!.HasOwner && (Kicks.AwaitsShot || (Kicks.IsInRange && (Time.Now - _offeredShot < KeyHints.BeforeChange || (_repeats && Kicks.MayWin))));
            _isUnseenShot = !_meantBall && Time.Now - _chases >= Reacts && Time.Now - Kicks.HadBall < Reacts && Kicks.SeemsHis;
            if (_isUnseenShot) Kicks.RememberInCase(new(KickKind.Shot, null, KickHand.OneTouchShotPower), isLost: true);
            return;
        }
        if (!HasFixedPower)
        {
            if (IsLongGoalKick && GameBall != null) Hands.PowerBooster?.SetTarget(GameBall.Position);
            else Hands.PowerBooster?.SetTarget(Player);
            Hands.PowerBooster?.ResetShotPower();
            if (goesOn) Hands.Powers.GoOn();
            else Hands.Powers.Begin(isByKey: true);
            ShowGoodPower();
        }
        _shootDown = _meantShot = true;
    }

    /// <summary>Whether the user is already charging a shot for a ball that is still on its way.</summary>
    private bool ChargesEarly => CanPressShootButton && !HasFixedPower && Kicks.IsShotDecided && (HasBall ? Kicks.IsPassing : Kicks.AwaitsShot);

    /// <summary>Whether he has the ball, and the user is charging a shot.</summary>
    public bool ChargesShot => _shootDown;

    /// <summary>Whether the power bar shows a shot that is being charged, or one that waits for the ball.</summary>
    public bool ShowsShot => _shootDown || (_showsWaiting && Kicks.IsShotDecided);

    /// <summary>How long the key for shots has been held, in seconds.</summary>
    public float ShootHeld => Time.UnscaledNow - _shootPressed;

    /// <summary>
    /// How far a shot for the incoming ball is charged if the key is released now. In a match, a press means the same as with the ball; in a level,
    /// a tap is a first-time shot of the usual power.
    /// </summary>
    private float ReleasedPower => HasFixedPower || (Scene.Rules.WeakestShot == 0 && ShootHeld <= LongestTap) ? KickHand.OneTouchShotPower : Kicks.EarlyPower;

    /// <summary>
    /// The power bar shows that a kick is waiting for the ball, as it does while one is charged. As long as an opponent has the ball, it would look as if his
    /// player had it.
    /// </summary>
    private void ShowWaitingKick()
    {
        if (Hands.PowerBooster is not { } booster) return;
        if (HasBall || HasFixedPower || IsTheirs || Kicks.WaitingPower is not { } power)
        {
            // With the ball, it already shows the next kick.
            if (_showsWaiting && !HasBall) HidePowerBooster();
            _showsWaiting = false;
            return;
        }
        booster.SetTarget(Player);
        booster.ResetShotPower(power);
        if (!Kicks.IsShotDecided) booster.Bar.Good = default;
        else
        {
            if (_showsWaiting) Hands.Powers.Follow();
            else Hands.Powers.Begin(isFirstTime: true);
            ShowGoodPower();
        }
        _showsWaiting = true;
    }

    /// <summary>The ball has reached him while the key is still held, so he goes on charging.</summary>
    public void GoOnCharging(float charged)
    {
        _repeats = false;
        ShootButtonDown(goesOn: _showsWaiting && charged > 0);
        if (_shootDown && !HasFixedPower) Hands.PowerBooster?.ResetShotPower(charged);
    }

    private void ShootButtonHeld()
    {
        if (CurrentController is not { } controller) return;
        Aim(false);
        if (ChargesEarly && Kicks.IsReceiving) return;
        if (!CanPressShootButton || !HasBall)
        {
            _awaitsShot &= !IsTheirs;
            // An opponent seemed to be first at the ball just when the key went down. Now it is a chance to score, which the user has seen coming.
            if (!_awaitsShot && ShootHeld < Reacts && GameBall is { HasOwner: false } && Kicks.AwaitsShot) _awaitsShot = _repeats = true;
            if (!HasFixedPower && !_showsWaiting) HidePowerBooster();
            if (!CanChase) return;
            // He already runs to where he meets a pass.
            _hasChased |= Kicks.IsReceiving || Chases.Chase();
            return;
        }
        if (_awaitsShot) ShootUnlessTapped();
        // The key has won the ball. Until it is pressed again, it means nothing else, neither a shot nor a sprint.
        if (!_shootDown && _hasChased) Chases.Rest();
        Aim(true);
        if (_shootDown && !HasFixedPower)
        {
            Hands.Powers.Follow();
            ShowGoodPower();
            Kicks.MarkShot(ChargedPower);
        }
        if (!_shootDown) return;
        bool isFull = !HasFixedPower && Hands.PowerBooster?.UpdateShotPower() == true, isLate = !HasFixedPower && Kicks.IsLastChance(shoots: true);
        _fullFor = isFull ? _fullFor + Time.UnscaledDelta : 0;
        if ((_repeats && ShootHeld <= LongestTap) || !(HasFixedPower ? controller.CanShoot : isLate || _fullFor > StaysFull)) return;
        ShootButtonUp();
        ShootButtonClick();
        if (isLate) Footballer?.KickLate(true);
    }

    /// <summary>How far a corner for a team-mate goes at least: to the near post.</summary>
    private const float NearPost = 54;

    /// <summary>The team-mate closest to where the arrow points.</summary>
    private SoccerPlayer? MateAtTarget => Scene.PenaltyArrow is { } arrow
        ? Player?.ParentTeam?.GetClosestPlayer(Scene.Moment == Moment.Corner ? arrow.TargetFrom(NearPost) : arrow.Target, Footballer, includeGoalkeeper: false)
        : null;

    /// <summary>At whom the arrow points.</summary>
    private SoccerPlayer? MateAhead => Scene.PenaltyArrow is { } arrow && Footballer is { ParentTeam: { } team } thrower
        ? Receivers.Choose(team, thrower, Vector3.Normalize(arrow.Target - thrower.Position), isAimed: true, ChargedPower, null, out _) ?? MateAtTarget
        : null;

    /// <summary>
    /// A cross flies equally well however long the key is held, so the whole bar is green. Nothing is if an opponent will get the ball first.
    /// </summary>
    private void ShowGoodPower()
    {
        if (Hands.PowerBooster is not { } booster) return;
        booster.Bar.Good = !HasBall && Kicks.IsBeaten ? default : Kicks.IsCross ? (0, 1) : Hands.Powers.Good;
        if (Hands.Powers.IsTooFar) booster.Bar.Verdict = UI.PowerBooster.TooFar;
    }

    private void ShootButtonUp()
    {
        Footballer?.KickLate(false);
        _shootReleased = Time.UnscaledNow;
        if (CurrentController == null) return;
        Aim(false);
        if (ShootHeld <= LongestTap && !HasBall && !ChargesEarly && CanChase && (_hasChased |= Chases.Chase())) Chases.Tackle();
        if (_hasChased) Chases.Rest();
        if (!CanPressShootButton) return;
        HidePowerBooster();
    }

    private void ShootButtonClick()
    {
        if (!GameIsPlaying) return;
        if (CanPressShootButton && CurrentController != null)
        {
            if (ChargesEarly)
            {
                Kicks.Remember(new(KickKind.Shot, null, ReleasedPower));
                HidePowerBooster();
            }
            else if (!HasBall)
            {
                // Releasing the key after a chase must not trigger a shot, but a tap in front of the goal is meant for a loose ball that he is winning.
                bool isShot = !_meantBall && (_hasChased ? ShootHeld < LongestTap && Kicks.IsWinning && Kicks.IsInTheirArea && !KickHand.IsTheirPass
                    : CanShootFirstTime && !GameBall!.CanBeFocused);
                // If he had it when the key went down, his shot has left his foot at full power, or he has been robbed.
                if (isShot && !_meantShot && !_isUnseenShot && !Kicks.IsDecided) Kicks.Remember(new(KickKind.Shot, null, ReleasedPower));
                if (_isUnseenShot && KickHand.IsKnockedAway) Kicks.RememberInCase(new(KickKind.Shot, null, ReleasedPower), isLost: true);
                // Held for a chance to score, it was no tap for the ball that the next press could repeat.
                _meantBall &= !_awaitsShot || ShootHeld <= LongestTap;
            }
            else if (_shootDown)
            {
                _meantBall = false;
                if (IsLongGoalKick && _findsMate && !HoldsPass && Kicks.ShortGoalKick is { } defender) Footballer?.BrankarKickinShootBall(defender.Position);
                else if (IsLongGoalKick) Footballer?.BrankarKickinShootBall(ChargedPower);
                else if (_findsMate && Scene.Moment == Moment.ThrowIn && MateAhead is { } mate && CurrentController.CanShoot) Kicks.ThrowTo(mate);
                else Kicks.ShootAsShown(Charged(new(KickKind.Shot, null, Receiver: _findsMate ? MateAtTarget : null)));
            }
        }
        _shootDown = false;
    }

    // ---- Special: a tap is a trick or a slide, holding it a sprint -------------------------------------------------

    private float SpecialHeld => Time.UnscaledNow - _specialPressed;

    private bool CanUseSpecialButton => InputEnabled && Allowed.Special && GameIsPlaying && !Scene.IsPenalty;

    private void SpecialButtonDown()
    {
        _specialDown |= CanUseSpecialButton;
        (_hasSprinted, _specialPressed) = (false, Time.UnscaledNow);
        // A chaser sprints automatically, and so may a player to whom the user has just switched, so a tap still means a slide.
        _sprintsAnyway = CurrentController is { IsSprinting: true };
        _meantTrick = HasBall || Kicks.IsReceiving || Time.Now - Kicks.HadBall < MeansBall;
        _offersSlide = Chases.OffersSlide;
    }

    private void SpecialButtonHeld()
    {
        if (!CanUseSpecialButton || CurrentController is not { Type: not FieldObjectType.Goalkeeper } controller) return;
        // Pressed before play began, it can only mean a sprint.
        if (!_specialDown) (_specialDown, _hasSprinted, _sprintsAnyway, _meantTrick) = (true, true, false, false);
        // A receiver asks for the key himself.
        if (controller.IsLockedOnBall) return;
        // In gesture mode, a tap on the button wouldn't mean a slide, nor another trick right after the last one.
        bool runs = MeansSprint || (Hands.IsSwipe && (!_meantTrick || (HasBall && !controller.CanSpecialMove)));
        if (Scene.Rules.ControlFollowsBall && IsSpecialTouched && Hands.Heading == null && runs) RunByHimself(controller);
        // So does a player who runs to meet a high ball.
        if (!controller.MeetsFlight) controller.UpdateSprint(true);
        // He speeds up gradually, so he begins while it could still be a tap. After a sharp turn, he needs a moment again.
        if (Scene.Rules.ControlFollowsBall && _meantTrick && HasBall && !_hasSprinted && SpecialHeld > UsualTap && controller is { IsSprinting: false, CanSprint: true }) controller.Sprint(true);
        _hasSprinted |= controller.IsSprinting && !_sprintsAnyway;
    }

    private bool IsSpecialTouched => Hands.SpecialButton.IsPressed || Hands.SwipeSpecialButton.IsPressed;

    /// <summary>
    /// A mouse can't hold the stick as well as the button, so he runs after the ball, or with it towards the goal. If an opponent is in the way, he only turns there as
    /// far as there is space.
    /// </summary>
    private void RunByHimself(AbstractController controller)
    {
        if (!HasBall) _sprintsAfterBall |= !MineHasBall && CanChase && Chases.Chase();
        else if (CanMove && Scene is { PlayRuns: true, Moment: Moment.Open } && Player!.ParentTeam is { } team)
        {
            // Getting past opponents is up to the user.
            Vector3 ahead = Player.Object.Forward, way = Vector3.Normalize((Approach(Player.Position, team.Goal) - Player.Position) with { Y = 0 });
            controller.InputRunTowards(PitchSize.Contains(Player.Position + ahead * BeforeLine) ? IsHunted ? OpenWay(way, ahead) : Between(way, ahead) : way, AllowSprint);
        }
    }

    /// <summary>The free direction closest to the way to the goal, on the side to which he is already running. He never runs across the pitch.</summary>
    private Vector3 Between(Vector3 way, Vector3 ahead)
    {
        float aside = Geometry.AngleBetween(Geometry.YawOf(way), Geometry.YawOf(ahead)), most = Math.Min(MathF.Abs(aside), MostBeside);
        for (float turn = 0; turn < most; turn += TurnsBy)
        {
            var run = Turned(turn);
            if (Footballer?.CanRunFreely(run) != false) return run;
        }
        return Turned(most);

        Vector3 Turned(float degrees) => Vector3.Transform(way, Geometry.Yaw(MathF.CopySign(degrees, aside)));
    }

    /// <summary>Whether an opponent is running towards him and could soon be there.</summary>
    private bool IsHunted
    {
        get
        {
            if (Hands.OtherTeam(Player!.ParentTeam) is not { } others) return false;
            foreach (var opponent in others.Players)
            {
                if (opponent is not { Type: FieldObjectType.FieldPlayer }) continue;
                var way = (Player.Position - opponent.Position) with { Y = 0 };
                if (way.Length() < LooksAhead * Ball.SprintPace && Vector3.Dot(opponent.RunsOn(1), way) > Comes * way.Length()) return true;
            }
            return false;
        }
    }

    /// <summary>
    /// The direction in which he gets closest to the goal before an opponent could catch him, so he runs away from defenders who come towards him. He turns there step by step:
    /// a sharp turn would end his sprint.
    /// </summary>
    private Vector3 OpenWay(Vector3 way, Vector3 ahead)
    {
        float best = 0, most = float.NegativeInfinity;
        for (float turn = -MostAside; turn <= MostAside; turn += TurnStep)
        {
            var run = Vector3.Transform(way, Geometry.Yaw(turn));
            float gain = SecondsFree(run) * (Vector3.Dot(run, way) + StaysFree) + KeepsOn * Vector3.Dot(run, ahead);
            if (gain > most) (best, most) = (turn, gain);
        }
        float yaw = Geometry.YawOf(ahead), left = Geometry.AngleBetween(yaw, Geometry.YawOf(way) + best);
        return MathF.Abs(left) > TurnsRound ? Vector3.Transform(way, Geometry.Yaw(best)) : Vector3.Transform(Vector3.UnitZ, Geometry.Yaw(yaw + Math.Clamp(left, -Bends, Bends)));
    }

    /// <summary>For how many seconds he could sprint in this direction before an opponent catches him or he is at the line.</summary>
    private float SecondsFree(Vector3 run)
    {
        var from = Player!.Position;
        float seconds = SoonestCaught;
        for (; seconds < LooksAhead; seconds += SoonestCaught)
        {
            var place = from + run * (Ball.SprintPace * seconds);
            if (!PitchSize.Contains(place, PassLane.FromLines)) break;
            bool isCaught = false;
            foreach (var opponent in Hands.OtherTeam(Player.ParentTeam)!.Players)
            {
                isCaught |= opponent is { Type: FieldObjectType.FieldPlayer }
                    && ((opponent.Position - place) with { Y = 0 }).Length() < PassLane.LegReach + Ball.SprintPace * (seconds - SoonestCaught);
            }
            if (isCaught) break;
        }
        return seconds;
    }

    /// <summary>From a wing, he first runs to the corner of the penalty area. Straight towards the goal, he would meet the defenders in the middle.</summary>
    private static Vector3 Approach(Vector3 from, Vector3 goal)
    {
        const float Side = PitchSize.PenaltyAreaWidth / 2;
        bool isOnWing = MathF.Abs(from.Z) > Side && MathF.Abs(goal.X - from.X) > PitchSize.PenaltyAreaDepth;
        return isOnWing ? new(goal.X - MathF.CopySign(PitchSize.PenaltyAreaDepth, goal.X), 0, MathF.CopySign(Side, from.Z)) : goal;
    }

    private void SpecialButtonClick()
    {
        if (!InputEnabled || !Allowed.Special || !_specialDown || CurrentController is not { } controller || !GameIsPlaying) return;
        _specialDown = false;
        bool isTap = SpecialHeld <= (_meantTrick ? LongestTap : LongestSlideTap);
        if (controller.IsSprinting && !_sprintsAnyway && !(_meantTrick && isTap))
        {
            SpecialButtonExit();
            return;
        }
        controller.UpdateSprint(false);
        // A sharp turn ended the sprint before the button was released, or he was out of breath.
        if ((_hasSprinted && !_meantTrick) || !isTap) return;
        // A player who is robbed just before his trick doesn't throw himself to the ground as well.
        if (_meantTrick)
        {
            if (Allowed.Trick) _trickWished = Time.Now;
        }
        // A slide that was pressed just before he won the ball is over. In gesture mode, the on-screen button leaves sliding to swipes, but a keyboard has none.
        else if (!HasBall && (!Hands.IsSwipe || Input.IsReleased(PlayKeys.Special)))
        {
            Chases.Slide(_offersSlide);
        }
    }

    /// <summary>The button wasn't meant.</summary>
    public void ForgetTrick() => _trickWished = -TrickWaits;

    /// <summary>Begins the trick that the user has ordered as soon as his player can. From far away, it is hard to see, so the marker above him shows it too.</summary>
    private void BeginTrick()
    {
        if (Time.Now - _trickWished >= TrickWaits || !HasBall || CurrentController is not { CanSpecialMove: true }) return;
        ForgetTrick();
        Footballer?.SpecialMove();
        Scene.PlayerSelector?.Stress();
    }

    private void SpecialButtonUp()
    {
        if (_sprintsAfterBall) Chases.Rest();
        _sprintsAfterBall = false;
    }

    private void SpecialButtonExit()
    {
        if (IsFieldPlayer && CurrentController!.IsSprinting) CurrentController.UpdateSprint(false);
    }

    // ---- Keeper dives ----------------------------------------------------------------------------------------------

    /// <summary>The side to which the user steers counts, whichever of the two keys he presses.</summary>
    private void Dive(bool isLeft)
    {
        float steers = Input.Axis(PlayKeys.Horizontal);
        if (MathF.Abs(steers) > Steers) isLeft = steers < 0;
        if (isLeft) JumpLeftButtonClick();
        else JumpRightButtonClick();
    }

    private void JumpLeftButtonClick()
    {
        if (Allowed.JumpLeft) Diving?.JumpLeft();
    }

    private void JumpRightButtonClick()
    {
        if (Allowed.JumpRight) Diving?.JumpRight();
    }

    private IBrankarController? Diving =>
        InputEnabled && IsKeeper && Scene.Moment == Moment.Save ? CurrentController as IBrankarController : null;
}
