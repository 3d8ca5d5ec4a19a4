namespace Vantrel.Engine;

/// <summary>
/// Something that lives in a scene and can be destroyed. Hold it in a <see cref="Ref{T}"/> or <see cref="Slot{T}"/> if it may be destroyed
/// before you are.
/// </summary>
public abstract class LiveObject
{
    public bool IsDestroyed { get; internal set; }
    /// <summary>Being destroyed: anything disabled now will never be re-enabled.</summary>
    internal bool IsLeaving { get; private protected set; }

    /// <summary>Destroys the object at the end of this frame; it stays alive until then.</summary>
    public void Destroy() => Host.Current.DestroyLater(this);

    /// <summary>The target of a reference, or null if it has been destroyed.</summary>
    internal static T? Alive<T>(T? target) where T : class => target is LiveObject { IsDestroyed: true } ? null : target;
}
