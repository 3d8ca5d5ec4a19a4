namespace Vantrel.Kickvale;

/// <summary>What a button means: the main way forward, an alternative, a purchase, or something destructive.</summary>
public enum ButtonKind { Primary, Secondary, Coins, Danger }
