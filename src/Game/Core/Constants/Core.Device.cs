using System.Reflection;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

public static partial class Core
{
    public const string ProductName = "Kickvale";

    /// <summary>The pixels per inch of the screen for which gesture lengths are defined.</summary>
    public const float ReferenceDPI = 320;
    /// <summary>The assumed pixels per inch of a screen with density 1.</summary>
    private const float PlainDPI = 160;

    public static string DeviceUniqueIdentifier => Host.Current.Storage.DeviceId;
    /// <summary>The version as shown to the player.</summary>
    public static string AppVersionText =>
        (typeof(Core).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "").Split('+')[0];

    public static bool HasGDPRConsent => Host.Current.Storage.Preferences.GetInt(GDPRConsentKey) == 1;
    public static void SetGDPRConsent(bool consent) => Host.Current.Storage.Preferences.SetInt(GDPRConsentKey, consent ? 1 : 0);

    /// <summary>Converts a length in pixels to the screen for which gestures are defined.</summary>
    public static float ScaleByDPI(float val) => val * ReferenceDPI / (PlainDPI * Host.Current.Screen.Density);

    /// <summary>Restores the global settings that a scene may have changed.</summary>
    public static void ResetConstants()
    {
        Time.Scale = BaseTimeScale;
        PhysicsWorld.Gravity = new(0, BaseGravityY, 0);
    }
}
