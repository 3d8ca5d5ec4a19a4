using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>A screen of the style guide, made of the game's own parts. Its contents are invented; --set language=de or ru translates them.</summary>
public abstract class SampleScreen : IStageScene
{
    private SampleWords _words = new("en");

    public abstract string Name { get; }

    public GameObject Build(StageOptions options)
    {
        _words = new(options.Get("language", "en"));
        return new Canvas(Name) { Children = [.. Parts()] };
    }

    protected abstract IEnumerable<RectTransform> Parts();

    /// <summary>The text in the language that was asked for.</summary>
    protected string Say(string english) => _words[english];

    private protected TopBar Bar(string title, Accent accent) => Fill(TopBar.Titled(Say(title), accent, () => Log.Info("back")));

    private protected static TopBar Fill(TopBar bar)
    {
        bar.Energy.Amount.Text = "8/10";
        bar.Energy.Note.Text = "12:40";
        bar.Coins.Amount.Text = "4,850";
        return bar;
    }

    private protected static RectTransform BadgeOf(SampleTeam team, float size) =>
        new Image(new Sprite(size, size, (canvas, box) => canvas.Badge(team.Badge, box))) { Width = size, Height = size };

    private protected static Image Picture(float size, Action<SKCanvas, SKRect> paint) => new(new Sprite(size, size, paint)) { Width = size, Height = size };
}
