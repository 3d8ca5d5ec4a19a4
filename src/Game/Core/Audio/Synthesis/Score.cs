/*
 * Collects cues through Add and renders them in Play. Play first generates the sounds still
 * pending, then mixes the cues stretch by stretch, and finally lets the room add its echo. The cue
 * list has no lock, so finish adding before playing. Source sounds are only read, so many cues can
 * share one array, and each Play returns a new Stereo.
 */
using System.Collections;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>
/// Defines what plays when: <c>new Score(1.2) { { at, sound, gain, pan, speed }, … }</c>. Sounds that don't exist yet are generated in
/// parallel, then the sections of the score are mixed in parallel. In a loop, anything beyond the end continues at the beginning.
/// </summary>
public sealed class Score(double seconds, Room? room = null, double wet = 0, bool loops = false) : IEnumerable
{
    private readonly record struct Cue(int Start, Lazy<float[]> Sound, double Left, double Right, double Speed);

    private readonly List<Cue> _cues = [];

    /// <summary>
    /// A Lazy built from a value counts as created, so Play doesn't queue it for generation.
    /// </summary>
    public void Add(double at, float[] sound, double gain = 1, double pan = 0, double speed = 1) => Add(at, new Lazy<float[]>(sound), gain, pan, speed);

    public void Add(double at, Lazy<float[]> sound, double gain = 1, double pan = 0, double speed = 1)
    {
        // Keeps the total power equal across the pan: -1 gives √2 on the left and 0 on the right,
        // 0 gives 1 on both. Beyond -1 to 1, one side would turn negative.
        double angle = (pan + 1) * Math.PI / 4;
        _cues.Add(new Cue(Wave.Samples(at), sound, Math.Cos(angle) * gain * Math.Sqrt(2), Math.Sin(angle) * gain * Math.Sqrt(2), speed));
    }

    public Stereo Play()
    {
        const int Stretch = 16384;
        var mix = new Stereo(Wave.Samples(seconds), loops);
        // Distinct compares the Lazy objects themselves, so a sound shared by several cues is
        // generated once.
        var waiting = _cues.Select(c => c.Sound).Where(s => !s.IsValueCreated).Distinct().ToArray();
        if (waiting.Length > 0) Parallel.ForEach(waiting, Studio.Hands, s => _ = s.Value);

        int stretches = (mix.Length + Stretch - 1) / Stretch;
        if (stretches < 4)
            MixStretch(mix, 0, mix.Length);
        else
            Parallel.For(0, stretches, Studio.Hands, i => MixStretch(mix, i * Stretch, Math.Min(mix.Length, (i + 1) * Stretch)));

        // The echo needs the complete mix, because each moment depends on what sounded before it.
        room?.Fill(mix, wet);
        return mix;
    }

    /// <summary>
    /// Writes only from from up to, but not including, to, so parallel stretches never touch the
    /// same sample.
    /// </summary>
    private void MixStretch(Stereo mix, int from, int to)
    {
        foreach (var cue in _cues)
        {
            MixCue(mix, cue, cue.Start, from, to);
            // Mixes the cue again one loop length earlier, so its overhang lands at the beginning.
            // This covers an overhang of up to one full loop.
            if (mix.Loops) MixCue(mix, cue, cue.Start - mix.Length, from, to);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void MixCue(Stereo mix, in Cue cue, int start, int from, int to)
    {
        var sound = cue.Sound.Value;
        // Stops early enough for the interpolation to read one sample ahead: 1001 samples at speed
        // 2 give 500, and the last reads positions 998 and 999.
        int first = Math.Max(from, start), last = Math.Min(to, start + (int)((sound.Length - 1) / cue.Speed));
        if (first >= last) return;
        float left = (float)cue.Left, right = (float)cue.Right;
        var (toLeft, toRight) = (mix.Left, mix.Right);
        if (cue.Speed == 1)
        {
            AddTo(toLeft.AsSpan(first, last - first), sound.AsSpan(first - start), left);
            AddTo(toRight.AsSpan(first, last - first), sound.AsSpan(first - start), right);
            return;
        }
        // Positions are counted in units of 2^-32 samples: faster than fractions, and exact.
        long step = (long)(cue.Speed * (1L << 32)), position = (first - start) * step;
        for (int i = first; i < last; i++, position += step)
        {
            int whole = (int)(position >> 32);
            float x = sound[whole];
            // The lower 32 bits are the fraction; 24 of them are kept, as many as a float holds
            // exactly. At speed 1.5, the second sample lies halfway between sound[1] and sound[2].
            x += (sound[whole + 1] - x) * ((uint)position >> 8) * (1f / (1 << 24));
            toLeft[i] += x * left;
            toRight[i] += x * right;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void AddTo(Span<float> mix, ReadOnlySpan<float> sound, float gain)
    {
        var wide = MemoryMarshal.Cast<float, Vector<float>>(mix);
        var from = MemoryMarshal.Cast<float, Vector<float>>(sound);
        for (int i = 0; i < wide.Length; i++) wide[i] += from[i] * gain;
        // Adds the remainder that doesn't fill a vector: with 8 floats per vector, 20 samples
        // leave 4.
        for (int i = wide.Length * Vector<float>.Count; i < mix.Length; i++) mix[i] += sound[i] * gain;
    }

    /// <summary>
    /// Collection initializers require IEnumerable besides Add.
    /// </summary>
    IEnumerator IEnumerable.GetEnumerator() => _cues.GetEnumerator();
}
