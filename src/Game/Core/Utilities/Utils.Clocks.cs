using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Small helpers shared by many parts of the game.</summary>
public static partial class Utils
{
    /// <summary>Seconds since 1 January 1970 on the player's local clock, so that "today" and "two minutes ago" are what the player expects.</summary>
    public static double TimeInSeconds => (Time.Local.DateTime - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Whole seconds since 1970, in UTC.</summary>
    public static int UniqueID => (int)Time.Utc.ToUnixTimeSeconds();
}
