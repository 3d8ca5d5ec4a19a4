/*
 * Shows the current sound, music, control and language settings and changes them through Settings
 * and Loc. Each handler applies its change first and then calls Refresh, which reads everything
 * back, so the view holds no state of its own that could drift. Show remembers the swipe setting,
 * and Hide compares it to report a change.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Sound, controls and language. Every change takes effect at once.</summary>
internal sealed class SettingsPage : MenuPage
{
    private readonly SettingsView _view;
    /// <summary>
    /// The swipe setting as it was when the page was shown.
    /// </summary>
    private bool _swipeValue;

    public SettingsPage() : this(new()) { }

    private SettingsPage(SettingsView view) : base(view)
    {
        _view = view;
        view.Sounds.Clicked = ToggleSound;
        view.Music.Clicked = ToggleMusic;
        view.Gestures.Clicked = () => SetSwipe(true);
        view.Buttons.Clicked = () => SetSwipe(false);
        view.Language.Stepped.Add(StepLanguage);
        view.Help.Clicked = () => MainMenu.Instance?.HelpClicked();
        view.Privacy.Clicked = PrivacyPolicyClicked;
        view.Version.Text = $"{Loc.Get("label_version")} {Core.AppVersionText}";
    }

    public override MenuContext Context => MenuContext.Settings;
    public override Text Title => Loc.Get("menu_settings");
    public override Accent Accent => Accent.Euro;

    public override void Show()
    {
        base.Show();
        _swipeValue = Settings.Swipe;
        Refresh();
    }

    public override void Hide()
    {
        // Must run before base.Hide, which changes what IsHidden tells; a repeated Hide then
        // reports nothing. Switching to the other control and back during one visit sends nothing
        // either.
        if (!IsHidden && _swipeValue != Settings.Swipe) Host.Current.Services.Analytics.Send("swipe_toggle", ("value", Settings.Swipe));
        base.Hide();
    }

    private void Refresh()
    {
        (_view.Sounds.IsOn, _view.Music.IsOn, _view.BySwipe) = (Settings.Sounds, Settings.Music, Settings.Swipe);
        var languages = LocalizationManager.GetManager().Localizations;
        // A current language that is not in the list gives -1 and is shown as the first entry.
        int at = Math.Max(0, IndexOfLanguage());
        _view.Language.Value.Text = languages[at].NativeName;
        _view.Language.Place = (at, languages.Count);
        // First throws if no nation has the name in FlagOf, so each language offered needs a
        // matching one.
        string flag = Database.Nationalities.Nationalities.First(nation => nation.Name == languages[at].FlagOf).FlagWords;
        (_view.Language.Sign.Sprite, _view.Language.Sign.Color) = (new(63, 42, (canvas, box) => canvas.Flag(flag, box)), SkiaSharp.SKColors.White);
    }

    /// <summary>Plays a click either way: before sounds are switched off, or after they are switched on.</summary>
    private void ToggleSound()
    {
        MainMenu.Click();
        Settings.ToggleSounds(!Settings.Sounds);
        MainMenu.Click();
        Refresh();
    }

    private void ToggleMusic()
    {
        MainMenu.Click();
        Settings.ToggleMusic(!Settings.Music);
        // Read after the toggle, so this is the new state.
        if (Settings.Music) MainMenu.Instance?.BgMusic.FadeIn();
        else MainMenu.Instance?.BgMusic.FadeOut();
        Refresh();
    }

    private void SetSwipe(bool on)
    {
        MainMenu.Click();
        Settings.ToggleSwipe(on);
        Refresh();
    }

    private static int IndexOfLanguage()
    {
        var languages = LocalizationManager.GetManager().Localizations;
        for (int i = 0; i < languages.Count; i++)
        {
            if (languages[i] == Loc.CurrentLanguage) return i;
        }
        // Callers treat this differently: Refresh shows the first entry, StepLanguage starts from
        // one end of the list.
        return -1;
    }

    private void StepLanguage(int by)
    {
        var languages = LocalizationManager.GetManager().Localizations;
        int at = IndexOfLanguage();
        // Wraps at both ends. Adding Count keeps the remainder from going negative: with 3
        // languages, a step of -1 from 0 gives (0 - 1 + 3) % 3 = 2, and +1 from 2 gives 6 % 3 = 0.
        // From an unlisted language, a step forward takes the first entry and a step back the
        // last.
        int next = at < 0 ? (by > 0 ? 0 : languages.Count - 1) : (at + by + languages.Count) % languages.Count;
        Loc.ChangeLanguage(languages[next].SystemLanguage, save: true);
        MainMenu.Click();
        Refresh();
    }

    private static void PrivacyPolicyClicked()
    {
        MainMenu.Click();
        NotesPopup.ShowPrivacy();
    }
}
