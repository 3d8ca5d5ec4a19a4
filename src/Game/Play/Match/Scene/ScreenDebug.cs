using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Numbered lines for values you want to watch. Callers should check the instance first, so that no text is created if there is none.
/// </summary>
internal sealed class ScreenDebug : Component
{
    private static readonly Slot<ScreenDebug> s_instance = new();

    public static ScreenDebug? Instance { get => s_instance.Value; private set => s_instance.Value = value; }

    /// <summary>Each line appears when it is first written to.</summary>
    public IReadOnlyList<Label> DebugSlots { get; init; } = [];

    protected override void OnCreated() => Instance = this;

    public void Debug(int slot, string t)
    {
        if (slot < 0 || slot >= DebugSlots.Count) return;
        DebugSlots[slot].Text = t;
        DebugSlots[slot].Active = true;
    }
}
