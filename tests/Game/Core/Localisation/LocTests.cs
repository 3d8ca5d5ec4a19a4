using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public sealed class LocTests : IDisposable
{
    private readonly SavedGame _game = new();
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
    [InlineData("de-AT", "Klingon", "Ja")]      // a choice that the game no longer speaks
    [InlineData("ja-JP", "Klingon", "Yes")]
    public void It_speaks_as_chosen_then_as_the_machine_then_English(string machine, string chosen, string yes)
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(machine);
        using var host = _game.Start();
        host.Storage.Preferences.SetString("app_language", chosen);
        Assert.Equal(yes, Loc.Get("label_yes"));
        Assert.Equal("none", Loc.Get("Label_yes", "none"));
    }

    [Fact]
    public void A_choice_is_told_and_lasts()
    {
        using (var host = _game.Start())
        {
            int told = 0;
            Loc.LanguageChanged.Add(() => told++);
            Loc.ChangeLanguage(SystemLanguage.Russian, save: true);
            Assert.Equal(1, told);
        }
        using (var host = _game.Start()) Assert.Equal("Russian", Loc.CurrentLanguageLabel);
    }

    [Theory]
    [InlineData("Level {0} of {1}", "Level 3 of 9")]
    [InlineData("Level {2}", "Level {2}")]
    [InlineData("Level {0", "Level {0")]
    [InlineData("{} {a}", "{} {a}")]
    [InlineData("No places", "No places")]
    public void A_translation_with_wrong_places_is_shown_as_it_stands(string text, string shown) => Assert.Equal(shown, Loc.Fill(text, 3, 9));
}
