namespace Vantrel.Kickvale;

/// <summary>What a spot of a figure belongs to; each has a colour of its own on every player.</summary>
public enum BodyRegion { Head, Shirt, Shorts, Socks, Boots, Hair, Arms, Hands, Skin, Collar }
