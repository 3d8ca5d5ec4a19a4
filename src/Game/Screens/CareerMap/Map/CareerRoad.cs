namespace Vantrel.Kickvale.UI;

/// <summary>
/// The positions of the career levels: one path to the choice of a club, three roads through the valley, one final, and matches and
/// special levels beside them.
/// </summary>
internal static class CareerRoad
{
    private const float Width = 5300;

    /// <summary>
    /// The catalogue defines which paths lead to a place. A match beside a road comes between its neighbours there, which the arrow keys reach from it.
    /// </summary>
    private static readonly (int Id, float X, float Y)[] s_places =
    [
        (1, 200, 690), (4, 400, 560), (12, 600, 700), (2, 850, 600), (10, 1100, 560),
        (9, 1410, 355), (37, 1710, 315), (38, 2010, 370), (18, 2310, 315), (19, 2610, 365), (20, 2910, 310), (21, 3210, 360), (22, 3510, 325),
        (5, 1390, 590), (6, 1620, 640), (7, 1850, 570), (8, 2090, 630), (30, 2320, 570), (31, 2610, 620),
        (32, 2830, 570), (33, 3040, 630), (34, 3255, 570), (36, 3480, 615),
        (39, 1100, 790), (13, 1450, 830), (14, 1710, 790), (15, 1970, 840), (16, 2205, 790), (40, 2385, 728), (24, 2535, 840), (25, 2775, 795), (26, 3010, 840), (27, 3270, 795), (28, 3520, 800),
        (41, 3880, 340),
        (3, 3880, 600), (11, 4160, 600),
        (17, 4440, 520), (23, 4640, 600), (29, 4440, 730), (35, 4640, 810),
    ];

    public static MapPlan Plan() => new(Accent.Basics, Width, Countries.Valley,
        [.. s_places.Select(place => (place, Level: Database.Career.GetLevelDataById(place.Id)!))
            .Select(at => new MapPlace(at.place.Id, KindOf(at.Level), at.place.X, at.place.Y, at.Level.PreviousNodes))]);

    private static MapPlaceKind KindOf(CareerDefinition level) => level.Type switch
    {
        CareerNodeType.Reward => MapPlaceKind.Trophy,
        CareerNodeType.Special => MapPlaceKind.Special,
        CareerNodeType.Interactive => MapPlaceKind.Team,
        _ => Database.Pratcises.GetPratciseById(level.PratciseId) is { MatchId: > 0 } ? MapPlaceKind.Match : MapPlaceKind.Level,
    };

    public static Icon SignOf(BasicsPracticeType skill) => skill switch
    {
        BasicsPracticeType.Movement => Icon.Boot,
        BasicsPracticeType.Pass => Icon.Pass,
        BasicsPracticeType.Shoot => Icon.Target,
        BasicsPracticeType.Kick => Icon.Whistle,
        BasicsPracticeType.Defend => Icon.Shield,
        BasicsPracticeType.Trick => Icon.Curl,
        _ => Icon.Bolt,
    };
}
