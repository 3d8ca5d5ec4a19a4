namespace Vantrel.Engine.Animation;

/// <summary>Notified when its state is entered, updated and exited. Every entry is followed by an exit, even if the animator is disabled.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, StateInfo state) { }
    public virtual void OnUpdate(Animator animator, StateInfo state) { }
    public virtual void OnExit(Animator animator, StateInfo state) { }
}
