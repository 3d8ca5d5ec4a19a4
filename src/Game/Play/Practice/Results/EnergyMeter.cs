/*
 * Shows the user's energy in a purse and compares it with the shared Energy object in each frame,
 * passing on only differences, with the time left to refill as a note.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The user's energy, kept up to date while it refills.</summary>
internal sealed class EnergyMeter : Component
{
    private readonly Energy _energy = Energy.Instance;
    /// <summary>
    /// No real time is -1, so the first frame sets the note.
    /// </summary>
    private int _shown = -1;

    public EnergyMeter() => Purse.Add(this);

    public Purse Purse { get; } = new(new EnergyImage(), Palette.Energy, "energy")
    {
        Frame = Frame.TopRight(Space.L, Space.L, 297, 60),
        Cap = Energy.Instance.EnergyCap,
        Value = Energy.Instance.EnergyCount,
    };

    protected override void OnFrame()
    {
        _energy.IsRefilling(out int seconds, out _);
        if (_energy.EnergyCount != Purse.Value) Purse.Change(_energy.EnergyCount - Purse.Value);
        if (seconds == _shown) return;
        _shown = seconds;
        Purse.Note.Text = seconds == 0 ? "" : Utils.FormatTime(seconds, out _, out _);
    }
}
