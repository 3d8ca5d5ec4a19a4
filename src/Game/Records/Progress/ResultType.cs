namespace Vantrel.Kickvale;

/// <summary>What a play scene has brought to its end. The numbers are stored; those of modes and kinds of games are others.</summary>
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
