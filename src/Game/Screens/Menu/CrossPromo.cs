/*
 * Shows promoted games as posters in a sideways scroll view, with arrows and dots to turn the
 * pages. Products decides which games appear, and a page number is a place in that list, not the
 * index of a game. Show picks the page for this run from two saved values, opens the window there
 * and reports it. Arrows and dots only start a scroll through SetIndex; the current page and the
 * lit dot follow in OnPageChanged, as they do when the player scrolls by hand.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The publisher's other games, one to a page. Each run of the game opens on the next page.</summary>
internal sealed class CrossPromo : Popup
{
    public const string PromoOrderRemoteKey = "promo_order", PromoActiveRemoteKey = "promo_active_android";
    private const float PageWidth = 1140, PageHeight = 540, TurnTime = 0.3f;

    /// <summary>The promoted game on each page, by its index in the settings.</summary>
    private readonly IReadOnlyList<int> _products = Products();
    /// <summary>
    /// Snaps at multiples of the poster width, so that dividing the offset by PageWidth gives the
    /// page.
    /// </summary>
    private readonly ScrollView _pages = new("pages") { Height = PageHeight, Horizontal = true, Vertical = false, Snap = new(PageWidth, 0) };
    private readonly Row _dots = new("dots") { Grow = 1, Spread = Spread.Center, Spacing = 25 };
    private int _currentPage;

    public CrossPromo() : base("promotion",
        new(Loc.Get("menu_promotion"), Accent.Shop)
        {
            Frame = Frame.Center(PageWidth + Space.Xxl * 2, WindowFrame.Band + Space.Xxl * 2 + PageHeight + Space.L + Sizes.IconButton),
        })
    {
        // A single page needs no turning: scrolling is locked, the arrows are hidden and no dots
        // are made.
        bool turns = _products.Count > 1;
        _pages.IsScrollable = turns;
        _pages.Scrolled.Add(_ => OnPageChanged());
        _pages.ReplaceChildren([new Row
        {
            Children = [.. _products.Select(product => new Poster(PublisherSettings.Current.Promotions[product])
            {
                Width = PageWidth, Height = PageHeight, Clicked = ButtonClicked, Turned = ChangeIndex,
            })],
        }]);
        if (turns) _dots.ReplaceChildren(_products.Select((_, page) => new Dot { Clicked = () => SetIndex(page) }));
        Window.Body.ReplaceChildren(
        [
            _pages,
            new Row
            {
                Height = Sizes.IconButton, Across = Across.Center,
                Children =
                [
                    new IconButton(Icon.Back, name: "previous") { Active = turns, Clicked = () => ChangeIndex(-1) },
                    _dots,
                    new IconButton(Icon.Next, name: "next") { Active = turns, Clicked = () => ChangeIndex(1) },
                ],
            },
        ]);
        Window.Closed = Cancel;
    }

    /// <summary>What there is to show: the remote configuration can change the order and leave games out.</summary>
    public static IReadOnlyList<int> Products()
    {
        var settings = PublisherSettings.Current;
        var (order, active) = (Remote(PromoOrderRemoteKey, settings.PromoOrder), Remote(PromoActiveRemoteKey, settings.PromoActive));
        // `active` goes by the place in the order, not by the game's index. The order 2-0-1 with
        // active 1-0-1 gives games 2 and 1. Places beyond the end of `active` count as on, and
        // indexes without a promotion are dropped.
        return [.. order.Where((product, place) => (place >= active.Count || active[place] != 0) && product >= 0 && product < settings.Promotions.Count)];
    }

    /// <summary>
    /// An empty remote value falls back to the built-in list. An entry that is not a number becomes
    /// 0 instead of being left out, so the entries after it keep their places and the two lists
    /// still match.
    /// </summary>
    private static IReadOnlyList<int> Remote(string key, IReadOnlyList<int> usual) => RemoteConfig.Instance.GetString(key, "") is { Length: > 0 } list
        ? [.. list.Split('-').Select(static entry => int.TryParse(entry, CultureInfo.InvariantCulture, out int number) ? number : 0)] : usual;

    /// <summary>
    /// Needs at least one product, since it opens on a poster. The dots are painted here directly,
    /// because for page 0 the current page does not change and OnPageChanged would return early.
    /// </summary>
    public void Show()
    {
        int page = PageOfThisRun();
        OpenOnce(PosterOf(page));
        _pages.Offset = new(-page * PageWidth, 0);
        _currentPage = page;
        Paint();
        Send("cross_promo_show", _products[page]);
    }

    private int PageOfThisRun()
    {
        int next = GameData.GetInt(Core.CrossPromoClickCounter);
        // Already shown in this run: the counter is one ahead, so one less gives the same page
        // again. This relies on the flag being 0 when a run begins.
        if (GameData.GetInt(Core.CrossPromoThisSession) != 0) return ValidateIndex(next - 1);
        // With three games and a counter of 3 it starts over at page 0 and saves 1. This also
        // covers a list that has become shorter since the last run.
        if (next >= _products.Count) next = 0;
        GameData.SetInt(Core.CrossPromoThisSession, 1);
        GameData.SetInt(Core.CrossPromoClickCounter, next + 1);
        return next;
    }

    private void ButtonClicked()
    {
        MainMenu.Click();
        Host.Current.Services.OpenPage(PublisherSettings.Current.Promotions[_products[_currentPage]].Page);
        Send("cross_promo_clicked", _products[_currentPage]);
    }

    private void Cancel()
    {
        MainMenu.Click();
        Send("cross_promo_cancel", _currentPage);
        Close();
    }

    private static void Send(string what, int type) => Host.Current.Services.Analytics.Send(what, ("type", type));

    // ---- Turning the pages -----------------------------------------------------------------------------------------

    private void ChangeIndex(int step) => SetIndex(_currentPage + step);

    /// <summary>After the last page comes the first.</summary>
    private void SetIndex(int index)
    {
        int page = ValidateIndex(index);
        if (page == _currentPage) return;
        MainMenu.Click();
        // Leaves `_currentPage` alone; it changes once the scroll has passed the middle between
        // two pages.
        _pages.HeadFor(new(-page * PageWidth, 0), TurnTime);
        // Focus would otherwise stay on the poster that scrolls out of view.
        if (Host.Current.Input.ByKeys) PosterOf(page).Focus();
    }

    /// <summary>
    /// Goes to the opposite end however far the index is outside: with three pages, -1 gives 2 and
    /// 3 gives 0.
    /// </summary>
    private int ValidateIndex(int index) => index < 0 ? _products.Count - 1 : index >= _products.Count ? 0 : index;

    private void OnPageChanged()
    {
        // The content moves left, so offsets are negative: -1140 is page 1, and -600 also rounds
        // to page 1.
        int page = ValidateIndex((int)MathF.Round(-_pages.Offset.X / PageWidth));
        if (page == _currentPage) return;
        _currentPage = page;
        Paint();
    }

    private void Paint()
    {
        for (int i = 0; i < _dots.Children.Count; i++) ((Dot)_dots.Children[i]).IsLit = i == _currentPage;
    }

    /// <summary>
    /// Works only after the constructor has filled the scroll view. The posters are in the order of
    /// `_products`, so the page is also the child's index.
    /// </summary>
    private Poster PosterOf(int page) => (Poster)_pages.ScrolledContent!.Children[page];

    private sealed class Dot() : Button("dot")
    {
        private const float Wide = 18;

        public bool IsLit { get; set { field = value; Repaint(); } }

        protected override float Overflow => 12;
        /// <summary>
        /// As tall as the arrow buttons beside it, although the disc is only 18 across.
        /// </summary>
        protected override Vector2 Measure(float width) => new(Wide, Sizes.IconButton);

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Disc(box.MidX, box.MidY, Wide / 2, Palette.Text.Alpha(IsLit ? 0.5f : 0.1f + 0.2f * Hover));
            if (IsFocused) canvas.FocusRing(Area.Around(box.MidX, box.MidY, Wide, Wide), Wide / 2);
        }
    }

    /// <summary>A game's name and what it is about, on a ground of its colour.</summary>
    private sealed class Poster : Button
    {
        private readonly SKColor _color;

        public Poster(PromotedGame game) : base(game.Name)
        {
            _color = game.Color;
            var ink = _color.On();
            Children =
            [
                new Label(game.Name, "name") { Style = Lettering.Giant, Color = ink, Frame = Frame.Bottom(120, 111, ends: Space.Xxl) },
                new Label(Loc.Get(game.Line), "line") { Style = Lettering.Lead, Color = ink.Alpha(0.86f), Frame = Frame.Bottom(42, 57, ends: Space.Xxl) },
            ];
        }

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Within(box.Inset(3), Radius.Card, () =>
            {
                canvas.Fill(box, 0, Brush.Slope(box, _color.Lighter(0.2f + 0.08f * Hover), _color, _color.Shade(0.5f)));
                canvas.Mown(box, 120, SKColors.White.Alpha(0.06f));
                canvas.Ball(box.Right - 240, box.Top + 210, 330, _color.Shade(0.55f), 0.9f);
                // Drawn after the ball so that it tints the ball too, from 0.2 opacity at one end
                // of the slope to 0.9 at the other.
                canvas.Fill(box, 0, Brush.Slope(box, _color.Alpha(0.2f), _color.Alpha(0.55f), _color.Shade(0.4f).Alpha(0.9f)));
            });
            // The ring lies 6 further in than the poster's edge (9 against 3), so its radius is 6
            // smaller to keep the corners parallel.
            if (IsFocused) canvas.FocusRing(box.Inset(9), Radius.Card - 6);
        }
    }
}
