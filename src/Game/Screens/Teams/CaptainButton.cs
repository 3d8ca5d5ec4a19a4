using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A player's position. Next to it is the place for the armband, which is brighter under the pointer.</summary>
internal sealed class CaptainButton(string position) : Button("captain")
{
    private const float AtRest = 0.22f;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        float shown = IsFocused ? 1 : Hover;
        canvas.Text(position, new(box.Left + EditorRow.Band, box.Top, box.Right, box.Bottom), Lettering.Strong, Palette.TextFaint.Mix(Palette.Text, shown));
        shown = AtRest + (1 - AtRest) * shown;
        var place = Armband.PlaceIn(box);
        using var band = Shapes.Slab(place, 0.16f, 8);
        canvas.Fill(band, Palette.Coins.Alpha(0.35f * shown));
        canvas.Text("C", place.MidX, place.MidY, Lettering.Strong.At(36), Palette.Text.Alpha(shown));
    }
}
