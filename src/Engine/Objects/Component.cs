using System.ComponentModel;

namespace Vantrel.Engine;

/// <summary>A part of a <see cref="GameObject"/> that does something. The host calls only those steps that a class overrides.</summary>
public abstract class Component : LiveObject
{
    private readonly List<(ISignal Signal, Delegate Handler)> _listening = [];
    private GameObject? _object;
    private bool _enabled = true, _mayListen;

    internal readonly StepFlags Steps;
    internal StepFlags Listed;
    internal long Serial;

    protected Component() => Steps = StepTable.Of(GetType());

    public GameObject Object
    {
        get => _object ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet.");
        internal set => _object = value;
    }

    public bool HasObject => _object != null;

    /// <summary>The component's own enabled flag, independent of its object's.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (_object is not { IsAwake: true } owner) return;
            if (value && owner.ActiveInTree) Enable();
            else if (!value) Disable();
        }
    }

    /// <summary>Enabled, and its object active up to the root.</summary>
    public bool IsLive { get; private set; }

    /// <summary>Lower values run first within a step; equal values run in order of creation.</summary>
    public virtual int Order => 0;

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnEnabled() { }
    /// <summary>Called once, before the first of the steps below.</summary>
    protected internal virtual void OnStart() { }
    protected internal virtual void OnPhysicsStep() { }
    protected internal virtual void OnFrame() { }
    /// <summary>After the routines, when animators update.</summary>
    protected internal virtual void OnAnimate() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>
    /// Runs up to the first wait immediately. Deactivating the object stops the routine permanently; disabling the component does not.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Host.Current.Routines.Start(this, steps);

    /// <summary>
    /// Starts the routine that sets up a scene. If it fails, nothing would ever happen there, so the game stops and tells the player.
    /// </summary>
    protected void StartScene(IEnumerator<Wait> steps) => Host.Current.Routines.Start(this, steps, isVital: true);

    public void StopAll() => Host.Current.Routines.StopAll(this);

    /// <summary>
    /// Subscribes to a signal until the component is disabled. Call it in <see cref="OnEnabled"/>, so that re-enabling subscribes again.
    /// </summary>
    protected void Listen(Signal signal, Action handler) { Keep(signal, handler); signal.Add(handler); }
    protected void Listen<T>(Signal<T> signal, Action<T> handler) { Keep(signal, handler); signal.Add(handler); }
    protected void Listen<T1, T2>(Signal<T1, T2> signal, Action<T1, T2> handler) { Keep(signal, handler); signal.Add(handler); }
    protected void Listen<T1, T2, T3>(Signal<T1, T2, T3> signal, Action<T1, T2, T3> handler) { Keep(signal, handler); signal.Add(handler); }

    private void Keep(ISignal signal, Delegate handler)
    {
        if (!_mayListen)
        {
            throw new InvalidOperationException($"{GetType().Name} listens outside OnEnabled: it would be deaf after the first time that it is hidden.");
        }
        _listening.Add((signal, handler));
    }

    internal bool IsCreated { get; private set; }

    internal void Create()
    {
        if (IsCreated || IsDestroyed) return;
        IsCreated = true;
        Serial = Host.Current.NextSerial();
        Host.Current.Guard(this, static c => c.OnCreated());
    }

    internal void Enable()
    {
        if (IsLive || !_enabled || !IsCreated || IsDestroyed) return;
        IsLive = true;
        Host.Current.Steps.Join(this);
        _mayListen = true;
        Host.Current.Guard(this, static c => c.OnEnabled());
        _mayListen = false;
    }

    internal void Disable()
    {
        if (!IsLive) return;
        IsLive = false;
        foreach (var (signal, handler) in _listening) signal.Remove(handler);
        _listening.Clear();
        Host.Current.Guard(this, static c => c.OnDisabled());
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        IsLeaving = true;
        Disable();
        if (IsCreated) Host.Current.Guard(this, static c => c.OnDestroyed());
        IsDestroyed = true;
        StopAll();
    }

    [EditorBrowsable(EditorBrowsableState.Never)]
    public override string ToString() => _object == null ? GetType().Name : $"{GetType().Name} of \"{_object.Name}\"";
}
