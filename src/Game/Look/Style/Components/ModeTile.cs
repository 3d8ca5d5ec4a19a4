/*
 * Builds a tile from a picture callback and a layer of words on top. Arrange picks the title's
 * size and height from the tile's width and the news, Dress sets the text colours and lifts the
 * words, and Paint draws the background, the picture, a shade behind the words and the focus ring,
 * in that order. Hover and Press move the words in Dress and the painted tile in Paint, so both
 * must use the same Rise.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A tile that leads somewhere: its name at the bottom left, a line of news below it, its picture on the right or, on narrow tiles, above.</summary>
public class ModeTile : Button
{
    private const float Inset = 27, Rise = 6, Shade = 138, WideFrom = 330, BroadFrom = 900, Washed = 0.55f;
    private static readonly TextStyle s_news = Lettering.Small with { Weight = FontWeight.SemiBold },
        s_broad = Lettering.Tile.At(51), s_large = Lettering.Tile.At(37), s_small = Lettering.Tile.At(31);

    private readonly Accent _accent;
    private readonly Action<SKCanvas, SKRect> _picture;
    private readonly RectTransform _words;
    private readonly Ribbon _ribbon;

    public ModeTile(Accent accent, Text title, Action<SKCanvas, SKRect> picture) : base(title)
    {
        (_accent, _picture) = (accent, picture);
        // Ink reads _accent, so the accent has to be assigned before this. The ribbon's colours
        // are chosen here once; Dress doesn't update them.
        bool isBright = Ink == Palette.Ink;
        Title = new(title, "title") { Style = Lettering.Tile, Frame = Frame.Bottom(39, 51, ends: Inset) };
        News = new("", "news") { Style = s_news, Frame = Frame.Bottom(27, 23, ends: Inset) };
        _ribbon = new("", isBright ? Palette.Ink : SKColors.White, isBright ? SKColors.White : accent.Deep) { Frame = Frame.TopLeft(21, 21), Active = false };
        _words = new("words") { Frame = Frame.Fill(), Children = [Title, News, _ribbon] };
        Children = [_words, Shine];
        Dress();
    }

    public Shine Shine { get; } = new();
    public Label Title { get; }
    public Label News { get; }
    /// <summary>A short word in the corner, such as NEW.</summary>
    public Text Flag { get => _ribbon.Text; set => (_ribbon.Text, _ribbon.Active) = (value, value.Length > 0); }

    /// <summary>
    /// Light accents, with a luminance above 0.42, get dark text and the others light text; a tile
    /// that can't be used gets the disabled colour whatever its accent.
    /// </summary>
    private SKColor Ink => !Interactable ? Palette.DisabledText : _accent.Base.Luminance() > 0.42f ? Palette.Ink : Palette.Text;

    protected override float Overflow => 60;

    protected override void Dress()
    {
        Title.Color = Ink;
        News.Color = Ink.Alpha(0.86f);
        _words.AnchoredPosition = new(0, (Hover - Press) * Rise);
    }

    protected override void Arrange()
    {
        Title.Style = Size.X > BroadFrom ? s_broad : Size.X > WideFrom ? s_large : s_small;
        // The news line spans 23 to 50 from the bottom, so the title sits just above it at 51, or
        // 60 with the largest lettering. Without news the title drops to 27 and fills the gap.
        Title.AnchoredPosition = new(0, News.Text.Length == 0 ? 27 : Size.X > BroadFrom ? 60 : 51);
        base.Arrange();
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var color = Interactable ? _accent.Base.Lighter(0.1f * Hover) : Palette.Disabled;
        // The sign is the reverse of the one in Dress because the canvas counts downwards.
        // Hovering lifts the tile by 6, and pressing it as well brings it back to 0.
        var r = box.Move(0, (Press - Hover) * Rise);
        canvas.Tinted(r, color);

        bool isWide = r.Width > r.Height * 1.2f;
        // A 600 by 300 tile is wide: its picture is min(252, 300) = 252 square, 9 from the top and
        // right edges. A 300 by 400 tile is not: min(234, 298) = 234, centred and 12 from the top.
        float size = isWide ? Math.Min(r.Height * 0.84f, r.Width * 0.5f) : Math.Min(r.Width * 0.78f, r.Height - 102);
        var place = isWide ? Area.Box(r.Right - size - 9, r.Top + 9, size, size) : Area.Around(r.MidX, r.Top + 12 + size / 2, size, size);
        canvas.Within(r, Radius.Card, () =>
        {
            if (Interactable) _picture(canvas, place);
            else canvas.Washed(place, Washed, _picture);
        });

        float words = Inset + Math.Min(r.Width - Inset * 2, Math.Max(Title.PreferredWidth, News.PreferredWidth));
        // The shade reaches as far as the longer line of text, at most to the right inset.
        // Infinity stands for a tile with the picture above, and makes WordShade cover the full
        // width.
        WordShade(canvas, r, color.Shade(Ink == Palette.Ink ? 0.08f : 0.36f), isWide ? words : float.PositiveInfinity);
        if (IsFocused) canvas.FocusRing(r, Radius.Card);
    }

    /// <summary>A gradient in the tile's own colour keeps the text readable where the picture extends behind it.</summary>
    private static void WordShade(SKCanvas canvas, SKRect r, SKColor shade, float words) => canvas.Within(r.Inset(2), Radius.Card - 2, () =>
    {
        if (words > r.Width)
        {
            var foot = r.TakeBottom(Shade);
            canvas.Fill(foot, 0, Brush.Linear(new(0, foot.Top), new(0, foot.Bottom), [shade.Alpha(0), shade.Alpha(0.86f), shade.Alpha(0.96f)], [0, 0.5f, 1]));
            return;
        }
        canvas.Save();
        canvas.Translate(r.Left, r.Bottom);
        // Stretches a unit circle around the bottom left corner into an ellipse. Words ending at
        // 227 give one 308.7 wide and 176.6 high, so the shade fades out beyond the text rather
        // than at its end.
        canvas.Scale(words * 1.36f, Shade * 1.28f);
        canvas.Fill(new SKRect(0, -1, 1, 0), 0, Brush.Radial(0, 0, 1, [shade.Alpha(0.97f), shade.Alpha(0.9f), shade.Alpha(0)], [0, 0.5f, 1]));
        canvas.Restore();
    });
}
