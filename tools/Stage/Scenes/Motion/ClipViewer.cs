/*
 * Shows one clip as a large figure above two rows of still moments, seen from 90 and 0 degrees.
 * Build must run first: it creates the figures and puts this component on the canvas, after which
 * OnFrame turns keys into a new time, angle or clip. Changing the clip keeps the same figures and
 * only gives them another clip and time.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>A single clip, playing or stepped frame by frame, from any angle, with its events, and all its moments below from two sides.</summary>
internal sealed class ClipViewer(string name, float side, float time) : Component
{
    private const float Frame60 = 1 / 60f, Height = 9.6f, Spacing = 1.35f;
    private const int Moments = 12;

    private readonly string[] _names = [.. BodyClips.All.Keys];
    private readonly Label _title = new() { Frame = Frame.TopLeft(48, 36), Style = Lettering.Title };
    private readonly Label _events = new() { Frame = Frame.TopLeft(48, 110), Style = Lettering.Figures, Color = Palette.TextSoft };
    private readonly List<ClipFigure> _rows = [];
    private ClipFigure _man = null!;
    /// <summary>
    /// A negative time means that none was asked for: the clip then plays from 0 instead of
    /// standing at a moment.
    /// </summary>
    private bool _plays = time < 0;

    public GameObject Build()
    {
        var clip = BodyClips.Get(name);
        _man = new(clip, Math.Max(0, time), new(0, -0.35f), side, size: 2);
        _rows.AddRange(ClipFigure.Row(clip, Moments, new(0, -2.45f), Spacing, 90));
        _rows.AddRange(ClipFigure.Row(clip, Moments, new(0, -4.6f), Spacing, 0));
        return Wall.Build(Height, [_man, .. _rows], new Canvas("clip")
        {
            Components = [this],
            Children =
            [
                _title,
                _events,
                new Label("Space: play   Left, Right: frame by frame   Up, Down: look from another side   N, P: next and previous clip")
                {
                    Frame = Frame.TopRight(48, 48), Style = Lettering.Small, Color = Palette.TextFaint,
                },
            ],
        });
    }

    protected override void OnFrame()
    {
        if (Input.IsPressed(Key.Space)) _plays = !_plays;
        int step = Pressed(Key.Right) - Pressed(Key.Left), other = Pressed(Key.N) - Pressed(Key.P);
        if (step != 0) _plays = false;
        // Adding the length before the remainder keeps the index from going negative: from the
        // first clip, P gives (0 - 1 + n) % n, the last one.
        if (other != 0) Show(BodyClips.Get(_names[(Array.IndexOf(_names, _man.Clip.Name) + other + _names.Length) % _names.Length]));

        var clip = _man.Clip;
        float now = _man.Seconds + (_plays ? Time.Delta : step * Frame60);
        // Wraps in both directions, since Floor rounds down below zero too. One frame back from 0
        // in a clip of 1.20 s gives -0.017 + 1.20 = 1.183 s.
        _man.Seconds = now - MathF.Floor(now / clip.Seconds) * clip.Seconds;
        if (Input.IsDown(Key.Up) || Input.IsDown(Key.Down)) _man.Side += (Input.IsDown(Key.Up) ? 120 : -120) * Time.Delta;
        _title.Text = $"{clip.Name}  {_man.Seconds:0.00} of {clip.Seconds:0.00} s";
        _events.Text = string.Join("   ", clip.Events.Select(call => $"{call.Name} {call.Time:0.00}"));

        static int Pressed(Key key) => Input.IsPressed(key) ? 1 : 0;
    }

    private void Show(BodyClip clip)
    {
        (_man.Clip, _man.Seconds) = (clip, 0);
        // These figures are made only for their times, so place and angle do not matter. The two
        // equal halves match the order in which Build filled _rows, 12 moments for each row.
        var rows = ClipFigure.Row(clip, Moments, default, 0, 0).Concat(ClipFigure.Row(clip, Moments, default, 0, 0));
        foreach (var (shown, moment) in _rows.Zip(rows)) (shown.Clip, shown.Seconds) = (clip, moment.Seconds);
    }
}
