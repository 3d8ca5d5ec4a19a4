using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Some of the spectators: painted cards at a distance, small figures close up.</summary>
internal sealed class CrowdBlockRenderer : MeshRenderer
{
    private const float Close = 14;
    /// <summary>
    /// Half the height of the view at a distance of one. With a longer lens, the nearest spectators are as large as those behind them, so
    /// all of them are cards.
    /// </summary>
    private const float LongLens = 0.25f;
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
        bool isClose = camera.HalfHeight > LongLens && _block.DistanceTo(camera.Eye) < Close;
        (Mesh, Material) = isClose ? (_crowd.Fan, _crowd.Near) : (_crowd.Card, _crowd.Far);
    }
}
