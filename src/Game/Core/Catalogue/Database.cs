using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the game knows: teams, players, levels and everything else that content/Databases/ holds. All of it is read when it is first asked for.</summary>
public static class Database
{
    private static readonly HostLocal<Catalogues> s_all = new(() => Catalogues.Shipped);

    /// <summary>Another set may take the place of the shipped one, for one running game.</summary>
    public static Catalogues All { get => s_all.Value; set => s_all.Value = value; }

    public static CareerDatabase Career => All.Career;
    public static DailyChallengeDatabase DailyChallenges => All.DailyChallenges;
    public static CopaDatabase Copa => All.Copa;
    public static LoCDatabase LoC => All.LoC;
    public static EuroDatabase Euro => All.Euro;
    public static QatarDatabase Qatar => All.Qatar;
}
