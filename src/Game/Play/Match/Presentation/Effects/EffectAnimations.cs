namespace Vantrel.Kickvale;

/// <summary>Movements that an animator plays on request.</summary>
public enum EffectAnimations { None, Jumping, Shaking, Arrow }
