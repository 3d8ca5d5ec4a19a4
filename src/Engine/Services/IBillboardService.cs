namespace Vantrel.Engine;

/// <summary>Gives pictures to the boards round the pitch.</summary>
public interface IBillboardService
{
    /// <summary>The picture for a placement by its path below content/, or none.</summary>
    string? PictureFor(string placement);
}
