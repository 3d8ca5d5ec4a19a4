/*
 * Disturbs a run at random moments through the same host events and input reports that a real
 * machine would cause. One seeded generator decides both when something happens and what, so a
 * seed repeats its sequence as long as the draws stay in the same order. A key it strikes stays
 * down until the next disturbance.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Stage.Player;

/// <summary>Occasionally resizes the window, switches to other programs, suspends the machine, changes the clock, or leans on the keyboard.</summary>
internal sealed class Clumsy(int seed) : Component
{
    private const int Rarity = 240;
    private static readonly Vector2[] s_windows = [new(1280, 720), new(320, 240), new(3840, 1080), new(640, 360), new(600, 1200), new(1920, 1080)];
    private static readonly TimeSpan[] s_turns =
    [
        TimeSpan.FromHours(7), TimeSpan.FromHours(-7), TimeSpan.FromDays(-365), TimeSpan.FromDays(366), TimeSpan.FromDays(3653), TimeSpan.FromDays(-3653),
    ];
    private static readonly Key[] s_keys = Enum.GetValues<Key>();

    private readonly Random _random = new(seed);
    private Key _struck;

    protected override void OnFrame()
    {
        var host = Host.Current;
        // One frame in 240 gets past this on average.
        if (_random.Next(Rarity) > 0) return;
        host.Input.ReportKey(_struck, false);
        switch (_random.Next(7))
        {
            case 0:
                // Lets go of all input and forgets queued turns before the screen changes under
                // them.
                host.System<Fingers>().Drop();
                host.Screen.Resize(s_windows[_random.Next(s_windows.Length)], _random.Next(1, 3));
                break;
            case 1:
                host.System<Fingers>().Drop();
                host.FocusChanged.Raise(false);
                break;
            // Drawn independently of the loss above, so focus may stay away for long or return
            // twice.
            case 2: host.FocusChanged.Raise(true); break;
            case 3:
                host.Suspended.Raise(true);
                host.Suspended.Raise(false);
                break;
            // With any other calendar nothing happens, and the inner draw is skipped too.
            case 4: (host.Calendar as GameCalendar)?.Turn(s_turns[_random.Next(s_turns.Length)]); break;
            case 5:
                var at = new Vector2(_random.NextSingle(), _random.NextSingle()) * host.Screen.Size;
                host.Input.ReportFinger(9, TouchPhase.Began, at);
                host.Input.ReportFinger(9, TouchPhase.Ended, at);
                break;
            default: host.Input.ReportKey(_struck = s_keys[_random.Next(s_keys.Length)], true); break;
        }
    }
}
