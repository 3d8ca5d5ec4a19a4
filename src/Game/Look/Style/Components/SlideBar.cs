/*
 * Draws a slider as a filled track with a knob at Share, plus a halo that grows with Hover or
 * Press, whichever is stronger.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A value set by dragging a knob.</summary>
public sealed class SlideBar : Slider
{
    private const float Knob = 19.5f, Track = 15;

    public SlideBar(string name = "") : base(name) => Height = 60;

    public SKColor Color { get; set; } = Palette.Energy;

    protected override float Margin => Knob;
    protected override float Overflow => 18;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        bool isDisabled = State == ControlState.Disabled;
        var track = Area.Around(box.MidX, box.MidY, box.Width, Track);
        // The knob's centre stays 19.5 away from both ends, so the knob never leaves the track. On
        // a 300 wide track a Share of 0.5 gives 19.5 + 261 * 0.5 = 150.
        float x = track.Left + Knob + (track.Width - Knob * 2) * Share, halo = Math.Max(Hover, Press);
        canvas.Progress(track, (x - track.Left) / track.Width, isDisabled ? Palette.DisabledText : Color);
        if (halo > 0) canvas.Disc(x, box.MidY, Knob + 15 * halo, Color.Alpha(0.28f));
        canvas.Knob(x, box.MidY, Knob, isDisabled);
        canvas.Disc(x, box.MidY, 7.5f, isDisabled ? Palette.Disabled : Color);
        if (IsFocused) canvas.FocusRing(Area.Around(x, box.MidY, Knob * 2, Knob * 2), Knob);
    }
}
