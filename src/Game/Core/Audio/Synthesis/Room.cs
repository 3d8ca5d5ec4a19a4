using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Vantrel.Kickvale.Audio;

/// <summary>
/// A room with an echo: eight delay lines between its walls that feed each other (a "feedback delay network" with a Hadamard matrix).
/// </summary>
/// <param name="Seconds">Time until the echo has dropped by 60 dB.</param>
/// <param name="Size">The longest distance between two walls, in seconds of sound.</param>
/// <param name="Bright">The frequency above which the air absorbs sound (Hz).</param>
/// <param name="Answer">Delay of a single echo from the opposite side; 0 for none.</param>
public sealed record Room(double Seconds, double Size, double Bright, double Answer = 0)
{
    /// <summary>For the UI.</summary>
    public static readonly Room Lounge = new(.75, .031, 6500);

    /// <summary>For music and ceremonies.</summary>
    public static readonly Room Hall = new(1.9, .067, 5200);

    /// <summary>Four stands around a pitch.</summary>
    public static readonly Room Ground = new(2.2, .118, 3000, .19);

    // Rooms absorb the lowest notes; without this, every thump would turn to mud.
    private const float Deep = MathF.Tau * 220 / Wave.Rate;

    // An echo without high frequencies is only computed for every second sample.
    private int Pace => Bright < 4000 ? 2 : 1;

    private static readonly double[] Ways = [1, .887, .793, .701, .619, .547, .463, .409];
    private static readonly Vector256<float>
        Odd = Vector256.Create(1f, -1, 1, -1, 1, -1, 1, -1), Pairs = Vector256.Create(1f, 1, -1, -1, 1, 1, -1, -1),
        Halves = Vector256.Create(1f, 1, 1, 1, -1, -1, -1, -1),
        ToLeft = Vector256.Create(1f, 0, -1, 0, 1, 0, -1, 0), ToRight = Vector256.Create(0f, 1, 0, -1, 0, 1, 0, -1);

    /// <summary>
    /// Adds the echo, <paramref name="wet"/> times as loud as the sound. Long sounds are split
    /// into sections for all processors. Each section takes into account what came before it; in
    /// a loop, the first one continues from the end, so that the echo rings on across the seam.
    /// </summary>
    public void Fill(Stereo sound, double wet)
    {
        int memory = Math.Min(sound.Length, Wave.Samples(Seconds)), stretch = Math.Max(Wave.Samples(6), sound.Length / Studio.Hands.MaxDegreeOfParallelism + 1);
        var jobs = new List<(int From, int To, float[] Left, float[] Right)>();
        for (int from = 0; from < sound.Length; from += stretch)
        {
            bool silent = from == 0 && !sound.Loops;
            jobs.Add((from, Math.Min(sound.Length, from + stretch), silent ? [] : Before(sound.Left, from, memory),
                silent ? [] : Before(sound.Right, from, memory)));
        }
        if (jobs.Count == 1) Fill(sound, wet, jobs[0].From, jobs[0].To, jobs[0].Left, jobs[0].Right);
        else Parallel.ForEach(jobs, Studio.Hands, job => Fill(sound, wet, job.From, job.To, job.Left, job.Right));
    }

