/*
 * Holds the rules for practices and two sets of rules for levels. Check validates the practice
 * catalogue and its matches, where the order of entries matters. CheckLevel and CheckRanks take
 * one level at a time, with the name of its file, so that callers can apply them to different
 * catalogues. All of them only add to the findings they are given.
 */
namespace Vantrel.Kickvale.Tests;

internal static class PracticeRules
{
    private const string File = "careerPratcises";

    public static void Check(Catalogues all, Findings findings)
    {
        var catalogue = all.Pratcises;
        for (int i = 0; i < catalogue.Pratcises.Length; i++)
        {
            var practice = catalogue.Pratcises[i];
            // Ids follow the position without gaps: the entry at index 4 must have id 5. Inserting
            // a practice in the middle therefore renumbers those after it.
            findings.Unless(practice.Id == i + 1, File, practice.Id, "id", $"must be {i + 1} at this place");
            // The test for the first entry comes first, because index -1 would be out of range.
            // Equal categories may follow each other.
            findings.Unless(i == 0 || practice.CategoryId >= catalogue.Pratcises[i - 1].CategoryId, File, practice.Id, "categoryId", "harder ones come later");
            findings.Unless(practice.CategoryId is >= 0 and <= 3, File, practice.Id, "categoryId", "must be between 0 and 3");
            findings.Unless(practice.NumAttempts >= practice.NumObjectives, File, practice.Id, "numAttempts", "there are too few to win");
            // A positive match id must lead to an existing match, and the data is then not
            // examined. Without one, the practice needs data of its own.
            findings.Unless(practice.MatchId > 0 ? catalogue.GetPratciseMatchById(practice.MatchId) != null : practice.Data.Length > 0,
                File, practice.Id, "data", "there is nothing to play");
        }
        findings.Unique(File, catalogue.PratciseMatches, match => match.Id);
        foreach (var match in catalogue.PratciseMatches)
        {
            int[] teams = [match.HomeTeam, match.AwayTeam, match.AwayTeamAlt];
            // Id 0 stands for no team and is accepted in each of the three places.
            findings.Unless(teams.All(id => id == 0 || all.Teams.GetTeamById(id) != null), File, match.Id, "awayTeam", "a team is unknown");
            findings.Unless(match.AwayTeam == 0 || match.AwayTeam != match.AwayTeamAlt, File, match.Id, "awayTeamAlt", "must differ from the away team");
        }
    }

    /// <summary>Requirements for every playable level.</summary>
    public static void CheckLevel(Catalogues all, Findings findings, string file, BaseCareerDefinition level)
    {
        // Zero or less means that the level has no practice, so nothing is looked up.
        if (level.PratciseId > 0)
            findings.Unless(all.Pratcises.GetPratciseById(level.PratciseId) != null, file, level.Id, "pratciseId", $"there is no practice {level.PratciseId}");
        findings.Unless(all.Stadiums.GetLevelDataById(level.StadiumId) != null, file, level.Id, "stadiumId", $"there is no stadium {level.StadiumId}");
    }

    /// <summary>Three stars, each harder than the previous one, and each identifiable by its coins.</summary>
    public static void CheckRanks(Findings findings, string file, BaseChallengeDefinition level)
    {
        findings.Unless(level.Type != LevelChallengeType.Unknown, file, level.Id, "type", "is missing");
        // The type is carried over to the flags by its name, so both enums must spell it alike;
        // Enum.Parse throws on a name it doesn't know.
        findings.Unless(level.HasType(Enum.Parse<LevelChallengeTypeFlag>(level.Type.ToString())), file, level.Id, "typeFlag", "leaves the type out");
        findings.Unless(level.NumRanks == 3, file, level.Id, "ranks", "must be three");
        // Less is better for seconds, and for shots unless goals are counted.
        bool falls = level.Type == LevelChallengeType.Time || (level.Type == LevelChallengeType.Attempts && !level.HasType(LevelChallengeTypeFlag.Goals));
        for (int i = 1; i < level.NumRanks; i++)
        {
            // Equal thresholds fail in both directions. Times of 60, 45 and 30 give steps of -15
            // and pass; goals must rise instead.
            int step = level.Ranks[i].ButtonThreshold - level.Ranks[i - 1].ButtonThreshold;
            findings.Unless(falls ? step < 0 : step > 0, file, level.Id, "ranks", $"star {i + 1} is no harder than the one before");
        }
        for (int i = 0; i < level.NumRanks; i++)
        {
            // Goes from rank to score and back. Index 1 must come back as 2 stars; if its score
            // also satisfied the third star, 3 would come back and be reported.
            int stars = BaseChallengeDefinition.GetRankByScore(level, BaseChallengeDefinition.GetRankScore(level, i));
            findings.Unless(stars == i + 1, file, level.Id, "ranks", $"the coins of star {i + 1} are taken for those of star {stars}");
        }
    }
}
