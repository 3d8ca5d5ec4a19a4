using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The sound switch of a pause.</summary>
public sealed class SoundRow : Row
{
    private readonly Switch _switch = new("sound");

    /// <param name="isShort">Whether the icon has to do without a label.</param>
    public SoundRow(bool isShort = false) : base("sound")
    {
        (Height, Spacing, Across, Padding) = (Sizes.Row, Space.L, Across.Center, new(Space.L, 0));
        Children =
        [
            new IconImage(Icon.Speaker, 42) { Color = Palette.TextSoft },
            .. isShort ? Array.Empty<RectTransform>() : [new Label(Loc.Get("control_sound")) { Style = Lettering.Lead, Grow = 1 }], _switch,
        ];
        _switch.Changed.Add(Settings.ToggleSounds);
    }

    /// <summary>Call it before the row is shown.</summary>
    public void Refresh() => _switch.IsOn = Settings.Sounds;
}
