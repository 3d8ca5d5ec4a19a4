using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The user's settings, as needed by a match.
public partial class Game
{
    public static bool Sounds => Settings.Sounds;

    public static Signal<bool> SoundSettingToggled => Settings.SoundsToggled;

    public static void ToggleSounds(bool on) => Settings.ToggleSounds(on);
    public static void ToggleSwipe(bool on) => Settings.ToggleSwipe(on);
}
