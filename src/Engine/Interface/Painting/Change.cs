namespace Vantrel.Engine.Interface;

/// <summary>What of an element has to be painted anew.</summary>
internal enum Change : byte { None, Own, WithChildren }
