namespace Vantrel.Kickvale;

public static partial class Core
{
    public const int TournamentMaxTeams = 16;

    public const int CopaRequiredStarsToQualify = 16;
    public const int LoCRequiredStarsToQualify = 14;
    public const int EuroRequiredStarsToQualify = 16;
    public const int QatarRequiredStarsToQualify = 14;
    public const int CopaFinalLevelId = 24;

    /// <summary>Also used if the team of a basics career could not be read.</summary>
    public const int RealCareerDefaultTeamID = 3;

    public const int LastBasicsTrophyId = 7;
    public const int CopaTrophyId = 25;
    public const int LoCTrophyId = 16;
    public const int EuroTrophyId = 18;
    /// <summary>The same trophy as <see cref="EuroTrophyId"/>.</summary>
    public const int QatarTrophyId = 18;
    public const int BasicsLastTrophyNodeId = 11;

    public const int FirstRateDialogSessionNum = 1;

    // The number of choices that a quick match offers.
    public const int CustomizationLocations = 2;
    public const int CustomizationWeathers = 4;
    public const int CustomizationMatchLengths = 5;
    public const int CustomizationGameModes = 6;
}
