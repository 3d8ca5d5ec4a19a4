namespace Vantrel.Engine;

/// <summary>The boards keep the pictures they were built with.</summary>
public sealed class HouseBillboards : IBillboardService
{
    public string? PictureFor(string placement) => null;
}
