/*
 * Translates the texts of the sample screens, with the English text itself as the key.
 * SampleScreen makes a new instance at each build with the language asked for, and its Say method
 * reads the indexer. The table is shared by all instances; the language only chooses the column.
 */
namespace Vantrel.Stage.Scenes.Interface;

/// <summary>The texts of the sample screens in German and Russian, long as such words are.</summary>
internal sealed class SampleWords(string language)
{
    /// <summary>
    /// A key must equal the text passed to Say exactly, capitals and punctuation included, because
    /// a near miss raises no error and simply shows English.
    /// </summary>
    private static readonly Dictionary<string, (string German, string Russian)> s_words = new()
    {
        ["My club"] = ("Mein Verein", "Мой клуб"),
        ["Trophies"] = ("Trophäen", "Трофеи"),
        ["Shop"] = ("Laden", "Магазин"),
        ["Daily challenge"] = ("Tägliche Herausforderung", "Ежедневное испытание"),
        ["Score from a corner"] = ("Triff nach einer Ecke", "Забейте с углового"),
        ["3 left"] = ("Noch 3", "Ещё 3"),
        ["Quick match"] = ("Schnelles Spiel", "Быстрый матч"),
        ["Any team, any ground"] = ("Jede Mannschaft, jedes Stadion", "Любая команда, любой стадион"),
        ["Season"] = ("Saison", "Сезон"),
        ["Round 12 · 3rd place"] = ("12. Spieltag · 3. Platz", "12-й тур · 3-е место"),
        ["Semi-final"] = ("Halbfinale", "Полуфинал"),
        ["Group B"] = ("Gruppe B", "Группа B"),
        ["Final won"] = ("Finale gewonnen", "Финал выигран"),
        ["From level 20"] = ("Ab Level 20", "С 20-го уровня"),
        ["Tournament"] = ("Turnier", "Турнир"),
        ["16 teams, your rules"] = ("16 Mannschaften, deine Regeln", "16 команд, ваши правила"),
        ["Real career"] = ("Echte Karriere", "Настоящая карьера"),
        ["Sign your first contract"] = ("Unterschreibe deinen ersten Vertrag", "Подпишите первый контракт"),
        ["New"] = ("Neu", "Новое"),
        ["Level 14"] = ("Level 14", "Уровень 14"),
        ["Career"] = ("Karriere-", "Карьера:"),
        ["basics"] = ("grundlagen", "основы"),
        ["Next: Saltmere Harbour, away"] = ("Nächster Gegner: Saltmere Harbour, auswärts", "Дальше: «Солтмир Харбор», в гостях"),
        ["Play"] = ("Spielen", "Играть"),
    };

    /// <summary>
    /// A text without an entry comes back unchanged, as does every text when the language is
    /// neither de nor ru. With de, "Shop" gives "Laden", while "2×" has no entry and stays "2×".
    /// </summary>
    public string this[string english] => !s_words.TryGetValue(english, out var found) ? english : language switch { "de" => found.German, "ru" => found.Russian, _ => english };
}
