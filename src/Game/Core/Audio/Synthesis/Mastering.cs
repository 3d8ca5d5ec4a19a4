/*
 * Turns a finished mix into the samples of a clip. Finish fades the end of a sound that doesn't
 * loop, measures the loudness, derives one gain from it, and lets Calm work out where peaks need
 * less. The fade comes first and changes the Stereo in place, so the measurement includes it.
 */
using System.Runtime.CompilerServices;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Audio;

/// <summary>The last step in producing a sound: its loudness, its ending, and the conversion to 16 bits.</summary>
internal static class Mastering
{
    private const double Ceiling = .86;
    private const int Block = 32;

    /// <summary>Brings a sound to its target loudness; peaks that would be too loud are turned down for a few milliseconds.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Finish(Stereo sound, double loudness, AudioClip clip)
    {
        if (!sound.Loops) FadeOut(sound);
        // 20 dB are a factor of 10, so a sound 6 dB too quiet is doubled. Silence measures about
        // -121 LUFS, which gives a huge but finite gain on zeros.
        double gain = Math.Pow(10, (loudness - Loudness.Of(sound)) / 20);
        bool mono = sound.Left.AsSpan().SequenceEqual(sound.Right);
        int channels = mono ? 1 : 2;
        var samples = new short[sound.Length * channels];
        var calm = Calm(sound, gain);
        for (int i = 0; i < sound.Length; i++)
        {
            int block = i / Block;
            // Glides between the values at both edges of the block, which is why Calm returns one
            // more value than there are blocks.
            double share = (i % Block) / (double)Block, now = gain * 32767 * (calm[block] + (calm[block + 1] - calm[block]) * share);
            samples[i * channels] = (short)Math.Round(sound.Left[i] * now);
            if (!mono) samples[i * 2 + 1] = (short)Math.Round(sound.Right[i] * now);
        }
        clip.Fill(samples, channels);
    }

    /// <summary>For each boundary between blocks, how far the sound must be turned down to stay below the ceiling.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static double[] Calm(Stereo sound, double gain)
    {
        const int Reach = 10;
        int blocks = (sound.Length + Block - 1) / Block;
        var need = new double[blocks];
        for (int b = 0; b < blocks; b++)
        {
            float peak = 0;
            for (int i = b * Block, end = Math.Min(sound.Length, i + Block); i < end; i++)
                peak = Math.Max(peak, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i])));
            // A scaled peak of 1.72 needs .5. The tiny addend prevents a division by zero in
            // silent blocks, which then need 1.
            need[b] = Math.Min(1, Ceiling / (peak * gain + 1e-9));
        }
        int Wrap(int b) => sound.Loops ? (b % blocks + blocks) % blocks : Math.Clamp(b, 0, blocks - 1);

        var lowest = new double[blocks + 1];
        for (int edge = 0; edge <= blocks; edge++)
        {
            lowest[edge] = 1;
            // Looks one block further back than ahead, so each edge covers the same number of
            // blocks on both sides.
            for (int b = edge - 1 - Reach; b <= edge + Reach; b++) lowest[edge] = Math.Min(lowest[edge], need[Wrap(b)]);
        }
        var calm = new double[blocks + 1];
        for (int edge = 0; edge <= blocks; edge++)
        {
            double sum = 0;
            for (int e = edge - Reach; e <= edge + Reach; e++)
                sum += lowest[sound.Loops ? (e % blocks + blocks) % blocks : Math.Clamp(e, 0, blocks)];
            // Averaging smooths the steps. All 21 values already include the blocks touching this
            // edge, so the average never exceeds what those blocks need; shrinking only one of the
            // two reaches would let peaks through.
            calm[edge] = sum / (2 * Reach + 1);
        }
        return calm;
    }

    private static void FadeOut(Stereo sound)
    {
        int tail = Math.Min(sound.Length / 4, Wave.Samples(.35));
        for (int i = 0; i < tail; i++)
        {
            // Counts backwards from the end: the last sample becomes 0, and the middle of the tail
            // is halved.
            float share = .5f - .5f * MathF.Cos(MathF.PI * i / tail);
            sound.Left[sound.Length - 1 - i] *= share;
            sound.Right[sound.Length - 1 - i] *= share;
        }
    }
}
