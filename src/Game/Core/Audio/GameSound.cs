using Vantrel.Engine;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale;

/// <summary>What a scene plays for one type of sound.</summary>
public sealed record GameSound(SoundType Type, params IReadOnlyList<AudioClip> Clips)
{
    /// <summary>All types with their clips. The kicks range from a light touch to a shot.</summary>
    public static IReadOnlyList<GameSound> All { get; } =
    [
        new(SoundType.Kick, [.. SoundBook.Clips["KickSoft"], .. SoundBook.Clips["Kick"], .. SoundBook.Clips["KickHard"]]),
        .. from type in Enum.GetValues<SoundType>()
           where type is not (SoundType.Unknown or SoundType.Kick)
           select new GameSound(type, SoundBook.Clips[type.ToString()]),
    ];

    /// <summary>Mutes its type, whatever else the scene has for it.</summary>
    public bool Muted { get; init; }
    public float VolumeMod { get; init; } = 1;

    public AudioClip? GetRandomClip() => Clips.Count == 0 ? null : Host.Current.SoundRandom.Pick(Clips);
    public AudioClip? GetClip(int index) => index >= 0 && index < Clips.Count ? Clips[index] : null;
}
