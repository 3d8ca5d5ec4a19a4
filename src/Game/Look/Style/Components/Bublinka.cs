/*
 * Runs a speech bubble from a countdown in seconds. While _left is above zero the alpha climbs
 * towards 1, after that it sinks to 0, and then the canvas disables itself. The nested Fading
 * component does this once a frame.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A bubble that shows a message for a few seconds or until the next touch, then fades out by itself.</summary>
internal sealed class Bublinka : Canvas
{
    private const float Fade = 3;

    private readonly SpeechBubble _bubble = new("", "", Palette.Primary) { Frame = Frame.Fill(), Words = { Align = TextAlign.Center } };
    private float _left;

    public Bublinka() : base("toast")
    {
        (Enabled, Alpha, TakesPointer, Children) = (false, 0, false, [_bubble]);
        Add(new Fading());
    }

    public bool IsShowing => _left > 0;

    public void HideBublinka() => _left = 0;

    protected override float Overflow => 60;

    private sealed class Fading : Component
    {
        protected override void OnFrame()
        {
            var toast = (Bublinka)Object;
            if (!toast.Enabled) return;
            // A press counts only once the bubble has begun to appear, so one made before that
            // can't dismiss it.
            if (Input.AnyPressed && toast.Alpha > 0) toast.HideBublinka();
            toast._left -= Time.UnscaledDelta;
            toast.Alpha = Geometry.MoveTowards(toast.Alpha, toast.IsShowing ? 1 : 0, Fade * Time.UnscaledDelta);
            // Staying enabled until the alpha reaches 0 lets the fade finish.
            toast.Enabled = toast.IsShowing || toast.Alpha > 0;
        }
    }
}
