namespace Vantrel.Kickvale;

public sealed class TrophyLookJson() : WordsJson<TrophyLook>(TrophyLook.Parse, look => look.ToString());
