/*
 * Checks that an exception in a renderer's BeforeDrawing makes Prepare return false and reaches
 * the host's faults a single time, while a renderer beside it carries on.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Tests.Engine.View;

public class MeshRendererTests
{
    private sealed class Spoiled : MeshRenderer
    {
        protected override void BeforeDrawing(Camera camera) => throw new InvalidOperationException("spoiled");
    }

    [Fact]
    public void A_failing_renderer_is_left_out_and_reported_once()
    {
        using var host = new Host();
        var camera = new Camera();
        var (good, bad) = (new MeshRenderer { Mesh = null!, Material = null! }, new Spoiled { Mesh = null!, Material = null! });
        Tree.Place(new GameObject("things") { Components = [camera, good, bad] });
        // Three rounds show that the failure lasts and that later rounds add no further fault.
        for (int i = 0; i < 3; i++) Assert.Equal((true, false), (good.Prepare(camera), bad.Prepare(camera)));
        Assert.Single(host.Faults);
    }
}
