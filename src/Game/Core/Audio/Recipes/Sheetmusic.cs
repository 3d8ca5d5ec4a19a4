using System.Globalization;

namespace Vantrel.Kickvale.Audio;

/// <summary>Reads written music such as "A4:.5 D5 -:2 | …": notes with their beats (1 by default), "-" for a rest, "|" after each bar of four.</summary>
internal static class Sheetmusic
{
    public readonly record struct Note(double Beat, double Hz, double Beats);

    public static IEnumerable<Note> Read(string line, int fromBar = 0)
    {
        int bar = fromBar;
        double beat = bar * 4;
        foreach (string word in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|")
            {
                if (Math.Abs(beat - ++bar * 4) > 1e-6) throw new FormatException($"Bar {bar} of the music ends at beat {beat} in '{line}'");
                continue;
            }
            int colon = word.IndexOf(':');
            double beats = colon < 0 ? 1 : double.Parse(word.AsSpan(colon + 1), CultureInfo.InvariantCulture);
            if (word[0] != '-') yield return new Note(beat, Pitch.Of(colon < 0 ? word : word.AsSpan(0, colon)), beats);
            beat += beats;
        }
    }
}
