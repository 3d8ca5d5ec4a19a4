/*
 * Builds a panel with one row per label on a canvas of its own, for subclasses to fill through
 * Rows. Show(true) makes it visible at once, while Show(false) only starts a timer that OnFrame
 * runs down.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A panel with details of one cell. It stays for a moment after the mouse has left, so that it doesn't flicker between two cells.</summary>
public abstract class RegionInfoDebug : Component
{
    private const float FadeTimeout = 0.2f, Wide = 430;

    private readonly Canvas _canvas;
    private readonly Label _header = new() { Style = Lettering.Heading.At(30), Height = 40 };
    private float _fadeTime;
    private bool _doFade;

    protected RegionInfoDebug(string name, float fromRight, IEnumerable<string> labels)
    {
        Rows = [.. labels.Select(static label => new RegionInfoDebugRow(label))];
        var panel = new Panel { Frame = Frame.TopRight(fromRight, 24, Wide, 0), Spacing = 0, Children = [_header, .. Rows] };
        _canvas = new(name) { Enabled = false, TakesPointer = false, TakesKeys = false, SortingOrder = 60, Children = [panel] };
    }

    protected RegionInfoDebugRow[] Rows { get; }

    protected override void OnCreated() => _canvas.SetParent(Object, keepWorld: false);

    public void SetHeader(string header) => _header.Text = header;

    /// <summary>
    /// Both calls restart the timer, so Show(true) within 0.2 seconds of Show(false) cancels the
    /// hiding, as when the mouse moves on to the next cell.
    /// </summary>
    public void Show(bool shown)
    {
        (_doFade, _fadeTime) = (!shown, 0);
        if (shown) _canvas.Enabled = true;
    }

    protected override void OnFrame()
    {
        // Time is only added up while a hide is pending; unscaled time lets it run out even when
        // the game is slowed down.
        if (!_doFade || (_fadeTime += Time.UnscaledDelta) < FadeTimeout) return;
        _doFade = _canvas.Enabled = false;
    }
}
