using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The player's settings for controls and sound.</summary>
public static class Settings
{
    private static readonly HostLocal<Signal<bool>> s_soundsToggled = new(() => new()), s_swipeToggled = new(() => new());

    private static Preferences Preferences => Host.Current.Storage.Preferences;

    /// <summary>
    /// Whether mouse and finger make gestures on the pitch instead of using the stick and buttons. See <see cref="Controls"/> for what
    /// is in use now.
    /// </summary>
    public static bool Swipe => Preferences.GetInt(Core.SwipeToggleKey, 1) == 1;
    public static bool Sounds => Preferences.GetInt(Core.SoundToggleKey, 1) == 1;
    public static bool Music => Preferences.GetInt(Core.MusicToggleKey, 1) == 1;

    public static Signal<bool> SoundsToggled => s_soundsToggled.Value;
    public static Signal<bool> SwipeToggled => s_swipeToggled.Value;

    public static void ToggleSounds(bool on)
    {
        if (on == Sounds) return;
        Preferences.SetInt(Core.SoundToggleKey, on ? 1 : 0);
        SoundsToggled.Raise(on);
    }

    public static void ToggleMusic(bool on) => Preferences.SetInt(Core.MusicToggleKey, on ? 1 : 0);

    public static void ToggleSwipe(bool on)
    {
        if (on == Swipe) return;
        Preferences.SetInt(Core.SwipeToggleKey, on ? 1 : 0);
        Host.Current.System<InterfaceSystem>().ReadLabelsAgain();
        SwipeToggled.Raise(on);
    }
}
