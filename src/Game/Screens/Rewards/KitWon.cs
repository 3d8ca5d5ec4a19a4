/*
 * Draws a won shirt in front of turning rays. A Playback writes the time into _time and asks for a
 * repaint, and Paint works out the whole picture from that time, so no other state carries over
 * between frames.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Presents a shirt that was won. It turns while the window opens.</summary>
internal sealed class KitWon : RectTransform
{
    private readonly Kit _kit;
    private readonly SKColor _light;
    private float _time;

    public KitWon(Kit kit, SKColor light) : base("kit")
    {
        (_kit, _light) = (kit, light);
        Height = 420;
        Add(new Playback(time => { _time = time; Repaint(); }));
    }

    protected override float Overflow => 0;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // One share, running from time 0.1 to 0.55, drives both the reach of the light and the
        // size of the shirt.
        float shown = Playback.Share(_time, 0.1f, 0.45f), reach = box.Width * 0.5f * Timing.Out(shown);
        canvas.Within(box, Radius.Card, () =>
        {
            canvas.Fill(box, 0, Palette.Night.Alpha(0.3f));
            // The radius is kept at 1 or more, as reach is still 0 at the start.
            using var ray = Brush.Radial(box.MidX, box.MidY, Math.Max(1, reach), [_light.Lighter(0.4f).Alpha(0.5f), _light.Alpha(0)]);
            for (int i = 0; i < 12; i++)
            {
                // Twelve beams stand 30 degrees apart, each about 15 degrees wide, and the time
                // turns them slowly.
                float angle = i * MathF.Tau / 12 + _time * 0.12f;
                var (s1, c1) = MathF.SinCos(angle - 0.13f);
                var (s2, c2) = MathF.SinCos(angle + 0.13f);
                using var beam = Shapes.Polygon(0, new(box.MidX, box.MidY), new(box.MidX + c1 * reach, box.MidY + s1 * reach),
                    new(box.MidX + c2 * reach, box.MidY + s2 * reach));
                canvas.DrawPath(beam, ray);
            }
            canvas.Glow(box.MidX, box.MidY, reach * 0.8f + 1, _light.Lighter(0.4f).Alpha(0.55f));
        });
        float size = (box.Height - 48) * (0.6f + 0.4f * Timing.Spring(shown));
        canvas.Oval(box.MidX, box.MidY + size * 0.47f, size * 0.4f, size * 0.05f, Palette.Night.Alpha(0.4f));
        canvas.Shirt(_kit, Area.Around(box.MidX, box.MidY - 6 * MathF.Sin(_time * 1.6f), size, size));
    }
}
