/*
 * Switches the game through its languages and, in each one, reads the texts of all catalogues
 * covered here. The local functions Text and Level do the testing: Level covers the title and long
 * description that levels share, and Text reports a single value that is empty or untranslated. A
 * text missing in three languages thus gives three findings, each naming its language.
 */
namespace Vantrel.Kickvale.Tests;

/// <summary>Everything the player reads about an entry exists in all languages.</summary>
internal static class TextRules
{
    public static void Check(Catalogues all, Findings findings)
    {
        foreach (var language in LocalizationManager.GetManager().Localizations)
        {
            // Must come before any text is read, since the language is global state and not a
            // parameter of the properties below. It isn't saved as the user's choice, but the last
            // language stays active after Check.
            Loc.ChangeLanguage(language.SystemLanguage, save: false);
            // A missing translation shows up either as an empty text or as the marker
            // Loc.NotTranslated, so both are tested.
            void Text(string file, object entry, string field, string text) =>
                findings.Unless(text.Length > 0 && text != Loc.NotTranslated, file, entry, field, $"has no {language.LanguageLabel} text");
            void Level(string file, BaseCareerDefinition level)
            {
                Text(file, level.Id, "title", level.LocalizedTitle);
                // Only a CopaDefinition without a source may lack the long description. All other
                // levels, including other Copa ones, need it.
                if (level is not CopaDefinition { SourceType: LevelSourceType.None }) Text(file, level.Id, "long", level.LocalizedLongDescription);
            }

            foreach (var team in all.Teams.Teams)
            {
                Text("teams_v3", team.ID, "name", team.Name);
                Text("teams_v3", team.ID, "shortName", team.ShortName);
                Text("teams_v3", team.ID, "typeFlag", team.GetTypeName());
            }
            foreach (var level in all.Career.AllLevels)
            {
                // Career levels need four texts beyond what Level tests, among them a separate
                // long description for swipe control.
                Level("career", level);
                Text("career", level.Id, "label", level.LocalizedLabel);
                Text("career", level.Id, "description", level.LocalizedDescription);
                Text("career", level.Id, "long_swipe", level.LocalizedLongDescriptionSwipe);
            }
            foreach (var level in all.DailyChallenges.AllLevels) Level("dailyChallenges", level);
            foreach (var mode in all.DailyChallenges.AllSpecialModes) Level("dailyChallenges", mode);
            foreach (var level in all.Copa.AllLevels) Level("copaLevels2020", level);
            foreach (var level in all.Euro.AllLevels) Level("euroLevels", level);
            foreach (var level in all.Qatar.AllLevels) Level("qatarLevels", level);
            foreach (var level in all.LoC.AllLevels) Level("LocLevels", level);
            foreach (var practice in all.Pratcises.Pratcises)
            {
                Text("careerPratcises", practice.Id, "title", practice.Title);
                Text("careerPratcises", practice.Id, "desc", practice.Description);
            }
            foreach (var achievement in all.Achievements.Achievements) Text("achievements", achievement.Id, "desc", achievement.LocalizedDescription);
            foreach (var trophy in all.Trophies.Trophies) Text("trophies", trophy.ID, "title", trophy.Title);
            foreach (var quest in all.DailyQuests.Quests)
            {
                Text("dailyQuestsDatabase", quest.Id, "title", quest.Title);
                // Looks for the key itself instead of reading the description: quest 12 needs
                // "quest_12_desc". Only the key's presence is tested, not its text.
                findings.Unless(Loc.KeyFound($"quest_{quest.Id}_desc"), "dailyQuestsDatabase", quest.Id, "desc", $"has no {language.LanguageLabel} text");
            }
            // Goes through every value of the enum, so a new objective type is covered without a
            // change here. Findings name type and id together.
            foreach (var objective in Enum.GetValues<RealCareerSeasonObjectiveType>().SelectMany(all.SeasonObjectives.AllSeasonObjectivesOfType))
                Text("seasonObjectivesDatabase", $"{objective.Type} {objective.Id}", "localizedDescription", objective.LocalizedDescription);
        }
    }
}
