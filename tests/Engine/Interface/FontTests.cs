/*
 * Measures a text, forces compacting collections and measures again, which fails if the font's
 * data was moved or freed in between.
 */
using System.Runtime;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public sealed class FontTests
{
    [Fact]
    public void Text_is_still_measured_correctly_after_garbage_collections()
    {
        var style = new TextStyle(FontWeight.Bold, 40);
        float before = TextPainter.Measure("Nimble Shoes", style);
        for (int i = 0; i < 3; i++)
        {
            // The runtime resets this mode after a compacting collection, so it has to be set
            // again in each round.
            GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;
            GC.Collect(2, GCCollectionMode.Forced, blocking: true, compacting: true);
            GC.KeepAlive(new byte[40_000_000]);
        }
        // Text in another size is shaped again.
        Assert.Equal(before * 2, TextPainter.Measure("Nimble Shoes", style.At(80)), 0.5f);
    }
}
