namespace Vantrel.Engine;

/// <summary>One running game: its scenes, time, input, storage and services. Several can run side by side in one process.</summary>
public sealed class Host : IDisposable
{
    [ThreadStatic] private static Host? t_current;
    [ThreadStatic] private static bool t_isWorker;

    private readonly Host? _outer;
    private readonly HostOptions _options;
    // Replaced rather than modified: a system created during a step takes part from the next step, and other threads can look theirs up
    // safely.
    private HostSystem[] _systems = [];
    private readonly List<LiveObject> _leaving = [];
    private readonly List<LogLine> _faults = [];
    private readonly HashSet<(Type, Delegate)> _reported = [];
    private long _serial;

    /// <summary>The new host becomes the current one on this thread until it is disposed.</summary>
    public Host(HostOptions? options = null)
    {
        _options = options ?? new HostOptions();
        _outer = t_current;
        t_current = this;
        Steps = new(this);
        Routines = new(this);
        Scenes = new(this, _options.Scenes);
        GameRandom = new(_options.Seed);
        ShowRandom = new(_options.Seed ^ 0x5EED);
        SoundRandom = new(_options.Seed ^ 0x50D4);
        Input = new();
        Storage = new(_options.DataFolder);
        Assets = new(this);
    }

    public static Host Current => t_current ?? throw new InvalidOperationException("No game runs on this thread.");
    public static Host? CurrentOrNone => t_current;
    /// <summary>This thread is a worker, not the game thread.</summary>
    public static bool IsWorker => t_isWorker;

    public Clock Clock { get; } = new();
    public Screen Screen { get; } = new();
    public OnlineServices Services { get; } = new();
    public Scenes Scenes { get; }
    /// <summary>Replaceable, so that something can be replayed identically.</summary>
    public RandomSource GameRandom { get; set; }
    public RandomSource ShowRandom { get; }
    /// <summary>Kept separate, so that a game runs the same with or without sound.</summary>
    public RandomSource SoundRandom { get; }
    public InputState Input { get; }
    public StorageFolder Storage { get; }
    public AssetLoader Assets { get; }
    public TimeProvider Calendar => _options.Calendar;
    public bool FixedLoadTimes => _options.FixedLoadTimes;
    internal HostStore Store { get; } = new();
    internal StepRunner Steps { get; }
    internal RoutineRunner Routines { get; }

    /// <summary>The window gained or lost focus.</summary>
    public Signal<bool> FocusChanged { get; } = new();
    /// <summary>The system suspends the game (true) or resumes it.</summary>
    public Signal<bool> Suspended { get; } = new();
    public Signal Quitting { get; } = new();
    public bool WantsToQuit { get; private set; }
    /// <summary>Why the game had to stop, if it did.</summary>
    public Exception? FatalError { get; private set; }

    /// <summary>Everything logged as an error so far.</summary>
    public IReadOnlyList<LogLine> Faults => _faults;

    /// <summary>The system of this type, created on first request.</summary>
    public T System<T>() where T : HostSystem, new()
    {
        if (Find<T>() is { } known) return known;
        // Shares its lock with the static slots, since creating either may request the other.
        lock (Store)
        {
            if (Find<T>() is { } found) return found;
            var made = new T();
            _systems = [.. _systems.Append(made).OrderBy(s => s.Order)];
            return made;
        }
    }

    private T? Find<T>() where T : HostSystem
    {
        foreach (var system in _systems)
        {
            if (system is T found) return found;
        }
        return null;
    }

    /// <summary>Runs one game frame. The order of its steps never changes.</summary>
    public void Frame()
    {
        t_current = this;
        Clock.BeginFrame();
        Input.BeginFrame();
        Assets.Deliver();
        Each(static (system, _) => system.OnInput());

        while (Clock.NextPhysicsStep())
        {
            Steps.Physics();
            Each(static (system, clock) => system.OnPhysicsStep(clock.PhysicsStep));
        }
        Each(static (system, clock) => system.OnPhysicsDone(clock.PhysicsBlend));

        Steps.Frame();
        Routines.Run();
        Steps.Animate();
        Each(static (system, _) => system.OnAnimate());
        Steps.Late();
        Each(static (system, _) => system.OnLayout());
        DestroyLeaving();
        Scenes.Change();
        Each(static (system, _) => system.OnFrameEnd());
    }

    private void Each(Action<HostSystem, Clock> step)
    {
        foreach (var system in _systems)
        {
            try
            {
                step(system, Clock);
            }
            catch (Exception fault)
            {
                Report(system, step, fault);
            }
        }
    }

    /// <summary>Runs a job on another thread as part of this host.</summary>
    public Task<T> RunInBackground<T>(Func<T> job) => Task.Run(() =>
    {
        // A job that waits for another may end up running it itself.
        var before = (t_current, t_isWorker);
        (t_current, t_isWorker) = (this, true);
        try { return job(); }
        finally { (t_current, t_isWorker) = before; }
    });

    public void Quit() => WantsToQuit = true;

    /// <summary>Ends a game that can't continue, for example because its files are damaged. The program tells the player why.</summary>
    public void Abort(string text, Exception fault)
    {
        FatalError ??= ContentException.Within(fault) ?? fault.GetBaseException();
        Log.Error(text, fault);
        Quit();
    }

    /// <summary>Shuts the game down cleanly: everything is notified and pending data is written.</summary>
    public void Dispose()
    {
        t_current = this;
        Quitting.Raise();
        Scenes.Close();
        Each(static (system, _) => system.OnHostClosed());
        Store.DisposeAll();
        Storage.Preferences.Flush();
        t_current = _outer;
    }

    internal long NextSerial() => ++_serial;

    internal void DestroyLater(LiveObject target)
    {
        if (!target.IsDestroyed && !_leaving.Contains(target)) _leaving.Add(target);
    }

    private void DestroyLeaving()
    {
        for (int i = 0; i < _leaving.Count; i++)
        {
            if (_leaving[i] is GameObject tree) tree.DestroyNow();
            else if (_leaving[i] is Component { IsDestroyed: false } component) component.Object.Remove(component);
        }
        _leaving.Clear();
    }

    /// <summary>Calls a component; a failure is logged once and the game continues.</summary>
    internal void Guard(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception fault)
        {
            Report(component, call, fault);
        }
    }

    internal void Report(object culprit, Delegate call, Exception fault)
    {
        if (_reported.Add((culprit.GetType(), call))) Log.Error($"{culprit} failed.", fault);
    }

    internal void Write(LogLine line)
    {
        lock (_faults)
        {
            if (line.Level == LogLevel.Error) _faults.Add(line);
        }
        _options.Log?.Invoke(line);
        if (line.Level != LogLevel.Error || ContentException.Within(line.Fault) is not { } trouble) return;
        FatalError ??= trouble;
        Quit();
    }
}
