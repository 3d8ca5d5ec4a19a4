using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>A competition as its card in the list shows it.</summary>
public sealed class CareerMode
{
    // Who still learns the game finds his career first; later it stands at the end.
    private static readonly GameModeType[] s_lockedOrder = [GameModeType.Career_Basics, GameModeType.DailyChallenges, GameModeType.LOC, GameModeType.Euro, GameModeType.Copa, GameModeType.Tournament];
    private static readonly GameModeType[] s_defaultOrder = [GameModeType.DailyChallenges, GameModeType.LOC, GameModeType.Euro, GameModeType.Copa, GameModeType.Tournament, GameModeType.Career_Basics];

    private readonly TrophyDefinition? _trophy;
    private readonly string _unlockKey;

    private CareerMode(GameModeType type, Accent accent, string title, string desc, GameType game, string unlockKey = "")
    {
        (Type, _trophy, _unlockKey) = (type, Database.Trophies.GetTrophyByType(game), unlockKey);
        Card = new(accent, Loc.Get(title), Loc.Get(desc), type is GameModeType.DailyChallenges or GameModeType.Debug ? Ball : (canvas, box) => canvas.Trophy(_trophy!.Look, box));
    }

    public GameModeType Type { get; }
    public ModeCard Card { get; }
    /// <summary>Its trophy is won.</summary>
    public bool IsComplete => Type is not (GameModeType.DailyChallenges or GameModeType.Debug) && _trophy != null && ProgressManager.Instance.Get<CareerProgress>().IsTrophyClaimed(_trophy.ID);

    public static CareerMode[] All() =>
    [
        new(GameModeType.DailyChallenges, Accent.Daily, "gamemode_challenges", "event_challenges_desc", GameType.DailyChallenge, "unlockDailyChallenges"),
        new(GameModeType.Season, Accent.Season, "menu_season", "event_season_desc", GameType.Season),
        new(GameModeType.LOC, Accent.Loc, "gamemode_loc", "event_cup_desc", GameType.LoC, "unlockLoC"),
        new(GameModeType.Euro, Accent.Euro, "gamemode_euro", "event_cup_desc", GameType.Euro, "unlockEuro"),
        new(GameModeType.Qatar, Accent.Qatar, "gamemode_qatar", "event_cup_desc", GameType.Qatar),
        new(GameModeType.Copa, Accent.Copa, "gamemode_copa", "event_cup_desc", GameType.Copa, "unlockCopa"),
        new(GameModeType.Tournament, Accent.Tournament, "menu_tournament", "event_tournament_desc", GameType.Tournament, "unlockTournament"),
        .. LevelsDebugUI.IsAllowed ? (ReadOnlySpan<CareerMode>)[new(GameModeType.Debug, Accent.Daily, "label_level", "event_challenges_desc", GameType.DailyChallenge)] : [],
    ];

    public void Setup()
    {
        var mode = MainMenu.Instance?.FindMode(Type);
        Card.Interactable = mode is { CanLoad: true };
        Card.Progress.Text = IsComplete ? Loc.Get("label_completed") : Card.Interactable ? mode!.Progress() : Loc.Get("label_later");
        Card.HasNews = Card.Interactable && mode!.HasNews();
        Card.IsWon = IsComplete;
    }

    /// <summary>Modes that stand in no order come first.</summary>
    public int Place(bool isLearning) => Math.Max(0, Array.IndexOf(isLearning ? s_lockedOrder : s_defaultOrder, Type));

    /// <summary>It was opened since the player looked last, which is told once.</summary>
    public bool TakeUnlock()
    {
        if (_unlockKey.Length == 0) return false;
        var notes = Host.Current.Storage.Preferences;
        if (notes.GetInt(_unlockKey) != 1) return false;
        notes.SetInt(_unlockKey, 0);
        return true;
    }

    private static void Ball(SKCanvas canvas, SKRect box) => canvas.Ball(box.MidX, box.MidY, box.Width * 0.4f, Palette.Ink, 1.1f, 0.2f);
}
