namespace Vantrel.Engine.Interface;

/// <summary>Which part of an element has to be repainted.</summary>
internal enum Change : byte { None, Own, WithChildren }
