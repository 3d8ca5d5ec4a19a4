namespace Vantrel.Engine.View;

/// <summary>How the numbers of a vertex are stored. A shader sees all of them as floats; <see cref="ByteShare"/> runs from 0 to 1.</summary>
public enum NumberFormat { Float, Byte, ByteShare }
