using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Small things that many rooms of the game share.</summary>
public static partial class Utils
{
    /// <summary>Seconds since the first of January 1970 on the player's own clock: what "today" and "two minutes ago" mean to him.</summary>
    public static double TimeInSeconds => (Time.Local.DateTime - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole seconds since 1970, the same everywhere.</summary>
    public static int UniqueID => (int)Time.Utc.ToUnixTimeSeconds();
}
