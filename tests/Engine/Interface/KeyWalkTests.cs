/*
 * Checks how keys and the pad's stick move the focus between controls, and which button a press
 * then reaches. Each test builds a small tree and, except where it drives a Host directly, gives
 * it to Hands, which feeds in the input. Buttons made by Named write their name into _pressed, so
 * comparing that one string checks which buttons were pressed and in what order. Frame counts are
 * part of the cases: a press right after another can count differently from one after a pause, and
 * scrolling needs frames to arrive.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class KeyWalkTests
{
    /// <summary>
    /// xUnit creates a new instance for each test and each data row, so this starts empty every
    /// time and no test sees the presses of another.
    /// </summary>
    private string _pressed = "";

    /// <summary>
    /// The handler appends the name exactly as given, which is why many names end in a space: it
    /// keeps them apart in the expected string. A test that needs more than the name adds to
    /// Clicked with +=, as plain assignment would drop the recording.
    /// </summary>
    private Button Named(string name, Key key = Key.None) => new(name) { Width = 100, Height = 50, Key = key, Clicked = () => _pressed += name };

    [Theory]
    [InlineData(Key.Down, Key.Right, Key.Left)]
    [InlineData(Key.S, Key.D, Key.A)]
    public void Arrows_walk_over_what_can_be_seen_and_Enter_presses_it(Key down, Key right, Key left)
    {
        // The disabled button sits third in the upper line, a b c d over e f g h. The first Down
        // only gives the focus to a. Two steps right go to b and then over c to d; Down lands on h
        // and Left on g, hence "adg".
        var disabled = Named("c");
        disabled.Interactable = false;
        var grid = new Grid
        {
            Frame = Frame.BottomLeft(0, 0, 400, 200),
            Columns = 4,
            Children = [Named("a"), Named("b"), disabled, Named("d"), Named("e"), Named("f"), Named("g"), Named("h")],
        };
        using var hands = new Hands(grid);
        hands.Press(down);
        hands.Press(Key.Enter);
        hands.Press(right);
        hands.Press(right);
        hands.Press(Key.Enter);
        hands.Press(down);
        hands.Press(left);
        hands.Press(Key.Enter);
        Assert.Equal("adg", _pressed);
    }

    /// <summary>
    /// The first push gives the focus to a, the second moves it to b. Five frames at full tilt must
    /// not repeat the step, or the first press would land further right than b.
    /// </summary>
    [Fact]
    public void The_stick_steps_once_for_each_push_and_goes_on_while_it_is_held()
    {
        var row = new Row { Frame = Frame.BottomLeft(0, 0, 600, 50), Children = [Named("a"), Named("b"), Named("c"), Named("d"), Named("e")] };
        using var hands = new Hands(row);
        void Push(float x, int frames)
        {
            hands.Host.Input.ReportStick(PadAxis.LeftX, x);
            hands.Frames(frames);
        }
        Push(1, 5);
        // The stick has to return to zero between pushes, otherwise the next report would only
        // continue the first push.
        Push(0, 5);
        Push(1, 5);
        hands.Press(Key.PadSouth);
        // Half tilt is still a held push. Sixty frames are enough to repeat from b to e, and the
        // walk stops at the last button instead of starting again at a.
        Push(0.5f, 60);
        hands.Press(Key.PadSouth);
        Assert.Equal("be", _pressed);
    }

    [Fact]
    public void Only_the_frontmost_window_receives_Enter_and_Escape()
    {
        // CatchesPointer and the position as last child make this the window in front. While it is
        // active, Escape finds no button in it and must not reach "back " behind it, so the first
        // two presses add only "yes ".
        var window = new RectTransform { Frame = Frame.Fill(), CatchesPointer = true, Children = [Named("yes ", Key.Enter)] };
        using var hands = new Hands(Named("play ", Key.Enter), new Row { Frame = Frame.TopRight(0, 0), Children = [Named("again ", Key.R)] },
            new Row { Frame = Frame.TopLeft(0, 0), Children = [Named("back ", Key.Escape)] }, window);
        hands.Press(Key.Enter);
        hands.Press(Key.Escape);
        window.Active = false;
        hands.Press(Key.Enter);
        hands.Press(Key.Escape);
        // Arrow keys and Enter now belong to something else; other keys do not.
        hands.Canvas.TakesKeys = false;
        hands.Press(Key.Enter);
        hands.Press(Key.R);
        Assert.Equal("yes play back again ", _pressed);
    }

    /// <summary>
    /// PadSouth runs through the same case although no button has it as its Key: it presses the
    /// button that Enter would press.
    /// </summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    public void A_key_pressed_twice_does_not_also_press_a_button_of_the_window_that_it_has_opened(Key key)
    {
        var window = new Canvas { Frame = Frame.Fill(), Enabled = false, CatchesPointer = true, Children = [Named("yes ", Key.Enter)] };
        var ask = Named("ask ", Key.Enter);
        // Added with += so that "ask " is still recorded before the window opens.
        ask.Clicked += () => window.Enabled = true;
        using var hands = new Hands(ask, window);
        // The first press opens the window; the second and third follow at once and must be
        // swallowed. Without that the result would contain "yes " before the pause. After 20
        // frames a press counts again.
        for (int i = 0; i < 3; i++) hands.Press(key);
        hands.Frames(20);
        hands.Press(key);
        Assert.Equal("ask yes ", _pressed);
    }

    [Fact]
    public void A_window_that_has_opened_by_itself_takes_the_first_press()
    {
        var window = new Canvas { Frame = Frame.Fill(), Enabled = false, CatchesPointer = true, Children = [Named("go on ", Key.Enter)] };
        using var hands = new Hands(Named("shoot ", Key.Enter), window);
        hands.Press(Key.Enter);
        // The last press is 60 frames old when the window appears, so it can not be the start of a
        // double press. Three frames after opening, Enter must already work: the delay of the test
        // above depends on a recent press, not only on the age of the window.
        hands.Frames(60);
        window.Enabled = true;
        hands.Frames(3);
        hands.Press(Key.Enter);
        Assert.Equal("shoot go on ", _pressed);
    }

    [Fact]
    public void After_a_click_Enter_presses_the_main_button_and_not_what_had_the_focus()
    {
        var other = Named("other ");
        using var hands = new Hands(new Row { Frame = Frame.BottomLeft(0, 0, 300, 50), Children = [Named("first "), other, Named("play ", Key.Enter)] });
        // Three presses reach "first " from anywhere in the row: at most one to gain the focus and
        // two to move it. Enter then presses the focused button although "play " has Enter as its
        // Key.
        hands.Press(Key.Left);
        hands.Press(Key.Left);
        hands.Press(Key.Left);
        hands.Press(Key.Enter);
        // The click must drop the focus, otherwise the next Enter would press a focused button
        // instead of "play ".
        hands.Tap(other);
        hands.Press(Key.Enter);
        Assert.Equal("first other play ", _pressed);
    }

    [Fact]
    public void A_click_also_counts_after_a_hint_has_taken_the_focus()
    {
        var other = Named("other ");
        var hint = new RectTransform { Frame = Frame.Fill(), CatchesPointer = true, Active = false, Children = [Named("hint ")] };
        using var hands = new Hands(
            new Row { Frame = Frame.Center(300, 50), Children = [Named("first "), other, Named("play ", Key.Enter)] }, hint);
        for (int i = 0; i < 3; i++) hands.Press(Key.Left);
        // While the hint is shown, the focus on "first " is only remembered for the way back. The
        // later tap has to clear that memory too, or Enter would end in "first " again.
        hint.Active = true;
        hands.Frames(20);
        hint.Active = false;
        hands.Tap(other);
        hands.Press(Key.Enter);
        Assert.Equal("other play ", _pressed);
    }

    [Fact]
    public void A_failing_button_is_reported_and_the_game_continues()
    {
        using var host = new Host();
        Tree.Place(new Canvas
        {
            Children = [new Button { Width = 100, Height = 50, Key = Key.Enter, Clicked = () => throw new InvalidOperationException("no") }],
        });
        // One frame runs before the key is reported, so that the button is already in place when
        // the press arrives.
        host.Frame();
        host.Input.ReportKey(Key.Enter, true);
        // The exception must end up in Faults and not leave Frame, as it would then fail the test
        // right here.
        host.Frame();
        Assert.Contains("no", Assert.Single(host.Faults).ToString());
    }

    [Fact]
    public void Moving_the_focus_scrolls_hidden_rows_into_view()
    {
        var view = new ScrollView
        {
            Frame = Frame.BottomLeft(0, 0, 200, 200),
            Children = [new Column { Children = [.. Enumerable.Range(0, 10).Select(i => Named($"{i}"))] }],
        };
        using var hands = new Hands(view);
        // The first Down gives the focus to row 0, so eight presses end on row 7. That row spans
        // 350 to 400, and a view 200 high shows all of it only from offset 200 on; ten rows of 50
        // allow at most 300.
        for (int i = 0; i < 8; i++)
        {
            hands.Press(Key.Down);
            hands.Frames(20);
        }
        hands.Press(Key.Enter);
        Assert.Equal("7", _pressed);
        Assert.InRange(view.Offset.Y, 200, 300);
    }

    [Fact]
    public void A_control_that_is_given_the_focus_is_scrolled_into_view()
    {
        var rows = Enumerable.Range(0, 10).Select(i => Named($"{i}")).ToArray();
        var view = new ScrollView { Frame = Frame.BottomLeft(0, 0, 200, 200), Children = [new Column { Children = rows }] };
        using var hands = new Hands(view);
        // No button here has F1 as its Key, so this is a key press that neither clicks nor walks.
        hands.Press(Key.F1);
        rows[7].Focus();
        hands.Frames(30);
        Assert.InRange(view.Offset.Y, 200, 350);
        // Its page is already on the way to where it will be visible.
        rows[0].Focus();
        // The scroll is sent to the top just after row 0 received the focus. Both want the same
        // place, so the offset must arrive at exactly 0.
        view.HeadFor(default);
        hands.Frames(30);
        Assert.Equal(0, view.Offset.Y);
        // What fills the view stays where it is.
        rows[0].Height = 1000;
        // Row 0 now spans 0 to 1000 and the last row lies below it, so the view first goes to the
        // far end.
        rows[9].Focus();
        hands.Frames(30);
        rows[0].Focus();
        hands.Frames(30);
        // Going back to row 0 moves only until the row fills the view: its end at 1000 less the
        // view's 200 gives about 800. Scrolling to its top would give 0.
        float there = view.Offset.Y;
        Assert.InRange(there, 700, 850);
    }

    [Fact]
    public void The_first_arrow_goes_to_the_way_on_and_not_to_what_is_scrolled_away()
    {
        var view = new ScrollView
        {
            Frame = Frame.BottomLeft(0, 0, 200, 200),
            Children = [new Column { Children = [.. Enumerable.Range(0, 60).Select(i => Named($"{i}"))] }],
        };
        // Enter presses the focused control before the one with the matching Key, so "go" is the
        // result only if Down did not settle on one of the sixty rows.
        using var hands = new Hands(view, new Row { Frame = Frame.BottomLeft(300, 0), Children = [Named("go", Key.Enter)] });
        view.NormalizedPosition = default;
        hands.Press(Key.Down);
        hands.Press(Key.Enter);
        Assert.Equal("go", _pressed);
    }

    [Fact]
    public void The_neighbour_straight_ahead_is_next_however_wide_it_is()
    {
        Button At(string name, float x, float y, float wide, float tall) =>
            new(name) { Frame = Frame.BottomLeft(x, y, wide, tall), Clicked = () => _pressed += name };
        // The three candidates begin at the same x, 10 units to the right of the door. The door's
        // middle is at height 160, as is that of "middle", while "wide" has 270 and "small" 50.
        // Measured between middles "small" would be nearest (about 237 against 380), so width must
        // not count.
        var door = At("door", 0, 0, 300, 320);
        using var hands = new Hands(door, At("wide", 310, 220, 900, 100), At("middle", 310, 110, 440, 100), At("small", 310, 0, 100, 100));
        door.Focus();
        hands.Press(Key.Right);
        hands.Press(Key.Enter);
        Assert.Equal("middle", _pressed);
    }

    [Fact]
    public void From_the_end_of_a_shelf_the_tabs_above_come_before_the_bar_and_the_way_left_stays_in_its_row()
    {
        Button At(string name, float x, float y) => new(name) { Frame = Frame.BottomLeft(x, y, 100, 50), Clicked = () => _pressed += name };
        Button tab = At("tab ", 500, 500), last = At("last ", 1150, 50);
        // "coins " is straight above "last " and would win by direction alone. Being in a bar, it
        // has to wait until nothing else lies above, so the first Up goes to the tab at 500 and
        // only the second to the bar.
        var bar = new Canvas("bar") { Frame = Frame.Top(60), IsBar = true, Children = [At("coins ", 1150, 5)] };
        using var hands = new Hands(bar, tab, At("first ", 200, 50), last);
        last.Focus();
        hands.Press(Key.Up);
        hands.Press(Key.Enter);
        // "first " lies further left but 450 units lower. Left must stay in its row and so leaves
        // the focus on the tab, which is pressed a second time.
        hands.Press(Key.Left);
        hands.Press(Key.Enter);
        hands.Press(Key.Up);
        hands.Press(Key.Enter);
        Assert.Equal("tab tab coins ", _pressed);
    }

    [Fact]
    public void The_control_that_Enter_presses_has_the_focus_and_bars_come_last()
    {
        Button play = Named("play ", Key.Enter), options = Named("options ");
        // The bar is the first child and its button is at the top left, yet neither its place in
        // the tree nor its position may give it the focus before the column.
        var bar = new Canvas("bar") { Frame = Frame.TopLeft(0, 0, 400, 50), IsBar = true, Children = [Named("back ", Key.Escape)] };
        using var hands = new Hands(bar, new Column { Frame = Frame.Center(100), Children = [options, play] });
        hands.Press(Key.F1);
        hands.Frames(20);
        Assert.True(play.IsFocused);
        // Space may still have been meant for the game.
        hands.Press(Key.Space);
        Assert.Equal("", _pressed);
        play.Active = false;
        hands.Press(Key.Down);
        // After an arrow key has been used, Space presses the focused control. Before that it did
        // nothing, although "play " had the focus.
        hands.Press(Key.Space);
        Assert.Equal("options ", _pressed);
    }

    [Fact]
    public void Going_back_returns_to_what_led_there()
    {
        Button play = Named("play ", Key.Enter), shop = Named("shop ");
        RectTransform Screen(string name) => new() { Frame = Frame.Fill(), CatchesPointer = true, Active = false, Children = [Named(name, Key.Enter)] };
        RectTransform page = Screen("buy "), question = Screen("no ");
        using var hands = new Hands(new Column { Frame = Frame.Center(100), Children = [play, shop] }, page, question);
        // The two steps end on "shop " and not on "play ", which has Enter as its Key. Only so can
        // the later "shop " prove that the focus was brought back and not chosen anew.
        hands.Press(Key.Down);
        hands.Press(Key.Down);
        foreach (var screen in (RectTransform[])[page, question])
        {
            screen.Active = true;
            hands.Frames(20);
            hands.Press(Key.Enter);
        }
        // The screens close in reverse order, and each Enter must reach the layer below: "buy " on
        // the page, then "shop " in the column.
        question.Active = false;
        hands.Press(Key.Enter);
        page.Active = false;
        hands.Press(Key.Enter);
        // The next visit starts from the beginning.
        page.Active = true;
        hands.Press(Key.Enter);
        Assert.Equal("buy no buy shop buy ", _pressed);
    }

    [Fact]
    public void The_focus_stays_near_a_reward_that_was_claimed()
    {
        var claim = new Button("claim") { Width = 100, Height = 50 };
        // Set after construction because the handler refers to the button itself. It records
        // nothing, so _pressed holds only what the second Enter presses.
        claim.Clicked = () => claim.Interactable = false;
        using var hands = new Hands(new Column { Frame = Frame.Center(100), Children = [Named("first "), Named("second "), claim, Named("last ")] });
        claim.Focus();
        hands.Press(Key.Enter);
        hands.Frames(20);
        hands.Press(Key.Enter);
        // Either neighbour will do. "first " would mean that the focus had jumped back to the
        // beginning of the column.
        Assert.Contains(_pressed, (string[])["second ", "last "]);
    }

    [Fact]
    public void Arrows_move_a_slider_their_way_and_Tab_stays_on_the_last_field()
    {
        var slider = new Track { Width = 200, Height = 40, Value = 0.5f };
        Field first = new() { Width = 200, Height = 40 }, last = new() { Width = 200, Height = 40 };
        using var hands = new Hands(new Column { Frame = Frame.TopLeft(0, 0), Children = [slider, first, last] });
        hands.Press(Key.Down);
        // Right must change the value and keep the focus on the slider. The first Left takes that
        // step back and the second goes below the middle.
        hands.Press(Key.Right);
        Assert.InRange(slider.Value, 0.51f, 1);
        hands.Press(Key.Left);
        hands.Press(Key.Left);
        Assert.InRange(slider.Value, 0, 0.49f);

        hands.Tap(first);
        hands.Press(Key.Tab);
        // There is no field after the last one. A Tab that wrapped round would put the "x" into
        // the first field.
        hands.Press(Key.Tab);
        hands.Type("x");
        Assert.Equal(("", "x"), (first.Text, last.Text));
    }

    /// <summary>
    /// Adds nothing to Slider, so the test sees the base class's own key handling; Field does the
    /// same for TextField.
    /// </summary>
    private sealed class Track : Slider;
    private sealed class Field : TextField;
}
