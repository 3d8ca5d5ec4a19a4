namespace Vantrel.Engine;

/// <summary>Brings finished trees of objects to life.</summary>
public static class Tree
{
    /// <summary>Adds a tree below a parent, or to the roots of the active scene, keeping its local position.</summary>
    public static T Place<T>(T tree, GameObject? parent = null) where T : GameObject
    {
        if (parent == null)
        {
            Host.Current.Scenes.AddRoot(tree);
            tree.Settle();
        }
        else
        {
            tree.SetParent(parent, keepWorld: false);
        }
        return tree;
    }
}
