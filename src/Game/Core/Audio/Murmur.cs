using Vantrel.Engine;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale;

/// <summary>The background murmur of a waiting crowd. It stops when the player turns sounds off.</summary>
public sealed class Murmur : Component
{
    public required AudioMusic People { get; init; }

    public static GameObject Create()
    {
        var people = AudioMusic.Create(SoundBook.Crowd);
        return new GameObject("Murmur") { Components = [new Murmur { People = people.Get<AudioMusic>()! }], Children = [people] };
    }

    protected override void OnEnabled() => Listen(Settings.SoundsToggled, Toggle);

    protected override void OnStart() => Toggle(Settings.Sounds);

    private void Toggle(bool on)
    {
        if (on) People.FadeIn();
        else People.FadeOut();
    }
}
