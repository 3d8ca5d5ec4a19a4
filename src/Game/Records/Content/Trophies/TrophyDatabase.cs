/*
 * Finds trophies by id, game type, division or map node; the first match wins, and null means
 * there is none. Several modes number their nodes alike, so their offsets keep the career ids
 * apart.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>All trophies. Those of other modes have career ids above an offset of their own.</summary>
public sealed class TrophyDatabase
{
    public const int DivisionStartId = 1100;
    public const int CopaTrophyCareerStartId = 1200;
    public const int LoCTrophyCareerStartId = 1300;
    public const int EuroTrophyCareerStartId = 1400;
    public const int QatarTrophyCareerStartId = 1500;
    public const int RealCareerTrophyCareerStartId = 1600;

    public TrophyDefinition[] Trophies { get; init; } = [];

    [JsonIgnore] public IEnumerable<TrophyDefinition> AllTrophies => Trophies;
    /// <summary>
    /// Counted anew on each access and without hidden trophies, so it can be less than the length
    /// of the array.
    /// </summary>
    [JsonIgnore] public int Size => Trophies.Count(trophy => !trophy.Hidden);

    public TrophyDefinition? GetTrophyById(int id) => Array.Find(Trophies, trophy => trophy.ID == id);
    public TrophyDefinition? GetTrophyByType(GameType t) => Array.Find(Trophies, trophy => trophy.Type == t);
    /// <summary>
    /// The type is not checked, so divisions must stay below 100: 100 would give 1200, where the
    /// Copa's ids start.
    /// </summary>
    public TrophyDefinition? GetTrophyByChallengeDivision(int division) => Array.Find(Trophies, trophy => trophy.CareerId == DivisionStartId + division);

    /// <param name="career">The node on the mode's map.</param>
    public TrophyDefinition? GetTrophyByCareerId(int career, GameType t)
    {
        // The switch binds tighter than the plus, so it only chooses the offset: node 3 gives 1203
        // in the Copa, but stays 3 in a mode without an offset.
        int wanted = career + t switch
        {
            GameType.Copa => CopaTrophyCareerStartId,
            GameType.LoC => LoCTrophyCareerStartId,
            GameType.Euro => EuroTrophyCareerStartId,
            GameType.Qatar => QatarTrophyCareerStartId,
            GameType.RealCareer => RealCareerTrophyCareerStartId,
            _ => 0,
        };
        // Modes without an offset share the same plain numbers, so the type has to match as well.
        return Array.Find(Trophies, trophy => trophy.Type == t && trophy.CareerId == wanted);
    }
}
