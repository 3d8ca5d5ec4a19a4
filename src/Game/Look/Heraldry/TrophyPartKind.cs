namespace Vantrel.Kickvale;

internal enum TrophyPartKind
{
    /// <summary>Of dark lacquer; everything stands on it.</summary>
    Plinth,
    /// <summary>Made on a lathe.</summary>
    Turned,
    /// <summary>Eight sides.</summary>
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
