using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Window;

namespace Vantrel.Stage;

/// <summary>
/// Plays a scene at the user's own pace: each line of standard input says what to do and for how long, such as "0 down D; 20 key J; 45", and
/// a picture is taken after each. Frames count from the start of the line; the last one ends it. The inputs are those of <see cref="InputScript"/>.
/// </summary>
internal static class Steps
{
    public static int Take(StageOptions options)
    {
        using var host = StageScenes.Open(options);
        using var desktop = DesktopWindow.Open(new() { Width = options.Width, Height = options.Height, OneFrameEach = true, IsComplete = true });
        host.System<ViewSystem>().FixedQuality ??= Quality.Medium;
        for (int i = 0; i < options.Frames; i++) host.Frame();
        desktop.Run(host, () => false);
        desktop.TakePicture(host, options.Out);
        while (!host.WantsToQuit && Console.ReadLine() is { } line)
        {
            int start = host.Clock.Frame, end = start + 1;
            try
            {
                foreach (string step in line.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
                {
                    string[] words = step.Split(' ', 2);
                    end = start + int.Parse(words[0], CultureInfo.InvariantCulture);
                    if (words.Length > 1) host.System<InputScript>().Read($"{end} {words[1]}");
                }
            }
            catch (FormatException fault)
            {
                Console.WriteLine(fault.Message);
                continue;
            }
            while (host.Clock.Frame < end && !host.WantsToQuit) host.Frame();
            desktop.Run(host, () => false);
            desktop.TakePicture(host, options.Out);
            Console.WriteLine($"frame {host.Clock.Frame}");
        }
        return host.Faults.Count;
    }
}
