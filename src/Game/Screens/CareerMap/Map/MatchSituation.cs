using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows the state of the match that the player joins.</summary>
internal sealed class MatchSituation : Row
{
    /// <param name="minute">Hidden before a whole match, or if only the shoot-out is left.</param>
    public MatchSituation(Sprite home, Sprite away, string score, int minute) : base("match")
    {
        Height = 108;
        Spacing = Space.L;
        Spread = Spread.Center;
        Across = Across.Center;
        var middle = new Column
        {
            Width = 132,
            Spread = Spread.Center,
            Children = [new Label(score) { Style = Lettering.Score.At(51), Align = TextAlign.Center, Height = 60 }],
        };
        if (minute is > 0 and < PratciseMatchDefinition.FullTime)
        {
            new Label($"{minute}′") { Style = Lettering.Strong, Color = Palette.TextSoft, Align = TextAlign.Center, Height = 30 }.SetParent(middle,
                keepWorld: false);
        }
        Children = [new Image(home) { Width = 84, Height = 84 }, middle, new Image(away) { Width = 84, Height = 84 }];
    }
}
