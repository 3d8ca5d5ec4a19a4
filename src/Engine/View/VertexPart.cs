namespace Vantrel.Engine.View;

/// <summary>Some numbers of a vertex, as "layout(location = Slot)" of a shader.</summary>
/// <param name="Offset">Bytes from the vertex's beginning.</param>
public readonly record struct VertexPart(int Slot, int Count, NumberFormat Format, int Offset);
