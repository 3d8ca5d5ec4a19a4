namespace Vantrel.Engine;

/// <summary>Calls the live components step by step, sorted by order and then by age. Components added during a step take part from its next run.</summary>
internal sealed class StepRunner(Host host)
{
    private readonly StepList _physics = new(StepFlags.Physics), _frame = new(StepFlags.Frame), _animate = new(StepFlags.Animate), _late = new(StepFlags.Late);
    private readonly Queue<Component> _starting = new();

    public void Join(Component component)
    {
        if ((component.Steps & StepFlags.Start) != 0 && (component.Listed & StepFlags.Start) == 0)
        {
            component.Listed |= StepFlags.Start;
            _starting.Enqueue(component);
        }
        _physics.Join(component);
        _frame.Join(component);
        _animate.Join(component);
        _late.Join(component);
    }

    public void Physics() => Run(_physics, static c => c.OnPhysicsStep());
    public void Frame() => Run(_frame, static c => c.OnFrame());
    public void Animate() => Run(_animate, static c => c.OnAnimate());
    public void Late() => Run(_late, static c => c.OnLateFrame());

    private void Run(StepList list, Action<Component> call)
    {
        Start();
        foreach (var component in list.Ready())
        {
            if (component.IsLive) host.Guard(component, call);
        }
    }

    private void Start()
    {
        while (_starting.TryDequeue(out var component))
        {
            if (component.IsLive) host.Guard(component, static c => c.OnStart());
            // Disabled before its start; it joins again when it is enabled.
            else component.Listed &= ~StepFlags.Start;
        }
    }
}
