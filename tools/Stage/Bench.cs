/*
 * Runs a host frame after frame and turns frame times and allocations into named figures, which
 * Print writes as JSON. Run first plays 120 warm-up frames, which enter the diary but not the
 * figures, and then counts. Alone gives a lock to hold around a run, and disposing of it lets the
 * next process in; Run does not take it itself.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Stage;

/// <summary>Measures a scene's game code. Only one run at a time measures on this machine.</summary>
internal static partial class Bench
{
    private const int WarmUp = 120;
    private static readonly JsonSerializerOptions s_format = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Waits until no other run is measuring.</summary>
    public static IDisposable Alone()
    {
        string path = Path.Combine(Path.GetTempPath(), "kickvale.bench.lock");
        while (true)
        {
            try
            {
                // The open stream is the lock: FileShare.None makes a second open fail with an
                // IOException until the holder disposes of it or its process ends.
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(200);
            }
        }
    }

    /// <param name="diary">Has recorded everything before, such as the first frames in a window.</param>
    public static Dictionary<string, object> Run(Host host, int frames, FrameDiary? diary = null)
    {
        diary ??= new(host);
        var lengths = new List<double>(frames);
        var real = new Stopwatch();
        long bytes = 0;
        int frugal = 0;
        for (int i = -WarmUp; i < frames && !host.WantsToQuit; i++)
        {
            if (i == 0)
            {
                // Frame 0 is the first that counts. Garbage from the warm-up is collected before
                // the watch starts, so that work does not enter the speed.
                GC.Collect();
                frugal = 0;
                real.Start();
                bytes = GC.GetAllocatedBytesForCurrentThread();
            }
            diary.Begin();
            long before = GC.GetAllocatedBytesForCurrentThread();
            host.Frame();
            // Looks only at what host.Frame allocates, while bytesPerFrame also takes in the
            // diary's calls.
            if (GC.GetAllocatedBytesForCurrentThread() == before) frugal++;
            diary.End();
            if (i >= 0) lengths.Add(diary.Last);
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var figures = new Dictionary<string, object>();
        if (lengths.Count > 0)
        {
            // Worked out before the sort, since the watch is still running. It uses the number of
            // frames really measured, which is smaller than asked for when the host quits early.
            double speed = lengths.Count * Clock.FrameLength / real.Elapsed.TotalSeconds;
            lengths.Sort();
            figures["frameMsMedian"] = Math.Round(lengths[lengths.Count / 2], 4);
            // Of 1000 sorted times this takes index 990, so at most 9 frames took longer.
            figures["frameMsP99"] = Math.Round(lengths[(int)(lengths.Count * 0.99)], 4);
            figures["bytesPerFrame"] = Math.Round(bytes / (double)lengths.Count, 1);
            figures["framesWithoutAllocation"] = $"{100.0 * frugal / lengths.Count:0.0} %";
            figures["memoryMb"] = Math.Round(Environment.WorkingSet / 1048576.0, 1);
            figures["timesRealTime"] = Math.Round(speed, 1);
        }
        diary.Tell(figures);
        return figures;
    }

    public static void Print(string scene, Dictionary<string, object> figures)
    {
        figures["scene"] = scene;
        Console.WriteLine(JsonSerializer.Serialize(figures, s_format));
    }

    /// <summary>CPU time of this thread, which other programs do not affect.</summary>
    public static double ThreadMilliseconds()
    {
        const int threadClock = 3;
        // On systems other than Linux this is elapsed time, which other programs do affect. Either
        // way, only the difference between two readings on one thread has a meaning.
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        ReadClock(threadClock, out var time);
        return time.Seconds * 1000.0 + time.Nanoseconds / 1e6;
    }

    /// <summary>
    /// Has to match what clock_gettime fills in, seconds first. 2 s and 500,000,000 ns make 2500
    /// ms.
    /// </summary>
    private struct TimeValue { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out TimeValue time);
}
