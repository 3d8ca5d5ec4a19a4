namespace Vantrel.Engine.Interface;

/// <summary>Where the children of a row or column are placed along it if there is space left.</summary>
public enum Spread { Start, Center, End, Between }
