/*
 * Creates the screens, cameras and effects of a match, and offers them both as properties for the
 * code that controls them and as scene objects through Objects. The property initialisers run in
 * the order written, when the show is constructed. Nothing is added to a scene here; that is left
 * to whoever reads Objects.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Everything that shows a match. Add its objects to the scene, and pass its parts to the controller.</summary>
public sealed class MatchShow
{
    public TransitionScreen TransitionScreen { get; } = TransitionScreen.Create();
    public VirtualCameraManager VirtualCameraManager { get; } = VirtualCameraManager.Create();
    public GameResultWindow ResultWindow { get; } = GameResultWindow.Create();
    public PauseWindow PauseMenu { get; } = PauseWindow.Create();
    public FieldCanvas FieldOverlay { get; } = FieldCanvas.Create();
    public GoalScorerCopa GoalScorerUi { get; } = GoalScorerCopa.Create();
    public ReplayManager ReplayManager { get; } = ReplayManager.Create();
    /// <summary>Covers the screen while everything is being set up.</summary>
    public LevelCurtain Curtain { get; } = new();
    /// <summary>
    /// Has no object of its own yet: like Curtain and Undisturbed, it gets one in Objects.
    /// </summary>
    public TapPrompt TapPrompt { get; } = new();
    /// <summary>Photographers next to the winners.</summary>
    public Canvas Photographers { get; } = FlashParticle.Panel(3, "photographers");
    public GoalCannons Cannons { get; } = GoalCannons.Create();
    public FinalConfetti FinalConfetti { get; } = FinalConfetti.Create();
    public MatchTrophyHolder TrophyHolder { get; } = MatchTrophyHolder.Create();

    /// <summary>Messages would cover the far side of the pitch.</summary>
    public AchievementPause Undisturbed { get; } = new() { Enabled = false };

    public Canvas PauseButton { get; } = CreateButtons();

    /// <summary>
    /// Static, because an initialiser can't call an instance method. The buttons therefore look up
    /// the current game when they are clicked, not when they are made.
    /// </summary>
    private static Canvas CreateButtons()
    {
        var pause = new IconButton(Icon.Pause, name: "pause")
        {
            Frame = Frame.TopRight(Space.Margin, 42),
            Width = Sizes.Button,
            Height = Sizes.Button,
            Clicked = static () => GameBase.Current.PauseClicked(),
        };
        // Moved inwards by the width of the pause button and a gap, so that the two stand side by
        // side. A click does nothing while there is no game or show.
        var replay = new Row
        {
            Frame = Frame.TopRight(Space.Margin + Sizes.Button + Space.Gap, 42),
            Children = [new Keyed(PlayKeys.Repeat, new IconButton(Icon.Replay, name: "replay")
            {
                Width = Sizes.Button, Height = Sizes.Button,
                Key = Key.R, PadKey = Key.PadSelect, Clicked = static () => Game.Instance?.Show?.ReplayManager.ToggleReplay(),
            })],
        };
        // Starts disabled, so the buttons have to be switched on for play. Each has a GivesWay of
        // its own, so that one can give way without the other.
        return new("pause button")
        {
            Enabled = false,
            TakesKeys = false,
            SortingOrder = 11,
            LeastWidth = Sizes.PlayWidth,
            Components = [new GivesWay { Part = pause }, new GivesWay { Part = replay }],
            Children = [pause, replay],
        };
    }

    /// <summary>
    /// Read this once per show. Every read builds a new list, with new coaches and new objects
    /// around the same tap prompt, curtain and Undisturbed, so a second read would put those
    /// components into a second set of objects. A new part of the show has to be listed here as
    /// well as in a property, or it won't reach the scene this way.
    /// </summary>
    public IEnumerable<GameObject> Objects =>
    [
        VirtualCameraManager.Object, TrophyHolder.Object, Cannons.Object, FinalConfetti.Object, Photographers, FieldOverlay.Object,
        GoalScorerUi.Object, PauseButton, new("tap prompt") { Components = [TapPrompt], Children = [TapPrompt.Canvas] },
        SetPieceCoach.Create(), PlayCoach.Create(), PauseMenu.Object, ResultWindow.Object, ReplayManager.Object, TransitionScreen.Object,
        new("curtain") { Components = [Curtain], Children = [Curtain.Canvas] }, new("undisturbed") { Components = [Undisturbed] },
    ];
}
