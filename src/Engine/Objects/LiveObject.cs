namespace Vantrel.Engine;

/// <summary>Something that lives in a scene and can leave it. Keep it in a <see cref="Ref{T}"/> or <see cref="Slot{T}"/> where it may leave before you do.</summary>
public abstract class LiveObject
{
    public bool IsDestroyed { get; internal set; }
    /// <summary>Is being destroyed: what is switched off now never comes back.</summary>
    internal bool IsLeaving { get; private protected set; }

    /// <summary>The object goes at the end of this frame; until then it lives on.</summary>
    public void Destroy() => Host.Current.DestroyLater(this);

    /// <summary>What stands behind a reference that may have outlived its target.</summary>
    internal static T? Alive<T>(T? target) where T : class => target is LiveObject { IsDestroyed: true } ? null : target;
}
