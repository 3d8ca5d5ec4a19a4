/*
 * Gives WordsJson Parse to read a look and ToString to write it.
 */
namespace Vantrel.Kickvale;

internal sealed class TrophyLookJson() : WordsJson<TrophyLook>(TrophyLook.Parse, look => look.ToString());
