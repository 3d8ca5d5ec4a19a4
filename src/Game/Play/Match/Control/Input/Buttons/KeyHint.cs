using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows a key and what it does now, for example if its button is hidden.</summary>
public sealed class KeyHint : RectTransform
{
    private const float Tall = 54, Wide = 210, Cap = 27, Letter = 20;

    private readonly string _key;

    public KeyHint(string key, Frame frame) : base("key hint")
    {
        _key = key;
        Frame = frame with { SizeDelta = new(Wide + Letter * (key.Length - 1), Tall) };
        Active = false;
    }

    public KeyHint(ControlButton button, Frame frame) : this(button.Face.Key, frame) => Button = button;

    public ControlButton? Button { get; }
    /// <summary>For hints whose label alone doesn't tell them apart from the one next to them.</summary>
    public bool ShowsSign { get; init; }
    /// <summary>What it does now. Each of its actions has a different icon.</summary>
    public ControlAction Action { get; set { if (field.Sign != value.Sign) { field = value; Repaint(); } } }

    protected override float Overflow => 8;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, Tall / 2, Palette.Ink.Alpha(0.5f));
        float letters = Letter * (_key.Length - 1);
        canvas.KeyCap(box.Left + Cap + 4 + letters / 2, box.MidY - 2, _key);
        if (ShowsSign) canvas.Icon(Action.Sign, box.Right - Cap, box.MidY, Cap, SKColors.White);
        canvas.Text(Action.Label, new(box.Left + 2 * Cap + 14 + letters, box.Top, box.Right, box.Bottom), Lettering.Strong, SKColors.White, TextAlign.Left);
    }
}
