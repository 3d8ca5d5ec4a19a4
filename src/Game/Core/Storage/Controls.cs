using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How the user is playing. The device decides; the setting only says what mouse and finger do on the pitch.</summary>
public static class Controls
{
    private sealed class Run { public PlayStyle? Style { get; set; } }

    private static readonly HostLocal<Run> s_run = new(() => new());

    /// <summary>By the device used last. For everything that tells the user what to do.</summary>
    public static PlayStyle Now => Host.Current.Input.PlayDevice switch
    {
        InputDevice.Keyboard => PlayStyle.Keys,
        InputDevice.Gamepad => PlayStyle.Gamepad,
        _ => Settings.Swipe ? PlayStyle.Gestures : PlayStyle.Buttons,
    };

    /// <summary>Whether the user plays with keys or a gamepad. Mouse players who press Escape don't.</summary>
    public static bool ByKeys => Now is PlayStyle.Keys or PlayStyle.Gamepad;

    /// <summary>As the current run of a level began, outside of runs the same as <see cref="Now"/>. For limits, stars, obstacles and aids.</summary>
    public static PlayStyle InRun => s_run.Value.Style ?? Now;

    public static void BeginRun() => s_run.Value.Style = Now;
    public static void EndRun() => s_run.Value.Style = null;
}
