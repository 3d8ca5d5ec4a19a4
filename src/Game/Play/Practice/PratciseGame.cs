using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The scene in which every level is played: places it, counts its attempts, gives its verdicts to see, and writes down what was reached.
/// There is none in a match.
/// </summary>
public partial class PratciseGame : GameBase
{
    public static PratciseGame? Instance => Current as PratciseGame;

    /// <summary>All that lies over the level.</summary>
    public LevelScreen? Screen { get; init; }

    /// <summary>Stands under the human's footballer in a daily challenge, where he goes by a name.</summary>
    public PlayerNameDisplayDC? PlayerName { get; init; }

    public GameType GameType { get; private set; }
    /// <summary>The running level as its map knows it.</summary>
    public virtual BaseCareerDefinition? CareerDef { get; private set; }
    /// <summary>The practice that it plays.</summary>
    public PratciseDefinition? Def { get; private set; }
    /// <summary>Its rules.</summary>
    public PratciseData? Data { get; private set; }

    /// <summary>The run is ranked with stars.</summary>
    public bool IsChallenge => GameType is GameType.DailyChallenge or GameType.Copa or GameType.LoC or GameType.Euro or GameType.Qatar;
    public BaseChallengeDefinition? ChallengeDef => IsChallenge ? CareerDef as BaseChallengeDefinition : null;

    protected override void OnEnabled()
    {
        Listen(Ball.OwnerChanged, OnBallOwnerChanged);
        Listen(CameraFollowTarget.CameraChanged, OnCameraChanged);
        Listen(Host.Current.FocusChanged, OnFocusChanged);
        Listen(Host.Current.Suspended, suspended => OnFocusChanged(!suspended));
    }

    protected override void OnStart() => StartRoutine(SetUp());

    protected override void OnFrame()
    {
        if (Screen == null) return;
        if (Input.IsPressed(Key.Escape) || Input.IsPressed(Key.PadStart))
        {
            DeviceBackClicked();
            return;
        }
        // Whatever is pressed closes the hint.
        if (IsHintShown && Input.AnyPressed) HintClicked();
        else ReadTap();
        if (Data == null || !_isPlaying) return;
        TeamA?.TeamAI?.Tick(Time.Delta);
        TeamB?.TeamAI?.Tick(Time.Delta);
    }
}
