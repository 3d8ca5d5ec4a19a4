using System.Globalization;
using System.Reflection;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

public static partial class Core
{
    public const string ProductName = "Kickvale";

    /// <summary>Pixels to the inch of the screen for which lengths of gestures are given.</summary>
    public const float ReferenceDPI = 320;
    /// <summary>What a screen of density 1 counts as.</summary>
    private const float PlainDPI = 160;

    private static readonly Lazy<int> s_appVersion = new(() => VersionNumber(AppVersionText));

    public static string DeviceUniqueIdentifier => Host.Current.Storage.DeviceId;
    /// <summary>As the player reads it.</summary>
    public static string AppVersionText => (typeof(Core).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "").Split('+')[0];
    /// <summary>Version 1.20.3 counts as 1200300.</summary>
    public static int AppVersion => s_appVersion.Value;

    public static bool HasGDPRConsent => Host.Current.Storage.Preferences.GetInt(GDPRConsentKey) == 1;
    public static void SetGDPRConsent(bool consent) => Host.Current.Storage.Preferences.SetInt(GDPRConsentKey, consent ? 1 : 0);

    /// <summary>A length in pixels as it would be on the screen for which gestures are made.</summary>
    public static float ScaleByDPI(float val) => val * ReferenceDPI / (PlainDPI * Host.Current.Screen.Density);

    /// <summary>Reads at most four parts; one that is no number counts 0.</summary>
    public static int VersionNumber(string text)
    {
        int number = 0, weight = 1000000;
        foreach (string part in text.Split('.', 4))
        {
            number += weight * (int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int value) ? value : 0);
            weight /= 100;
        }
        return number;
    }

    /// <summary>Gives back what a scene may have changed of the world.</summary>
    public static void ResetConstants()
    {
        Time.Scale = BaseTimeScale;
        PhysicsWorld.Gravity = new(0, BaseGravityY, 0);
    }
}
