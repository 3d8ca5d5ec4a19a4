using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Six statistics of a match, each as two bars in the colours of the shirts.</summary>
public sealed class ResultBars : Grid
{
    private GameResultTeamStats _home, _away;
    private SKColor _homeColor = Palette.Danger, _awayColor = Palette.Energy;

    public ResultBars() : base("figures")
    {
        Columns = 2;
        Spacing = new(66, 21);
        Padding = new(Space.Xl, Space.Columns);
        Height = 324;
        Children = [.. Enumerable.Range(0, GameResultTeamStats.Count).Select(i => new Art((canvas, box) =>
            canvas.Versus(box, GameResultTeamStats.NameOf(i), _home[i], _away[i], _homeColor, _awayColor, GameResultTeamStats.UnitOf(i))))];
    }

    public void Set(GameResultTeamStats home, GameResultTeamStats away, SKColor homeColor, SKColor awayColor)
    {
        (_home, _away, _homeColor, _awayColor) = (home, away, Bright(homeColor), Bright(awayColor));
        foreach (var bar in Children) ((RectTransform)bar).Repaint();
    }

    /// <summary>Dark shirts would be invisible against the window. Mixed with white, they would be grey, as if the bar were switched off.</summary>
    private static SKColor Bright(SKColor color)
    {
        const float least = 0.22f, step = 2;
        color.ToHsl(out float hue, out float saturation, out float lightness);
        for (; color.Luminance() < least; color = SKColor.FromHsl(hue, saturation, lightness)) lightness += step;
        return color;
    }

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Inlay(box, Radius.Card);
}
