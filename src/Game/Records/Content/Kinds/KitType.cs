namespace Vantrel.Kickvale;

public enum KitType { Home, Away, Alternative }
