using System.Collections.Concurrent;

namespace Vantrel.Engine.Animation;

/// <summary>A named value that controls animators. Parameters with the same name are the same parameter.</summary>
public abstract class AnimatorParameter(string name)
{
    private static readonly ConcurrentDictionary<string, int> s_places = new();
    private static int s_last = -1;

    public string Name { get; } = name;
    internal int Place { get; } = s_places.GetOrAdd(name, static _ => Interlocked.Increment(ref s_last));

    public override string ToString() => Name;
}
