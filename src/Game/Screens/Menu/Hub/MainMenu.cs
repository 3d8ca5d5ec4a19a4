using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The middle of the menu: knows which page is open, opens the others and finds the way back. At most one page is open at a time; none
/// means the home screen. Open methods act immediately or, while input is blocked, do nothing.
/// </summary>
public sealed partial class MainMenu : Component, IConfirmWindowClient
{
    private static readonly Slot<MainMenu> s_instance = new();

    private readonly Dictionary<MenuContext, MenuPage> _pages = [];
    private Ref<MenuPage> _page;
    private Ref<GameMode> _over;
    /// <summary>The button in the bar that led to the settings or the shop, if the player uses keys. Going back returns the focus to it.</summary>
    private Control? _way;

    /// <summary>Null during a match or level.</summary>
    public static MainMenu? Instance => s_instance.Value;

    public required InputBlock Blocks { get; init; }
    /// <summary>The parent of all pages.</summary>
    public required RectTransform Screens { get; init; }
    public required TopLeftMenu TopLeftMenu { get; init; }
    public required MainMenuButtonsWindow MainButtonsWindow { get; init; }
    public required ConfirmWindow ConfirmWindow { get; init; }
    public required MainMenuTutorial Tutorial { get; init; }
    public required MenuGround Ground { get; init; }
    public required AudioMusic BgMusic { get; init; }
    /// <summary>Shown on top of the page while a mode is loading.</summary>
    public required Canvas GameModeLoadingAnim { get; init; }
    public required IReadOnlyList<MenuPlace> Places { get; init; }
    public required IReadOnlyList<GameModeWrapper> GameModes { get; init; }

    public MenuContext CurrentContext => _page.Value?.Context ?? MenuContext.None;
    /// <summary>Still set while a page covers it.</summary>
    public GameModeType CurrentGameMode => (_over.Value ?? _page.Value as GameMode)?.Type ?? GameModeType.Unknown;
    public PreviousContext PreviousSelectedContext { get; } = new();
    public bool BlockButtons => Blocks.IsHeld;

    /// <summary>True while the page that was left for the shop is being reopened. It continues where it was.</summary>
    public bool IsBackFromShop { get; private set; }

    /// <summary>Still in the basics: the career map is the home screen until its last trophy is won.</summary>
    public bool IsBeginner => FindMode(GameModeType.Career_Basics) is { CanLoad: true } && !ProgressManager.Instance.Get<CareerProgress>().LastTrophyIsClaimed;

    /// <summary>Returns whether there is a menu that takes input at the moment.</summary>
    public static bool IsFree([NotNullWhen(true)] out MainMenu? menu)
    {
        menu = Instance is { BlockButtons: false } free ? free : null;
        return menu != null;
    }

    protected override void OnCreated()
    {
        s_instance.Claim(this);
        Core.ResetConstants();
    }

    protected override void OnEnabled() => Host.Current.System<InterfaceSystem>().StartConfirms = true;
    protected override void OnDisabled() => Host.Current.System<InterfaceSystem>().StartConfirms = false;

    protected override void OnStart() => StartScene(Live());

    // ---- Pages -----------------------------------------------------------------------------------------------------

    public bool Has(MenuContext context) => Find(context) != null;

    public void EventsClicked(bool audio = true)
    {
        var left = CurrentGameMode;
        Open(MenuContext.Events, audio);
        (_page.Value as ModesUI)?.ReturnFrom(left);
    }

    public void SettingsClicked()
    {
        _way = TopLeftMenu.Bar.Focused;
        Open(MenuContext.Settings);
    }

    public void HelpClicked() => Open(MenuContext.Help);
    public void TeamCustomizationClicked() => Open(MenuContext.Customization);
    public void TrophiesClicked() => Open(MenuContext.Trophies);
    public void AchievementsClicked() => Open(MenuContext.Achievements);
    public void DailyQuestsClicked() => Open(MenuContext.DailyQuests);

