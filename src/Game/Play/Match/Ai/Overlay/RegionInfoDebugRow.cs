using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A name and its current value: numbers are green above zero and red below, yes is green and no is red.</summary>
public sealed class RegionInfoDebugRow : RectTransform
{
    public const float Tall = 30;
    private const string ValTrue = "True", ValFalse = "False";

    private readonly Label _label, _val;

    public RegionInfoDebugRow(string label)
    {
        Height = Tall;
        _label = new(label) { Frame = Frame.Fill(0, 0, 72, 0), Style = Lettering.Small, Color = Palette.TextSoft };
        _val = new("0") { Frame = Frame.Fill(), Style = Lettering.Figures, Align = TextAlign.Right, Color = Palette.Text };
        Children = [_label, _val];
    }

    public void SetValue(int value)
    {
        _val.Text = RegionUI.TextOf(value);
        _val.Color = value > 0 ? SKColors.Lime : value < 0 ? SKColors.Red : Palette.Text;
    }

    public void SetValue(bool value)
    {
        _val.Text = value ? ValTrue : ValFalse;
        _val.Color = value ? SKColors.Lime : SKColors.Red;
    }
}
