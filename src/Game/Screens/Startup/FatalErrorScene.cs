using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Explains why the game cannot start. It uses none of the game's own files, not even texts, because those may be what is missing.</summary>
public static class FatalErrorScene
{
    private const float Width = 1100;

    public static GameObject Create(string text)
    {
        var close = new ActionButton("OK") { Clicked = Host.Current.Quit };
        var words = new Label(text) { Style = Lettering.Lead, Color = Palette.TextSoft, Align = TextAlign.Center, Wraps = true };
        var window = new WindowFrame("Kickvale", Accent.Basics, words, close) { Width = Width };
        window.Height = window.PreferredSize(Width).Y;
        return new("trouble")
        {
            Children = [new Canvas("trouble") { Children = [new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: true)), window] }],
        };
    }
}