    /// <param name="tab">0 energy, 1 coins, 2 kits.</param>
    /// <param name="setPrevContext">Going back returns to the current page.</param>
    public void ShopClicked(int tab = 1, bool audio = true, bool setPrevContext = true)
    {
        if (BlockButtons || !Has(MenuContext.Shop)) return;
        bool wasOpen = CurrentContext == MenuContext.Shop;
        if (!wasOpen)
        {
            if (setPrevContext) PreviousSelectedContext.SetContext(CurrentContext, CurrentGameMode);
            _way = TopLeftMenu.Bar.Focused;
            Open(MenuContext.Shop, audio);
        }
        else if (audio)
        {
            Click();
        }
        _page.Value?.OpenAt(tab);
        if (wasOpen && tab == 1) (_page.Value as ShopUI)?.FocusCoins();
    }

    private MenuPlace? Find(MenuContext context) => Places.FirstOrDefault(place => place.Context == context);

    public void Open(MenuContext context, bool audio = true)
    {
        if (BlockButtons || Find(context) is not { } place) return;
        if (!_pages.TryGetValue(context, out var page)) Tree.Place((_pages[context] = page = place.Build()).Object, Screens);
        Open(page, audio);
    }

    private void Open(MenuPage page, bool audio)
    {
        ResetContext();
        MainButtonsWindow.Hide();
        _page = page;
        page.Show();
        TopLeftMenu.Show(page, IsBeginner);
        UpdateMarks();
        if (audio) Click();
        if (page.Hint is { } hint) Tutorial.ShowOnce(hint.Key, hint.Note, page.HintsAtPurses);
    }

    /// <summary>Opens a page that belongs to the open mode: its next match, or the choice of its team.</summary>
    private void OpenOver(MenuPage page)
    {
        var mode = _over.Value ?? _page.Value as GameMode;
        Open(page, audio: true);
        _over = mode;
    }

    /// <summary>Goes back from there.</summary>
    public void CloseOver()
    {
        if (_over.Value is { } mode) Open(mode, audio: true);
        else EventsClicked();
    }

    /// <summary>Closes the page that is open.</summary>
    private void ResetContext()
    {
        if (CurrentContext is MenuContext.None or MenuContext.Events) PreviousSelectedContext.Default();
        Tutorial.Hide();
        _page.Value?.Hide();
        (_page, _over) = (null, null);
        _chooseKit.Value?.Hide();
    }

    // ---- Modes -----------------------------------------------------------------------------------------------------

    public GameModeWrapper? FindMode(GameModeType type) => GameModes.FirstOrDefault(mode => mode.Type == type);
    public T? GetModeByType<T>(GameModeType type) where T : GameMode => FindMode(type)?.Mode as T;

    /// <summary>Opens the window of a mode, building it if necessary.</summary>
    public void GameModeClicked(GameModeType type, bool audio = true)
    {
        if (BlockButtons || FindMode(type) is not { CanLoad: true } mode) return;
        if (audio) Click();
        if (mode.Mode is { } window) Enter(window);
        else StartRoutine(LoadGameMode(mode));
    }

    /// <summary>Quick match is kept, because it shows the next match of every mode; of the others, only one is kept.</summary>
    private IEnumerator<Wait> LoadGameMode(GameModeWrapper mode, bool opens = true)
    {
        using (Blocks.By(this))
        {
            if (mode.Type != GameModeType.QuickMatch)
            {
                foreach (var other in GameModes)
                {
                    if (other.Mode != null && other.Mode != _page.Value && other.Type != GameModeType.QuickMatch) other.Unload();
                }
            }
            GameModeLoadingAnim.Active = true;
            yield return Wait.For(mode.Load(Screens));
            GameModeLoadingAnim.Active = false;
        }
        if (!opens) yield break;
        if (mode.Mode is { } window) Enter(window);
        else BackClicked(false);
    }

    private void Enter(GameMode window)
    {
        var left = CurrentGameMode;
        (window as QuickMatchNew)?.SetupQuickMatch();
        Open(window, audio: false);
        (window as Career)?.ReturnFrom(left);
        if (window.FirstQuestion is { } question && !IsBackFromShop) SelectTeam(question);
    }

    /// <summary>Reopens the mode that was just played.</summary>
    public void OpenMode(GameType type) => GameModeClicked(ModeOf(type), audio: false);

