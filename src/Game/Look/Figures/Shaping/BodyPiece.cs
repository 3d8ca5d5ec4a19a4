namespace Vantrel.Kickvale;

/// <summary>A part of the body, modelled for the right side.</summary>
internal sealed record BodyPiece(BodyPart Part, BodyRegion Region, Func<Patch> Build, bool IsLeft = false);
