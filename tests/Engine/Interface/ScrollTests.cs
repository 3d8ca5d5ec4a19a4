/*
 * Moves scroll views with simulated fingers, a mouse wheel and frames, then checks where the
 * content comes to rest. Hands takes the view under test as its root, sends it input and advances
 * time, so a check of spring, snap or flick follows some calls of Frames. Down the page Offset.Y
 * grows from 0 at the top, while NormalizedPosition.Y falls from 1 to 0. To the right Offset.X
 * becomes negative.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class ScrollTests
{
    /// <summary>
    /// Numbers of the clicked rows in the order of the clicks. xUnit creates a new instance for
    /// each test, so the list starts empty.
    /// </summary>
    private readonly List<int> _clicked = [];

    /// <summary>Twenty rows of 100 in a window of 500.</summary>
    private ScrollView View() => new()
    {
        Frame = Frame.BottomLeft(0, 0, 300, 500),
        Children = [new Column { Children = [.. Enumerable.Range(0, 20).Select(i => new Button($"{i}") { Height = 100, Clicked = () => _clicked.Add(i) })] }],
    };

    [Fact]
    public void A_drag_scrolls_and_never_clicks()
    {
        var view = View();
        using var hands = new Hands(view);
        // The origin is at the bottom left, so the top row covers 400 to 500 and y = 450 hits row
        // 0.
        hands.Tap(new Vector2(100, 450));
        hands.Drag(new(100, 250), new(0, 200), 60);
        hands.Frames(120);
        Assert.Equal([0], _clicked);
        // The finger moves 200 up. The rest of the range leaves room for the view to run on after
        // the release.
        Assert.InRange(view.Offset.Y, 180, 600);

        // At the bottom row 19 covers 0 to 100, so the tap at y = 50 must add 19.
        view.NormalizedPosition = new(0, 0);
        hands.Tap(new Vector2(100, 50));
        Assert.Equal([0, 19], _clicked);
    }

    /// <summary>Dragged by a quarter of its length, whatever way the content goes on.</summary>
    [Theory]
    [InlineData(false, 0, 500)]
    [InlineData(true, -500, 0)]
    public void A_bar_scrolls_the_content_in_proportion(bool isAcross, float x, float y)
    {
        var view = new ScrollView
        {
            Frame = Frame.BottomLeft(0, 0, 500, 500),
            Horizontal = isAcross,
            Vertical = !isAcross,
            Children = [new RectTransform { Width = isAcross ? 2000 : 500, Height = isAcross ? 500 : 2000 }],
        };
        var bar = new Bar(view) { Frame = isAcross ? Frame.BottomLeft(0, 500, 500, 20) : Frame.BottomLeft(500, 0, 20, 500) };
        using var hands = new Hands(view, bar);
        // 125 is a quarter of the bar's 500, so the content of 2000 has to move by 500. Across,
        // the same way is -500.
        hands.Drag(isAcross ? new(100, 510) : new(510, 400), isAcross ? new(125, 0) : new(0, -125), 20);
        hands.Frames(30);
        Assert.Equal(new(x, y), view.Offset);
    }

    private sealed class Bar(ScrollView view) : ScrollBar(view);

    [Fact]
    public void A_view_pulled_past_its_end_gives_way_and_springs_back()
    {
        var view = View();
        using var hands = new Hands(view);
        hands.Finger(TouchPhase.Began, new(100, 400));
        hands.Finger(TouchPhase.Moved, new(100, 100));
        // The finger moved 300 down from the top, and the offset stays short of -300 because the
        // view resists beyond its end.
        Assert.InRange(view.Offset.Y, -299, -50);
        hands.Finger(TouchPhase.Ended, new(100, 100));
        hands.Frames(90);
        Assert.Equal(new Vector2(0, 1), view.NormalizedPosition);
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(1500, 1)]
    public void A_view_pulled_far_past_an_end_over_many_frames_rests_at_that_end(float end, int direction)
    {
        var view = View();
        using var hands = new Hands(view);
        view.Offset = new(0, end);
        // A map notifies its owner of every movement, and the owner lays it out again.
        view.Scrolled.Add(_ => _ = view.Offset);
        // Direction 1 drags from 100 to 400 and pulls past the bottom at 1500 (2000 of rows less
        // the window of 500). Direction -1 drags from 400 to 100 and pulls past the top.
        hands.Drag(new(100, 250 - 150 * direction), new(0, 300 * direction), 30);
        for (int i = 0; i < 120; i++)
        {
            hands.Frames(1);
            // Measures how far the view is past its end, with the same sign at both ends. The
            // tolerance of 1 on the other side rules out a spring that swings back into the
            // content.
            Assert.InRange((view.Offset.Y - end) * direction, -1, 300);
        }
        Assert.Equal(end, view.Offset.Y);
    }

    [Fact]
    public void A_flick_is_as_fast_as_the_finger_wherever_the_view_was_put_before()
    {
        var view = View();
        using var hands = new Hands(view);
        // Jumps from 0 to 1500. The jump must not count as speed of the finger.
        view.NormalizedPosition = default;
        hands.Drag(new(100, 250), new(0, -30), 3);
        hands.Frames(120);
        // The finger alone would bring the view to 1470. What lies below that comes from the
        // flick.
        Assert.InRange(view.Offset.Y, 1000, 1480);
    }

    [Fact]
    public void A_view_hidden_while_it_is_pulled_past_its_end_springs_back_when_it_is_shown_again()
    {
        var view = View();
        var page = new RectTransform { Frame = Frame.Fill(), Children = [view] };
        using var hands = new Hands(page);
        hands.Finger(TouchPhase.Began, new(100, 400));
        hands.Finger(TouchPhase.Moved, new(100, 100));
        page.Active = false;
        // The finger is lifted while the page is inactive, so the view has to find its way back
        // once it is shown again.
        hands.Finger(TouchPhase.Ended, new(100, 100));
        hands.Frames(90);
        page.Active = true;
        hands.Frames(90);
        Assert.Equal(0, view.Offset.Y);
    }

    [Fact]
    public void Pages_snap_one_by_one()
    {
        var view = new ScrollView
        {
            Frame = Frame.BottomLeft(0, 0, 400, 300),
            Horizontal = true,
            Vertical = false,
            Snap = new(400, 0),
            Children = [new Row { Children = [.. Enumerable.Range(0, 5).Select(_ => new RectTransform { Width = 400, Height = 300 })] }],
        };
        using var hands = new Hands(view);
        // Page n rests at -400 * n. 250 is more than half a page, so the view goes on to -400.
        hands.Drag(new(300, 100), new(-250, 0), 20);
        hands.Frames(60);
        Assert.Equal(-400, view.Offset.X);
        // 60 is far less than half a page, but the quick movement is enough to turn to the next
        // one.
        hands.Drag(new(300, 100), new(-60, 0), 3);
        hands.Frames(60);
        Assert.Equal(-800, view.Offset.X);
        // The same distance moved slowly, this time backwards, doesn't turn the page.
        hands.Drag(new(100, 100), new(60, 0), 60);
        hands.Frames(60);
        Assert.Equal(-800, view.Offset.X);
    }

    [Fact]
    public void The_wheel_and_centring_stop_at_the_ends()
    {
        var view = View();
        using var hands = new Hands(view);
        // The mouse has to be over the view before the wheel turns.
        hands.Host.Input.ReportMouse(new(100, 100));
        hands.Host.Input.ReportWheel(-2);
        hands.Frames(60);
        Assert.InRange(view.Offset.Y, 100, 400);

        var rows = view.ScrolledContent!.Children;
        view.CenterOn((RectTransform)rows[10]);
        // Row 10 has its middle at 1050, less half the window makes 800. Row 19 would need 1700
        // and stops at 1500, row 0 would need -200 and stops at 0.
        Assert.Equal(800, view.Offset.Y);
        view.CenterOn((RectTransform)rows[19]);
        Assert.Equal(1500, view.Offset.Y);
        view.CenterOn((RectTransform)rows[0]);
        Assert.Equal(0, view.Offset.Y);
    }
}
