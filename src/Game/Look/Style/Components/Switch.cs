/*
 * Paints a toggle whose knob position and colours blend with Turned, while the symbol follows IsOn
 * and so changes at once.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>On or off, shown by position, colour and symbol.</summary>
public sealed class Switch : Toggle
{
    public Switch(string name = "") : base(name) => (Width, Height) = (108, 57);

    protected override float Overflow => 12;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // The knob's centre moves between the centres of the two round ends: from 28.5 to 79.5 in
        // a box of 108 by 57.
        float half = box.Height / 2, x = float.Lerp(box.Left + half, box.Right - half, Timing.Out(Turned));
        canvas.Fill(box, half, Palette.Well.Mix(Palette.Success.Darker(0.12f), Turned), Palette.Well.Lighter(0.08f).Mix(Palette.Success, Turned));
        canvas.Edge(box, half, 2.2f, 0.14f + 0.06f * Turned, 0.26f + 0.24f * Turned);
        canvas.Knob(x, box.MidY, half * 0.79f, State == ControlState.Disabled);
        canvas.Icon(IsOn ? Icon.Check : Icon.Close, x, box.MidY, half * 0.9f, IsOn ? Palette.Success.Darker(0.45f) : Palette.TextFaint);
        if (IsFocused) canvas.FocusRing(box, half);
    }
}
