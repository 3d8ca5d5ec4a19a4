namespace Vantrel.Kickvale;

/// <summary>The result a play scene reports. The numbers are stored and differ from those of modes and kinds of games.</summary>
public enum ResultType
{
    None = 0,
    Tournament = 1,
    Season = 3,
    Pratcise = 4,
    CopaQualify = 5,
    CopaPlayoff = 6,
    LoCQualify = 7,
    LoCPlayoff = 8,
    EuroQualify = 9,
    EuroPlayoff = 10,
    SwipeUpdate = 11,
    RealCareer = 12,
    QatarQualify = 13,
    QatarPlayoff = 14,
}
