namespace Vantrel.Kickvale;

/// <summary>Is notified of the animator's states, by the hashes of their names.</summary>
public interface IAnimatorDispatcherClient
{
    void AnimatorStateUpdate(int hash, float normalizedTime, AnimatorDispatcher dispatcher);
    void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher);
    void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher);
}
