using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>Measures the game code of a scene, one run at a time on this machine.</summary>
internal static partial class Bench
{
    private const int WarmUp = 120;

    /// <summary>Waits until no other run measures.</summary>
    public static IDisposable Alone()
    {
        string path = Path.Combine(Path.GetTempPath(), "kickvale.bench.lock");
        while (true)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(200);
            }
        }
    }

    public static Dictionary<string, object> Run(Host host, int frames)
    {
        for (int i = 0; i < WarmUp; i++) host.Frame();
        GC.Collect();
        double[] lengths = new double[frames];
        var real = Stopwatch.StartNew();
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++)
        {
            double before = ThreadMilliseconds();
            host.Frame();
            lengths[i] = ThreadMilliseconds() - before;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double speed = frames * Clock.FrameLength / real.Elapsed.TotalSeconds;
        Array.Sort(lengths);
        return new()
        {
            ["frameMsMedian"] = Math.Round(lengths[frames / 2], 4),
            ["frameMsP99"] = Math.Round(lengths[(int)(frames * 0.99)], 4),
            ["bytesPerFrame"] = Math.Round(bytes / (double)frames, 1),
            ["memoryMb"] = Math.Round(Environment.WorkingSet / 1048576.0, 1),
            ["timesRealTime"] = Math.Round(speed, 1),
        };
    }

    public static void Print(string scene, Dictionary<string, object> figures)
    {
        figures["scene"] = scene;
        Console.WriteLine(JsonSerializer.Serialize(figures));
    }

    /// <summary>Processor time of this thread, so that other programs do not count.</summary>
    /// <summary>Processor time of this thread, which other programs don't disturb.</summary>
    public static double ThreadMilliseconds()
    {
        const int threadClock = 3;
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        ReadClock(threadClock, out var time);
        return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
    }

    private struct TimeValue { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out TimeValue time);
}
