namespace Vantrel.Engine;

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad
{
    /// <summary>Without a display a load takes this many frames, however fast the machine.</summary>
    internal const int FixedFrames = 3;

    internal SceneLoad(SceneDefinition scene, bool additive, Task<GameObject> tree) =>
        (Definition, Additive, Tree) = (scene, additive, tree);

    internal SceneDefinition Definition { get; }
    internal bool Additive { get; }
    /// <summary>None once it stands in the scene: whoever still holds the load, such as the loading screen before it, must not hold all of that.</summary>
    internal Task<GameObject>? Tree { get; private set; }
    internal int Frames { get; set; }

    /// <summary>Keeps a finished scene back until it is wanted; progress then rests at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; internal set; }
    public float Progress => IsDone ? 1 : IsBuilt ? 0.9f : 0.9f * Frames / (Frames + 2f);

    internal bool IsBuilt { get; set; }

    internal GameObject TakeTree()
    {
        // Waiting for the task itself could have it done on this thread.
        ((IAsyncResult)Tree!).AsyncWaitHandle.WaitOne();
        var tree = Tree.GetAwaiter().GetResult();
        Tree = null;
        return tree;
    }

    public Wait Finished => Wait.Until(() => IsDone);
}
