namespace Vantrel.Kickvale;

/// <summary>Every team has one kit of each type.</summary>
public enum TeamJerseyType { Dark, Light }
