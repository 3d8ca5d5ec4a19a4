/*
 * Checks which element a mouse or finger reaches, when a press becomes a click and what the rest
 * of the game is told about it. Buttons from ButtonAt share one height, so two with the same x
 * cover each other exactly, and a tap on one goes to whatever is in front at that point. Hands
 * plays the input frame by frame; counters, strings, or the components OverWatcher and Recorder
 * note what arrived. Several tests depend on how soon one press follows another, so their pauses
 * are part of the case.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class PointerTests
{
    /// <summary>
    /// Covers x to x + 100 and 100 to 200 in height, so a button at 100 has its middle at (150,
    /// 150), the point that several tests touch directly.
    /// </summary>
    private static Button ButtonAt(float x, Action clicked) => new() { Frame = Frame.BottomLeft(x, 100, 100, 100), Clicked = clicked };

    [Fact]
    public void A_click_is_a_press_and_a_release_over_the_same_button()
    {
        int clicks = 0;
        var button = ButtonAt(100, () => clicks++);
        using var hands = new Hands(button);
        hands.Tap(button);
        Assert.Equal(1, clicks);

        // The second argument is the way to go and not the target. The first drag leaves the
        // button before the release, the second enters it only after the press; neither is a
        // click.
        hands.Drag(Hands.MiddleOf(button), new(300, 0));
        hands.Drag(new(500, 500), Hands.MiddleOf(button) - new Vector2(500, 500));
        Assert.Equal(1, clicks);

        button.Interactable = false;
        hands.Tap(button);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_click_on_a_button_does_not_change_the_device_used_to_play()
    {
        var button = ButtonAt(100, () => { });
        using var hands = new Hands(button);
        hands.Press(Key.W);
        hands.Tap(button);
        Assert.Equal((InputDevice.Mouse, InputDevice.Keyboard), (hands.Host.Input.Device, hands.Host.Input.PlayDevice));
        // Nothing lies at this point, so the press belongs to the game and the mouse becomes the
        // device used to play.
        hands.Tap(new Vector2(500, 500));
        Assert.Equal(InputDevice.Mouse, hands.Host.Input.PlayDevice);
    }

    [Fact]
    public void A_button_that_slides_away_under_a_still_finger_is_clicked_unless_it_is_covered()
    {
        int clicks = 0;
        var button = ButtonAt(100, () => clicks++);
        var window = new RectTransform { Frame = Frame.Fill(), CatchesPointer = true, Active = false };
        using var hands = new Hands(button, window);
        for (int i = 0; i < 2; i++)
        {
            // Five units inside the left edge. The shift by 30 then leaves the finger outside the
            // button, though it has not moved itself.
            var edge = Hands.MiddleOf(button) - new Vector2(45, 0);
            hands.Finger(TouchPhase.Began, edge);
            button.AnchoredPosition += new Vector2(30, 0);
            // The second pass covers the button between press and release, so the count has to
            // stay at the 1 of the first pass.
            window.Active = i == 1;
            hands.Frames(1);
            hands.Finger(TouchPhase.Ended, edge);
            Assert.Equal(1, clicks);
        }
    }

    [Fact]
    public void The_second_press_of_a_double_click_is_not_meant_for_the_page_that_the_first_one_has_opened()
    {
        string pressed = "";
        var other = ButtonAt(400, () => pressed += "other ");
        var page = new Canvas { Frame = Frame.Fill(), Enabled = false, Children = [ButtonAt(100, () => pressed += "page "), other] };
        var open = ButtonAt(100, () => { pressed += "open "; page.Enabled = true; });
        using var hands = new Hands(open, page);
        hands.Tap(open);
        // Falls on the page's own button, which lies at the same place, and is ignored because the
        // page has only just been opened by the press before it. After the pause the same tap
        // gives "page ".
        hands.Tap(open);
        hands.Frames(20);
        hands.Tap(open);
        page.Enabled = false;
        hands.Tap(open);
        // The page has been opened again by the tap just before, but this tap is 300 units away.
        // It can not be the second half of a double click and counts at once.
        hands.Tap(other);
        Assert.Equal("open page open other ", pressed);
    }

    [Fact]
    public void The_second_press_of_a_double_click_is_not_meant_for_what_lay_below_a_window()
    {
        var watcher = new OverWatcher();
        var close = ButtonAt(100, () => { });
        close.Clicked = () => close.Active = false;
        using var hands = new Hands(close, new RectTransform { Components = [watcher] });
        // The first press hits the button, which then hides itself. The second comes at once and
        // still counts as over the interface, although nothing is there any more. After 20 frames
        // the same point belongs to the game.
        foreach (int pause in (int[])[0, 0, 20])
        {
            hands.Frames(pause);
            watcher.Seen.Clear();
            hands.Finger(TouchPhase.Began, new(150, 150), finger: 3);
            Assert.Equal([pause == 0], watcher.Seen);
            hands.Finger(TouchPhase.Ended, new(150, 150), finger: 3);
        }
    }

    [Fact]
    public void A_resting_mouse_highlights_nothing_once_keys_are_used()
    {
        int clicks = 0;
        var button = ButtonAt(100, () => clicks++);
        using var hands = new Hands(button);
        hands.Host.Input.ReportMouse(new(150, 150));
        // Hover changes gradually, so 30 frames pass before each comparison with an end value.
        hands.Frames(30);
        Assert.Equal(1, button.Hover);
        hands.Press(Key.A);
        hands.Frames(30);
        Assert.Equal(0, button.Hover);
        // Moving by a single unit is enough to bring the highlight back.
        hands.Host.Input.ReportMouse(new(151, 150));
        hands.Frames(30);
        Assert.Equal(1, button.Hover);
        hands.Press(Key.A);
        // Using a key only takes away the highlight. A click with the resting mouse must still
        // reach the button.
        hands.Tap(new Vector2(151, 150));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_pointer_is_over_the_interface_already_in_the_frame_of_the_press()
    {
        var watcher = new OverWatcher();
        using var hands = new Hands(ButtonAt(100, () => { }), new RectTransform { Components = [watcher] });
        hands.Finger(TouchPhase.Began, new(150, 150), finger: 3);
        hands.Finger(TouchPhase.Ended, new(150, 150), finger: 3);
        hands.Finger(TouchPhase.Began, new(600, 600), finger: 3);
        // One entry for each call of Finger. The first is already true in the frame of the press,
        // and the release is still seen as a touch over the button; the last point is empty.
        Assert.Equal([true, true, false], watcher.Seen);
    }

    private sealed class OverWatcher : Component
    {
        public List<bool> Seen { get; } = [];

        protected override void OnFrame()
        {
            // Frames without a touch are left out, so Seen holds only answers about a finger. The
            // 3 is the finger number that the tests pass to Hands.
            if (Input.Touches.Length > 0) Seen.Add(Host.Current.System<InterfaceSystem>().IsPointerOver(3));
        }
    }

    [Fact]
    public void What_lies_in_front_or_takes_no_input_decides_who_is_touched()
    {
        string touched = "";
        var below = ButtonAt(100, () => touched += "below ");
        var above = ButtonAt(100, () => touched += "above ");
        // Placed later as a canvas of its own, where SortingOrder puts it in front of both
        // buttons.
        var front = new Canvas { SortingOrder = 5, Children = [ButtonAt(100, () => touched += "front ")] };
        using var hands = new Hands(below, above);
        Tree.Place(front);
        // Each tap goes to the same point; only the settings decide who gets it. A canvas that
        // takes no pointer lets it through, as does a button that takes no input. At the end a
        // disabled canvas and a button with Alpha 0 are passed over as well, hence the second
        // "below ".
        hands.Tap(above);
        front.TakesPointer = false;
        hands.Tap(above);
        above.TakesInput = false;
        hands.Tap(above);
        front.TakesPointer = true;
        front.Enabled = false;
        above.TakesInput = true;
        above.Alpha = 0;
        hands.Tap(above);
        Assert.Equal("front above below below ", touched);
    }

    [Fact]
    public void Handlers_can_be_replaced_and_given_to_another_button()
    {
        string heard = "";
        var first = ButtonAt(100, () => heard += "a");
        var second = ButtonAt(300, () => { });
        using var hands = new Hands(first, second);
        first.Clicked += () => heard += "b";
        // Delegates do not change once made, so this keeps a and b together even after the first
        // button is given a new handler.
        second.Clicked = first.Clicked;
        first.Clicked = () => heard += "c";
        hands.Tap(first);
        hands.Tap(second);
        Assert.Equal("cab", heard);
    }

    [Fact]
    public void Events_come_in_order_to_the_nearest_handler_above()
    {
        var recorder = new Recorder();
        var element = new RectTransform
        {
            Frame = Frame.BottomLeft(0, 0, 200, 200),
            Components = [recorder],
            Children = [new RectTransform { Frame = Frame.Fill(), CatchesPointer = true }],
        };
        using var hands = new Hands(element);
        hands.Tap(new Vector2(100, 100));
        hands.Drag(new(100, 100), new(20, 0), 2);
        // "enter" comes once, as the pointer never leaves the element between the tap and the
        // drag. The drag is released over the same element, so it also gives a click, and "end"
        // comes after that.
        Assert.Equal("enter down up click down begin drag drag up click end", string.Join(' ', recorder.Events));
    }

    /// <summary>
    /// Implements both interfaces in one component, so that pointer and drag events share one list
    /// and their order can be compared.
    /// </summary>
    private sealed class Recorder : Component, IPointerHandler, IDragHandler
    {
        public List<string> Events { get; } = [];
        public void OnPointerEnter(Pointer pointer) => Events.Add("enter");
        public void OnPointerDown(Pointer pointer) => Events.Add("down");
        public void OnPointerUp(Pointer pointer) => Events.Add("up");
        public void OnPointerClick(Pointer pointer) => Events.Add("click");
        public void OnBeginDrag(Pointer pointer) => Events.Add("begin");
        public void OnDrag(Pointer pointer) => Events.Add("drag");
        public void OnEndDrag(Pointer pointer) => Events.Add("end");
    }
}
