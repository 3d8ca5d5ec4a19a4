using Vantrel.Engine.View;

namespace Vantrel.Engine;

/// <summary>The billboards keep the images they were built with.</summary>
public sealed class HouseBillboards : IBillboardService
{
    public void SetUp(string authorisation, bool consent, string language, string userId) { }
    public void Request(string placement) { }
    public Signal<string, Texture?> AdChanged { get; } = new();
}