    private static float[] Before(float[] sound, int at, int count)
    {
        if (at >= count) return sound[(at - count)..at];
        return [.. sound.AsSpan(sound.Length - count + at), .. sound.AsSpan(0, at)];
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Fill(Stereo sound, double wet, int from, int to, float[] leftBefore, float[] rightBefore)
    {
        int pace = Pace, size = 1 << (int)Math.Ceiling(Math.Log2(Size * Wave.Rate / pace + 1)), mask = size - 1;
        var air = new float[8 * size];
        Span<int> way = stackalloc int[8];
        Span<float> keep = stackalloc float[8];
        for (int i = 0; i < 8; i++)
        {
            way[i] = Wave.Samples(Size * Ways[i] / pace) | 1;
            keep[i] = (float)(Math.Pow(.001, way[i] * pace / (Seconds * Wave.Rate)) / Math.Sqrt(8));
        }
        var loss = Vector256.Create<float>(keep);
        var dull = Vector256<float>.Zero;
        float soften = (float)(1 - Math.Exp(-Math.Tau * Bright * pace / Wave.Rate)),
            deep = Deep * pace, deepLeft = 0, deepRight = 0, lastLeft = 0, lastRight = 0;
        // All echoes together are as loud as the sound itself at wet = 1.
        float gain = (float)(wet * .5 * Math.Sqrt(1 - 8 * Math.Pow(keep[3], 2)));
        Delay a1 = new(Size * .131 / pace), a2 = new(Size * .211 / pace), a3 = new(Size * .317 / pace),
            b1 = new(Size * .143 / pace), b2 = new(Size * .197 / pace), b3 = new(Size * .337 / pace);
        Delay fromLeft = new(Answer / pace), fromRight = new(Answer * 1.31 / pace);

        for (int n = from - leftBefore.Length / pace * pace, turn = 0; n < to; n += pace, turn++)
        {
            int past = n - from + leftBefore.Length;
            var (left, right) = n < from ? (leftBefore[past], rightBefore[past]) : (sound.Left[n], sound.Right[n]);
            if (pace == 2)
            {
                if (n + 1 < from) (left, right) = ((left + leftBefore[past + 1]) / 2, (right + rightBefore[past + 1]) / 2);
                else if (n >= from && n + 1 < to) (left, right) = ((left + sound.Left[n + 1]) / 2, (right + sound.Right[n + 1]) / 2);
            }
            if (Answer > 0) (left, right) = (left + fromRight.Next(right) * .6f, right + fromLeft.Next(left) * .6f);
            deepLeft += deep * (left - deepLeft);
            deepRight += deep * (right - deepRight);
            left = a3.Smear(a2.Smear(a1.Smear(left - deepLeft)));
            right = b3.Smear(b2.Smear(b1.Smear(right - deepRight)));

            var heard = Vector256.Create(
                air[(turn - way[0]) & mask], air[size + ((turn - way[1]) & mask)], air[2 * size + ((turn - way[2]) & mask)],
                air[3 * size + ((turn - way[3]) & mask)],
                air[4 * size + ((turn - way[4]) & mask)], air[5 * size + ((turn - way[5]) & mask)],
                air[6 * size + ((turn - way[6]) & mask)], air[7 * size + ((turn - way[7]) & mask)]);
            dull += (heard - dull) * soften;
            float echoLeft = Vector256.Dot(dull, ToLeft) * gain, echoRight = Vector256.Dot(dull, ToRight) * gain;
            if (n >= from)
            {
                if (pace == 1)
                {
                    sound.Left[n] += echoLeft;
                    sound.Right[n] += echoRight;
                }
                else
                {
                    sound.Left[n] += (lastLeft + echoLeft) / 2;
                    sound.Right[n] += (lastRight + echoRight) / 2;
                    if (n + 1 < to)
                    {
                        sound.Left[n + 1] += echoLeft;
                        sound.Right[n + 1] += echoRight;
                    }
                }
            }
            (lastLeft, lastRight) = (echoLeft, echoRight);

            // Every delay line passes its sound on to all others.
            var mix = Vector256.Shuffle(dull, Vector256.Create(1, 0, 3, 2, 5, 4, 7, 6)) + dull * Odd;
            mix = Vector256.Shuffle(mix, Vector256.Create(2, 3, 0, 1, 6, 7, 4, 5)) + mix * Pairs;
            mix = Vector256.Shuffle(mix, Vector256.Create(4, 5, 6, 7, 0, 1, 2, 3)) + mix * Halves;
            mix = mix * loss + Vector256.Create(left, right, left, right, left, right, left, right);
            for (int i = 0, at = turn & mask; i < 8; i++, at += size) air[at] = mix[i];
        }
    }
}
