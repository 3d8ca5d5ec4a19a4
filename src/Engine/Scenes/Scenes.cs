using System.Runtime;

namespace Vantrel.Engine;

/// <summary>
/// The scenes of a host. Changes take effect at the end of the frame, never during the call: old objects are removed first, then new ones
/// are added.
/// </summary>
public sealed class Scenes
{
    /// <summary>
    /// After this many frames at least one frame of the new scene has been rendered, and nothing references the old one any more.
    /// </summary>
    private const int FramesUntilSweep = 6;

    /// <summary>A new scene may create this many bytes of objects before a collection interrupts it.</summary>
    private const long UndisturbedBytes = 64 << 20;

    private readonly Host _host;
    private readonly SceneCatalogue _catalogue;
    private readonly List<Scene> _loaded = [];
    private readonly List<SceneLoad> _loads = [];
    private readonly List<Scene> _unloading = [];
    private readonly Scene _lasting = new(-1, "lasting");
    private int _untilSweep;

    internal Scenes(Host host, SceneCatalogue catalogue)
    {
        _host = host;
        _catalogue = catalogue;
        _loaded.Add(_lasting);
        Active = _lasting;
    }

    /// <summary>The scene to which new objects are added.</summary>
    public Scene Active { get; private set; }
    public IReadOnlyList<Scene> Loaded => _loaded;
    public SceneCatalogue Catalogue => _catalogue;
    public Signal<Scene> SceneLoaded { get; } = new();

    public bool IsLoaded(int index) => _loaded.Exists(s => s.Index == index);

    /// <summary>Loads at the end of this frame.</summary>
    public SceneLoad Load(int index, bool additive = false)
    {
        var scene = _catalogue[index];
        var load = new SceneLoad(scene, additive, Task.FromResult(Build(scene))) { Frames = SceneLoad.FixedFrames };
        _loads.Add(load);
        return load;
    }

    /// <summary>Builds the scene in the background while the game continues.</summary>
    public SceneLoad LoadAsync(int index, bool additive = false)
    {
        var scene = _catalogue[index];
        var load = new SceneLoad(scene, additive, _host.RunInBackground(() => Build(scene)));
        _loads.Add(load);
        return load;
    }

    /// <summary>Starts with a tree that isn't in the scene catalogue.</summary>
    public void Open(string name, Func<GameObject> build) =>
        _loads.Add(new(new(-2, name, build), false, Task.FromResult(build())) { Frames = SceneLoad.FixedFrames });

    public void Unload(int index)
    {
        if (_loaded.Find(s => s.Index == index) is { } scene && scene != _lasting) _unloading.Add(scene);
    }

    private GameObject Build(SceneDefinition scene)
    {
        if (!_catalogue.Has(scene.Index)) Log.Warn($"Scene {scene.Index} does not exist yet.");
        try
        {
            return scene.Build();
        }
        catch (Exception fault)
        {
            _host.Abort($"The scene \"{scene.Name}\" can't be built.", fault);
            return _catalogue.Missing(scene.Index);
        }
    }

    internal void AddRoot(GameObject root)
    {
        var scene = root.SurvivesScenes ? _lasting : Active;
        root.Scene = scene;
        scene.Roots.Add(root);
    }

    internal void Change()
    {
        foreach (var scene in _unloading) Leave(scene);
        _unloading.Clear();

        // In the order of the requests; a stadium and its crowd rely on it.
        while (_loads.Count > 0 && IsReady(_loads[0]))
        {
            var load = _loads[0];
            _loads.RemoveAt(0);
            Enter(load);
        }
        for (int i = 1; i < _loads.Count; i++) IsReady(_loads[i]);
        if (_untilSweep > 0 && --_untilSweep == 0) Sweep();
    }

    /// <summary>Tens of megabytes have just been released, and a pause is never less noticeable than now.</summary>
    private void Sweep()
    {
        if (GCSettings.LatencyMode == GCLatencyMode.NoGCRegion) EndUndisturbed();
        // What remains is scattered between freed images and sounds; only compaction returns that memory to the system.
        var memory = GC.GetGCMemoryInfo();
        if (memory.FragmentedBytes > memory.HeapSizeBytes / 2) GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
        GC.Collect();
        // Tests run many hosts in one process, which has only one collector.
        if (!_host.FixedLoadTimes) GC.TryStartNoGCRegion(UndisturbedBytes, disallowFullBlockingGC: true);
    }

    private static void EndUndisturbed()
    {
        try
        {
            GC.EndNoGCRegion();
        }
        catch (InvalidOperationException)
        {
            // A collection on another thread has just ended it.
        }
    }

    private bool IsReady(SceneLoad load)
    {
        load.Frames++;
        load.IsBuilt = _host.FixedLoadTimes ? load.Frames > SceneLoad.FixedFrames : load.Tree is { IsCompleted: true };
        return load.IsBuilt && load.AllowActivation;
    }

    private void Enter(SceneLoad load)
    {
        var tree = load.TakeTree();
        if (!load.Additive)
        {
            for (int i = _loaded.Count - 1; i >= 0; i--) Leave(_loaded[i]);
        }
        var scene = new Scene(load.Definition.Index, load.Definition.Name);
        _loaded.Add(scene);
        var active = Active;
        Active = scene;
        Tree.Place(tree);
        if (load.Additive && active != _lasting) Active = active;
        load.IsDone = true;
        SceneLoaded.Raise(scene);
        _host.Store.DropDestroyed();
        if (!load.Additive) _untilSweep = FramesUntilSweep;
    }

    private void Leave(Scene scene)
    {
        for (int i = scene.Roots.Count - 1; i >= 0; i--)
        {
            var root = scene.Roots[i];
            if (!root.SurvivesScenes)
            {
                root.DestroyNow();
            }
            else if (scene != _lasting)
            {
                scene.Roots.RemoveAt(i);
                AddRoot(root);
            }
        }
        if (scene == _lasting) return;
        _loaded.Remove(scene);
        if (Active == scene) Active = _loaded[^1];
    }

    internal void Close()
    {
        foreach (var scene in _loaded.ToArray())
        {
            foreach (var root in scene.Roots.ToArray()) root.DestroyNow();
        }
    }
}
