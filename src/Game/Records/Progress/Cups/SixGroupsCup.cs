namespace Vantrel.Kickvale;

/// <summary>Six groups of four: the top two of each and the four best third-placed teams go through.</summary>
public abstract class SixGroupsCup(CupRules rules) : CupProgress(rules)
{
    /// <summary>
    /// The winners of groups B, C, E and F meet third-placed teams. Which ones depends on the groups the four best thirds come from, so that
    /// no team immediately meets an opponent from the group stage again.
    /// </summary>
    private static readonly Dictionary<string, string> s_thirds = new()
    {
        ["ABCD"] = "ADBC",
        ["ABCE"] = "AEBC",
        ["ABCF"] = "AFBC",
        ["ABDE"] = "DEAB",
        ["ABDF"] = "DFAB",
        ["ABEF"] = "EFBA",
        ["ACDE"] = "EDCA",
        ["ACDF"] = "FDCA",
        ["ACEF"] = "EFCA",
        ["ADEF"] = "EFDA",
        ["BCDE"] = "EDBC",
        ["BCDF"] = "FDCB",
        ["BCEF"] = "FECB",
        ["BDEF"] = "FEDB",
        ["CDEF"] = "FEDC",
    };

    protected override int[] PairUp(SeasonProgressTeam[][] groups)
    {
        var thirds = groups.Select(group => group[2]).Order(new SeasonProgressComparer()).Take(4);
        string from = s_thirds[string.Concat(thirds.Select(third => (char)('A' + third.GroupNum - 1)).Order())];
        return
        [
            At('B', 1), At(from[0], 3), At('A', 1), At('C', 2), At('F', 1), At(from[3], 3), At('D', 2), At('E', 2),
            At('E', 1), At(from[2], 3), At('D', 1), At('F', 2), At('C', 1), At(from[1], 3), At('A', 2), At('B', 2),
        ];

        int At(char group, int position) => groups[group - 'A'][position - 1].ClubId;
    }
}
