namespace Vantrel.Kickvale.Audio;

/// <summary>One vowel on its way to another while the pitch goes from one to another. Level 0 is a pause, <paramref name="Hiss"/> an s or a t.</summary>
public readonly record struct Syllable(double Seconds, double From, double To, double Level, Vowel Open, Vowel Close, double Hiss = 0);
