namespace Vantrel.Kickvale;

internal enum TrophyPartKind
{
    /// <summary>Made of dark lacquer; everything stands on it.</summary>
    Plinth,
    /// <summary>Turned on a lathe.</summary>
    Turned,
    /// <summary>With eight sides.</summary>
    Cut,
    Gem,
    /// <summary>A bent rod.</summary>
    Handle,
    /// <summary>Thin, with a round edge.</summary>
    Wing,
    Disc,
    Star,
    Statue,
}
