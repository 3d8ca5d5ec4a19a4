using Vantrel.Engine;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Stage;

/// <summary>Records a scene's sound as a WAV file, faster than real time and without a sound device.</summary>
internal static class Recording
{
    private const int Channels = 2, Bytes = 2, FramesASecond = 60, Stretch = AudioClip.Rate / FramesASecond * Channels;

    public static void Take(Host host, StageOptions options)
    {
        var sounds = host.System<SoundSystem>();
        sounds.HasOutput = true;
        var mix = new float[Stretch];
        using var file = new BinaryWriter(File.Create(options.Out));
        int size = options.Frames * Stretch * Bytes;
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)Channels);
        file.Write(AudioClip.Rate);
        file.Write(AudioClip.Rate * Channels * Bytes);
        file.Write((short)(Channels * Bytes));
        file.Write((short)(Bytes * 8));
        file.Write("data"u8);
        file.Write(size);
        for (int i = 0; i < options.Frames; i++)
        {
            host.Frame();
            // The recording is ahead of the clock; nothing may start late because of that.
            while (SoundBook.IsBusy) Thread.Sleep(1);
            sounds.Mix(mix);
            foreach (float sample in mix) file.Write((short)(sample * short.MaxValue));
        }
    }
}
