namespace Vantrel.Engine;

/// <summary>Gives pictures to the boards round the pitch.</summary>
public interface IBillboardService
{
    /// <summary>Comes once, before anything is asked. Nothing of the user but his language and a digest is told.</summary>
    void SetUp(string authorisation, bool consent, string language, string userId);
}
