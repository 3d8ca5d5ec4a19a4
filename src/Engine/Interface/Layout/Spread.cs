namespace Vantrel.Engine.Interface;

/// <summary>Where the children of a row or column stand along it when room is left over.</summary>
public enum Spread { Start, Center, End, Between }
