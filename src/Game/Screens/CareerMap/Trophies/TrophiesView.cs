/*
 * Lays out the trophy room: tabs at the top, a scrolling shelf below them and a painted board
 * behind it. Show puts the chosen tab's places on the shelf, and Mark sets the number of waiting
 * trophies on a tab. The painting uses the same measures as the layout, so the two have to change
 * together.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A long shelf with all trophies, or two in tall windows. The models are behind the canvas, and the shelf hides their bases.</summary>
internal sealed class TrophiesView : MenuView
{
    /// <summary>
    /// Above is kept free for the tabs, Under is the height of a painted board, and Below is the
    /// strip at the bottom for the scroll thumb.
    /// </summary>
    private const float Above = 240, Under = 252, Below = 24;

    private readonly NewsMark[] _marks;
    private readonly Shelf _row = new("row") { Padding = new(Space.Margin, 0, Space.Margin, Below), Spread = Spread.Center };

    public TrophiesView() : base("trophies")
    {
        var top = Frame.TopCenter(150, 900, Sizes.Row);
        Tabs = new(Loc.Get("trophyroom_cups"), Loc.Get("gamemode_challenges")) { Frame = top, Accent = Accent.Shop };
        Scroll = new("shelf") { Frame = Frame.Fill(0, Above, 0, 0), Horizontal = true, Vertical = false, Children = [_row] };
        _marks = [new() { Active = false }, new() { Active = false }];
        Children =
        [
            new Art(PaintShelves) { Frame = Frame.Fill(), Reach = 0 }, Scroll, new ScrollThumb(Scroll) { Frame = Frame.Bottom(Below, 0, Space.Margin) }, Tabs,
            new Row { Frame = top, Children = [.. _marks.Select(mark => new RectTransform { Grow = 1, Children = [mark] })] },
        ];
    }

    public Tabs Tabs { get; }
    public ScrollView Scroll { get; }

    /// <summary>Marks the tabs with trophies to claim.</summary>
    public void Mark(int tab, int waiting) => (_marks[tab].Active, _marks[tab].Text) = (waiting > 0, $"{waiting}");

    public void Show(IReadOnlyList<TrophyPlace> places)
    {
        // The others stay in place: removed from the row, their light would cover the whole window.
        foreach (var other in _row.Children) other.Active = false;
        foreach (var place in places)
        {
            // A place joins the row the first time its tab is shown; later calls only switch it on
            // again.
            if (place.Parent == null) place.SetParent(_row, keepWorld: false);
            place.Active = true;
        }
    }

    private static void PaintShelves(SKCanvas canvas, SKRect box)
    {
        float row = box.Height - Above;
        // In a tall window an upper shelf is painted first, half a row higher. With a height of
        // 1264 the row is 1024, which would put it (1024 - 24) / 2 = 500 higher. Its foot fades to
        // transparent, while the lower one ends in solid night.
        if (row >= Shelf.FoldsFrom) PaintShelf(canvas, box with { Bottom = box.Bottom - (row - Below) / 2 }, Palette.Night.Alpha(0));
        PaintShelf(canvas, box, Palette.Night);
    }

    private static void PaintShelf(SKCanvas canvas, SKRect above, SKColor foot)
    {
        var board = above.TakeBottom(Under);
        canvas.Fill(board, 0, Brush.Linear(new(0, board.Top), new(0, board.Bottom), [Palette.Panel, foot], [0, 1]));
        canvas.Fill(board.TakeTop(12), 0, Palette.Coins.Shade(0.12f));
        // Painted after the 12-high edge, so that this lighter line stays visible on top of it.
        canvas.Fill(board.TakeTop(3), 0, Palette.Coins.Lighter(0.5f));
    }
}
