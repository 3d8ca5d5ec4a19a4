/*
 * Holds the choices for the next match and keeps the view in step with them. A stepper's click
 * goes through Step, which changes one value and then refreshes the whole view in UpdateStates.
 * SetQuickMatch and SetPreview replace the choices at once, and SetGameCustomization hands them to
 * GameInfo. The length is kept apart: it lives in the preferences, not in a field, so it outlasts
 * this object.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Stadium, weather, length and rules of the next match.</summary>
internal sealed class QuickMatchCustomization
{
    private static readonly Sprite s_classic = new(96, 96, static (canvas, box) => canvas.Ball(box.MidX, box.MidY, 42, Palette.Ink));

    private readonly MatchOptionsView _view;
    /// <summary>
    /// The stadium counts from 1, the weather and rules from 0, where 0 means random weather and
    /// classic rules.
    /// </summary>
    private int _stadium, _weather, _rules;
    /// <summary>
    /// Decides where Length and Place come from, so it must be set before UpdateStates runs.
    /// </summary>
    private GameType _type;

    public QuickMatchCustomization(MatchOptionsView view)
    {
        _view = view;
        // Shifts to a count from 0, wraps and shifts back. Adding the count keeps the remainder
        // from going negative: with 5 stadiums, one step back from 1 gives (0 - 1 + 5) % 5 + 1 =
        // 5.
        view.Stadium.Stepped.Add(by => Step(() => _stadium = (_stadium - 1 + by + Core.CustomizationLocations) % Core.CustomizationLocations + 1));
        view.Weather.Stepped.Add(by => Step(() => _weather = (_weather + by + Core.CustomizationWeathers) % Core.CustomizationWeathers));
        view.Length.Stepped.Add(by =>
        {
            // The setter stores the choice at once, even if no match follows.
            Step(() => ChosenLength = (ChosenLength + by + Core.CustomizationMatchLengths) % Core.CustomizationMatchLengths);
            ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(Core.AchievementGeneralModifyMatchLengthId);
        });
        // Locked rules can be reached too, so that the view can tell how to unlock them;
        // IsModeUnlocked tells whether they may be played.
        view.Rules.Stepped.Add(by => Step(() => _rules = (_rules + by + Core.CustomizationGameModes) % Core.CustomizationGameModes));
        SetQuickMatch();
    }

    /// <summary>
    /// Leaves out the length, which is read from the preferences.
    /// </summary>
    public (int Stadium, int Weather, int Rules) Selection => (_stadium, _weather, _rules);

    /// <summary>Raised when other rules are selected, which may be locked.</summary>
    public Action? Changed { get; set; }

    /// <summary>The length the player selected last, in whatever mode.</summary>
    private static int ChosenLength
    {
        // Clamped on reading, so a stored number outside the range still gives a valid index.
        get => Math.Clamp(Host.Current.Storage.Preferences.GetInt(Core.MatchLengthKey), 0, Core.CustomizationMatchLengths - 1);
        set => Host.Current.Storage.Preferences.SetInt(Core.MatchLengthKey, value);
    }

    /// <summary>The real career sets its own.</summary>
    private int Length => _type == GameType.RealCareer ? Math.Max(0, GameInfo.Instance.MatchLength - 1) : ChosenLength;

    /// <summary>
    /// Null stands for the classic rules, which count as unlocked.
    /// </summary>
    private DailyChallengeSpecialDefinition? Rules => _rules == 0 ? null : Database.DailyChallenges.GetSpecialModeById(_rules);
    /// <summary>The player has unlocked these rules.</summary>
    public bool IsModeUnlocked =>
        Rules is not { } rules || (ProgressManager.Instance.Get<CareerProgress>().GetProgressById(rules.UniqueID, out var node) && node!.Open);

    /// <summary>A cup is played in its host's cities, everything else in the game's own stadiums.</summary>
    private string Place =>
        CupProgress.Of(_type)?.Rules.Cities.ElementAtOrDefault(_stadium - 1) ?? Database.Stadiums.GetLevelDataById(_stadium)?.Name ?? "";

    /// <summary>A quick match offers all options.</summary>
    public void SetQuickMatch(int stadium = 2, int weather = 0, int rules = 0)
    {
        _type = GameType.QuickMatch;
        _stadium = Math.Clamp(stadium, 1, Core.CustomizationLocations);
        _weather = Math.Clamp(weather, 0, Core.CustomizationWeathers - 1);
        _rules = Math.Clamp(rules, 0, Core.CustomizationGameModes - 1);
        // Must follow the assignment of _rules, which IsModeUnlocked reads. Locked rules fall back
        // to the classic ones.
        if (!IsModeUnlocked) _rules = 0;
        (_view.Length.IsFixed, _view.Rules.IsFixed) = (false, false);
        UpdateStates();
    }

    /// <summary>A mode sets the stadium and the rules of its matches.</summary>
    public void SetPreview(GameType type, int stadium, SpecialMode rules)
    {
        // In the real career the length is fixed as well, because Length then ignores the
        // preference that the stepper would change.
        _type = type;
        (_stadium, _weather, _rules) = (stadium, 0, IdOf(rules));
        (_view.Length.IsFixed, _view.Rules.IsFixed) = (type == GameType.RealCareer, true);
        UpdateStates();
    }

    /// <summary>
    /// Length is an index from 0 but GameInfo counts from 1: index 2 is passed as 3. The getter of
    /// Length takes the 1 off again for the real career.
    /// </summary>
    public void SetGameCustomization() => GameInfo.Instance.SetGameParams(_stadium, _weather, Length + 1, Rules?.ModeType ?? SpecialMode.None);

    /// <summary>
    /// A mode without a definition gets 0, the classic rules.
    /// </summary>
    private static int IdOf(SpecialMode mode) => mode == SpecialMode.None ? 0 : Database.DailyChallenges.GetSpecialModeByType(mode)?.Id ?? 0;

    /// <summary>
    /// The change comes first, as UpdateStates reads the new values.
    /// </summary>
    private void Step(Action step)
    {
        step();
        MainMenu.Click();
        UpdateStates();
    }

    /// <summary>
    /// Rewrites everything, because the options depend on each other: daily rules, for example,
    /// change the minutes shown. It ends by raising Changed, whichever option was altered. During
    /// the constructor's call nobody can be listening yet.
    /// </summary>
    private void UpdateStates()
    {
        // Place counts from 0, so the stadium is shifted by one; the others fit as they are.
        Say(_view.Stadium, Place, _stadium - 1, Core.CustomizationLocations);
        Say(_view.Weather, Loc.Get(_weather == 0 ? "button_random" : $"weather_{_weather}"), _weather, Core.CustomizationWeathers);
        var rules = Rules;
        Say(_view.Length, $"{Minutes(rules)} {Loc.Get("settings_minutes")}", Length, Core.CustomizationMatchLengths);
        bool isOpen = IsModeUnlocked;
        Say(_view.Rules, rules?.LocalizedTitle ?? Loc.Get("gamemode_classic"), _rules, Core.CustomizationGameModes);
        (_view.Picture.Sprite, _view.Picture.Alpha) = (rules?.Icon ?? s_classic, isOpen ? 1 : 0.4f);
        // Only rules with an entry can be locked, so the division is known here.
        _view.RuleText.Text = !isOpen ? Loc.Fill(Loc.Get("challenge_unlock_rule"), Loc.Get($"division_{rules?.Division}"))
            : rules?.LocalizedLongDescription ?? Loc.Get("gamemode_classic_desc");
        Changed?.Invoke();
    }

    /// <summary>A daily match is only the end of one.</summary>
    private string Minutes(DailyChallengeSpecialDefinition? rules)
    {
        // With 4 whole minutes and rules that play a third of full time, 240 / 3 = 80 seconds,
        // written as 1:20.
        int whole = GameTime.MinutesOf(Length);
        return _type == GameType.DailyChallenge && rules != null
            ? $"{TimeSpan.FromSeconds(whole * 60 * rules.MinutesPlayed / PratciseMatchDefinition.FullTime):m\\:ss}"
            : $"{whole}";
    }

    private static void Say(Stepper stepper, Text value, int at, int count) => (stepper.Value.Text, stepper.Place) = (value, (at, count));
}
