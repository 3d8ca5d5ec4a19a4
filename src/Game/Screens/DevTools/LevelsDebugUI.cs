/*
 * Lays out the daily challenges as places on a map and starts the chosen one as a practice. The
 * nested view builds the map from the database, and the outer mode hands that same map to its base
 * class. Selecting a place builds a card, whose button stores the level in GameInfo and lets the
 * main menu start it.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A developer's map of all challenges; each can be played at once, whatever the player's progress. It also leads to the AI's sandbox.</summary>
public sealed class LevelsDebugUI : MapMode
{
    /// <summary>The preference that adds it to the menu.</summary>
    public const string Key = "levelsDebug";
    private const float First = 240, Step = 270, High = 450, Low = 760, Rest = 760;

    public LevelsDebugUI() : this(new View()) { }

    /// <summary>
    /// Takes the view as a parameter so that the base class gets both the view and the map inside
    /// it from one instance.
    /// </summary>
    private LevelsDebugUI(View view) : base(view, view.Map) { }

    public static bool IsAllowed => Host.Current.Storage.Preferences.GetInt(Key) == 1;

    public override GameModeType Type => GameModeType.Debug;
    public override Text Title => Loc.Get("label_level");
    public override Accent Accent => Accent.Daily;

    public override void Show()
    {
        base.Show();
        Select(0);
        Map.Refresh();
        // On return, show the level just played.
        if (Database.DailyChallenges.GetLevelDataById(GameInfo.Instance.PratciseId) is { } last) Map.Show(last.Id);
    }

    protected override void Select(int id) => Map.Select(id, Database.DailyChallenges.GetLevelDataById(id) is { } level ? Card(level) : null);

    private static PlaceCard Card(DailyChallengeDefinition level)
    {
        // Can be null; the card then has no picture and its button is disabled.
        var practice = Database.Pratcises.GetPratciseById(level.PratciseId);
        var ranks = new PratciseResultRequirements();
        ranks.SetRanks(GameType.DailyChallenge, level, doubleRewards: false);
        bool canPlay = level.Type != LevelChallengeType.Unknown && practice != null && LevelTemplate.CanPlace(practice);
        return new(Accent.Daily, level.LocalizedTitle, Loc.Get("gamemode_challenges"),
            practice != null ? new Image(practice.Picture()) { Fill = ImageFill.Fit } : null,
            ranks, new RectTransform { Height = Space.M },
            new ActionButton(Loc.Get("pratcise_play"), icon: Icon.Play) { Height = Sizes.Play, Interactable = canPlay, Clicked = () => Play(level.Id) });
    }

    private static void Play(int id)
    {
        // Leaves GameInfo untouched while the menu isn't free. The level is set after the reset,
        // so that it is what stands when the menu starts the game.
        if (!MainMenu.IsFree(out var menu)) return;
        GameInfo.Instance.ResetGame();
        GameInfo.Instance.SetLevelsDebugGame(id);
        menu.PlayPratciseClicked(false);
    }

    private sealed class View : MenuView
    {
        public View() : base("levels")
        {
            ComesFrom = 0;
            var levels = Database.DailyChallenges.AllLevels.ToArray();
            // Places stand Step apart and alternate between the two heights, with Rest left over
            // in the width. Three levels give places at 240, 510 and 780, at heights 450, 760 and
            // 450, on a map 240 + 810 + 760 = 1810 wide.
            Map = new(new(Accent.Daily, First + Step * levels.Length + Rest, Countries.Valley,
                [.. levels.Select((level, i) => new MapPlace(level.Id, MapPlaceKind.Level, First + Step * i, i % 2 == 0 ? High : Low))]),
                static place => new(MapPhase.Open, Database.DailyChallenges.GetLevelDataById(place.Id)!.LocalizedTitle));
            var sandbox = new ActionButton("AI sandbox", ButtonKind.Secondary, Icon.Sliders)
            {
                Frame = Frame.BottomLeft(Space.Margin, Space.Margin, 360),
                Clicked = static () => Host.Current.Scenes.LoadAsync(Core.SceneMainTest),
            };
            Children = [Map, sandbox];
        }

        public LivingMap Map { get; }
    }
}
