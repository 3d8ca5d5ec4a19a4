namespace Vantrel.Kickvale.Audio;

/// <summary>Everything tonal is in D major; each note of that scale has a name here.</summary>
internal static class Pitch
{
    public static double D(int octave) => Key(2, octave);
    public static double E(int octave) => Key(4, octave);
    public static double Fs(int octave) => Key(6, octave);
    public static double G(int octave) => Key(7, octave);
    public static double A(int octave) => Key(9, octave);
    public static double B(int octave) => Key(11, octave);
    public static double Cs(int octave) => Key(1, octave);

    /// <summary>F natural, which is not in the scale: only used for failures.</summary>
    public static double F(int octave) => Key(5, octave);

    /// <summary>Five notes per octave that sound good together in any order: D E F# A B, counted upwards from step 0.</summary>
    public static double Step(int step, int octave)
    {
        int[] keys = [2, 4, 6, 9, 11];
        return Key(keys[step % 5], octave + step / 5);
    }

    /// <summary>Reads a written note such as "F#4".</summary>
    public static double Of(ReadOnlySpan<char> note)
    {
        int key = note[0] switch
        {
            'C' => 0,
            'D' => 2,
            'E' => 4,
            'F' => 5,
            'G' => 7,
            'A' => 9,
            'B' => 11,
            _ => throw new FormatException($"'{note}' isn't a note"),
        };
        return Key(note[1] == '#' ? key + 1 : key, note[^1] - '0');
    }

    public static double Cents(double hz, double cents) => hz * Math.Pow(2, cents / 1200);

    private static double Key(int key, int octave) => 440 * Math.Pow(2, octave - 4 + (key - 9) / 12.0);
}
