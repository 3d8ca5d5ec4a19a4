/*
 * Mirrors the host's list of faults as labels, adding in each frame only those that have come
 * since the last one.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Everything that has gone wrong since the start, newest at the bottom.</summary>
internal sealed class DebugErrorsGUI : Component
{
    /// <summary>
    /// Also the index of the next fault to add: with 3 shown and 5 in the list, the loop adds those
    /// at 3 and 4.
    /// </summary>
    private int _shown;

    public required ScrollView Scroll { get; init; }
    public required Column Content { get; init; }

    protected override void OnFrame()
    {
        var faults = Host.Current.Faults;
        if (_shown == faults.Count) return;
        Scroll.Active = true;
        for (; _shown < faults.Count; _shown++)
        {
            new Label($"{faults[_shown]}") { Wraps = true, Style = Lettering.Small, Color = Palette.Danger }.SetParent(Content, keepWorld: false);
        }
        Scroll.NormalizedPosition = default;
    }
}
