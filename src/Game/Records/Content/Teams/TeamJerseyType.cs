namespace Vantrel.Kickvale;

/// <summary>Two teams never meet in kits of one type.</summary>
public enum TeamJerseyType { Dark, Light }
