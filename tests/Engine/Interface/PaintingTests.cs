/*
 * Checks what is painted and how much of it is painted again. One group of tests takes a Snapshot
 * of the host and reads single pixels; the other looks at the layers of the canvas, with their
 * bounds, damage and transforms, without painting. Tests of damage first call TakeDamage on the
 * layers, which empties it, then make a change and run a frame, so that only this change is
 * measured. Pixel positions count from the top left, unlike frames made with BottomLeft.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class PaintingTests
{
    /// <summary>
    /// Painted in white so that the Color of an image comes out unchanged, which lets the test
    /// compare with pure red.
    /// </summary>
    private static readonly Sprite s_square = new(100, 100, (canvas, box) => canvas.DrawRect(box, new SKPaint { Color = SKColors.White })) { Margin = 0 };

    /// <summary>
    /// A quarter from the left covers x below 25, so 10 is seen and 40 is not. From the bottom it
    /// covers y above 75, because pixels count downwards. Clockwise starts at the top, so a quarter
    /// is the upper right part.
    /// </summary>
    [Theory]
    [InlineData(ImageFill.FromLeft, 0.25f, 10, 50, true)]
    [InlineData(ImageFill.FromLeft, 0.25f, 40, 50, false)]
    [InlineData(ImageFill.FromBottom, 0.25f, 50, 10, false)]
    [InlineData(ImageFill.FromBottom, 0.25f, 50, 90, true)]
    [InlineData(ImageFill.Clockwise, 0.25f, 75, 25, true)]
    [InlineData(ImageFill.Clockwise, 0.25f, 25, 25, false)]
    public void An_image_can_be_partly_filled(ImageFill fill, float amount, int x, int y, bool isSeen)
    {
        using var hands = new Hands(new Image(s_square) { Frame = Frame.TopLeft(0, 0, 100, 100), Fill = fill, Amount = amount, Color = SKColors.Red });
        using var picture = Snapshot.Take(hands.Host);
        Assert.Equal(isSeen ? SKColors.Red : SKColors.Empty, picture.GetPixel(x, y));
    }

    [Fact]
    public void Masks_groups_and_mirrors_are_painted()
    {
        var half = new Sprite(100, 100,
            (canvas, box) => canvas.DrawRect(new(box.Left, box.Top, box.MidX, box.Bottom), new SKPaint { Color = SKColors.Lime }))
        { Margin = 0 };
        using var hands = new Hands(
            new Mask { Frame = Frame.TopLeft(0, 0, 50, 50), Children = [new Image { Color = SKColors.Red, Frame = Frame.Fill(-50) }] },
            new Image(half) { Frame = Frame.TopLeft(200, 0, 100, 100), Scale = new(-1, 1, 1), Pivot = new(0.5f, 1), AnchoredPosition = new(250, 0) },
            new RectTransform
            {
                Frame = Frame.TopLeft(400, 0, 100, 100),
                Alpha = 0.5f,
                Children = [new Image { Color = SKColors.Blue, Frame = Frame.Fill() }, new Image { Color = SKColors.Blue, Frame = Frame.Fill() }],
            });
        using var picture = Snapshot.Take(hands.Host);
        Assert.Equal((SKColors.Red, SKColors.Empty), (picture.GetPixel(45, 45), picture.GetPixel(55, 45)));
        Assert.Equal((SKColors.Empty, SKColors.Lime), (picture.GetPixel(220, 50), picture.GetPixel(280, 50)));
        // Two sheets of a group look like one.
        Assert.Equal(127, picture.GetPixel(450, 50).Alpha);
    }

    /// <summary>A replaced element is removed at the end of the frame, after the layout.</summary>
    [Fact]
    public void A_refilled_list_is_never_seen_with_the_old_rows_in_it()
    {
        var list = new Column { Frame = Frame.TopLeft(0, 0, 300, 500), Children = [new Label("old") { Height = 100 }, new Label("old too") { Height = 100 }] };
        using var hands = new Hands(list);
        // The old rows are 200 units high together. If they still counted in the layout of this
        // frame, the red row would begin at 200 and pixel 250 would be red.
        list.ReplaceChildren([new Image { Height = 100, Color = SKColors.Red }]);
        hands.Frames(1);
        using var picture = Snapshot.Take(hands.Host);
        Assert.Equal((SKColors.Red, SKColors.Empty), (picture.GetPixel(50, 50), picture.GetPixel(50, 250)));
    }

    [Fact]
    public void An_element_that_overlaps_its_view_on_every_side_is_repainted_when_it_is_scrolled()
    {
        var view = new ScrollView { Frame = Frame.TopLeft(0, 0, 100, 100), Children = [new Image { Height = 1000, Color = SKColors.Red }] };
        using var hands = new Hands(view);
        view.Offset = new(0, 300);
        hands.Frames(1);
        foreach (var layer in hands.Canvas.Layers) layer.TakeDamage();
        // Clipped to the view, the image covers the same 100 by 100 before and after, so comparing
        // visible bounds alone would find no change. The damage must still span the full height of
        // the view.
        view.Offset = new(0, 400);
        hands.Frames(1);
        Assert.Equal(100, hands.Canvas.Layers[0].Damage.Height);
    }

    [Fact]
    public void Only_what_changes_is_repainted()
    {
        var label = new Label("7") { Frame = Frame.BottomLeft(100, 100, 50, 50) };
        var moving = new Canvas { Frame = Frame.BottomLeft(500, 500, 100, 100), Children = [new Image { Frame = Frame.Fill(), Color = SKColors.Red }] };
        var over = new Image { Frame = Frame.BottomLeft(500, 500, 20, 20) };
        using var hands = new Hands(label, moving, over);
        var layers = hands.Canvas.Layers;
        // The nested canvas has a layer of its own, and what lies in front of it can not share the
        // layer behind it. That is why the outer canvas appears twice.
        Assert.Equal([hands.Canvas, moving, hands.Canvas], layers.Select(l => l.Canvas));
        foreach (var layer in layers) layer.TakeDamage();

        // Position and Alpha of a nested canvas are applied when its layer is put on the screen,
        // so neither may damage the painted content.
        moving.AnchoredPosition += new System.Numerics.Vector2(30, 0);
        moving.Alpha = 0.5f;
        hands.Frames(1);
        // The layers are read again after the frame, as the change of Alpha is to be seen in the
        // current ones.
        layers = hands.Canvas.Layers;
        Assert.All(layers, layer => Assert.True(layer.Damage.IsEmpty));
        Assert.Equal(0.5f, layers[1].Alpha);

        label.Text = "8";
        hands.Frames(1);
        // Roughly the label's 50 units with a small rim, and not the whole layer.
        Assert.InRange(hands.Canvas.Layers[0].Damage.Width, 50, 80);

        moving.Enabled = false;
        // The two outer layers stay apart although nothing lies between them now. Joining them
        // would mean painting the front image again.
        Assert.Equal([hands.Canvas, hands.Canvas], hands.Canvas.Layers.Select(l => l.Canvas));
        Assert.True(hands.Canvas.Layers[1].Damage.IsEmpty);
    }

    [Fact]
    public void A_hidden_graphic_takes_no_space_in_its_layer()
    {
        var trail = new Image { Frame = Frame.Fill(), Enabled = false };
        using var hands = new Hands(trail);
        // Were the disabled image counted, the layer would be as large as the canvas with nothing
        // in it to see.
        Assert.True(hands.Canvas.Layers.Single().Bounds.IsEmpty);

        trail.Enabled = true;
        hands.Frames(1);
        Assert.Equal(1920, hands.Canvas.Layers.Single().Bounds.Width);
    }

    [Fact]
    public void A_wider_window_is_painted_to_its_edge()
    {
        using var hands = new Hands(new Image { Frame = Frame.Fill() });
        Assert.Equal(1920, hands.Canvas.Layers.Single().Bounds.Width);
        // The height still fits the reference, so the scale is unchanged and the canvas becomes
        // 2400 units wide. The layer's bounds have to follow.
        hands.Host.Screen.Resize(new(2400, 1080));
        hands.Frames(1);
        Assert.Equal(2400, hands.Canvas.Layers.Single().Bounds.Width);
    }

    [Fact]
    public void A_failing_painter_is_reported_once_and_affects_no_other()
    {
        using var host = new Host();
        Tree.Place(new Canvas
        {
            Children =
            [
                new Art((canvas, _) => { canvas.Translate(500, 0); throw new InvalidOperationException(); }) { Frame = Frame.Fill() },
                new Image { Frame = Frame.Fill() },
            ],
        });
        host.Frame();
        for (int i = 0; i < 2; i++)
        {
            using var picture = Snapshot.Take(host);
            Assert.Equal(SKColors.White, picture.GetPixel(1, 1));
        }
        // Two pictures were taken, but the painter may be reported only the first time, or a
        // lasting failure would add a fault with every picture.
        Assert.Single(host.Faults);
    }

    /// <summary>Otherwise, a few pixels would be stretched into a column as tall as the window.</summary>
    [Fact]
    public void What_opens_from_a_line_is_painted_at_its_full_size()
    {
        var band = new Canvas("band")
        {
            Width = 400,
            Height = 60,
            Scale = new(1, 0.001f, 1),
            Children = [new Image(new Sprite(400, 60, static (_, _) => { })) { Frame = Frame.Fill() }],
        };
        using var hands = new Hands(band);
        var layer = hands.Canvas.Layers.Single(l => l.Canvas == band);
        float full = hands.Canvas.PixelsPerUnit;
        // While the band moves, its image ignores the tiny scale and uses the full pixels per unit
        // in both directions. At rest the image matches the screen exactly.
        Assert.Equal((full, full), (layer.ToImage(isMoving: true).ScaleX, layer.ToImage(isMoving: true).ScaleY));
        Assert.Equal(layer.ToPixels, layer.ToImage(isMoving: false));
    }
}
