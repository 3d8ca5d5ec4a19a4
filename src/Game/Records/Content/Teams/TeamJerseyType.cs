namespace Vantrel.Kickvale;

/// <summary>Two teams never meet in kits of the same type.</summary>
public enum TeamJerseyType { Dark, Light }
