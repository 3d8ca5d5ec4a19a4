using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Some of the spectators: painted cards at a distance, small figures close up.</summary>
public sealed class CrowdBlockRenderer : MeshRenderer
{
    private const float Close = 14;
    private const int Places = 15;

    private readonly CrowdPicture _crowd;
    private readonly CrowdBlock _block;

    [SetsRequiredMembers]
    public CrowdBlockRenderer(CrowdPicture crowd, CrowdBlock block)
    {
        (_crowd, _block) = (crowd, block);
        (Mesh, Material, Layer) = (crowd.Card, crowd.Far, Places);
        Values.Set("firstSeat", block.First);
    }

    protected override void BeforeDrawing(Camera camera)
    {
        Instances = _block.IsSeen(camera) ? _block.Count : 0;
        bool isClose = _block.DistanceTo(camera.Eye) < Close;
        (Mesh, Material) = isClose ? (_crowd.Fan, _crowd.Near) : (_crowd.Card, _crowd.Far);
    }
}
