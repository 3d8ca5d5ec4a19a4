using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Loudness as perceived by people (ITU-R BS.1770), in LUFS.</summary>
internal static class Loudness
{
    private const int Step = Wave.Rate / 10;

    /// <summary>The loudest 0.4 s of a single sound, or the whole of a loop.</summary>
    public static double Of(Stereo sound)
    {
        var power = new double[(sound.Length + Step - 1) / Step + 3];
        AddPower(sound.Left, power);
        AddPower(sound.Right, power);
        double found = 0;
        if (sound.Loops) found = power.Sum() / sound.Length;
        else
            for (int i = 0; i + 4 <= power.Length; i++)
                found = Math.Max(found, (power[i] + power[i + 1] + power[i + 2] + power[i + 3]) / (4 * Step));
        return -.691 + 10 * Math.Log10(found + 1e-12);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void AddPower(float[] sound, double[] power)
    {
        // The head boosts anything above 1.5 kHz; the ear hardly notices anything below 60 Hz.
        double a = 0, b = 0, c = 0, d = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double x = sound[i] + 1.6636551132560204 * a - .7125954280732254 * b;
            double y = 1.5308412300503478 * x - 2.6509799951547297 * a + 1.169079079921587 * b;
            (b, a) = (a, x);
            double z = y + 1.9891696736297957 * c - .9891990357870394 * d;
            double w = z - 2 * c + d;
            (d, c) = (c, z);
            power[i / Step] += w * w;
        }
    }
}
