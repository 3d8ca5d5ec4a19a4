/*
 * Checks that a picture is painted once however many callers ask, and can be unloaded.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.Tests;

public sealed class PaintedPictureTests
{
    [Fact]
    public void Every_caller_waiting_for_an_image_is_notified_once()
    {
        using var host = new Host();
        int painted = 0;
        // Painting may happen on another thread, hence the interlocked count.
        var picture = new PaintedPicture(new Vector2(8), (_, _) => Interlocked.Increment(ref painted));
        var told = new List<Sprite?>();
        Assert.False(PaintedPicture.GetOrLoad(picture, out var early, told.Add));
        Assert.False(PaintedPicture.GetOrLoad(picture, out _, told.Add));
        Assert.Null(early);

        host.Frame();
        Assert.Equal(2, told.Count);
        Assert.True(PaintedPicture.GetOrLoad(picture, out var kept, told.Add));
        // The third call got its sprite directly, so its callback was not used and the list still
        // has two entries.
        Assert.Equal([kept, kept], told);
        Assert.NotNull(kept);
        Assert.Equal(1, painted);

        Assert.True(picture.Unload());
        // After unloading, the picture has to be loaded again.
        Assert.False(PaintedPicture.GetOrLoad(picture, out _, null));
    }
}
