namespace Vantrel.Engine;

public sealed class SceneLoad
{
    /// <summary>Without a display, loading takes this many frames, however fast the machine.</summary>
    internal const int FixedFrames = 3;

    internal SceneLoad(SceneDefinition scene, bool additive, Task<GameObject> tree) =>
        (Definition, Additive, Tree) = (scene, additive, tree);

    internal SceneDefinition Definition { get; }
    internal bool Additive { get; }
    /// <summary>
    /// Null once the tree is in the scene, so that whatever still references the
    /// load, such as a loading screen, doesn't keep the whole scene in memory.
    /// </summary>
    internal Task<GameObject>? Tree { get; private set; }
    internal int Frames { get; set; }

    /// <summary>Set to false to hold back a finished scene; its progress then stays at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; internal set; }
    public float Progress => IsDone ? 1 : IsBuilt ? 0.9f : 0.9f * Frames / (Frames + 2f);

    internal bool IsBuilt { get; set; }

    internal GameObject TakeTree()
    {
        // Waiting for the task itself might run it on this thread.
        ((IAsyncResult)Tree!).AsyncWaitHandle.WaitOne();
        var tree = Tree.GetAwaiter().GetResult();
        Tree = null;
        return tree;
    }

    public Wait Finished => Wait.Until(() => IsDone);
}
