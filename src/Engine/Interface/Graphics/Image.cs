/*
 * Paints a sprite or a plain box, tinted with Color and optionally cut down to a fraction. The
 * public Paint sets up the clip and the tint, then hands a sprite to the private overload, which
 * tiles, fits or stretches it. Partial fills never shrink the picture: it is laid out in full and
 * Clip hides the rest.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>An image with a tint, or a plain coloured box if it has no image. A negative scale mirrors it.</summary>
public class Image : Graphic
{
    private Sprite? _sprite;
    private ImageFill _fill;
    private float _amount = 1, _radius;

    public Image(Sprite? sprite = null, string name = "") : base(name) => _sprite = sprite;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            // The layout depends only on the sprite's size, so swapping sprites of equal size just
            // repaints.
            bool resized = _sprite?.Size != value?.Size;
            _sprite = value;
            if (resized) Relayout();
            Repaint();
        }
    }

    public ImageFill Fill { get => _fill; set { _fill = value; Repaint(); } }
    /// <summary>The fraction shown by partial fills, 0 to 1.</summary>
    public float Amount { get => _amount; set { value = Math.Clamp(value, 0, 1); if (_amount != value) { _amount = value; Repaint(); } } }
    /// <summary>Rounds the corners of a plain box.</summary>
    public float Radius { get => _radius; set { _radius = value; Repaint(); } }

    protected override Vector2 Measure(float width) => _sprite?.Size ?? Vector2.Zero;
    /// <summary>
    /// One reach for all sides, taken from the longer one: a box of 200 by 50 with a margin of 0.12
    /// gives 24.
    /// </summary>
    protected internal override float Overflow => _sprite == null ? 0 : Math.Max(LastSize.X, LastSize.Y) * _sprite.Margin;

    protected internal override void Paint(SKCanvas canvas, SKRect box)
    {
        // The comparison relies on the order of ImageFill, where the partial fills come last, from
        // FromLeft on. Fit, Stretch and Tile ignore Amount.
        if (Color.Alpha == 0 || (_amount <= 0 && _fill >= ImageFill.FromLeft)) return;
        // At a full amount there is no clip, so whatever the sprite paints beyond the box stays
        // visible.
        bool isPart = _amount < 1 && _fill >= ImageFill.FromLeft;
        if (isPart)
        {
            canvas.Save();
            Clip(canvas, box);
        }
        using var paint = new SKPaint { IsAntialias = true };
        if (_sprite == null)
        {
            paint.Color = Color;
            canvas.DrawRoundRect(box, _radius, _radius, paint);
        }
        else
        {
            // Opacity goes into the paint and the tint, made opaque, into the filter; otherwise
            // the opacity would count twice. White needs no filter, as multiplying by it changes
            // nothing.
            paint.Color = SKColors.White.WithAlpha(Color.Alpha);
            if (Color.WithAlpha(255) != SKColors.White) paint.ColorFilter = SKColorFilter.CreateBlendMode(Color.WithAlpha(255), SKBlendMode.Modulate);
            Paint(canvas, box, _sprite, paint);
        }
        if (isPart) canvas.Restore();
    }

    private void Paint(SKCanvas canvas, SKRect box, Sprite sprite, SKPaint paint)
    {
        if (_fill == ImageFill.Tile)
        {
            canvas.Save();
            // Tiles are painted whole; the clip cuts those that overrun the box.
            canvas.ClipRect(box);
            for (float y = 0; y < box.Height; y += sprite.Size.Y)
            {
                for (float x = 0; x < box.Width; x += sprite.Size.X) sprite.Paint(canvas, SKRect.Create(x, y, sprite.Size.X, sprite.Size.Y), paint);
            }
            canvas.Restore();
            return;
        }
        // A sprite with a border isn't fitted but stretched, as its edges keep their width.
        if (_fill == ImageFill.Fit && sprite.Border == default) box = box.AspectFit(new(sprite.Size.X, sprite.Size.Y));
        sprite.Paint(canvas, box, paint);
    }

    private void Clip(SKCanvas canvas, SKRect box)
    {
        switch (_fill)
        {
            // Cuts only along the fill's direction; the huge limits leave the other one open for
            // shadows. A box from 0 to 200 with an amount of 0.25 shows 0 to 50, and from the
            // right 150 to 200.
            case ImageFill.FromLeft: canvas.ClipRect(new(box.Left, -1e4f, box.Left + box.Width * _amount, 1e4f)); break;
            case ImageFill.FromRight: canvas.ClipRect(new(box.Right - box.Width * _amount, -1e4f, box.Right, 1e4f)); break;
            case ImageFill.FromTop: canvas.ClipRect(new(-1e4f, box.Top, 1e4f, box.Top + box.Height * _amount)); break;
            case ImageFill.FromBottom: canvas.ClipRect(new(-1e4f, box.Bottom - box.Height * _amount, 1e4f, box.Bottom)); break;
            default:
                // A radius of width plus height reaches beyond the corners, so the arc itself
                // never shows.
                float reach = box.Width + box.Height;
                using (var builder = new SKPathBuilder())
                {
                    builder.MoveTo(box.MidX, box.MidY);
                    // Starts at the top, -90 degrees, and turns clockwise: 0.25 uncovers the upper
                    // right quarter.
                    builder.ArcTo(new(box.MidX - reach, box.MidY - reach, box.MidX + reach, box.MidY + reach),
                        -90, 360 * _amount, false);
                    builder.Close();
                    using var piece = builder.Detach();
                    canvas.ClipPath(piece, SKClipOperation.Intersect, true);
                }
                break;
        }
    }
}
