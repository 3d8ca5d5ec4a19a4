namespace Vantrel.Kickvale;

public sealed class HeadLookJson() : WordsJson<HeadLook>(HeadLook.Parse, look => look.ToString());
