namespace Vantrel.Kickvale;

/// <summary>What a button means: the one way on, a choice beside it, a purchase, or something that destroys.</summary>
public enum ButtonKind { Primary, Secondary, Coins, Danger }
