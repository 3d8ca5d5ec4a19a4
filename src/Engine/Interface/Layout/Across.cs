namespace Vantrel.Engine.Interface;

/// <summary>How the children of a row or column use the space across it. Stretch centres children that have a size of their own.</summary>
public enum Across { Stretch, Start, Center, End }
