namespace Vantrel.Engine.Animation;

/// <summary>Hears when its state is entered, goes on and is left. Whatever was entered is left one day, also when the animator is switched off.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, StateInfo state) { }
    public virtual void OnUpdate(Animator animator, StateInfo state) { }
    public virtual void OnExit(Animator animator, StateInfo state) { }
}
