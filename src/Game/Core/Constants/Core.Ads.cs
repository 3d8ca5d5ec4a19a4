namespace Vantrel.Kickvale;

/// <summary>Timing of the breaks between levels and matches. Most values are defaults that remote values can override.</summary>
public static partial class Core
{
    public const string BaseAdPlacementId = "DefaultInterstitial";
    public const string RewardAdPlacementId = "DefaultRewardedVideo";

    /// <summary>Seconds between two breaks after levels.</summary>
    public const int AdTimeout = 120;
    public const int PratciseCountSinceLastAd = 2;
    public const int UniquePratcisesBeforeAd = 1;
    public const bool MatchHalfTimeAdOn = true;
    public const int MatchCountSinceLastAd = 1;
    /// <summary>Seconds without breaks after the player has chosen to watch a video.</summary>
    public const int RewardedAdImmunityTimeout = 600;
    public const int BillboardAdRequestTimeout = 15;

    /// <summary>The application key for the video service.</summary>
    public static string MediationAppKey => CoreSettings.Current.MediationAppKey;
    /// <summary>The ID of this game at the stadium billboard service.</summary>
    public static string BillboardAdsAuthId => CoreSettings.Current.BillboardAdsAuthId;
}
