namespace Vantrel.Kickvale;

/// <summary>The half a team defends. Left has its goal at negative x and attacks towards positive x.</summary>
public enum FieldSide { Left, Right }
