/*
 * Builds the overlay of a level once, as a single tree under Object, and exposes the parts that
 * levels and the game switch on and off. Each part comes from its own factory; the constructor
 * then picks out the component that controls it.
 */
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Everything displayed on top of a running level.</summary>
public sealed class LevelScreen
{
    public LevelScreen()
    {
        // The instance is looked up at each click, not when the bar is built, so it need not exist
        // yet at this point.
        Bar = new(static () => PratciseGame.Instance!.PauseClicked(), static () => PratciseGame.Instance!.HintClicked());
        GameObject won = PratciseBlock.Create(Icon.Check, Palette.Success), lost = PratciseBlock.Create(Icon.Close, Palette.Danger);
        GameObject bubble = PratciseBubble.Create("bubble", 20), hint = PratciseBubble.Create("hint", 40),
            hand = TutorialHand.Create(), result = PracticeResultUI.Create(out var window);
        Tap = new(Loc.Get("label_continue"));
        Tap.Canvas.Enabled = false;
        Curtain = new();
        (SuccessBlock, FailBlock, Bubble, HintBubble, Hand, Result) =
            (won.Need<PratciseBlock>(), lost.Need<PratciseBlock>(), bubble.Need<PratciseBubble>(),
                hint.Need<PratciseBubble>(), hand.Need<TutorialHand>(), window);
        // Tap and Curtain are components of the root, but their canvases are separate objects and
        // have to be added as children too.
        Object = new("level screen") { Components = [Tap, Curtain], Children = [Bar, won, lost, Tap.Canvas, bubble, hint, hand, result, Curtain.Canvas] };
    }

    public GameObject Object { get; }
    public LevelBar Bar { get; }
    public PratciseBlock SuccessBlock { get; }
    public PratciseBlock FailBlock { get; }
    /// <summary>Asks the user to tap to continue.</summary>
    public TapPrompt Tap { get; }
    public PratciseBubble Bubble { get; }
    public PratciseBubble HintBubble { get; }
    public TutorialHand Hand { get; }
    public PracticeResultUI Result { get; }
    public LevelCurtain Curtain { get; }
}
