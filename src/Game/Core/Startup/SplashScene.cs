using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What the player sees first: an evening between the hills, the name of the game, and an invitation.</summary>
public static class SplashScene
{
    private const float WordWidth = 1240, WordHeight = 110, PromptHeight = -300;

    public static GameObject Create()
    {
        var lights = new StillGround(static (canvas, box) => canvas.Evening(box, lights: true));
        var word = new WordmarkImage(WordWidth) { Frame = Frame.Center(x: 0, y: WordHeight) };
        var ball = new BallImage(2 * Wordmark.BallRadius * word.Zoom);
        var ballPlace = new Canvas("ball") { AnchorMin = new(0, 1), AnchorMax = new(0, 1), Width = ball.Width, Height = ball.Height, Children = [ball] };
        return new GameObject("Splash")
        {
            Components = [new SplashTitle { Lights = lights, Word = word, BallPlace = ballPlace, Ball = ball }],
            Children =
            [
                AudioManager.Create(),
                new Canvas("title")
                {
                    Children =
                    [
                        StillGround.Evening(),
                        lights,
                        new Canvas("name") { Frame = Frame.Fill(), Children = [word] },
                        new RectTransform { Frame = Frame.Center(word.Width, word.Height, 0, WordHeight), Children = [ballPlace] },
                    ],
                },
            ],
        };
    }
}
