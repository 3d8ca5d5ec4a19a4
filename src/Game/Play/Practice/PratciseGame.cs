using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Runs a level: sets it up, counts attempts, shows verdicts and saves the result. Matches don't have one.</summary>
public partial class PratciseGame : GameBase
{
    public static PratciseGame? Instance => Current as PratciseGame;

    /// <summary>Everything displayed on top of the level.</summary>
    public LevelScreen? Screen { get; init; }

    /// <summary>Shows the user's name below the controlled player in a daily challenge.</summary>
    public PlayerNameDisplayDC? PlayerName { get; init; }

    public GameType GameType { get; private set; }
    /// <summary>The current level as its map defines it.</summary>
    public virtual BaseCareerDefinition? CareerDef { get; private set; }
    /// <summary>The practice it uses.</summary>
    public PratciseDefinition? Def { get; private set; }
    /// <summary>Its rules.</summary>
    public PratciseData? Data { get; private set; }

    /// <summary>Whether the run is ranked with stars.</summary>
    public bool IsChallenge => GameType == GameType.DailyChallenge || Cup != null;
    public BaseChallengeDefinition? ChallengeDef => IsChallenge ? CareerDef as BaseChallengeDefinition : null;

    protected override void OnEnabled()
    {
        Listen(Ball.OwnerChanged, OnBallOwnerChanged);
        Listen(CameraFollowTarget.CameraChanged, OnCameraChanged);
        Listen(Host.Current.FocusChanged, OnFocusChanged);
        Listen(Host.Current.Input.PadLost, PauseForPlayer);
        Listen(Host.Current.Suspended, suspended => OnFocusChanged(!suspended));
    }

    protected override void OnDisabled() => Controls.EndRun();

    protected override void OnStart() => StartScene(SetUp());

    protected override void OnFrame()
    {
        if (Screen == null) return;
        if (IsPausePressed)
        {
            DeviceBackClicked();
            return;
        }
        bool isStickMoved = IsSteering && !_wasSteering;
        _wasSteering = IsSteering;
        // Any press closes the hint, and so does the stick. The buttons of the bar do so themselves when they are released.
        if (IsHintShown && (Input.AnyPressed || isStickMoved) && _hintedIn != Time.Frame && !IsBarPressed)
        {
            if (Screen.HintBubble.HasToBeReadAgain) return;
            HintClicked();
            if (!IsHintShown) PlayerInputManager.Instance?.KeepPress();
        }
        else
        {
            ReadTap(isStickMoved);
        }
        if (Data == null || _phase < Phase.Playing) return;
        TeamA?.TeamAI?.Tick(Time.Delta);
        TeamB?.TeamAI?.Tick(Time.Delta);
    }
}
