/*
 * Shows a picture above a title, with an optional mark for news. Dress colours and lifts the
 * title, while Paint moves the background and picture by the same Rise. A tile that can't be used
 * takes a separate path in Paint: a flat surface, a washed-out picture and a padlock, without
 * shadow or hover light.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A tile that leads to something the player owns: its picture above its name, in the blue of everything outside the matches.</summary>
public class PlaceTile : Button
{
    private const float Words = 78, Rise = 6, Washed = 0.5f;
    private readonly Action<SKCanvas, SKRect> _picture;
    private readonly NewsMark _mark = new() { Active = false };

    public PlaceTile(Text title, Action<SKCanvas, SKRect> picture) : base(title)
    {
        _picture = picture;
        // Words is both the title's height and the strip that Paint keeps free of the picture, so
        // a change to it moves both.
        Title = new(title, "title") { Style = Lettering.Strong, Align = TextAlign.Center, Wraps = true, Frame = Frame.Bottom(Words, 6, ends: Space.M) };
        Children = [Title, Shine, _mark];
        Dress();
    }

    public Shine Shine { get; } = new();
    public Label Title { get; }

    /// <summary>The number or symbol that marks something new; empty for none.</summary>
    public string News { get => _mark.Active ? _mark.Text : ""; set => (_mark.Text, _mark.Active) = (value, value.Length > 0); }

    protected override float Overflow => 60;

    protected override void Dress()
    {
        Title.Color = Interactable ? Palette.Text : Palette.DisabledText;
        // The 6 repeats the bottom offset in the title's frame, because this assignment replaces
        // the whole position. Change them together, or the title jumps.
        Title.AnchoredPosition = new(0, 6 + (Hover - Press) * Rise);
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var r = box.Move(0, (Press - Hover) * Rise);
        // Derived from the moved tile, so picture, glow and padlock rise and sink with it.
        var place = r.CutBottom(Words).Inset(Space.M, Space.S);
        if (Interactable)
        {
            canvas.Shadow(r, Radius.Card, 39, 15, 0.5f);
            canvas.Fill(r, Radius.Card, Brush.Slope(r, Palette.Lifted.Lighter(0.12f + 0.12f * Hover), Palette.Raised, Palette.Panel));
            canvas.Within(r, Radius.Card, () => canvas.Mown(r, 39, SKColors.White.Alpha(0.035f)));
            // Drawn before the picture so that the light lies behind it.
            canvas.Glow(place.MidX, place.MidY, place.Height * 0.75f, Palette.Dusk.Lighter(0.35f).Alpha(0.55f));
            canvas.Edge(r, Radius.Card, 2.2f, 0.42f, 0.06f);
            _picture(canvas, place);
        }
        else
        {
            canvas.Fill(r, Radius.Card, Palette.Panel.Alpha(0.88f));
            canvas.Edge(r, Radius.Card, 2, 0.14f, 0.04f);
            canvas.Washed(place, Washed, _picture);
            canvas.Padlock(place.MidX, place.MidY);
        }
        if (IsFocused) canvas.FocusRing(r, Radius.Card);
    }
}
