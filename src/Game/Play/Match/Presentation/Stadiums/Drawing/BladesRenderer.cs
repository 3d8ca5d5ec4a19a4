using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Upright blades of grass around a camera that is low enough to see them.</summary>
internal sealed class BladesRenderer : MeshRenderer
{
    private const int Side = 16, MaxTufts = 22, FewTufts = 15;
    private const float Cell = 0.14f, ReachOfTuft = 1.55f, Highest = 9;

    [SetsRequiredMembers]
    public BladesRenderer()
    {
        var corners = new Vector2[Side * Side * 3];
        var indices = new ushort[corners.Length];
        for (int i = 0; i < corners.Length; i++) (corners[i], indices[i]) = (new(i / 3, i % 3), (ushort)i);
        Mesh = Mesh.Of<Vector2>(corners, indices, new VertexPart(0, 2, NumberFormat.Float, 0));
        Material = new("Stadium/blades") { TwoSided = true };
        Material.Values.Set("cell", Cell);
    }

    protected override void BeforeDrawing(Camera camera)
    {
        var view = Host.Current.System<ViewSystem>();
        int tufts = view.Quality > Quality.Low ? MaxTufts : FewTufts;
        Instances = camera.Eye.Y < Highest && !view.IsSoftware ? tufts * tufts : 0;
        // The grid is in front of the camera and moves in steps of whole tufts.
        var middle = camera.Eye + camera.Object.Forward * (tufts * Side * Cell * 0.42f);
        Values.Set("corner", new Vector2(MathF.Floor(middle.X / Cell / Side) - tufts / 2, MathF.Floor(middle.Z / Cell / Side) - tufts / 2) * Side);
        Values.Set("columns", tufts);
        Values.Set("reach", tufts * ReachOfTuft);
    }
}
