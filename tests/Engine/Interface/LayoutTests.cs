/*
 * Checks sizes and positions that the layout gives to canvases, rows, columns, shelves and single
 * elements. Each test builds a tree with round numbers, places it through Hands or a Host, then
 * changes a size, a text or the window and compares the result with values that can be worked out
 * by hand. Sizes are often read straight after a change without running a frame, so these tests
 * also require that reading a size brings the layout up to date. Positions count from the bottom
 * left, with y going up.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class LayoutTests
{
    /// <summary>
    /// The reference is 1920 by 1080. Without a match the smaller of the two scales wins, so the
    /// whole reference fits: 1024 by 768 gives 0.533 by width and 0.711 by height, hence 1920 by
    /// 1440. A match of 1 keeps the height (1024 * 1080 / 768 = 1440 wide), and 0 keeps the width
    /// (1080 * 1920 / 2520 = 822.857 high).
    /// </summary>
    [Theory]
    [InlineData(1280, 720, null, 1920, 1080)]
    [InlineData(1024, 768, null, 1920, 1440)]
    [InlineData(2520, 1080, null, 2520, 1080)]
    [InlineData(1024, 768, 1f, 1440, 1080)]
    [InlineData(2520, 1080, 0f, 1920, 822.857f)]
    public void A_canvas_fits_windows_of_all_shapes(int width, int height, float? match, float unitsWide, float unitsHigh)
    {
        using var hands = new Hands();
        hands.Canvas.Match = match;
        hands.Host.Screen.Resize(new(width, height));
        Assert.Equal(unitsWide, hands.Canvas.Size.X, 0.1f);
        Assert.Equal(unitsHigh, hands.Canvas.Size.Y, 0.1f);
    }

    /// <summary>
    /// At 1280 by 1024 the usual shape has scale 0.667 and the second one 0.731, a gain of a tenth,
    /// which is not enough to switch. At 800 by 800 it is 0.417 against 0.571, and at 720 by 1280
    /// 0.375 against 0.6, so there the second shape is used.
    /// </summary>
    [Theory]
    [InlineData(1280, 1024, 1920, 1536)]
    [InlineData(800, 800, 1400, 1400)]
    [InlineData(720, 1280, 1200, 2133.33f)]
    public void A_canvas_with_a_second_shape_uses_it_where_everything_becomes_much_larger(int width, int height, float unitsWide, float unitsHigh)
    {
        using var hands = new Hands();
        hands.Canvas.TallReference = new(1200, 1400);
        hands.Host.Screen.Resize(new(width, height));
        Assert.Equal(unitsWide, hands.Canvas.Size.X, 0.1f);
        Assert.Equal(unitsHigh, hands.Canvas.Size.Y, 0.1f);
    }

    [Fact]
    public void Columns_that_do_not_fit_side_by_side_are_placed_in_two_lines()
    {
        RectTransform list = new() { Grow = 1 }, middle = new() { Width = 300 }, play = new() { Width = 400 };
        var page = new Columns(upper: 0.75f) { Frame = Frame.BottomLeft(0, 0, 1820, 820), Spacing = 20, Children = [list, middle, play] };
        using var hands = new Hands(page);
        // The growing list receives what is left: 1820 - 300 - 400 - 2 * 20 = 1080.
        Assert.Equal((new Vector2(1080, 820), new Vector2(300, 820), new Vector2(400, 820)), (list.Size, middle.Size, play.Size));

        // Side by side, the list would keep only 280 units. The middle column therefore moves
        // below the others: of 820 - 20 = 800 units in height the upper line gets 0.75, that is
        // 600, and the lower one 200. Above, the list has 1020 - 400 - 20 = 600.
        page.Width = 1020;
        Assert.Equal((new Vector2(600, 600), new Vector2(1020, 200), new Vector2(400, 600)), (list.Size, middle.Size, play.Size));
        Assert.Equal((new Vector2(820, 520), new Vector2(510, 100)), (Hands.MiddleOf(play), Hands.MiddleOf(middle)));
    }

    [Fact]
    public void A_shelf_in_a_very_high_window_has_two_lines()
    {
        RectTransform[] cards = [.. Enumerable.Range(0, 3).Select(static _ => new RectTransform { Width = 300 })];
        var shelf = new Shelf { Spacing = 20, Children = cards };
        var scroll = new ScrollView { Horizontal = true, Vertical = false, Frame = Frame.BottomLeft(0, 0, 400, 1000), Children = [shelf] };
        using var hands = new Hands(scroll);
        Assert.Equal((940, new Vector2(300, 1000)), (shelf.Size.X, cards[1].Size));

        // Two lines of (1620 - 20) / 2 = 800 units now fit, and the shelf is two cards wide: 2 *
        // 300 + 20 = 620. Cards fill one column from top to bottom before the next, so the second
        // card is below the first and the third begins at the top again.
        scroll.Height = 1620;
        Assert.Equal((620, new Vector2(300, 800)), (shelf.Size.X, cards[1].Size));
        Assert.Equal((new Vector2(150, 400), new Vector2(470, 1220)), (Hands.MiddleOf(cards[1]), Hands.MiddleOf(cards[2])));
    }

    /// <summary>
    /// Throws in the middle of a layout, which the test needs to see whether the next layout still
    /// works.
    /// </summary>
    private sealed class Spoilt : RectTransform
    {
        protected override Vector2 Measure(float width) => throw new InvalidOperationException("no");
    }

    [Fact]
    public void One_element_that_can_not_be_measured_stops_neither_the_game_nor_later_layouts()
    {
        using var host = new Host();
        var canvas = Tree.Place(new Canvas { Children = [new Spoilt()] });
        host.Frame();
        Assert.Contains("no", Assert.Single(host.Faults).ToString());
        canvas.ReplaceChildren([new RectTransform { Frame = Frame.Fill(10) }]);
        // This frame removes the replaced element and lays out the new one, so Children[0] below
        // is the new element with its margin of 10 on each side.
        host.Frame();
        Assert.Equal(canvas.Size - new Vector2(20), ((RectTransform)canvas.Children[0]).Size);
    }

    [Fact]
    public void A_row_gives_spare_room_to_what_grows_and_squeezes_text()
    {
        RectTransform fixedPart = new() { Width = 100 }, growing = new() { Grow = 1 }, twice = new() { Grow = 2 };
        Label text = new("some words that are long") { Style = TextStyle.Plain };
        var row = new Row { Frame = Frame.BottomLeft(0, 0, 1000, 50), Spacing = 20, Padding = 10, Children = [fixedPart, growing, text, twice] };
        using var hands = new Hands(row);
        // The row's width less two paddings of 10, three gaps of 20, the fixed part and the text.
        // The rest is shared in proportion to Grow, one third to two thirds.
        float spare = 1000 - 20 - 60 - 100 - text.PreferredWidth;
        Assert.Equal(spare / 3, growing.Size.X, 0.1f);
        Assert.Equal(spare * 2 / 3, twice.Size.X, 0.1f);
        Assert.Equal(30, text.Size.Y);

        // There is no spare room left, so what grows gets 0 and the text shrinks to the remaining
        // 120 units, while the fixed width is kept.
        row.Width = 300;
        Assert.Equal((100, 0), (fixedPart.Size.X, growing.Size.X));
        Assert.Equal(300 - 20 - 60 - 100, text.Size.X, 0.1f);
    }

    [Fact]
    public void A_wrapped_text_makes_its_column_higher()
    {
        var text = new Label("one two three four five six seven eight nine ten") { Wraps = true };
        // The frame gives no size and only the width is set, so the height has to follow from the
        // children.
        var column = new Column { Frame = Frame.TopLeft(0, 0), Width = 2000, Children = [text, new RectTransform { Height = 40 }] };
        using var hands = new Hands(column);
        float oneLine = column.Size.Y;
        column.Width = 200;
        Assert.InRange(column.Size.Y, oneLine + 60, 400);
        // Shortening the text must undo the growth completely, so no height from the wrapped text
        // may be kept.
        text.Text = "one";
        Assert.Equal(oneLine, column.Size.Y);
    }

    [Fact]
    public void Anchored_position_and_world_position_always_agree()
    {
        var inner = new RectTransform { Frame = Frame.TopRight(10, 20, 100, 50) };
        var outer = new RectTransform { Frame = Frame.BottomLeft(100, 100, 400, 300), Children = [inner] };
        using var hands = new Hands(outer);
        // The element hangs by its top right corner: 100 + 400 - 10 = 490 and 100 + 300 - 20 =
        // 380.
        Assert.Equal(new Vector3(490, 380, 0), inner.WorldPosition);
        inner.Position += new Vector3(-5, 0, 0);
        hands.Frames(1);
        Assert.Equal(new Vector2(-15, -20), inner.AnchoredPosition);
        // Widening the parent by 100 moves its right edge to 600. The child keeps its anchored -15
        // and so lands at 585 in the world, which is 485 from the parent's left edge.
        outer.SizeDelta = new(500, 300);
        Assert.Equal(500, outer.Width);
        Assert.Equal(new Vector3(585, 380, 0), inner.WorldPosition);
        Assert.Equal(new Vector2(485, 280), inner.ToElement(Vector2.Zero, outer));
    }

    [Fact]
    public void A_window_that_springs_up_stays_in_the_middle_while_the_player_resizes()
    {
        var window = new Canvas { Frame = Frame.Center(800, 600), Children = [new Image { Frame = Frame.Fill() }] };
        using var hands = new Hands(window);
        // The window goes from 900 by 1100 to 2230 by 625 while the scale grows from 0.9 to 0.995,
        // so both change in every frame. The middle is compared without a tolerance, as even a
        // small offset would be seen as trembling.
        for (int i = 0; i < 20; i++)
        {
            var size = new Vector2(900 + i * 70, 1100 - i * 25);
            hands.Host.Screen.Resize(size);
            window.Scale = new(0.9f + i * 0.005f);
            hands.Frames(1);
            var layer = hands.Canvas.Layers.Single(l => l.Canvas == window);
            var seen = layer.ToPixels.MapRect(layer.Bounds);
            Assert.Equal(size / 2, new(seen.MidX, seen.MidY));
            Assert.Equal(800 * window.Scale.X * hands.Canvas.PixelsPerUnit, seen.Width, 0.1f);
        }
    }
}
