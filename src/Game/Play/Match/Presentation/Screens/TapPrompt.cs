/*
 * Draws a pill with a button sign and words near the lower edge, and fades it in after a short
 * wait. Show and Hide only switch the canvas; OnFrame derives the fade from the time since the
 * canvas was last seen disabled, so it has to keep running while the prompt is hidden. It also
 * passes the current key sign and input device to the face, which repaints only when one of them
 * changes.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks for a tap, pulsing gently until it comes.</summary>
public sealed class TapPrompt : Component
{
    // Below the scorer's name.
    private const float Below = 20, Tall = 78, Breath = 0.025f, Pace = 3.6f, FadesIn = 0.15f;
    /// <summary>How far it reaches from the lower edge.</summary>
    public const float Top = Below + Tall;
    /// <summary>Seconds until it begins to appear. Until then, the user may still be pressing whatever he pressed before.</summary>
    public const float Waits = 0.35f;

    private readonly Face _face;
    private readonly Canvas _sheet;
    private float _lastHidden;

    public TapPrompt(Text words = default)
    {
        _face = new() { Words = words };
        _sheet = new("face") { Frame = Frame.BottomCenter(Below, 10, Tall), Children = [_face] };
        Canvas = new("tap prompt") { Frame = Frame.Fill(), TakesPointer = false, TakesKeys = false, SortingOrder = 15, LeastWidth = Sizes.PlayWidth, Children = [_sheet] };
    }

    public Canvas Canvas { get; }

    public void Show(Text words)
    {
        _face.Words = words;
        Canvas.Enabled = true;
    }

    /// <summary>
    /// Leaves the fade alone: the next frame notes the time and sets the sheet's alpha back to 0.
    /// </summary>
    public void Hide() => Canvas.Enabled = false;

    /// <summary>Hides it while something else needs an answer.</summary>
    public void StepAside(bool aside) => Canvas.Alpha = aside ? 0 : 1;

    protected override void OnFrame()
    {
        // Unscaled time keeps the fade and the pulse independent of the game's time scale.
        if (!Canvas.Enabled) _lastHidden = Time.UnscaledNow;
        // Stays at 0 for the first 0.35 s and reaches 1 at 0.5 s; at 0.425 s it is 0.5.
        _sheet.Alpha = Math.Clamp((Time.UnscaledNow - _lastHidden - Waits) / FadesIn, 0, 1);
        if (!Canvas.Enabled) return;
        _sheet.Scale = new(1 + Breath * MathF.Sin(Time.UnscaledNow * Pace));
        _face.Show(PlayKeys.SignOf(PlayKeys.GoOn), Host.Current.Input.PlayDevice);
    }

    private sealed class Face : RectTransform
    {
        private const float Before = 30, After = 57, Gap = 18, Dot = 46, Mouse = 50;
        private static readonly TextStyle s_style = Lettering.Action.At(36);

        private string _sign = "";
        private InputDevice _device;

        public Face() : base("prompt") => Frame = Frame.Fill();

        public Text Words { get; set { field = value; Repaint(); } }

        private bool IsPad => _device == InputDevice.Gamepad;
        private float SignWide => _sign.Length > 0 ? KeyPainter.WidthOf(_sign, IsPad) : Dot;

        /// <param name="sign">The key or button to press; empty for a click or a tap.</param>
        public void Show(string sign, InputDevice device)
        {
            // Called every frame while the prompt is enabled, so this keeps an unchanged sign from
            // being painted again.
            if (sign == _sign && device == _device) return;
            (_sign, _device) = (sign, device);
            Repaint();
        }

        protected override float Overflow => 600;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            // Where the words begin, from the pill's left edge. Without a key sign, that is 30 +
            // 46 + 18 = 94.
            float start = Before + SignWide + Gap;
            var r = Area.Around(box.MidX, box.MidY, start + TextPainter.Measure(Words, s_style) + After, Tall);
            canvas.Glass(r, 0.18f, 14);
            float at = r.Left + Before + SignWide / 2;
            if (_sign.Length > 0)
            {
                canvas.KeySign(at, r.MidY, _sign, IsPad);
            }
            else if (_device == InputDevice.Mouse)
            {
                canvas.MouseClick(at, r.MidY, Mouse);
            }
            else
            {
                canvas.Disc(at, r.MidY, 15, Palette.Primary);
                canvas.Ring(at, r.MidY, 23, Palette.Primary.Alpha(0.55f), 3.5f);
            }
            canvas.Text(Words, r.CutLeft(start), s_style, Palette.Text);
        }
    }
}
