using Vantrel.Engine.View;

namespace Vantrel.Engine;

/// <summary>Provides images for the billboards around the pitch.</summary>
public interface IBillboardService
{
    /// <summary>Called once, before anything else. The only user data passed on is the language and a digest.</summary>
    void SetUp(string authorisation, bool consent, string language, string userId);

    /// <summary>Asks for an image for a placement. It may arrive later, or never.</summary>
    void Request(string placement);

    /// <summary>Raised with a placement and its new image; null if it is free again.</summary>
    Signal<string, Texture?> AdChanged { get; }
}
