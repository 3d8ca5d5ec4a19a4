namespace Vantrel.Kickvale.Audio;

/// <summary>One vowel changing into another while the pitch glides. Level 0 is a pause; <paramref name="Hiss"/> adds an s or a t.</summary>
internal readonly record struct Syllable(double Seconds, double From, double To, double Level, Vowel Open, Vowel Close, double Hiss = 0);