    private static GameModeType ModeOf(GameType type) => type switch
    {
        GameType.QuickMatch => GameModeType.QuickMatch,
        GameType.Season => GameModeType.Season,
        GameType.Tournament => GameModeType.Tournament,
        GameType.Pratcise => GameModeType.Career_Basics,
        GameType.DailyChallenge => GameModeType.DailyChallenges,
        GameType.Copa => GameModeType.Copa,
        GameType.LoC => GameModeType.LOC,
        GameType.Euro => GameModeType.Euro,
        GameType.RealCareer => GameModeType.RealCareer,
        GameType.Qatar => GameModeType.Qatar,
        _ => GameModeType.Unknown,
    };

    // ---- Going back ------------------------------------------------------------------------------------------------

    /// <param name="button">The arrow in the bar: the open page decides where it leads. Otherwise home.</param>
    public void BackClicked(bool button)
    {
        if (Tutorial.BlocksTheWayBack) return;
        Tutorial.Hide();
        if (!button) GoHome(audio: true);
        else if (_chooseKit.Value is { IsUp: true } chooser) chooser.Hide();
        else if (_page.Value is { BlockInput: false } page) page.BackClicked();
    }

    /// <summary>The house icon in the bar.</summary>
    public void ResetWindows(bool sound)
    {
        if (BlockButtons || _page.Value is { BlockInput: true }) return;
        PreviousSelectedContext.Default();
        (_page.Value as GameMode)?.ResetWindow();
        GoHome(sound);
        if (sound) PointAtRealCareer();
    }

    private void GoHome(bool audio)
    {
        if (IsBeginner)
        {
            if (CurrentGameMode == GameModeType.Career_Basics) return;
            GameModeClicked(GameModeType.Career_Basics, audio);
            FocusWay();
            return;
        }
        // Focused before the bar disappears, because the next page would otherwise begin on the button that led here.
        MainButtonsWindow.WayTo(CurrentContext, CurrentGameMode)?.Focus();
        ResetContext();
        TopLeftMenu.Hide();
        MainButtonsWindow.Show();
        UpdateMarks();
        if (audio) Click();
    }

    private void FocusWay()
    {
        _way?.Focus();
        _way = null;
    }

    /// <summary>Leaves the shop for the previous page, in the state it was left in.</summary>
    public void ShopBackClicked()
    {
        var (context, mode) = (PreviousSelectedContext.MenuContext, PreviousSelectedContext.GameModeType);
        var (choosesTeam, layer) = (PreviousSelectedContext.IsTeamSelection, PreviousSelectedContext.ModeLayer);
        PreviousSelectedContext.SetContext(MenuContext.None, GameModeType.Unknown);
        IsBackFromShop = true;
        if (context == MenuContext.None) BackClicked(false);
        else if (context == MenuContext.GameMode) GameModeClicked(mode);
        else Open(context);
        IsBackFromShop = false;
        FocusWay();
        if (CurrentContext != MenuContext.GameMode) return;
        if (choosesTeam && _teamSelection != null)
        {
            OpenOver(_teamSelection);
        }
        else if (layer > 0 && mode != GameModeType.QuickMatch && GetModeByType<QuickMatchNew>(GameModeType.QuickMatch) is { IsPreview: true } preview)
        {
            PreviousSelectedContext.ModeLayer = layer;
            OpenOver(preview);
        }
    }

    /// <summary>The player left a level for lack of energy: opens the shop, from which he returns to the level's map.</summary>
    private void GameToShop()
    {
        var info = GameInfo.Instance;
        info.GoToShop = false;
        PreviousSelectedContext.SetContext(MenuContext.GameMode, ModeOf(info.GameType));
        ShopClicked(0, setPrevContext: false);
        // The places of the challenges have numbers of their own.
        PreviousSelectedContext.SetIDs(info.GameType == GameType.DailyChallenge ? 0 : info.PratciseId, 0);
    }

    public void ShowQuitConfirmWindow()
    {
        if (BlockButtons) return;
        ConfirmWindow.Setup(this, ConfirmWindowContext.QuitGame);
    }

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context)
    {
        if (context == ConfirmWindowContext.QuitGame) Host.Current.Quit();
    }

    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context)
    {
        ConfirmWindow.Hide();
        _isAsking = false;
    }

    internal static void Click() => AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
}
