/*
 * Ties a game mode to its card and brings the card in line with the player's progress. All creates
 * the entries, but progress, flag and marks are filled in only by Setup, which has to run again
 * when they may have changed. The status is fetched through the current MainMenu on each read and
 * not cached here. Unlock notes live in the stored preferences: UnlockAll writes them and
 * TakeUnlock uses them up.
 */
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>A competition as shown by its card in the list.</summary>
internal sealed class CareerMode
{
    /// <summary>
    /// Season, Qatar and Debug are missing, so IndexOf gives -1 and Place raises it to 0, the same
    /// as DailyChallenges. LOC follows with 1, and Tournament ends with 4.
    /// </summary>
    private static readonly GameModeType[] s_order =
    [
        GameModeType.DailyChallenges, GameModeType.LOC, GameModeType.Euro, GameModeType.Copa, GameModeType.Tournament,
    ];

    /// <summary>The preferences that note a competition as newly opened.</summary>
    private static readonly Dictionary<GameModeType, string> s_unlockKeys = new()
    {
        [GameModeType.DailyChallenges] = "unlockDailyChallenges",
        [GameModeType.Season] = "unlockSeason",
        [GameModeType.LOC] = "unlockLoC",
        [GameModeType.Euro] = "unlockEuro",
        [GameModeType.Qatar] = "unlockQatar",
        [GameModeType.Copa] = "unlockCopa",
        [GameModeType.Tournament] = "unlockTournament",
    };

    private CareerMode(GameModeType type, Accent accent, string title, string desc, GameType game)
    {
        Type = type;
        // The trophy is looked up when the picture is drawn, not here, and must exist for the game
        // type. DailyChallenges and Debug draw a ball and need none.
        Card = new(accent, Loc.Get(title), Loc.Get(desc),
            type is GameModeType.DailyChallenges or GameModeType.Debug
                ? Ball
                : (canvas, box) => canvas.Trophy(Database.Trophies.GetTrophyByType(game)!.Look, box));
    }

    public GameModeType Type { get; }
    public ModeCard Card { get; }
    public bool IsComplete => Status.IsComplete;
    private GameModeWrapper? Mode => MainMenu.Instance?.FindMode(Type);
    /// <summary>
    /// Falls back to the default status if there is no menu, no wrapper for the type, or no
    /// template to build the window from.
    /// </summary>
    private ModeStatus Status => Mode is { CanLoad: true } mode ? mode.Status() : default;

    public static CareerMode[] All() =>
    [
        new(GameModeType.DailyChallenges, Accent.Daily, "gamemode_challenges", "event_challenges_desc", GameType.DailyChallenge),
        new(GameModeType.Season, Accent.Season, "menu_season", "event_season_desc", GameType.Season),
        new(GameModeType.LOC, Accent.Loc, "gamemode_loc", "event_cup_desc", GameType.LoC),
        new(GameModeType.Euro, Accent.Euro, "gamemode_euro", "event_cup_desc", GameType.Euro),
        new(GameModeType.Qatar, Accent.Qatar, "gamemode_qatar", "event_cup_desc", GameType.Qatar),
        new(GameModeType.Copa, Accent.Copa, "gamemode_copa", "event_cup_desc", GameType.Copa),
        new(GameModeType.Tournament, Accent.Tournament, "menu_tournament", "event_tournament_desc", GameType.Tournament),
        .. MainMenu.Instance?.FindMode(GameModeType.Debug) != null
            ? (ReadOnlySpan<CareerMode>)[new(GameModeType.Debug, Accent.Daily, "label_level", "event_challenges_desc", GameType.DailyChallenge)]
            : [],
    ];

    public void Setup()
    {
        // Read once, because each read of Status searches the modes and asks for the progress
        // again.
        var stand = Status;
        Card.Interactable = Mode is { CanLoad: true };
        Card.Progress.Text = stand.IsComplete ? Loc.Get("label_completed") : stand.Progress;
        Card.Flag = stand.IsNew ? Loc.Get("label_new") : "";
        (Card.HasNews, Card.IsWon) = (stand.HasNews, stand.IsComplete);
    }

    /// <summary>The competitions open when the basics are finished; the list lights them up once.</summary>
    public static void UnlockAll()
    {
        foreach (string key in s_unlockKeys.Values) Host.Current.Storage.Preferences.SetInt(key, 1);
    }

    /// <summary>Modes without a defined order come first.</summary>
    public int Place => Math.Max(0, Array.IndexOf(s_order, Type));

    /// <summary>Returns once whether it was opened since the player last looked.</summary>
    public bool TakeUnlock()
    {
        var notes = Host.Current.Storage.Preferences;
        // Only a stored 1 counts, and it is reset to 0: after UnlockAll the first call returns
        // true, the next false. Debug has no key, so it returns false.
        if (!s_unlockKeys.TryGetValue(Type, out string? key) || notes.GetInt(key) != 1) return false;
        notes.SetInt(key, 0);
        return true;
    }

    private static void Ball(SKCanvas canvas, SKRect box) => canvas.Ball(box.MidX, box.MidY, box.Width * 0.4f, Palette.Ink, 1.1f, 0.2f);
}
