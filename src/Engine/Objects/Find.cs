/*
 * Walks the roots of the loaded scenes in order and leaves each subtree to GameObject, which skips
 * inactive branches unless asked.
 */
namespace Vantrel.Engine;

/// <summary>Searches all loaded scenes.</summary>
public static class Find
{
    public static T? Any<T>(bool inactive = false) where T : class
    {
        foreach (var scene in Host.Current.Scenes.Loaded)
        {
            foreach (var root in scene.Roots)
            {
                if (root.GetInChildren<T>(inactive) is { } found) return found;
            }
        }
        return null;
    }

    /// <summary>
    /// Appends without clearing, so a caller that reuses a list must empty it first.
    /// </summary>
    public static void All<T>(List<T> into, bool inactive = false) where T : class
    {
        foreach (var scene in Host.Current.Scenes.Loaded)
        {
            foreach (var root in scene.Roots) root.GetAllInChildren(into, inactive);
        }
    }
}
