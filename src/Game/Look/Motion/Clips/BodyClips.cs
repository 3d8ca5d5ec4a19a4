using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>All hand-written clips of the game, by name.</summary>
public static class BodyClips
{
    /// <summary>The files in content/Motion; a clip may build on earlier ones.</summary>
    public static readonly string[] Families = ["Standing", "Running", "Passes", "Shots", "Tricks", "Duels", "SetPieces", "Goalkeeper", "Feelings", "Gestures"];

    private static readonly Lazy<IReadOnlyDictionary<string, BodyClip>> s_clips = new(Read);

    public static IReadOnlyDictionary<string, BodyClip> All => s_clips.Value;

    public static BodyClip Get(string name) => All.TryGetValue(name, out var clip) ? clip : throw new ContentException("Motion", $"has no clip \"{name}\".");

    private static Dictionary<string, BodyClip> Read()
    {
        var reader = new BodyClipReader();
        return Families.SelectMany(family => Content.Read($"Motion/{family}.txt", text => reader.Read(family, text).ToArray())).ToDictionary(clip => clip.Name);
    }
}
