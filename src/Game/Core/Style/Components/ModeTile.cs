/*
 * Draws a clickable tile in one accent colour, with a picture supplied by the caller as a drawing
 * delegate. Everything happens in Paint, which derives colours, layout and text sizes afresh from
 * the control's state and box. The order of drawing matters: card, picture, shade, words, flag and
 * focus ring each lie over what came before.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A place to go: name below left, a line of news under it, the picture right or, on narrow tiles, above.</summary>
public class ModeTile : Button
{
    private const float Inset = 27, Rise = 6, Shade = 138;
    private static readonly TextStyle s_news = Lettering.Small with { Weight = FontWeight.SemiBold };

    private readonly Accent _accent;
    private readonly Action<SKCanvas, SKRect> _picture;
    private string _title, _news;

    public ModeTile(Accent accent, string title, string news, Action<SKCanvas, SKRect> picture) : base(title) =>
        (_accent, _title, _news, _picture) = (accent, title, news, picture);

    /// <summary>
    /// The constructor also hands the first title to the base class; setting it later changes only
    /// what is painted.
    /// </summary>
    public string Title { get => _title; set { _title = value; Repaint(); } }
    public string News { get => _news; set { _news = value; Repaint(); } }
    public string Flag { get; set; } = "";

    protected override float Overflow => 60;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        bool isDisabled = State == ControlState.Disabled;
        var color = isDisabled ? Palette.Disabled : _accent.Base.Lighter(0.1f * Hover);
        var ink = isDisabled ? Palette.DisabledText : _accent.Base.Luminance() > 0.42f ? Palette.Ink : Palette.Text;
        // Hovering lifts the tile by up to 6 and pressing takes the lift back; all that follows is
        // placed relative to this moved box.
        var r = box.Move(0, (Press - Hover) * Rise);
        canvas.Tinted(r, color);

        bool isWide = r.Width > r.Height * 1.2f;
        // On narrow tiles, 102 is the gap of 12 above the picture plus the 90 from the title's top
        // to the lower edge, so the picture ends where the title begins. A tile of 200 x 300 gets
        // min(156, 198) = 156.
        float size = isWide ? Math.Min(r.Height * 0.84f, r.Width * 0.56f) : Math.Min(r.Width * 0.78f, r.Height - 102);
        var place = isWide ? Area.Box(r.Right - size - 9, r.Top + 9, size, size) : Area.Around(r.MidX, r.Top + 12 + size / 2, size, size);
        canvas.Within(r, Radius.Card, () => _picture(canvas, place));

        var name = Lettering.Tile.At(r.Width > 330 ? 37 : 31);
        float room = r.Width - Inset * 2, words = Inset + Math.Min(room, Math.Max(TextPainter.Measure(_title, name), TextPainter.Measure(_news, s_news)));
        // Infinity selects the shade across the whole foot. On wide tiles the value stays below
        // the tile's width, since the words are capped at the room between both insets.
        WordShade(canvas, r, color.Shade(ink == Palette.Ink ? 0.08f : 0.36f), isWide ? words : float.PositiveInfinity);
        canvas.Text(_title, Area.Box(r.Left + Inset, r.Bottom - 90, room, 39), name, ink);
        canvas.Text(_news, Area.Box(r.Left + Inset, r.Bottom - 50, room, 27), s_news, ink.Alpha(0.86f));
        if (Flag.Length > 0)
        {
            bool isDark = ink == Palette.Ink;
            canvas.Ribbon(r.Left + 21, r.Top + 21, Flag, isDark ? Palette.Ink : SKColors.White, isDark ? SKColors.White : _accent.Deep);
        }
        if (IsFocused) canvas.FocusRing(r, Radius.Card);
    }

    /// <summary>A shade in the tile's own colour keeps the words readable where the picture reaches them.</summary>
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
        // Stretches a unit circle around the lower left corner into an ellipse, so the shade
        // reaches 1.36 times as far as the words and fades out to the right and upwards.
        canvas.Scale(words * 1.36f, Shade * 1.28f);
        canvas.Fill(new SKRect(0, -1, 1, 0), 0, Brush.Radial(0, 0, 1, [shade.Alpha(0.97f), shade.Alpha(0.9f), shade.Alpha(0)], [0, 0.5f, 1]));
        canvas.Restore();
    });
}
