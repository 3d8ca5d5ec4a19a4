namespace Vantrel.Engine;

/// <summary>Something that runs alongside the components in each frame of a host: physics, animators, the UI.</summary>
public abstract class HostSystem
{
    /// <summary>Lower values run first.</summary>
    public virtual int Order => 0;

    /// <summary>After input has been read, before anything moves: pointer events.</summary>
    protected internal virtual void OnInput() { }
    /// <summary>After the components' physics step, once per step.</summary>
    protected internal virtual void OnPhysicsStep(float delta) { }
    /// <summary>After the last physics step of the frame, before the components' frame update.</summary>
    protected internal virtual void OnPhysicsDone(float blend) { }
    /// <summary>After the routines.</summary>
    protected internal virtual void OnAnimate() { }
    /// <summary>After the late updates.</summary>
    protected internal virtual void OnLayout() { }
    /// <summary>Objects may have been removed and scenes added since the layout; this brings the display up to date.</summary>
    protected internal virtual void OnFrameEnd() { }
    protected internal virtual void OnHostClosed() { }
}
