/*
 * Shows three stars, coloured up to the number earned, beside an icon for the kind of challenge.
 * Init chooses the icon and starts its flight from the middle of the screen, and UpdateIcons
 * repaints only when the number changes. The nested Entrance moves the icon, while Paint draws the
 * panel and the stars.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>How many stars a run would earn if it ended now, and what they are awarded for.</summary>
public sealed class PratciseChallengeStars : Canvas
{
    private const int Stars = 3;
    private const float Tall = 72, Lean = 0.18f, Step = 51;

    private readonly Canvas _type = new("type") { Frame = Frame.MiddleLeft(24, 48, 48) };
    private readonly IconImage _sign = new(Icon.Star, 48) { Frame = Frame.Fill() };
    private int _stars;

    public PratciseChallengeStars() : base("stars")
    {
        (Width, Height, Active) = (96 + Stars * Step + 18, Tall, false);
        _type.SetParent(this, keepWorld: false);
        _sign.SetParent(_type, keepWorld: false);
        Add(new Entrance(this));
    }

    public void Init(LevelChallengeType type)
    {
        _type.Active = type != LevelChallengeType.Unknown;
        _sign.Icon = type switch { LevelChallengeType.Time => Icon.Clock, LevelChallengeType.Score => Icon.Target, _ => Icon.Restore };
        this.Get<Entrance>()!.Begin();
    }

    public void UpdateIcons(int stars)
    {
        if (_stars == stars) return;
        _stars = stars;
        Repaint();
    }

    protected override float Overflow => 30;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Glass(box, Lean, 12);
        for (int i = 0; i < Stars; i++)
        {
            using var star = Shapes.Star(box.Left + 108 + i * Step, box.MidY, 24);
            canvas.Fill(star, i < _stars ? Palette.Coins : Palette.Text.Alpha(0.25f));
        }
    }

    /// <summary>The icon pulses twice in the centre of the screen and flies to its place.</summary>
    private sealed class Entrance(PratciseChallengeStars stars) : Component
    {
        private const float Speed = 3, Beat = 0.5f, Leaves = 2.5f, Lands = 3.5f, Large = 3;
        /// <summary>
        /// Starting at the end gives one frame that puts the icon in its resting place, after which
        /// OnFrame does nothing until Begin.
        /// </summary>
        private float _time = Lands;

        public void Begin() => _time = -1;

        protected override void OnFrame()
        {
            if (_time > Lands) return;
            _time += Speed * Time.Delta;
            // The beat rises from 0 to 1 and falls back twice, with peaks at 0.5 and 1.5, where
            // the scale is 4. The flight takes from 2.5 to 3.5. From -1 at three units per second,
            // all of it lasts 1.5 seconds.
            float beat = _time is > 0 and < 4 * Beat ? 1 - MathF.Abs(_time % (2 * Beat) / Beat - 1) : 0, way = Math.Clamp(_time - Leaves, 0, 1);
            stars._type.Scale = new(float.Lerp(Large + beat, 1, way));
            var middle = stars.Canvas!.Root.ToScreen(Vector2.Zero, stars.Canvas.Root);
            // The icon rests with its centre 48 from the left edge, so this is the way from there
            // to the middle of the screen.
            var away = stars.FromScreen(middle, stars) - new Vector2(48 - stars.Width / 2, 0);
            stars._type.AnchoredPosition = new Vector2(24, 0) + away * (1 - way);
        }
    }
}
