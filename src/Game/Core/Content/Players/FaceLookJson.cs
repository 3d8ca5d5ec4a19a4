/*
 * Stores a FaceLook in JSON as its line of words.
 */
namespace Vantrel.Kickvale;

public sealed class FaceLookJson() : WordsJson<FaceLook>(FaceLook.Parse, look => look.ToString());
