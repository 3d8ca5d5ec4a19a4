namespace Vantrel.Kickvale;

/// <summary>The regions of a figure; each has its own colour on every player.</summary>
internal enum BodyRegion { Head, Shirt, Shorts, Socks, Boots, Hair, Arms, Hands, Skin, Collar }
