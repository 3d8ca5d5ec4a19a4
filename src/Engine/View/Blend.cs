namespace Vantrel.Engine.View;

/// <summary>Solid things hide what is behind them; the others are drawn after them, the farthest first.</summary>
public enum Blend { Solid, Transparent, Glowing }
