using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks for a tap, pulsing gently until it comes.</summary>
public sealed class TapPrompt : Component
{
    // Below the scorer's name.
    private const float Below = 20, Tall = 78, Breath = 0.025f, Pace = 3.6f;

    private readonly Face _face;
    private readonly Canvas _sheet;

    public TapPrompt(Text words = default)
    {
        _face = new() { Words = words };
        _sheet = new("face") { Frame = Frame.BottomCenter(Below, 10, Tall), Children = [_face] };
        Canvas = new("tap prompt") { TakesPointer = false, TakesKeys = false, SortingOrder = 15, Children = [_sheet] };
    }

    public Canvas Canvas { get; }

    public void Show(Text words)
    {
        _face.Words = words;
        Canvas.Enabled = true;
    }

    public void Hide() => Canvas.Enabled = false;

    /// <summary>Hides it while something else needs an answer.</summary>
    public void StepAside(bool aside) => Canvas.Alpha = aside ? 0 : 1;

    protected override void OnFrame()
    {
        if (Canvas.Enabled) _sheet.Scale = new(1 + Breath * MathF.Sin(Time.Now * Pace));
    }

    private sealed class Face : RectTransform
    {
        private static readonly TextStyle s_style = Lettering.Action.At(36);

        public Face() : base("prompt") => Frame = Frame.Fill();

        public Text Words { get; set { field = value; Repaint(); } }

        private float Wide => TextPainter.Measure(Words, s_style) + 150;

        protected override float Overflow => 600;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            var r = Area.Around(box.MidX, box.MidY, Wide, Tall);
            canvas.Glass(r, 0.18f, 14);
            canvas.Disc(r.Left + 54, r.MidY, 15, Palette.Primary);
            canvas.Ring(r.Left + 54, r.MidY, 23, Palette.Primary.Alpha(0.55f), 3.5f);
            canvas.Text(Words, r.Inset(30, 0).CutLeft(63), s_style, Palette.Text);
        }
    }
}
