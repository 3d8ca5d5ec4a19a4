namespace Vantrel.Kickvale.UI;

/// <summary>The positions of the training ground's practices: a single path from the first steps to the last corner.</summary>
internal static class TrainingRoad
{
    private const float Width = 3520;

    private static readonly (int Id, Icon Sign, float X, float Y)[] s_places =
    [
        (1, Icon.Boot, 220, 640), (2, Icon.Pass, 460, 500), (3, Icon.Target, 700, 660), (4, Icon.Curl, 940, 540),
        (5, Icon.Restore, 1180, 700), (6, Icon.Whistle, 1420, 560),
        (7, Icon.Cross, 1660, 700), (8, Icon.Swap, 1900, 540), (9, Icon.Shield, 2140, 680),
        (10, Icon.Star, 2380, 530), (11, Icon.Hand, 2620, 680), (65, Icon.Cross, 2860, 540),
    ];

    public static MapPlan Plan() => new(Accent.Basics, Width, Countries.TrainingGround,
        [.. s_places.Select((place, i) => new MapPlace(place.Id, MapPlaceKind.Level, place.X, place.Y, i == 0 ? [] : [s_places[i - 1].Id]))]);

    public static PlaceLook LookOf(MapPlace place) =>
        new(PhaseOf(place.Id), Database.Pratcises.GetPratciseById(place.Id)!.Title) { Sign = s_places.First(at => at.Id == place.Id).Sign };

    /// <summary>The first unfinished practice, which is open; 0 if there is none left.</summary>
    public static int Next => s_places.FirstOrDefault(static place => !TrainingProgress.IsDone(place.Id)).Id;

    public static MapPhase PhaseOf(int practice) => TrainingProgress.IsDone(practice) ? MapPhase.Done : practice == Next ? MapPhase.Open : MapPhase.Locked;
}
