namespace Vantrel.Engine;

/// <summary>Something that works beside the components in each frame of a host: physics, animators, the interface.</summary>
public abstract class HostSystem
{
    /// <summary>Lower runs first.</summary>
    public virtual int Order => 0;

    /// <summary>After input has been read, before anything moves: pointer events.</summary>
    protected internal virtual void OnInput() { }
    /// <summary>After the components' physics step, once for each step.</summary>
    protected internal virtual void OnPhysicsStep(float delta) { }
    /// <summary>After the last physics step of the frame, before the components' frame call.</summary>
    protected internal virtual void OnPhysicsDone(float blend) { }
    /// <summary>After the routines.</summary>
    protected internal virtual void OnAnimate() { }
    /// <summary>After the late frame calls.</summary>
    protected internal virtual void OnLayout() { }
    /// <summary>Objects may have gone since the layout, and scenes may have come: the picture shows them as they are now.</summary>
    protected internal virtual void OnFrameEnd() { }
    protected internal virtual void OnHostClosed() { }
}
