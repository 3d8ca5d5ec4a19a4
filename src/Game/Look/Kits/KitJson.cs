namespace Vantrel.Kickvale;

public sealed class KitJson() : WordsJson<Kit>(Kit.Parse, kit => kit.ToString());
