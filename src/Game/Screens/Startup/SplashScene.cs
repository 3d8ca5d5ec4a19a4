/*
 * Builds the object tree of the splash screen and wires its parts together. Create makes the
 * pictures first, hands the same instances to SplashTitle, which animates them, and to Splash,
 * which runs the start-up, and then places them as children. Sibling order matters: the lit
 * background lies over the dark one, and the notice comes after the title canvas.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The first screen: an evening between the hills, the game's title, and a prompt to start.</summary>
internal static class SplashScene
{
    private const float WordZoom = 1.8f, NoticeHeight = -190;

    // Fractions of the screen height at which the background is cut.
    private const float WordAt = 0.718f, PromptAt = 0.14f;

    public static GameObject Create()
    {
        // Both paint the same scene. SplashTitle raises the alpha of the lit one and disables the
        // dark one once it is fully covered.
        var dark = new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: false));
        var lights = new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: true));
        var ball = new BallImage(2 * Wordmark.BallRadius * WordZoom);
        // Anchored to the word's top left corner, because SplashTitle.Place gives positions from
        // there, multiplied by the word's zoom.
        var ballPlace = new Canvas("ball") { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Width = ball.Width, Height = ball.Height, Children = [ball] };
        var word = new WordmarkImage(WordZoom) { Frame = At(WordAt), Children = [ballPlace] };
        var title = new SplashTitle { Dark = dark, Lights = lights, Word = word, BallPlace = ballPlace, Ball = ball };
        var tapText = new Label { Style = Lettering.Title, Frame = At(PromptAt, 1400, 90), Align = TextAlign.Center };
        // Needs no pointer: Splash.OnFrame reads any press from Input.
        var tap = new Canvas("tap") { Frame = Frame.Fill(), TakesPointer = false, Children = [tapText] };
        // Shares the prompt's place, as Splash sets the prompt's alpha to 0 while loading.
        var (loading, loadingCanvas) = LoadingAnim.Create(At(PromptAt, LoadingAnim.Length, 14));
        var murmur = Murmur.Create();
        var notice = ConfirmWindow.Create(Accent.Basics, y: NoticeHeight, dim: 0.4f);
        return new GameObject("Splash")
        {
            Components =
            [
                title, loading, new AchievementPause(),
                new Splash
                {
                    Title = title, NoticeWindow = notice.Get<ConfirmWindow>()!, TapCanvas = tap,
                    TapText = tapText, LoadingAnim = loading, Murmur = murmur.Get<Murmur>()!,
                },
            ],
            Children =
            [
                AudioManager.Create(),
                murmur,
                new Canvas("title")
                {
                    Children =
                    [
                        dark,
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

    /// <summary>
    /// Both anchors are one point, so the size stays fixed: PromptAt with 1400 by 90 is a box
    /// centred on (0.5, 0.14) of its parent.
    /// </summary>
    private static Frame At(float height, float width = 0, float high = 0) =>
        Frame.Center(width, high) with { Min = new(0.5f, height), Max = new(0.5f, height) };
}
