namespace Vantrel.Engine.Interface;

/// <summary>How the children of a row or column use the room across it. Those with a size of their own keep it in the middle when they stretch.</summary>
public enum Across { Stretch, Start, Center, End }
