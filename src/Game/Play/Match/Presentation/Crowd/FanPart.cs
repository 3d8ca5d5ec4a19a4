namespace Vantrel.Kickvale;

/// <summary>The differently coloured parts of a spectator's mesh. The shader refers to them by number.</summary>
internal enum FanPart : byte { Shirt, Skin, Hair, Scarf, Legs }
