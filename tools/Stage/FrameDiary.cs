/*
 * Measures the game thread's CPU time between Begin and End, which must enclose each frame in that
 * order. End files a long frame under loading, play or menus, and schedules a memory measurement
 * for some time after the main scene is left. Tell takes a last measurement and hands everything
 * over as figures.
 */
using System.Runtime;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Kickvale.Audio;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage;

/// <summary>Records the longest frames of a run and what happened in them, separately for play, menus and loading, and the memory held after matches.</summary>
internal sealed class FrameDiary(Host host)
{
    private const int Kept = 6, TextsNamed = 3, Settled = 60;
    /// <summary>In milliseconds. Shorter frames are not recorded.</summary>
    private const double Long = 3;

    /// <summary>
    /// The priority is the duration, and the queue gives up its smallest first, so removing one
    /// entry drops the shortest frame and keeps the longest.
    /// </summary>
    private readonly Dictionary<string, PriorityQueue<string, double>> _longest = new() { ["play"] = new(), ["menus"] = new(), ["loading"] = new() };
    private readonly List<string> _memory = [];
    private Scene? _scene;
    private double _began, _compiling, _collecting;
    private int _weighAt = -1;

    /// <summary>CPU time of the game thread in its last frame.</summary>
    public double Last { get; private set; }

    /// <summary>
    /// Both totals only ever grow, so Keep subtracts these readings to get the share of a single
    /// frame.
    /// </summary>
    public void Begin()
    {
        (_compiling, _collecting) = (Compiling, Collecting);
        _began = Bench.ThreadMilliseconds();
    }

    public void End()
    {
        // Read before anything else, so that neither the notes nor a forced collection below count
        // towards the frame.
        Last = Bench.ThreadMilliseconds() - _began;
        var scene = host.Scenes.Active;
        if (Last > Long) Keep(scene);
        // _scene still holds the scene of the previous frame here, which is why it is updated
        // last. Leaving at frame 1000 sets the measurement for frame 1060.
        if (scene != _scene && _scene?.Index == Vantrel.Kickvale.Core.SceneMain) _weighAt = host.Clock.Frame + Settled;
        if (host.Clock.Frame == _weighAt) WeighMemory("after a match");
        _scene = scene;
    }

    private void Keep(Scene scene)
    {
        // A scene's first frame counts as loading, as does the first frame of the run, when _scene
        // is still null.
        bool isLoading = scene != _scene || Find.Any<LevelCurtain>() is { IsDown: true };
        bool isPlay = Vantrel.Kickvale.Game.Instance != null || PratciseGame.Instance != null;
        var list = _longest[isLoading ? "loading" : isPlay ? "play" : "menus"];
        var texts = ScreenText.All(host).Select(text => text.Text).TakeLast(TextsNamed);
        list.Enqueue($"{Last:0.0} ms (compiling {Compiling - _compiling:0.0}, collecting {Collecting - _collecting:0.0}) in frame {host.Clock.Frame}, "
            + $"{scene.Name}{(scene != _scene ? " begins" : "")}: {string.Join(" | ", texts)}", Last);
        if (list.Count > Kept) list.Dequeue();
    }

    public void Tell(IDictionary<string, object> figures)
    {
        WeighMemory("at the end");
        foreach (var (where, list) in _longest)
        {
            // UnorderedItems comes in heap order, so the longest must be sorted to the front.
            figures[$"longest in {where}"] = list.UnorderedItems.OrderByDescending(item => item.Priority).Select(item => item.Element).ToArray();
        }
        figures["memory"] = _memory;
    }

    private void WeighMemory(string when)
    {
        // Synthesising a sound takes ten times the memory that the result needs.
        while (SoundBook.IsBusy) Thread.Sleep(1);
        long held = GC.GetTotalMemory(forceFullCollection: true);
        _memory.Add($"{when}: {held / 1048576.0:0.0} MB held, {Environment.WorkingSet / 1048576.0:0} MB of the machine");
    }

    /// <summary>
    /// Covers the calling thread only, whereas the collection pauses below are those of the whole
    /// process.
    /// </summary>
    private static double Compiling => JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds;
    private static double Collecting => GC.GetTotalPauseDuration().TotalMilliseconds;
}
