namespace Vantrel.Engine;

/// <summary>Provides images for the billboards around the pitch.</summary>
public interface IBillboardService
{
    /// <summary>Called once, before anything else. The only user data passed on is the language and a digest.</summary>
    void SetUp(string authorisation, bool consent, string language, string userId);
}
