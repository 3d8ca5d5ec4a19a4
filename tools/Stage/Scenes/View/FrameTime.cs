/*
 * Averages the real time of 30 frames at a time and writes it to a label on a canvas. Create hands
 * out the canvas with both the component and its label, so OnFrame can change the text directly.
 */
using System.Diagnostics;
using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.View;

/// <summary>Shows the durations of the last frames in a corner, measured in real time.</summary>
internal sealed class FrameTime : Component
{
    private const int Every = 30;

    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private readonly Label _label = new() { Style = Lettering.Figures, Frame = Frame.TopLeft(24, 20, 400, 40) };
    private int _frames;

    public static Canvas Create()
    {
        var time = new FrameTime();
        return new("frame time") { TakesPointer = false, Components = [time], Children = [time._label] };
    }

    protected override void OnFrame()
    {
        // The text changes only on every thirtieth frame.
        if (++_frames < Every) return;
        // 500 ms for 30 frames shows as 16.7 ms.
        _label.Text = string.Create(CultureInfo.InvariantCulture, $"{_watch.Elapsed.TotalMilliseconds / _frames:0.0} ms");
        _frames = 0;
        // Counter and watch must start again together, or the average would mix two spans.
        _watch.Restart();
    }
}
