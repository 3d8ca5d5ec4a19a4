/*
 * Builds the whole object tree of the splash screen in one call. The parts are made first and kept
 * in locals, because the same objects go to two places: into the tree, where they are drawn, and
 * into SplashTitle and Splash, which work with them afterwards. A part made anew in the tree would
 * be drawn but never reached by those components.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>What the player sees first: an evening between the hills, the name of the game, and an invitation.</summary>
public static class SplashScene
{
    private const float WordZoom = 1.8f, WordHeight = 235, PromptHeight = -300, NoticeHeight = -190;

    public static GameObject Create()
    {
        // The ground is painted twice, once without lights and once with them, so that SplashTitle
        // has the lights as a layer of their own.
        var lights = new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: true));
        var ball = new BallImage(2 * Wordmark.BallRadius * WordZoom);
        var ballPlace = new Canvas("ball") { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Width = ball.Width, Height = ball.Height, Children = [ball] };
        var word = new WordmarkImage(WordZoom) { Frame = Frame.Center(y: WordHeight), Children = [ballPlace] };
        var title = new SplashTitle { Lights = lights, Word = word, BallPlace = ballPlace, Ball = ball };
        var tapText = new Label { Style = Lettering.Title, Frame = Frame.Center(1400, 90, 0, PromptHeight), Align = TextAlign.Center };
        // It fills the screen, so it must let the pointer through.
        var tap = new Canvas("tap") { Frame = Frame.Fill(), TakesPointer = false, Children = [tapText] };
        // Stands at the same height as the prompt.
        var (loading, loadingCanvas) = LoadingAnim.Create(PromptHeight);
        var notice = ConfirmWindow.Create(Accent.Basics, y: NoticeHeight, dim: 0.4f);
        return new GameObject("Splash")
        {
            Components = [title, loading, new Splash { Title = title, NoticeWindow = notice.Get<ConfirmWindow>()!, TapCanvas = tap, TapText = tapText, LoadingAnim = loading }],
            Children =
            [
                AudioManager.Create(),
                new Canvas("title")
                {
                    Children =
                    [
                        new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: false)),
                        lights,
                        new Canvas("name") { Frame = Frame.Fill(), Children = [word] },
                        tap,
                        loadingCanvas,
                    ],
                },
                notice,
            ],
        };
    }
}
