namespace Vantrel.Engine.View;

/// <summary>Solid objects hide what is behind them; the others are drawn afterwards, farthest first.</summary>
public enum Blend { Solid, Transparent, Glowing }
