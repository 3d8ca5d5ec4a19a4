namespace Vantrel.Engine.View;

/// <summary>An attribute of a vertex, "layout(location = Slot)" in a shader.</summary>
/// <param name="Offset">Bytes from the start of the vertex.</param>
public readonly record struct VertexPart(int Slot, int Count, NumberFormat Format, int Offset);
