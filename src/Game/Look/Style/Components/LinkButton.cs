/*
 * Shows an icon above a word, both in one colour that brightens on hover. Dress stores that colour
 * in the word's label, and Paint reads it back for the icon.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A link to something that belongs to the player: an icon above a word.</summary>
public sealed class LinkButton : Button
{
    private static readonly TextStyle s_word = Lettering.Small.At(20) with { Weight = FontWeight.SemiBold };
    private readonly Icon _icon;

    public LinkButton(Icon icon, Text word) : base(word)
    {
        _icon = icon;
        (Width, Height) = (126, 90);
        Word = new(word, "word") { Style = s_word, Color = Palette.TextSoft, Align = TextAlign.Center, Frame = Frame.Fill(0, 57, 0, 0) };
        Children = [Word];
    }

    public Label Word { get; }

    protected override float Overflow => 12;
    protected override void Dress() => Word.Color = Palette.TextSoft.Mix(Palette.Text, Hover);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // The icon spans 10.5 to 49.5 from the top, and 3 more when pressed, so it stays clear of
        // the word's area, which starts at 57.
        canvas.Icon(_icon, box.MidX, box.Top + 30 + Press * 3, 39, Word.Color);
        if (IsFocused) canvas.FocusRing(box, Radius.Chip);
    }
}
