using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Names the key of a button that is not shown, and what it does now.</summary>
public sealed class KeyHint : RectTransform
{
    private const float Tall = 54, Wide = 210, Cap = 27;

    public KeyHint(ControlButton button, Frame frame) : base("key hint")
    {
        Button = button;
        Frame = frame with { SizeDelta = new(Wide, Tall) };
        Active = false;
    }

    public ControlButton Button { get; }
    /// <summary>What it does now. Each of its actions has a sign of its own.</summary>
    public ControlAction Action { get; set { if (field.Sign != value.Sign) { field = value; Repaint(); } } }

    protected override float Overflow => 8;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, Tall / 2, Palette.Ink.Alpha(0.5f));
        canvas.KeyCap(box.Left + Cap + 4, box.MidY - 2, Button.Face.Key);
        canvas.Text(Action.Label, new(box.Left + 2 * Cap + 14, box.Top, box.Right, box.Bottom), Lettering.Strong, SKColors.White, TextAlign.Left);
    }
}
