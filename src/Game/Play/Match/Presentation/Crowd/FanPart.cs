namespace Vantrel.Kickvale;

/// <summary>What a spectator's mesh is dressed in; the shader knows them by their numbers.</summary>
public enum FanPart : byte { Shirt, Skin, Hair, Scarf, Legs }
