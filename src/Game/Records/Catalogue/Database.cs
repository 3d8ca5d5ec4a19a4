/*
 * Gives the game static access to the current host's set of catalogues. Each property goes through
 * All every time, so a replaced set is seen from the next access on, while references taken
 * earlier still point into the old one. Definitions use it too: scored levels look up their
 * practice here, and Copa nodes the level they are based on, so a replacement set must contain the
 * entries that its ids refer to.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The game's content: teams, players, levels and everything else in content/Databases/. Loaded on first access.</summary>
public static class Database
{
    /// <summary>
    /// The factory hands out the shared shipped set, not a copy; assigning All swaps the reference
    /// and leaves that set untouched.
    /// </summary>
    private static readonly HostLocal<Catalogues> s_all = new(() => Catalogues.Shipped);

    /// <summary>A different set can replace the shipped one for a single host, e.g. in tests.</summary>
    public static Catalogues All { get => s_all.Value; set => s_all.Value = value; }

    public static PlayerDatabase Players => All.Players;
    public static TeamDatabase Teams => All.Teams;
    public static NationalityDatabase Nationalities => All.Nationalities;
    public static FaceDatabase Faces => All.Faces;
    public static StadiumDatabase Stadiums => All.Stadiums;
    public static PratciseDatabase Pratcises => All.Pratcises;
    public static CareerDatabase Career => All.Career;
    public static DailyChallengeDatabase DailyChallenges => All.DailyChallenges;
    public static LadderNameDatabase LadderNames => All.LadderNames;
    public static CopaDatabase Copa => All.Copa;
    public static LoCDatabase LoC => All.LoC;
    public static EuroDatabase Euro => All.Euro;
    public static QatarDatabase Qatar => All.Qatar;
    public static DefaultTeamGroups CopaGroups => All.CopaGroups;
    public static DefaultTeamGroups LoCGroups => All.LoCGroups;
    public static DefaultTeamGroups EuroGroups => All.EuroGroups;
    public static DefaultTeamGroups EuroDrawGroups => All.EuroDrawGroups;
    public static DefaultTeamGroups QatarGroups => All.QatarGroups;
    public static DefaultTeamGroups RealCareerGroups => All.RealCareerGroups;
    public static TrophyDatabase Trophies => All.Trophies;
    public static AchievementDatabase Achievements => All.Achievements;
    public static LevelingSettings Leveling => All.Leveling;
    public static ShopDatabase Shop => All.Shop;
    public static DailyQuestsDatabase DailyQuests => All.DailyQuests;
    public static RealCareerSeasonObjectivesDatabase SeasonObjectives => All.SeasonObjectives;
}
