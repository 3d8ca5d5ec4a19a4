/*
 * Assembles the menu's object tree and hands MainMenu the parts it works with. Pages and game
 * modes are given as lists of factories, so listing one doesn't build its screen. Many objects
 * appear twice on purpose: once in the tree, so that they are part of the scene, and once as a
 * property of MainMenu, so that it can reach them; both must be the same instance.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The scene of the menu: the background, 3D footballers in front of it where a page shows some, and the screens on top. New pages and
/// modes are registered here.
/// </summary>
public static class MainMenuScene
{
    /// <summary>
    /// Lens is the camera's field of view; such a small one flattens perspective, so the
    /// footballers look less distorted.
    /// </summary>
    private const float Lens = 18, MusicFade = 3;

    /// <summary>
    /// Built anew on each read. The lambdas create a page only when they are called, and News is
    /// set just for the pages that have something to announce.
    /// </summary>
    private static IReadOnlyList<MenuPlace> Places =>
    [
        new(MenuContext.Events, static () => new ModesUI()) { News = ModesUI.News },
        new(MenuContext.DailyQuests, static () => new DailyQuestsUI()) { News = DailyQuestsUI.News },
        new(MenuContext.Achievements, static () => new AchievementUI()) { News = AchievementUI.News },
        new(MenuContext.Trophies, static () => new Trophies3()) { News = Trophies3.News },
        new(MenuContext.Customization, static () => new TeamCustomization()),
        new(MenuContext.Shop, static () => new ShopUI()),
        new(MenuContext.Settings, static () => new SettingsPage()),
        new(MenuContext.Help, static () => new Help()),
    ];

    /// <summary>In the order of their cards.</summary>
    private static IReadOnlyList<GameModeWrapper> GameModes =>
    [
        new(GameModeType.Career_Basics, static () => new Career()) { Status = Career.Status },
        new(GameModeType.DailyChallenges, static () => new DailyChallengesUI()) { Status = DailyChallengesUI.Status },
        new(GameModeType.Season, static () => new SeasonMainTable()) { Status = SeasonMainTable.Status },
        CupMap.Of(Cups.Champions),
        CupMap.Of(Cups.Euro),
        CupMap.Of(Cups.Qatar),
        CupMap.Of(Cups.Copa),
        new(GameModeType.Tournament, static () => new PlayoffTree()) { Status = PlayoffTree.Status },
        new(GameModeType.QuickMatch, static () => new QuickMatchNew()),
        new(GameModeType.RealCareer, static () => new RealCareerUI()) { Status = RealCareerUI.Status },
        new(GameModeType.Training, static () => new PracticeSelect()),
        .. LevelsDebugUI.IsAllowed ? (ReadOnlySpan<GameModeWrapper>)[new(GameModeType.Debug, static () => new LevelsDebugUI())] : [],
    ];

    /// <summary>
    /// Both lists are read at this moment, so whether the debug mode is among the cards depends on
    /// LevelsDebugUI.IsAllowed at the time of the call.
    /// </summary>
    public static GameObject Create() => Create(Places, GameModes);

    /// <summary>
    /// Builds the same scene from the caller's own lists, for instance a menu with a single page.
    /// The lists go to MainMenu unchanged.
    /// </summary>
    public static GameObject Create(IReadOnlyList<MenuPlace> places, IReadOnlyList<GameModeWrapper> modes)
    {
        // The camera is needed in two places: the ground gets it here, and a child object below
        // carries it as a component.
        var camera = new Camera { FieldOfView = Lens, Near = 1, Far = 300, IsSmooth = true };
        var ground = new MenuGround { Camera = camera };
        var pages = new RectTransform("pages") { Frame = Frame.Fill() };
        var bar = new TopLeftMenu();
        var home = new MainMenuButtonsWindow();
        // Starts inactive and takes no pointer input, so it doesn't catch clicks meant for the
        // pages. MainMenu receives it as GameModeLoadingAnim.
        var spinner = new Canvas("loading") { Frame = Frame.Fill(), TakesPointer = false, Active = false, Children = [new Spinner(120)] };
        // Create returns a component and its canvas: the first goes to the menu's components, the
        // second into the screens canvas.
        var (leaving, leavingCanvas) = LoadingAnim.Create(Frame.Center(LoadingAnim.Length, 14));
        var screens = new Canvas("screens") { TallReference = MenuArea.Tall, Children = [home.Object, pages, bar.Bar, spinner, leavingCanvas] };
        // This is the whole object; MainMenu takes only the AudioMusic out of it through Need,
        // while the object itself becomes a child. The confirm window below is handled alike.
        var music = AudioMusic.Create(SoundBook.MenuMusic, MusicFade);
        var question = ConfirmWindow.Create(Accent.Euro);
        // InputBlock is given the screens canvas. The confirm window is a child of the scene
        // beside that canvas, not inside it.
        var blocks = new InputBlock { Screens = screens };
        // Both the block and the tutorial refer to the canvas, so they have to be created after
        // it.
        var tutorial = new MainMenuTutorial { Menu = screens, Pages = pages };
        return new("menu")
        {
            Components =
            [
                blocks, tutorial, leaving,
                new MainMenu
                {
                    Ground = ground, Blocks = blocks, Tutorial = tutorial, LoadingAnim = leaving, Screens = pages, TopLeftMenu = bar, MainButtonsWindow = home,
                    ConfirmWindow = question.Need<ConfirmWindow>(), BgMusic = music.Need<AudioMusic>(),
                    GameModeLoadingAnim = spinner, Places = places, GameModes = modes,
                    Arrivals = [LevelUp.Arrival, CupFinished.Arrival],
                },
            ],
            Children =
            [
                AudioManager.Create(),
                music,
                new("camera") { Components = [camera] },
                new("sun")
                {
                    Angles = new(32, 28, 0),
                    Components = [new Sun
                    {
                        // Red, green and blue: the light is strongest in red (2.1) and the sky in
                        // blue (0.95), which gives warm lit sides and cool shaded ones. The shadow
                        // area is centred StandingBody.Away along Z, not on the origin.
                        Light = new(2.1f, 1.9f, 1.75f), Sky = new(0.55f, 0.6f, 0.95f), Ground = new(0.3f, 0.3f, 0.5f),
                        Haze = default, ShadowCentre = new(0, 0, StandingBody.Away), ShadowRadius = 18,
                    }],
                },
                ground,
                screens,
                question,
                new WritingHints(),
            ],
        };
    }
}
