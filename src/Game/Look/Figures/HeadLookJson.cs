/*
 * Hands WordsJson the parser and the text form of HeadLook.
 */
namespace Vantrel.Kickvale;

internal sealed class HeadLookJson() : WordsJson<HeadLook>(HeadLook.Parse, look => look.ToString());
