/*
 * Connects the cards and tiles of a HomeView to the running MainMenu and keeps their texts, marks
 * and availability current. Each click looks up MainMenu.Instance at that moment and does nothing
 * if there is no menu. Show and Setup both refresh the career progress, and Setup also decides
 * which tiles can be pressed. Setup, SetMark and WayTo share Tiles, the table that pairs a page
 * with its tile. Apart from that, OnFrame runs a countdown, restarted by Show, that lets a shine
 * pass.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The home screen: forwards clicks, and lets one of the tiles gleam from time to time.</summary>
public sealed class MainMenuButtonsWindow : MenuWindow
{
    private const float FirstShine = 2, ShortestRest = 3, LongestRest = 5;

    private readonly HomeView _view;
    private float _untilShine;
    /// <summary>
    /// Left out of the next draw, so the same shine does not pass twice in a row. Null until the
    /// first one has passed.
    /// </summary>
    private Shine? _last;

    public MainMenuButtonsWindow() : this(new()) { }

    private MainMenuButtonsWindow(HomeView view) : base(view)
    {
        _view = view;
        view.Career.Clicked = () => MainMenu.Instance?.GameModeClicked(GameModeType.Career_Basics);
        view.QuickMatch.Clicked = () => MainMenu.Instance?.GameModeClicked(GameModeType.QuickMatch);
        view.RealCareer.Clicked = () => MainMenu.Instance?.GameModeClicked(GameModeType.RealCareer);
        view.Events.Clicked = () => MainMenu.Instance?.EventsClicked();
        view.Quests.Clicked = () => MainMenu.Instance?.DailyQuestsClicked();
        view.Achievements.Clicked = () => MainMenu.Instance?.AchievementsClicked();
        view.Trophies.Clicked = () => MainMenu.Instance?.TrophiesClicked();
        view.Editor.Clicked = () => MainMenu.Instance?.TeamCustomizationClicked();
        view.Shop.Clicked = () => MainMenu.Instance?.ShopClicked();
        view.Settings.Clicked = () => MainMenu.Instance?.SettingsClicked();
        // Read once, when the window is built; a later change in the products does not show or
        // hide the button.
        view.Promotion.Active = CrossPromo.Products().Count > 0;
        view.Promotion.Clicked = () => MainMenu.Instance?.OpenCrossPromo();
        view.Leave.Clicked = () => MainMenu.Instance?.ShowQuitConfirmWindow();
    }

    public CareerCard RealCareerButton => _view.RealCareer;

    /// <summary>The player has seen the other games.</summary>
    public void CrossPromoNotifHide() => _view.PromotionMark.Active = false;

    public override void Show()
    {
        base.Show();
        ShowProgress();
        _untilShine = FirstShine;
    }

    public void Setup(MainMenu menu)
    {
        ShowProgress();
        foreach (var (context, tile) in Tiles) tile.Interactable = menu.Has(context);
    }

    /// <summary>How far the player is in both careers.</summary>
    private void ShowProgress()
    {
        _view.Career.News.Text = ProgressIn(GameModeType.Career_Basics);
        _view.RealCareer.Progress.Text = ProgressIn(GameModeType.RealCareer);
    }

    /// <summary>
    /// Empty if there is no menu yet or it does not know the mode, so the cards can be filled at
    /// any time.
    /// </summary>
    private static Text ProgressIn(GameModeType mode) => MainMenu.Instance?.FindMode(mode) is { } known ? known.Status().Progress : "";

    public void SetMark(MenuContext context, string news)
    {
        // Events is not in Tiles: its card gets a fixed label for any non-empty news, not the news
        // text itself, and empty news clears it.
        if (context == MenuContext.Events) _view.Events.Flag = news.Length > 0 ? Loc.Get("label_new") : "";
        foreach (var (of, tile) in Tiles)
        {
            if (of == context) tile.News = news;
        }
    }

    /// <summary>The button that leads to a page, which has the focus when the player returns from there.</summary>
    public Button? WayTo(MenuContext context, GameModeType mode) => (context, mode) switch
    {
        (MenuContext.None, _) => null,
        (MenuContext.Settings or MenuContext.Help, _) => _view.Settings,
        (_, GameModeType.RealCareer) => _view.RealCareer,
        (_, GameModeType.QuickMatch) => _view.QuickMatch,
        (_, GameModeType.Career_Basics or GameModeType.Training) => _view.Career,
        _ => Tiles.FirstOrDefault(tile => tile.Context == context).Tile ?? (Button)_view.Events,
    };

    /// <summary>
    /// Built on first use, then kept. For a page that is missing here, WayTo finds a null Tile and
    /// falls back to Events.
    /// </summary>
    private (MenuContext Context, PlaceTile Tile)[] Tiles => field ??=
    [
        (MenuContext.DailyQuests, _view.Quests), (MenuContext.Achievements, _view.Achievements), (MenuContext.Trophies, _view.Trophies),
        (MenuContext.Customization, _view.Editor), (MenuContext.Shop, _view.Shop),
    ];

    protected override void OnFrame()
    {
        // The order matters: while the window is hidden, the subtraction is skipped and the
        // countdown stands still.
        if (IsHidden || (_untilShine -= Time.Delta) > 0) return;
        _untilShine = ShowChance.Range(ShortestRest, LongestRest);
        var others = _view.Shines.Where(shine => shine != _last).ToArray();
        // With a single shine in the view, this is reached after its first pass. The countdown has
        // already been set again, so the next check comes after another rest, not on the next
        // frame.
        if (others.Length == 0) return;
        _last = ShowChance.Pick(others);
        _last.Pass();
    }
}
