/*
 * Checks which language is chosen, that the choice is saved and reported, and that texts already
 * on the screen follow it. The rest covers capitals, placeholders and numbers, which must depend
 * on the game's language and not on the machine. Runs share a data folder through _game, and the
 * tests set the culture of the machine themselves.
 */
using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.Tests;

public sealed class LocTests : IDisposable
{
    private readonly SavedGame _game = new();
    /// <summary>
    /// xUnit makes a new object for each test case, so this is the culture from before the test,
    /// and Dispose puts it back.
    /// </summary>
    private readonly CultureInfo _before = CultureInfo.CurrentUICulture;

    public void Dispose()
    {
        CultureInfo.CurrentUICulture = _before;
        _game.Dispose();
    }

    [Theory]
    [InlineData("de-AT", "", "Ja")]
    [InlineData("ja-JP", "", "Yes")]
    [InlineData("de-AT", "French", "Oui")]
    [InlineData("de-AT", "Klingon", "Ja")]      // a saved language the game no longer has
    [InlineData("ja-JP", "Klingon", "Yes")]
    public void The_language_is_the_chosen_one_then_the_systems_then_English(string machine, string chosen, string yes)
    {
        // The culture and the preference are both set before the first text is asked for, as that
        // text already has to be in the right language.
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(machine);
        using var host = _game.Start();
        host.Storage.Preferences.SetString("app_language", chosen);
        Assert.Equal(yes, Loc.Get("label_yes"));
        // Keys are case-sensitive: this one isn't found, so the given fallback is returned.
        Assert.Equal("none", Loc.Get("Label_yes", "none"));
    }

    [Fact]
    public void A_choice_is_reported_and_saved()
    {
        using (var host = _game.Start())
        {
            int told = 0;
            Loc.LanguageChanged.Add(() => told++);
            Loc.ChangeLanguage(SystemLanguage.Russian, save: true);
            Assert.Equal(1, told);
        }
        // A new run on the same folder can know the language only from what was saved.
        using (var host = _game.Start()) Assert.Equal("Russian", Loc.CurrentLanguageLabel);
    }

    [Fact]
    public void Texts_follow_the_language_even_if_hidden_or_composed()
    {
        using var host = _game.Start();
        Loc.ChangeLanguage(SystemLanguage.English, save: false);
        var plain = new Label(Loc.Get("label_yes"));
        var filled = new Label(Loc.Fill(Loc.Get("unit_km"), 7));
        // An inactive label must be translated as well, which is why Words also collects inactive
        // ones.
        var composed = new Label($"3 × {Loc.Get("label_yes")}!") { Active = false };
        var button = new ActionButton(Loc.Get("label_no").ToUpper());
        var canvas = Tree.Place(new Canvas("open") { Children = [plain, filled, composed, button, new Label("Kickvale")] });
        Assert.Equal("Yes|7 km|3 × Yes!|NO|Kickvale", Words());
        // Kept to show that the measured width is renewed along with the text and not left over
        // from the old language.
        float width = plain.PreferredWidth;

        Loc.ChangeLanguage(SystemLanguage.Russian, save: false);
        // The number, the sign and the capitals are applied again to the new text. The label made
        // from a plain string stays as it is.
        Assert.Equal("Да|7 км|3 × Да!|НЕТ|Kickvale", Words());
        Assert.NotEqual(width, plain.PreferredWidth);

        string Words()
        {
            var labels = new List<Label>();
            canvas.GetAllInChildren(labels, inactive: true);
            return string.Join('|', labels.Select(label => label.Text));
        }
    }

    /// <summary>
    /// Turkish rules would turn the i of continue into a dotted capital. ß becomes SS, and the
    /// dotless ı a plain I.
    /// </summary>
    [Theory]
    [InlineData("tr-TR", "continue", "CONTINUE")]
    [InlineData("de-DE", "Großer Fußball", "GROSSER FUSSBALL")]
    [InlineData("en-GB", "Žilvinas à l’été", "ŽILVINAS À L’ÉTÉ")]
    [InlineData("en-GB", "Altınsahil", "ALTINSAHIL")]
    public void Capitals_are_those_of_the_game_not_of_the_machine(string machine, string words, string capitals)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(machine);
        Assert.Equal(capitals, new Text(words).ToUpper());
        CultureInfo.CurrentCulture = before;
        // Text painted in capitals by its style must be as wide as text already written in
        // capitals, or layouts would not fit.
        Assert.Equal(TextPainter.Measure(capitals, TextStyle.Plain), TextPainter.Measure(words, TextStyle.Plain with { Caps = true }), 0.01f);
    }

    /// <summary>
    /// There are two values, 3 and 9, so {2} has none and the text is shown as written instead of
    /// throwing. Values without a place are ignored.
    /// </summary>
    [Theory]
    [InlineData("Level {0} of {1}", "Level 3 of 9")]
    [InlineData("Level {2}", "Level {2}")]
    [InlineData("Level {0", "Level {0")]
    [InlineData("{} {a}", "{} {a}")]
    [InlineData("No places", "No places")]
    public void A_translation_with_wrong_placeholders_is_shown_unfilled(string text, string shown)
    {
        using var host = _game.Start();
        Assert.Equal(shown, Loc.Fill(text, 3, 9));
    }

    /// <summary>
    /// FillTask drops the bracketed count when it is 1, whereas Fill keeps it.
    /// </summary>
    [Fact]
    public void Only_a_task_leaves_out_that_it_is_done_once()
    {
        using var host = _game.Start();
        Assert.Equal("Win|Win (2×)|Win (1×)", $"{Loc.FillTask("Win ({0}×)", 1)}|{Loc.FillTask("Win ({0}×)", 2)}|{Loc.Fill("Win ({0}×)", 1)}");
    }

    [Fact]
    public void Numbers_are_written_as_in_the_chosen_language()
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en-US");
        using var host = _game.Start();
        host.Storage.Preferences.SetString("app_language", "German");
        // The machine's English culture would write 1,250.
        Assert.Equal("1.250", Loc.Number(1250).ToString());
    }
}
