namespace Vantrel.Kickvale;

/// <summary>Movements that an animator plays when it is asked to.</summary>
public enum EffectAnimations { None, Jumping, Shaking, Arrow }
