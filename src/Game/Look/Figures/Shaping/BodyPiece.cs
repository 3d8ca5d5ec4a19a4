namespace Vantrel.Kickvale;

/// <summary>A part of the body, shaped as its right one.</summary>
internal sealed record BodyPiece(BodyPart Part, BodyRegion Region, Func<Patch> Build, bool IsLeft = false);
