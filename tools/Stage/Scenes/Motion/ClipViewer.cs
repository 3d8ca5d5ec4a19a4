using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>One clip, playing or stepped frame by frame, from any side, with its events on a line below.</summary>
internal sealed class ClipViewer(string name, float side, float time) : Component
{
    private const float Frame60 = 1 / 60f;

    private readonly Mannequin _doll = new();
    private readonly string[] _names = [.. BodyClips.All.Keys];
    private BodyClip _clip = BodyClips.Get(name);
    private float _side = side, _time = Math.Max(0, time);
    private bool _plays = time < 0;
    private Label _title = null!, _events = null!;
    private Art[] _art = [];

    public Canvas Build()
    {
        _title = new Label { Frame = Frame.TopLeft(48, 36), Style = Lettering.Title };
        _events = new Label { Frame = Frame.TopLeft(48, 110), Style = Lettering.Figures, Color = Palette.TextSoft };
        _art =
        [
            new(PaintLarge) { Frame = Frame.Fill(0, 0, 0, 420) },
            new((canvas, box) => ClipStrip.Paint(canvas, box, _clip, 12, 90)) { Frame = Frame.BottomCenter(226, 1824, 180) },
            new((canvas, box) => ClipStrip.Paint(canvas, box, _clip, 12, 0)) { Frame = Frame.BottomCenter(36, 1824, 180) },
        ];
        return new("clip")
        {
            Components = [this],
            Children =
            [
                new Image { Frame = Frame.Fill(), Color = Palette.Night },
                .. _art,
                _title,
                _events,
                new Label("Space: play   Left, Right: frame by frame   Up, Down: look from another side   N, P: next and previous clip")
                {
                    Frame = Frame.TopRight(48, 48), Style = Lettering.Small, Color = Palette.TextFaint,
                },
            ],
        };
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(Key.Space)) _plays = !_plays;
        int step = (Input.IsPressed(Key.Right) ? 1 : 0) - (Input.IsPressed(Key.Left) ? 1 : 0), other = (Input.IsPressed(Key.N) ? 1 : 0) - (Input.IsPressed(Key.P) ? 1 : 0);
        if (step != 0) _plays = false;
        if (other != 0) Show(BodyClips.Get(_names[(Array.IndexOf(_names, _clip.Name) + other + _names.Length) % _names.Length]));
        _side += ((Input.IsDown(Key.Up) ? 1 : 0) - (Input.IsDown(Key.Down) ? 1 : 0)) * 120 * Time.Delta;
        _time += _plays ? Time.Delta : step * Frame60;
        _time -= MathF.Floor(_time / _clip.Seconds) * _clip.Seconds;

        _title.Text = $"{_clip.Name}  {_time:0.00} of {_clip.Seconds:0.00} s";
        _events.Text = string.Join("   ", _clip.Events.Select(call => $"{call.Name} {call.Time:0.00}"));
        _art[0].Repaint();
    }

    private void Show(BodyClip clip)
    {
        (_clip, _time) = (clip, 0);
        foreach (var art in _art) art.Repaint();
    }

    private void PaintLarge(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, 0, new SKColor(0xFF2F8F4E), new SKColor(0xFF23743F));
        var pose = new BodyPose(new float[BodyPose.Length]);
        ClipStrip.SampleAtStart(_clip, _time, pose);
        bool touches = _clip.Touch is { } touch && MathF.Abs(touch.Time - _time) < Frame60;
        var (x, z, _) = _clip.WayAt(_time);
        _doll.Paint(canvas, pose, new(box.MidX, box.Bottom - 60), _side, box.Height / 2.9f, touches ? _clip.Touch!.Value.Place - new System.Numerics.Vector3(x, 0, z) : null);
    }
}
